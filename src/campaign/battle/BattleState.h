#pragma once

#include "app/StateBase.h"
#include "campaign/battle/BattleUI.h"

struct BattleInfo;
struct RewardInfo;

// The screen of a campaign battle. Put both sides into SharedStatInfo::battleInfo and open it over the current screen.
// It opens the bag and the party, and decides what follows the outcome.
class BattleState : public StateBase {
public:
    // The outcome stands in the battle's record, and what it brought is booked. The rest of it is still told.
    Event<> BattleFinishedEvent;
    bool isHurryTold = false;  // that battles can run

    void Activate(SceneObject& container, Transition transInInfo) override;
    void Uncache(Transition transInInfo) override;
    void Deactivate(Transition transOutInfo) override;
    void CreateUI(SceneObject& container) override;
    void AddEvents() override;
    void ShowUILayer() override;
    void HideUILayer() override;

private:
    BattleUI* battleUI() const { return dynamic_cast<BattleUI*>(_ui.get()); }

    void UISwitchHandler(std::shared_ptr<KibboData> currentKibboData, bool forceSwitching);
    void UIItemHandler();
    void UIDecidedHandler(eBattleOutcomeType outcomeType, std::shared_ptr<KibboData> lastEnemyKibbo);
    void UIFinishedHandler(eBattleOutcomeType outcomeType, std::shared_ptr<KibboData> lastEnemyKibbo);

    // What a capture or a win brings.
    static std::shared_ptr<RewardInfo> Capture(const std::shared_ptr<KibboData>& kibboData);
    static std::shared_ptr<RewardInfo> Win(BattleInfo& info, const KibboData& lastEnemyKibbo);
    void Lost(BattleInfo& info);

    std::shared_ptr<RewardInfo> _rewards;  // booked, and shown when the battle is over
};
