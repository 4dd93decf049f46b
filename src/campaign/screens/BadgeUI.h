#pragma once

#include <string>

#include "engine/core/Component.h"

// One place on the badge board, empty or not.
class BadgeUI : public Component {
public:
    enum class Lies { STRAIGHT, AS_IT_FELL };

    // The badge's picture by its kind, "CouncilMember" or "GymLeader", and its number.
    void SetUp(const std::string& kind, int number, Lies lies);
    void SetEmpty();

private:
    SceneObject& badge() const;
};
