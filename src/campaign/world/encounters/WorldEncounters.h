#pragma once

#include "engine/core/Component.h"

class WorldController;
class WorldState;
class WorldUI;

// What the player has to do with others in a campaign world. One component for each kind sits on the world's
// controller; WorldState calls it when the player meets somebody, arrives, or comes back from another screen.
class WorldEncounters : public Component {
public:
    void SetUp(WorldState& world) { _world = &world; }
    Object& patience() override;  // the screen's

protected:
    WorldState& world() const { return *_world; }
    WorldController& controller() const;
    WorldUI& ui() const;

private:
    Ref<WorldState> _world;
};
