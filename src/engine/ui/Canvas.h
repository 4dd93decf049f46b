#pragma once

#include <glm/mat4x4.hpp>
#include <vector>

#include "engine/core/Component.h"

class ComponentType;
class Graphic;
class Renderer;

// The root of widgets that lie flat on the screen. Its object is 1080 units high and as wide as the screen is, or
// wider than high by less: then 1920 wide and higher. In the world it is 10 units high, centred on the origin.
class Canvas : public Component {
public:
    static void Describe(ComponentType& type);

    Canvas() : Component(Screen) {}

    int order = 10;  // canvases with a higher one are drawn above

    void OnCreate() override;
    void OnDestroy() override;

    // Those on the screen, oldest first.
    static std::vector<Canvas*> AllActive();

    // Takes over the size of the display.
    void FitDisplay();

    // The topmost touchable graphic at a place on the screen, in pixels from the lower left, or null.
    Graphic* Hit(glm::vec2 pixel) const;
    glm::vec3 ToWorld(glm::vec2 pixel) const;
    glm::vec2 ToPixel(glm::vec3 world) const;

private:
    struct Late {
        const SceneObject* object;
        glm::mat4 matrix;
        float alpha;
        int order;
    };
    void Draw(Renderer& renderer);
    void DrawObject(Renderer& renderer, const SceneObject& object, const glm::mat4& parent, float alpha);
    void DrawSelfAndBelow(Renderer& renderer, const SceneObject& object, const glm::mat4& matrix, float alpha);
    static Graphic* HitObject(const SceneObject& object, const glm::mat4& parent, glm::vec3 point);

    static inline std::vector<Canvas*> _all;

    int _pass = 0;
    std::vector<Late> _late;  // widgets of a higher sorting order wait for the rest
};

// Draws its widget above all others of the canvas with a lower order, wherever it stands in the tree.
class SortingOrder : public Component {
public:
    static void Describe(ComponentType& type);
    SortingOrder() : Component(Layout) {}
    int order = 1;
};
