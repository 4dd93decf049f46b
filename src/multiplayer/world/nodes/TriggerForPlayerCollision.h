#pragma once

#include "multiplayer/world/nodes/CustomCollisionTrigger.h"

// Lets a piece of a world react when the player walks in or out; nobody else counts.
class TriggerForPlayerCollision : public CustomCollisionTrigger {
protected:
    bool CountsFor(const SceneObject& other) const override;
};
