#pragma once

#include "app/UIBase.h"
#include "content/KibboGrowth.h"

class AttackLearning;
class BattleKibbo;
class BattleKibboInfoBar;
class BattleLevelUp;
class MenuDialogue;

// The stage on which the creatures show what they have learned at camp.
class StorageBootcampResultsUI : public UIBase {
public:
    void SetUp();
    // Tells what experience has made of a creature; it chooses among new attacks here.
    Steps ShowGrowth(KibboGrowth growth);
    // The choice about one attack alone.
    Steps ShowLesson(std::shared_ptr<KibboData> kibboData, std::string attackID);

    void LateAwake() override;
    void AddEvents() override;

private:
    Steps BringOnStage(KibboData kibboData);
    Steps ShowXP(int xp);
    Steps ShowLevelUp(KibboGrowth::Level level);
    void AttackMenuNeededHandler(bool isNeeded);

    static constexpr float kReadDelay = 2;
    static constexpr float kDialogueY = 216, kAttackMenuRoom = 60;

    Ref<BattleLevelUp> _levelUp;
    Ref<BattleKibboInfoBar> _kibboInfoBar;
    Ref<BattleKibbo> _battleKibbo;
    Ref<MenuDialogue> _dialogue;
    Ref<AttackLearning> _attackLearning;
};
