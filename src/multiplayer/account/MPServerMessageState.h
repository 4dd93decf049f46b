#pragma once

#include "app/PlainState.h"
#include "net/NetworkGeneralAPI.h"

// The door to multiplayer. It tells what the server's people have to say, then all content is loaded. While the server
// is closed, it leads back to the main menu.
class MPServerMessageState : public PlainState {
public:
    void OnCreate() override;
    void Activate(SceneObject& container, Transition transInInfo) override;
    void TransitionInComplete() override;

private:
    void MessageHandler(std::optional<MPServerMessageData> message, eServerMessageError error);
    void DisplayServerMessagePopup(const MPServerMessageData& message);
    void DisplayServerMessagePopupHandler(int buttonIndex);
    void DisplayErrorAppPopup();
    bool IsDownTimeInFuture() const;
    void LoadNextState();
    void GoToMainMenu(int = 0);

    double _downFrom = 0;  // seconds since 1970; 0: the server stays open
    bool _isAsked = false;
};

// The player stands at the door, also while the content loads and until the next screen has come.
class MPServerMessageUI : public UIBase {
public:
    void LateAwake() override;
    void SetLabels() override;
    void OnUpdate() override;
};
