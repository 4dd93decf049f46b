#pragma once

#include "app/StateBase.h"
#include "campaign/battle/BattleTutorialStep.h"
#include "campaign/battle/BattleUI.h"

struct BattleInfo;

// The screen of a campaign battle. Put both sides into SharedStatInfo::battleInfo and open it over the current screen.
// It opens the bag and the party, and decides what follows the outcome.
class BattleState : public StateBase {
public:
    // For the next battle only: where its lesson begins.
    eBattleTutorialStep battleTutorialStep = eBattleTutorialStep::NONE;

    // The outcome stands in the battle's record; nothing has been paid or opened yet. The world reacts first.
    Event<> BattleFinishedEvent;

    void Activate(SceneObject& container, Transition transInInfo) override;
    void Uncache(Transition transInInfo) override;
    void TransitionInComplete() override;
    void Deactivate(Transition transOutInfo) override;
    void CreateUI(SceneObject& container) override;
    void AddEvents() override;
    void RemoveEvents() override;
    void ShowUILayer() override;
    void HideUILayer() override;

private:
    BattleUI* battleUI() const { return dynamic_cast<BattleUI*>(_ui.get()); }

    void TakeChoice();
    void UISwitchHandler(std::shared_ptr<KibboData> currentKibboData, bool forceSwitching);
    void UIItemHandler();
    void UIFinishedHandler(eBattleOutcomeType outcomeType, std::shared_ptr<KibboData> lastEnemyKibbo);

    void Captured(const std::shared_ptr<KibboData>& kibboData);
    void Lost(BattleInfo& info);
    void Won(BattleInfo& info, const KibboData& lastEnemyKibbo);
    void OpenRewards(RewardList rewards, bool hasAlreadyGiven);

    bool _isBack = false;  // from the bag or the party
};
