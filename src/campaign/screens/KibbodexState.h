#pragma once

#include "app/PlainState.h"

// The catalogue of all species, with those that the player has seen and caught.
class KibbodexState : public PlainState {
public:
    void OnCreate() override;
    void CreateUI(SceneObject& container) override;

private:
    void UIAboutHandler(const std::string& id);
    void UIBackHandler();

    std::string _lastKibboIDSelected;  // selected again on the way back from its page
};
