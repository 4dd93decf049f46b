#pragma once

#include <glm/vec2.hpp>
#include <glm/vec4.hpp>

#include "engine/core/Component.h"

class ComponentType;
class SceneObject;

// Places the active children of its widget one after another, once a frame and whenever asked.
class LayoutGroup : public Component {
public:
    static void Describe(ComponentType& type);
    LayoutGroup() : Component(Layout) {}

    enum class Direction { Vertical, Horizontal, Grid };
    enum class Align { Start, Center, End };
    Direction direction = Direction::Vertical;
    Align align = Align::Start;        // of the whole row along its direction
    Align crossAlign = Align::Center;  // of each child across it
    glm::vec4 padding{0};              // left, bottom, right, top
    glm::vec2 spacing{0};              // may be negative
    bool stretch = false;              // children fill the widget across the direction
    bool fit = false;                  // the widget takes the length of its children
    int columns = 3;                   // of a grid

    void Arrange();

    // Arranges every group below an object, inner ones first.
    static void ArrangeAll(const SceneObject& object);

private:
    std::vector<SceneObject*> Children() const;
    void ArrangeRow(const std::vector<SceneObject*>& children);
    void ArrangeGrid(const std::vector<SceneObject*>& children);
    void Place(SceneObject& child, glm::vec2 lowerLeft) const;
};

// A child that layout groups leave where it is.
class IgnoreLayout : public Component {
public:
    IgnoreLayout() : Component(Layout) {}
};
