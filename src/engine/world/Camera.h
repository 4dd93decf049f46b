#pragma once

#include <glm/glm.hpp>
#include <vector>

#include "engine/core/Component.h"
#include "engine/render/Renderer.h"

class ComponentType;
class Graphic;

// Shows the world: everything drawn that hangs on no canvas. It stands where its object does and looks along z.
// What stands upright is drawn unshortened however steeply it looks down: heights run up the picture, not towards the
// viewer. Further things are covered by nearer ones, both by where they stand; a SortingOrder goes before that and
// counts for all that hangs below it.
class Camera : public Component {
public:
    static void Describe(ComponentType& type);

    float fieldOfView = 18;  // from top to bottom, in degrees
    Color sky{.56f, .87f, .46f, 1};

    // The one that shows the world: the last that was switched on or chosen. Null for none.
    static Camera* main() { return running_.empty() ? nullptr : running_.back(); }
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
        Color tint;  // the graphic's colour with the transparency of all groups above
        Graphic* graphic;
    };
    // Takes the world to the picture's clip space.
    glm::mat4 Projection() const;
    void Draw(Renderer& renderer);
    void Collect(const SceneObject& object, const glm::mat4& parent, int order, float alpha);
    bool Sees(const glm::vec4& middleInClip, float radius) const;

    static std::vector<Camera*> running_;
    int pass_ = 0;
    glm::mat4 projection_{1};  // while drawing
    std::vector<Item> items_;
};
