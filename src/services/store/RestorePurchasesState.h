#pragma once

#include "app/GenericPopupState.h"

// Asks the store for purchases that never reached the player.
class RestorePurchasesState : public GenericPopupState {
public:
    void Activate(SceneObject& container, Transition transInInfo) override;
    void AddEvents() override;
    void TransitionInComplete() override;
    void ButtonClickedHandler(int buttonIndex) override;

private:
    void RestoredHandler();
    void FailedHandler(const std::string&);
    void Finish(const std::optional<std::string>& text);

    bool _isWaiting = false;
};
