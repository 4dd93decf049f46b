#pragma once

#include <memory>
#include <vector>

#include "engine/core/Component.h"
#include "engine/render/Sprite.h"

class ComponentType;

// Shows pictures one after another on the Image or SpriteRenderer of its object.
class FrameAnimation : public Component {
public:
    static void Describe(ComponentType& type);

    std::vector<std::shared_ptr<const Sprite>> frames;
    float frameSeconds = .1f;
    bool loops = true;  // false: stops at the last one

    // From the first picture on.
    void Restart();

    void OnEnable() override { Restart(); }
    void OnUpdate() override;

private:
    void Show();
    float _time = 0;
};
