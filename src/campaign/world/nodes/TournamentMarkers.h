#pragma once

#include "engine/core/SceneObject.h"

// Marks what stands in the world only until the tournament opens.
class NodeTournamentLocked : public Component {
public:
    static bool IsTournamentOpen();
    void OnCreate() override;
};

// Marks what stands there from then on.
class NodeTournamentOpen : public Component {
public:
    void OnCreate() override;
};
