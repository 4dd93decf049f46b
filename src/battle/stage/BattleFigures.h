#pragma once

#include "battle/stage/AttackStory.h"
#include "battle/stage/BattleInfoBar.h"
#include "battle/stage/BattleKibbo.h"
#include "battle/stage/BattleMoveAnimationController.h"
#include "battle/stage/BattleTrainer.h"

// Both sides of a battle on the screen, in either game mode: trainers, Kibbos and their bars, and what is done to them.
// The player is on the left.
class BattleFigures : public Component {
public:
    struct Side {
        Ref<BattleTrainer> trainer;
        Ref<BattleKibbo> kibbo;
        Ref<BattleInfoBar> infoBar;
    };
    // A trainer's asset; none for a Kibbo that is by itself. A raid boss has a bar and a voice of its own.
    struct Cast {
        std::string player;
        std::optional<std::string> enemy;
        bool isAgainstRaidBoss = false;
    };
    // Finds them in the battle's container, and places everybody out of sight.
    void SetUp(SceneObject& container, const Cast& cast);

    const Side& Of(eBattleOpponentSide side) const { return side == eBattleOpponentSide::LEFT ? _left : _right; }
    void SetIdle(bool isIdle);
    // The Kibbo's bar comes to this; then one sees how it feels.
    Steps RefreshBars(eBattleOpponentSide side, KibboCondition kibbo);
    // The Kibbo is in this condition when it has been shown.
    Steps ShowScene(AttackScene scene, eBattleOpponentSide side, KibboCondition kibbo);
    void SetChip(std::string_view itemID) { _moveAnimationController->SetChip(itemID); }
    Steps PlayMoveAnimation(std::string id, eBattleOpponentSide side, bool isSkippable = true);

private:
    Steps ShowBlow(AttackScene scene, eBattleOpponentSide side);

    Side _left, _right;
    bool _isAgainstRaidBoss = false;
    Ref<BattleMoveAnimationController> _moveAnimationController;
};
