#pragma once

#include "content/multiplayer/MPBattleTurnOpponentData.h"
#include "multiplayer/party/MPPartyUI.h"
#include "multiplayer/duel/TurnScreen.h"

// The active deck of an online player: put it in order, look at its Kibbos, use items on them, and in a battle choose who
// goes in.
class MPPartyState : public TurnScreen {
public:
    void OnCreate() override;
    void CreateUI(SceneObject& container) override;
    void AddEvents() override;
    void TransitionInComplete() override;

private:
    MPPartyUI* party() const { return static_cast<MPPartyUI*>(ui()); }
    void SetBackToState();
    void LeaveForTurn() override;

    void UIKibboSelectedHandler(const MPKibbo& kibbo);
    void UISwitchHandler(const MPKibbo& first, const MPKibbo& second);
    void UIItemHandler();
    void UIUseItemFinishedHandler();
    void UIStatsHandler();
    void UIBackHandler() { SetBackToState(); }
    void NetUserUseItemsHandler(const PlayerUseItemResponse* response, eUseItemError error);
    // The answer waits in the party's record until the screen is there for it.
    void ShowUsedItem();

    std::shared_ptr<MPAttacksToLearnData> _attacksToLearnData;
};
