#pragma once

#include "content/text/TextDefs.h"
#include "multiplayer/account/MPEntranceState.h"

class MPUserSignInUI;

// Greets a player who has an account, and brings them back to the world where they were last. After a session that was
// lost it tells why.
class MPUserSignInState : public MPEntranceState {
public:
    void OnCreate() override;
    void Activate(SceneObject& container, Transition transInInfo) override;
    void TransitionInComplete() override;
    void AddEvents() override;

protected:
    void ShowConnecting(const std::string& why) override;
    void ShowFailure(eNetSessionConnectError error, const std::string& text) override;

private:
    MPUserSignInUI& screen() const;
    void UISignInBtnHandler();
    void UIBackBtnHandler() { Leave(); }
    // The player has an account, but its secret wasn't to be had when the game began.
    Steps UnlockAccount();
    // Its secret is gone, or opens nothing. The text tells so if no other one does.
    Steps RenewKey(LocalizedText ifGone);

    bool _autoConnect = false;
    int _keysTried = 0;      // in vain
    bool _isAccountGone = false;  // the server doesn't know the player, or nobody has the secret any more
};
