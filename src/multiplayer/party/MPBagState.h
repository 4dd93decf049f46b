#pragma once

#include "multiplayer/duel/TurnScreen.h"

class MPBagUI;
enum class eUseShinyPotionError;

// The bag of an online player. What comes of an item is decided by who opened the bag: the party and the battle use it,
// and for an item that a Kibbo needs, the party opens next.
class MPBagState : public TurnScreen {
public:
    void OnCreate() override;
    void CreateUI(SceneObject& container) override;

private:
    MPBagUI* bag() const;
    void LeaveForTurn() override { Close(); }
    void Close();

    void UIItemSelectedHandler(const std::string& id);
    void UIUseHandler();
    void UIBackHandler() { Close(); }
    void OpenParty();
    void UseOnAccount();
    void ShinyPotionHandler(eUseShinyPotionError error);
};
