/*
 * Declares the state behind the trophy collection, which owns no trophy data and only steers its
 * UI.
 */
#pragma once

#include "app/PlainState.h"

class TrophyCollectionUI;

class TrophyCollectionState : public PlainState {
public:
    void OnCreate() override;
    void CreateUI(SceneObject& container) override;
    void AddEvents() override;

private:
    TrophyCollectionUI* trophies() const;
    void UIBackHandler();
};
