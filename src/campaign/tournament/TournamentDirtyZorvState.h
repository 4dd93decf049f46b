#pragma once

#include "app/PlainState.h"

class TournamentDirtyZorvUI;

// A vendor in the lobby who hides a crate of items in the arena, for coins.
class TournamentDirtyZorvState : public PlainState {
public:
    void OnCreate() override;
    void Activate(SceneObject& container, Transition transInInfo) override;
    void Deactivate(Transition transOutInfo) override;
    void CreateUI(SceneObject& container) override;
    void AddEvents() override;

private:
    TournamentDirtyZorvUI* dirtyZorvUI() const;
    void UIBuyHandler();
    void UIBackHandler();
    void UIGetCoinsHandler();

    int _currentCost = 0;
};
