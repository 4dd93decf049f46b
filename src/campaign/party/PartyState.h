#pragma once

#include "app/PlainState.h"

class PartyUI;
struct KibboData;

// The campaign's party: put it in order, look at its Kibbos, use items on them, and in a battle choose who goes in.
class PartyState : public PlainState {
public:
    void OnCreate() override;
    void Activate(SceneObject& container, Transition transInInfo) override;
    void CreateUI(SceneObject& container) override;
    void AddEvents() override;

private:
    PartyUI* party() const;

    void UISwitchHandler(int index1, int index2);
    void UIKibboSelectedHandler(std::shared_ptr<KibboData> kibboData);
    void UIItemUsedHandler();
    void UIUseItemFinishedHandler(bool isSuccess, bool isItemKept);
    void UISwitchInBattleHandler();
    void UIUseItemInBattleHandler();
    void UIUseItemNotYetSetHandler();
    void UIStatsHandler();
    void UIBackHandler();
};
