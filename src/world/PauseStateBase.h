#pragma once

#include "app/PlainState.h"

// The pause menu of either game mode, from which the player gets to everything that is theirs. The world stays visible
// beneath it, unless a whole screen covers both.
class PauseStateBase : public PlainState {
public:
    void OnCreate() override;
    void Uncache(Transition transInInfo) override;
    void DestroyCache() override;
    void AddEvents() override;
    eDeepLinkError IsDeepLinkingSafe() override;

protected:
    virtual void UIPartyPressedHandler() = 0;
    virtual void UIBagPressedHandler() = 0;
    virtual void UIGachaPressedHandler() = 0;
    virtual void UISalesmanZorvPressedHandler() = 0;
    virtual void UIKibbodexPressedHandler() = 0;
    virtual void UIBackPressedHandler() { Leave(eDirection::DOWN); }
    void Leave(eDirection direction);

private:
    void UISettingsPressedHandler();
};
