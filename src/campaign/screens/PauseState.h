#pragma once

#include <optional>
#include <string>
#include <vector>

#include "app/StateBase.h"

class PauseUI;
enum class eServerMessageError;
struct MPServerMessageData;

// The pause menu: from here the player gets to party, bag, shops, books and settings, and to the other game mode. The
// world stays visible beneath it, unless a whole screen covers both.
class PauseState : public StateBase {
public:
    void RefreshButtonToggles();

    void OnCreate() override;
    void Activate(SceneObject& container, Transition transInInfo) override;
    void CreateUI(SceneObject& container) override;
    void Uncache(Transition transInInfo) override;
    void Deactivate(Transition transOutInfo) override;
    void DestroyCache() override;
    eDeepLinkError IsDeepLinkingSafe() override;
    void AddEvents() override;

private:
    PauseUI* pauseUI() const;
    void Open(const std::string& state);
    bool RefuseInTournament();

    void UIArenaPressedHandler();
    void UIMultiplayerPressedHandler();
    void UISettingsPressedHandler() { Open("SettingsState"); }
    void UIPartyPressedHandler();
    void UIBagPressedHandler();
    void UIGachaPressedHandler();
    void UISalesmanZorvPressedHandler();
    void UIKibbodexPressedHandler() { Open("KibbodexState"); }
    void UIQuestPressedHandler() { Open("QuestBookState"); }
    void UIBadgesPressedHandler() { Open("BadgeCollectionState"); }
    void UIBackPressedHandler();
    void MultiplayerPopupHandler(int buttonIndex);
    void ServerMessageHandler(std::optional<MPServerMessageData>, eServerMessageError error);
};
