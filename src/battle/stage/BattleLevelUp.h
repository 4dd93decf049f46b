#pragma once

#include "battle/rules/BattleOpponent.h"
#include "content/KibboData.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"
#include "ui/kibbo/KibboStatsBox.h"

// Celebrates a new level: a banner of rising arrows, and a box with the new stats. Children: "Background" with "Layer1"
// and "Layer2", "StatsBox".
class BattleLevelUp : public Component {
public:
    void SetStats(int hp, int hpDiffrence, int attack, int attackDiffrence, int defence, int defenceDiffrence,
                  int speed, int speedDiffrence);
    // All of it at once, for a creature on the left. Ends when the box with its stats stands.
    Steps Celebrate(KibboData before, KibboData now);
    Steps TweenBackground(eBattleOpponentSide side);
    Steps TweenBackgroundOut();
    Steps TweenStatsBoxIn();
    Steps TweenStatsBoxOut();

    void OnCreate() override;

private:
    static constexpr float _kBackgroundOutDuration = 0.6f;
    static constexpr float _kLayer1Speed = 1, _kLayer2Speed = 2;  // pictures a second

    Ref<CanvasGroup> _background;
    Ref<KibboStatsBox> _statsBox;
};
