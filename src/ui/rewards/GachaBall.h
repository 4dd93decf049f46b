#pragma once

#include <cstdint>

#include "engine/core/Component.h"
#include "engine/core/Event.h"
#include "engine/core/SceneObject.h"

enum class eGachaBallAnimationType : std::int32_t { NONE, ROTATE, ROTATE_OSCILLATE, DROP_AND_OPEN };

// A capsule of the gacha machine. Children: "Background", a halo, and "Container" with the capsule, which turns: on it
// "Shell" always faces the viewer, and "Shell/Mark" travels around it.
class GachaBall : public Component {
public:
    Event<> AnimationFinishedEvent;  // it has burst open

    void SetUp(bool useBackground, float size, eGachaBallAnimationType animationType);

    void OnLateUpdate() override;

private:
    void AnimateBackground();
    void AnimateRotate();
    void AnimateRotateOscillate();
    Steps AnimateDropAndOpen();
    SceneObject& container() const { return *object().Find("Container"); }

    static constexpr float _kOscillationAmount = 10;
    static constexpr int kShakes = 8;
    // How far the mark travels from the shell's middle, and how high it sits, in parts of the capsule's size.
    static constexpr float kMarkReach = .3f, kMarkHeight = -.1f;
};
