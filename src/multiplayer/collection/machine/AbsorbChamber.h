#pragma once

#include <array>

#include "content/MPOpponentKibboData.h"
#include "engine/core/Component.h"

class CanvasGroup;
class MPCombineKibboSprite;

// The jar in which Kibbos wait until they become part of another one. Then it shakes, boils and stirs. Children:
// "Kibbos", "Bubbles", "Slush", "Blend1", "Blend2", each of the last three with a CanvasGroup, as "Kibbos".
class AbsorbChamber : public Component {
public:
    void AddKibbo(const MPOpponentKibboData& kibbo);
    void RemoveKibbo(const MPOpponentKibboData& kibbo);
    // They have become part of another one.
    void Empty();
    // Nobody can be seen at its end, and it goes on shaking until StopAbsorbAnim.
    Steps PlayAbsorbAnimCo();
    // What they have become runs out.
    void Drain(float seconds);
    void StopAbsorbAnim();

    void OnCreate() override;
    void OnUpdate() override;

private:
    CanvasGroup& Group(const char* name) const;
    void FadeIn(const char* name, float seconds);
    glm::vec2 TakePlace(MPCombineKibboSprite& sprite);

    static constexpr float _kShakeSpeed = 40;  // radians a second
    static constexpr float _kMaxShakeAmount = 20;
    static constexpr float _kMaxBubbleSpeedMult = 20;

    float _shakeAmount = 0, _bubbleSpeedMult = 1;
    std::vector<Ref<MPCombineKibboSprite>> _kibboSprites;
    std::array<Ref<MPCombineKibboSprite>, 3> _places;  // whoever comes later stands anywhere behind them
};
