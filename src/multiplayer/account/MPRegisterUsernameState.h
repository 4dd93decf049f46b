#pragma once

#include "multiplayer/account/MPEntranceState.h"

enum class eRegisterFailedError;
class MPRegisterUsernameUI;
struct LocalizedText;

// A new player chooses the name by which the others know them, and goes on to their first world.
class MPRegisterUsernameState : public MPEntranceState {
public:
    void OnCreate() override;
    void Activate(SceneObject& container, Transition transInInfo) override;
    void TransitionInComplete() override;
    void AddEvents() override;

protected:
    void ShowConnecting(const std::string& why) override;
    void ShowFailure(eNetSessionConnectError error, const std::string& text) override;

private:
    MPRegisterUsernameUI& screen() const;
    void UIRegisterBtnHandler(const std::string& username);
    void UIBackBtnHandler() { Leave(); }
    // Tells what is wrong with a name, if anything.
    bool ValidateUsername(const std::string& username);
    void Explain(const LocalizedText& refusal);
    void Register();
    void RegisterHandler(eRegisterFailedError error);
    void ConnectToSession() { Enter(kFirstWorld); }

    static constexpr const char* kFirstWorld = "1";

    bool _tutorialShown = false;
    bool _isRegistered = false;
};
