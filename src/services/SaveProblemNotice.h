#pragma once

#include <deque>
#include <string>

#include "engine/core/Component.h"

// Tells the player, once each, what went wrong with their saved game: as soon as they stand in the main menu or in the
// world, where a question doesn't get in the way.
class SaveProblemNotice : public Component {
public:
    void OnCreate() override;
    void OnUpdate() override;

private:
    void Collect();
    std::deque<std::string> _notices;
};
