#pragma once

#include "app/PlainState.h"
#include "content/MPOpponentKibboData.h"

// Decides which of the attacks on offer the player's Kibbos learn, after a battle or an item.
class MPLearnAttacksState : public PlainState {
public:
    void OnCreate() override;
    void CreateUI(SceneObject& container) override;

private:
    void UIFinishedHandler(const std::map<std::string, MPAttackSlots>& newAttacks);
    // Until the server has them, or the player gives up.
    void Send();
    Steps AskToTryAgain();
    void GoOn();

    std::map<std::string, MPAttackSlots> _newAttacks;  // by the Kibbo's net id
};
