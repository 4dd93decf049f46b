#pragma once

#include "content/multiplayer/MPLTEEventData.h"
#include "content/text/LocalizedText.h"
#include "multiplayer/world/prompts/EventPrompts.h"
#include "profile/SaveDataController.h"

// The sale and its host: leads newcomers there, and whoever presses its alert.
class SalePrompts : public EventPrompts {
public:
    // Answers whether the sale had something to explain.
    bool AttemptToShowLTEFTUE();
    // Answers whether the popup opens.
    bool AttemptToOpenZoraSalePopup();

    // Nothing but the sale's alert is left on the screen, and an arrow at it. For testers.
    void ForceUserToClickLTEAlert();

    void OnCreate() override;
    void OnStart() override;
    void OnUpdate() override;

private:
    void LTEChangedHandler(const std::shared_ptr<MPLTEEventData>& event);
    void UILTEAlertPressedHandler();

    bool CanDisplayWorldFTUE(const MPLTEEventData& sale) const;
    void ShowFTUEForPhase(const MPLTEEventData& sale);
    // Remembers that the player has read it.
    void DisplayFTUEPopup(const LocalizedText& text, bool MultiplayerSaveData::* isRead);
    void SetupWorldNavigationCompass(const MPLTEEventData& sale);
    void DestroyWorldNavigationCompass();

    bool _isLeading = false;  // the compass points at the sale
    bool _isNewsDue = false;  // to be told as soon as the player is free
};
