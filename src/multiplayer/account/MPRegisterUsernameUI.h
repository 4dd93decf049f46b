#pragma once

#include "app/UIBase.h"
#include "engine/core/Event.h"

class MenuBase;
class MenuDialogue;

// The name tag that a new player fills in.
class MPRegisterUsernameUI : public UIBase {
public:
    Event<const std::string&> RegisterBtnEvent;  // what the player has written
    Event<> BackBtnEvent;

    // An empty name leaves the field as it is.
    void SetUsername(const std::string& username);
    void SetStateDefault();
    void SetStateConnecting(const std::string& why);  // that takes long, if it does
    // The player is registered, but not in yet.
    void SetStateLoginError();
    void SetErrorMessage(const std::string& text);

    void LateAwake() override;
    void AddEvents() override;
    void SetLabels() override;
    void ManualUpdate(float deltaTime) override;

private:
    void SetCurrentStateObject(std::string_view state, bool enableButtons);
    void MenuPressedHandler(int index);

    Ref<MenuBase> _menu;
    Ref<MenuDialogue> _dialogue;
};
