#pragma once

#include "app/UIBase.h"
#include "engine/core/Event.h"

class MenuBase;
class MenuDialogue;
struct LocalizedText;

// The player's figure at the door, and what the doorkeeper says.
class MPUserSignInUI : public UIBase {
public:
    Event<> SignInBtnEvent, BackBtnEvent;

    // Without an error message the player is welcome.
    void SetUp(const std::string& connectingMsg, const std::string& errorMessage);
    void SetStateDefault();
    // Without a reason why it takes long, the message from above stands there.
    void SetStateConnecting(const std::string& why = {});
    void SetErrorMessage(const std::string& text);
    // The player can't come in any more: the text says why, and the button offers a new account.
    void SetStateUnknown(const LocalizedText& reason);

    void LateAwake() override;
    void AddEvents() override;
    void SetLabels() override;
    void ManualUpdate(float deltaTime) override;

private:
    void ShowState(bool isConnecting);
    void MenuPressedHandler(int index);

    Ref<MenuBase> _menu;
    Ref<MenuDialogue> _dialogue;
    std::string _connectingMsg;
};
