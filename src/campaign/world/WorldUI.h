#pragma once

#include <string>

#include "engine/templates/Field.h"
#include "world/WorldScreenUI.h"

class FTUENavigationUIController;
class PromotionHudUI;
class WorldHudUI;
class WorldPauseUI;

// The widgets of a campaign world's screen: pad and button, the objectives, the pause bar, the speech box and, for
// newcomers, a guide. It knows which of them the player has got to know already.
class WorldUI : public WorldScreenUI {
public:
    static void Describe(ComponentType& type);

    Event<> PortalDevicePressedEvent;

    bool tweenInputOnActivate = false;  // the widgets come and go with the input
    bool modeSwitchFtueActive = false;  // next time only the pause bar comes

    void SetUp(bool showObjectives, bool itemsComplete, bool trainersComplete, bool gymLeaderComplete,
               bool tweenInputOnActivate);
    void Show(bool value);
    void TweenIn();
    void TweenOut();
    void SetPromoPackActiveOffscreen();
    void TweenAllIn();
    void TweenAllInExcludingPause();
    void TweenInOnlyPause();

    void SetAButtonInteractable(bool isInteractable) { _input->SetAButtonInteractable(isInteractable); }
    void SetDPadInteractable(bool value) { _input->SetDPadInteractable(value); }
    void SetInputDPadButtonTip(bool isActive) { _input->SetDPadTipActive(isActive); }
    void SetInputFaceButtonTip(bool isActive) { _input->SetFaceButtonsForTipActive(isActive); }
    void SetKibboPadButtonTip(bool isActive);
    Steps TweenInInputACo();
    Steps TweenInInputDPadCo();
    Steps TweenOutInputDPadCo();

    void SetHudItemsObjectTicked();
    void SetHudTrainersObjectTicked();
    void SetHudGymLeadersObjectTicked();

    // The guide through the hub, for those who need one.
    void TryInitializeAppropriateNavigationUI();
    void TryTriggerNavigationDialogue();
    void HideNavigation(bool value);

    void LateAwake() override;
    void AddEvents() override;
    void ActivateInput(bool isActive) override;

private:
    void PauseVPadPressedHandler();
    void PausePortalDevicePressedHandler();
    void HudRaidBossAlertBtnPressedHandler();

    static constexpr float kTweenDelay = .4f;

    Ref<WorldPauseUI> _pause;
    Ref<WorldHudUI> _hud;
    Ref<PromotionHudUI> _promoPack;
    Ref<FTUENavigationUIController> _navigation;
    TemplatePath _navigationTemplate;
};
