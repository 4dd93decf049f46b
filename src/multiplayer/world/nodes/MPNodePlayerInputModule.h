#pragma once

#include "world/walking/NodePlayerInputModule.h"

// Steers the player's figure in an online world. Who keeps pushing against other people walks through them, so that
// nobody can shut anybody in.
class MPNodePlayerInputModule : public NodePlayerInputModule {
public:
    void OnCreate() override;

protected:
    bool IsWayFree(eDirection way) override;

private:
    void StopPushing() { collisionBreakTimer = 0; }

    static constexpr float _kCollisionBreakLimit = .2f;

    float collisionBreakTimer = 0;  // the seconds of pushing
};
