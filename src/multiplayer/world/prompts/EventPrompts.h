#pragma once

#include "engine/core/Component.h"

class MPWorldController;
class MPWorldState;
class MPWorldUI;

// What an event of the calendar has to say to a player who enters a world, comes back to it, or is there when it changes.
// One for each event sits on the world's controller; MPWorldState asks them in their order.
class EventPrompts : public Component {
public:
    void SetUp(MPWorldState& world);
    Object& patience() override;  // the screen's

protected:
    MPWorldState& world() const { return *_world; }
    MPWorldController& controller() const;
    MPWorldUI& ui() const;
    // No other screen covers the world, and none of its stories holds the player.
    bool IsWorldOnTop() const;
    // The player just walks about.
    bool IsPlayerFree() const;

private:
    Ref<MPWorldState> _world;
    Ref<MPWorldUI> _ui;  // that of this world: the screen may have let go of it already
};
