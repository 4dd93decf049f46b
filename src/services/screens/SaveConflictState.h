#pragma once

#include "app/PlainState.h"
#include "profile/SaveConflicts.h"

class SaveConflictUI;

// Signs the player in, finds their saved game, lets them choose if there are several, and decides where the game
// begins.
class SaveConflictState : public PlainState {
public:
    void OnCreate() override;
    void AddEvents() override;
    Steps ActivateComplete() override;

private:
    SaveConflictUI* screen() const;
    Steps SignIn();
    void AuthenticateHandler(bool) { _isSignInDone = true; }
    void ConflictHandler(const ContainerList& containers);
    void SaveSelectedHandler(ContainerRef container);
    void ConfirmHandler(int buttonIndex);
    void InitSaveContainerCompleteHandler();
    static std::string NextState();

    static constexpr double kLongestSignIn = 10;  // seconds; then the game goes on with this device's save

    bool _isSignInDone = false;
    ContainerRef _selectedSaveContainer;
};
