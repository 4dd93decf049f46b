#pragma once

#include "engine/core/Component.h"

// What a battle of the arena has done to the player's fame. Children: "Title", "Result", "Amount", "FameIcon",
// "Background".
class MPArenaModeActivityCell : public Component {
public:
    // A battle of the player's own, or one that the defending team fought.
    void Populate(bool fromBattle, int fameDelta);
};
