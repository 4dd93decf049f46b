#pragma once

#include "ui/attacks/AttackPanel.h"

// The bubble above a battle's attack button while it is held down.
class AttackStatPopup : public AttackPanel {
public:
    void SetUp(const AttackDisplayInfo& displayInfo) { SetStats(displayInfo); }
    void TweenIn();
    void TweenOut(bool destroyOnComplete);

private:
    static constexpr float kPopDuration = .2f;
};
