#pragma once

#include "multiplayer/duel/TurnScreen.h"
#include "net/NetworkPlayerAPI.h"

class MPKibboStatsUI;

// A page about an online Kibbo. Where the opener allows it, it can be locked or let go; then the page closes, too.
class MPKibboStatsState : public TurnScreen {
public:
    void OnCreate() override;
    void CreateUI(SceneObject& container) override;
    void AddEvents() override;

protected:
    void LeaveForTurn() override;

private:
    MPKibboStatsUI* stats() const;
    void UIReleaseHandler();
    void UIAboutHandler();
    void UILockHandler();
    void UIBackHandler();
    void LockedHandler(eReleaseKibboError error);
    Steps Release();
};
