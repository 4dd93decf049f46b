#pragma once

#include <glm/glm.hpp>
#include <limits>
#include <memory>
#include <span>
#include <vector>

#include "engine/core/Component.h"
#include "engine/render/Renderer.h"

class ComponentType;
class Graphic;

// Shows the world: everything drawn that hangs on no canvas. It stands where its object does and looks along z.
// What stands upright is drawn unshortened however steeply it looks down: heights run up the picture, not towards the
// viewer. Further things are covered by nearer ones, both by where they stand; a SortingOrder goes before that and
// counts for all that hangs below it. What a CanvasGroup makes see-through fades as a single picture: the world shows
// through it, but none of its own further parts.
class Camera : public Component {
public:
    static void Describe(ComponentType& type);

    float fieldOfView = 18;  // from top to bottom, in degrees
    Color sky{.56f, .87f, .46f, 1};

    // The one that shows the world: the last that was switched on or chosen. Null for none.
    static Camera* main() { return _running.empty() ? nullptr : _running.back(); }
    void MakeMain();

    // Screen places are pixels from the lower left; Canvas::ToWorld and ToPixel go on from there to widgets.
    glm::vec2 ToPixel(glm::vec3 world) const;
    // What lies under a pixel at a height.
    glm::vec3 ToWorld(glm::vec2 pixel, float height = 0) const;
    // Whether a ball in the world reaches into the picture.
    bool Sees(glm::vec3 middle, float radius = 0) const;

    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;
    void OnDestroy() override;

private:
    struct Item {
        int order;
        float depth;
        glm::mat4 matrix;
        Color tint;
        Graphic* graphic;
        std::size_t fade;  // 0: none
    };
    // What is see-through together: how far its nearest part is, and what it covers of the picture, in clip space.
    struct Fade {
        float alpha = 1, depth = std::numeric_limits<float>::max();
        glm::vec2 low{1}, high{-1};

        void Add(float partDepth, glm::vec2 middle, glm::vec2 reach);
    };
    using Items = std::span<const Item* const>;
    // Takes the world to the picture's clip space.
    glm::mat4 Projection() const;
    void Draw(Renderer& renderer);
    void Collect(const SceneObject& object, const glm::mat4& parent, int order, float alpha, std::size_t fade);
    std::size_t AddFade(float alpha);
    static void Paint(Renderer& renderer, Items items, float alpha);
    void PaintAsOne(Renderer& renderer, Items items, const Fade& fade);
    bool Sees(const glm::vec4& middleInClip, float radius) const;
    glm::vec2 Reach(float radius) const;  // in the picture, for something at a depth of 1

    static std::vector<Camera*> _running;
    int _pass = 0;
    glm::mat4 _projection{1};  // while drawing
    std::vector<Item> _items;
    std::vector<Fade> _fades;
    std::shared_ptr<Texture> _single;  // what fades now
};
