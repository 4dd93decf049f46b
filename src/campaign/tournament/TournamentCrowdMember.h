#pragma once

#include "engine/core/Component.h"

// Somebody in the audience. Jumps for joy every now and then, in a rhythm of their own.
class TournamentCrowdMember : public Component {
public:
    void OnStart() override;
};
