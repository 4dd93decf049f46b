#pragma once

#include <string>

#include "app/UIBase.h"
#include "ui/TutorialTipArrowUI.h"

// The widgets of the pause menu. Which buttons are awake depends on how far the player is.
class PauseUI : public UIBase {
public:
    static void Describe(ComponentType& type);

    Event<> ArenaPressedEvent, SettingsPressedEvent, MultiplayerPressedEvent, PartyPressedEvent, BagPressedEvent,
        GachaPressedEvent, SalesmanZorvPressedEvent, KibbodexPressedEvent, QuestPressedEvent, BadgesPressedEvent,
        BackPressedEvent;

    void SetUp();
    void ToggleButtonInteraction();
    void TryShowFtueTips();
    // The line at the top: what there is to do next.
    void SetNotificationTextForNotificationID(const std::optional<std::string>& id);

    void SetLabels() override;
    void LateAwake() override;

private:
    struct Entry;
    static const Entry kEntries[];
    void WakeAll();
    void WakeOnly(std::initializer_list<Event<> PauseUI::*> events);
    void Pressed(const std::string& button);

    std::optional<std::string> lastNotificationId;
    Ref<TutorialTipArrowUI> _modeTransferTipArrow, _gatchaTipArrow;
    bool _showMultiplayerArrowTip = false, _showGachaArrowTip = false;
};
