/*
 * Declares the state behind the badge collection, which only connects its UI to the state changes.
 */
#pragma once

#include "app/PlainState.h"

class BadgeCollectionUI;

class BadgeCollectionState : public PlainState {
public:
    void OnCreate() override;
    void CreateUI(SceneObject& container) override;
    void AddEvents() override;

private:
    BadgeCollectionUI* badges() const;
    void UITrophiesHandler();
    void UIBackHandler();
};
