#pragma once

#include "app/StateBase.h"
#include "ui/ButtonsUI.h"

class ComponentType;

// The way into the campaign, multiplayer and the settings. Whoever comes here has left both game modes.
class MainMenuState : public StateBase {
public:
    // Presses the button of a game mode, for a link from outside.
    void DeepLinkToState(bool isMultiplayer) { isMultiplayer ? MultiplayerHandler() : CampaignHandler(); }

    void OnCreate() override;
    void Activate(SceneObject& container, Transition transInInfo) override;
    void TransitionInComplete() override;
    void AddEvents() override;
    eDeepLinkError IsDeepLinkingSafe() override;

private:
    void CampaignHandler();
    void MultiplayerHandler();
    void SettingsHandler();
    void GoogleSignInHandler();
    void BackKeyHandler();
    void QuitHandler(int buttonIndex);

    bool _authenticationTried = false;  // once in a run
};

class MainMenuUI : public ButtonsUI {
public:
    static void Describe(ComponentType& type);

    Event<> CampaignEvent, MultiplayerEvent, SettingsEvent, GoogleSignInEvent;

    void LateAwake() override;
    void ManualUpdate(float deltaTime) override;

private:
    void OpenSocialPage(int number);
    Steps MoveMoon();

    Ref<SceneObject> _signInBtn;
};
