#pragma once

#include "app/PlainState.h"

// The catalogue of the online species, with those that the player has seen, caught and still has.
class MPKibbodexState : public PlainState {
public:
    void OnCreate() override;
    void CreateUI(SceneObject& container) override;

private:
    void UIAboutHandler(const std::string& id);
    void UIBackHandler();
};
