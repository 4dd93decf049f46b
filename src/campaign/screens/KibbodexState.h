#pragma once

#include "app/StateBase.h"

// The catalogue of all species, with those that the player has seen and caught.
class KibbodexState : public StateBase {
public:
    void OnCreate() override;
    void Activate(SceneObject& container, Transition transInInfo) override;
    void CreateUI(SceneObject& container) override;

private:
    void UIAboutHandler(const std::string& id);
    void UIBackHandler();

    std::string _lastKibboIDSelected;  // selected again on the way back from its page
};
