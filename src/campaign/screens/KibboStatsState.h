#pragma once

#include "app/PlainState.h"

class KibboStatsUI;

// A page about one of the player's Kibbos, from which it can also be let go. Then the page closes, too.
class KibboStatsState : public PlainState {
public:
    void OnCreate() override;
    void CreateUI(SceneObject& container) override;
    void Uncache(Transition transInInfo) override;
    void AddEvents() override;

private:
    KibboStatsUI* stats() const;
    void UIReleaseHandler();
    void ReleaseConfirmButtonClickedHandler(int buttonIndex);
    void UIAboutHandler();
    void UIBackHandler();
    Steps GoBackAfterRelease();

    bool _isReleased = false;
};
