#pragma once

#include "app/UIBase.h"
#include "content/KibboData.h"

class AttackLearning;
class BattleKibbo;
class BattleKibboInfoBar;
class BattleLevelUp;
class MenuDialogue;

// The stage on which the creatures show what they have learned at camp.
class StorageBootcampResultsUI : public UIBase {
public:
    void SetUp();
    // Gives one creature its experience, with all levels and attacks that come of it.
    Steps RewardXP(std::shared_ptr<KibboData> kibboData, int xpReward);

    void LateAwake() override;
    void AddEvents() override;

private:
    Steps BringOnStage(std::shared_ptr<KibboData> kibboData);
    Steps LevelUp(std::shared_ptr<KibboData> kibboData);
    void AttackMenuNeededHandler(bool isNeeded);

    static constexpr float kReadDelay = 2;
    static constexpr float kDialogueY = 216, kAttackMenuRoom = 60;

    Ref<BattleLevelUp> _levelUp;
    Ref<BattleKibboInfoBar> _kibboInfoBar;
    Ref<BattleKibbo> _battleKibbo;
    Ref<MenuDialogue> _dialogue;
    Ref<AttackLearning> _attackLearning;
};
