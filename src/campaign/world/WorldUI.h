#pragma once

#include <string>

#include "app/UIBase.h"
#include "engine/templates/Field.h"
#include "ui/dialogue/DialogueData.h"
#include "world/hud/WorldInputUI.h"

class DialogueUI;
class FTUENavigationUIController;
class PromotionHudUI;
class WorldHudUI;
class WorldPauseUI;

// The widgets of a campaign world's screen: pad and button, the objectives, the pause bar, the speech box and, for
// newcomers, a guide. It knows which of them the player has got to know already.
class WorldUI : public UIBase {
public:
    static void Describe(ComponentType& type);

    Event<> PausePressedEvent, PortalDevicePressedEvent, RaidBossAlertPressedEvent;
    Event<> DialogueStartedEvent, DialogueFinishedEvent;
    Event<eDirection> InputDPadChangedEvent;
    Event<eAButtonTouchType, float> InputFaceBtnAPressedEvent;  // with the seconds that it was held

    bool tweenInputOnActivate = false;  // the widgets come and go with the input
    bool isTweenedIn = false;
    bool modeSwitchFtueActive = false;  // next time only the pause bar comes

    void SetUp(bool showObjectives, bool itemsComplete, bool trainersComplete, bool gymLeaderComplete,
               bool tweenInputOnActivate);
    void Show(bool value);
    void TweenIn();
    void TweenOut();
    void TweenAllIn();
    void TweenAllInExcludingPause();
    void TweenInOnlyPause();

    // The button that talks and picks up. Stays off while somebody speaks.
    void SetInputForPlayerInteract(bool isInteractable);
    void SetAButtonInteractable(bool isInteractable) { _input->SetAButtonInteractable(isInteractable); }
    void SetDPadInteractable(bool value) { _input->SetDPadInteractable(value); }
    void SetInputDPadButtonTip(bool isActive) { _input->SetDPadTipActive(isActive); }
    void SetInputFaceButtonTip(bool isActive) { _input->SetFaceButtonsForTipActive(isActive); }
    void ResetFaceButtons() { _input->ResetFaceButtons(); }
    void SetKibboPadButtonTip(bool isActive);
    Steps TweenInInputACo();
    Steps TweenInInputDPadCo();
    Steps TweenOutInputDPadCo();

    void SetHudItemsObjectTicked();
    void SetHudTrainersObjectTicked();
    void SetHudGymLeadersObjectTicked();

    void DisplayDialogueSpeech(const DialogueData& data, Callback<> interactionFinished = {}, Callback<> callback = {});
    void DisplayDialogueAction(const std::string& text, Callback<> interactionFinished = {}, Callback<> callback = {});
    void ContinueCurrentDialogue();
    bool IsDialogueActive() const;


    // The guide through the hub, for those who need one.
    void TryInitializeAppropriateNavigationUI();
    void TryTriggerNavigationDialogue();
    void HideNavigation(bool value);

    void LateAwake() override;
    void AddEvents() override;
    void RemoveEvents() override;
    void ActivateInput(bool isActive) override;

private:
    void PauseVPadPressedHandler();
    void PausePortalDevicePressedHandler();
    void InputDPadChangedHandler(eDirection direction) { InputDPadChangedEvent(direction); }
    void InputFaceBtnAPressedHandler(eAButtonTouchType type, float duration) {
        InputFaceBtnAPressedEvent(type, duration);
    }
    void DialogueStartedHandler() { DialogueStartedEvent(); }
    void DialogueFinishedHandler();
    void HudRaidBossAlertBtnPressedHandler();

    static constexpr float kTweenDelay = .4f;

    Ref<WorldPauseUI> _pause;
    Ref<WorldHudUI> _hud;
    Ref<WorldInputUI> _input;
    Ref<DialogueUI> _dialogue;
    Ref<PromotionHudUI> _promoPack;
    Ref<FTUENavigationUIController> _navigation;
    TemplatePath _navigationTemplate;
};
