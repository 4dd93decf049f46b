/*
 * Declares the state behind the pause menu. The handlers marked as overrides serve buttons that
 * the base class knows, while the four for arena, multiplayer, quests and badges belong to PauseUI
 * and are connected in AddEvents. The last two take the answers of the popup and of the server.
 */
#pragma once

#include <optional>

#include "world/PauseStateBase.h"

class PauseUI;
// A scoped enum without a stated type rests on int, so this is enough to use it in signatures.
enum class eServerMessageError;
struct MPServerMessageData;

// The pause menu: from here the player gets to party, bag, shops, books and settings, and to the other game mode.
class PauseState : public PauseStateBase {
public:
    void RefreshButtonToggles();

    void OnCreate() override;
    void Activate(SceneObject& container, Transition transInInfo) override;
    void Uncache(Transition transInInfo) override;
    void Deactivate(Transition transOutInfo) override;
    eDeepLinkError IsDeepLinkingSafe() override;
    void AddEvents() override;

private:
    PauseUI& menu() const;
    bool RefuseInTournament();

    void UIArenaPressedHandler();
    void UIMultiplayerPressedHandler();
    void UIPartyPressedHandler() override;
    void UIBagPressedHandler() override;
    void UIGachaPressedHandler() override;
    void UISalesmanZorvPressedHandler() override;
    void UIKibbodexPressedHandler() override;
    void UIQuestPressedHandler();
    void UIBadgesPressedHandler();
    void UIBackPressedHandler() override;
    void MultiplayerPopupHandler(int buttonIndex);
    void ServerMessageHandler(std::optional<MPServerMessageData>, eServerMessageError error);
};
