#pragma once

#include "ui/TutorialTipArrowUI.h"
#include "ui/screens/PauseUIBase.h"

// The widgets of the pause menu. Which buttons are awake depends on how far the player is.
class PauseUI : public PauseUIBase {
public:
    Event<> ArenaPressedEvent, MultiplayerPressedEvent, QuestPressedEvent, BadgesPressedEvent;

    void SetUp();
    void ToggleButtonInteraction();
    void TryShowFtueTips();
    // The line at the top: what there is to do next.
    void SetNotificationTextForNotificationID(const std::optional<std::string>& id);

    void LateAwake() override;
    void AddEvents() override;
    void SetLabels() override;

private:
    void WakeAll();
    void WakeOnly(std::initializer_list<const Event<>*> events);
    void MultiplayerPressedHandler() { _modeTransferTipArrow->Tween(false); }
    void GachaPressedHandler() { _gatchaTipArrow->Tween(false); }

    std::optional<std::string> lastNotificationId;
    Ref<TutorialTipArrowUI> _modeTransferTipArrow, _gatchaTipArrow;
    bool _showMultiplayerArrowTip = false, _showGachaArrowTip = false;
};
