/*
 * Plays named walks and turns on demand. SetWalks checks and splits the template's text, Trigger
 * picks a turn or starts Walk, and Walk makes one move for each letter, waiting for it to end.
 * SetUp notes the home position that OnEnable returns to.
 */
#include "multiplayer/world/nodes/MPActorNode.h"

#include <algorithm>
#include <sstream>

#include "engine/templates/ComponentType.h"
#include "multiplayer/world/nodes/MPNodeCharacterMoveModule.h"

REGISTER_COMPONENT(MPActorNode);

static const std::map<std::string, eDirection> kTurns{
    {"Left", eDirection::LEFT}, {"Right", eDirection::RIGHT}, {"Up", eDirection::UP}, {"Down", eDirection::DOWN}};

// Compares first letters, so 'L' finds "Left". The letter must be L, R, U or D, as a miss is not
// handled; SetWalks admits only these and spaces, and Walk skips the spaces.
static eDirection WayOf(char letter) {
    return std::ranges::find(kTurns, letter, [](const auto& turn) { return turn.first.front(); })->second;
}

void MPActorNode::Describe(ComponentType& type) {
    MPClientNode::Describe(type);
    type.Field("assetId", &MPActorNode::assetId);
    type.Field("walks", &MPActorNode::SetWalks);
}

void MPActorNode::SetWalks(std::string walks) {
    std::istringstream all(walks);
    for (std::string walk; std::getline(all >> std::ws, walk, ';');) {
        // In "WalkIn: LLU" the colon is at 6 and the steps begin at 8, which stores "LLU" under
        // "WalkIn". A missing colon or a walk without steps throws.
        const auto colon = walk.find(':');
        const auto way = colon == std::string::npos ? colon : walk.find_first_not_of(' ', colon + 1);
        if (way == std::string::npos || walk.find_first_not_of("LRUD ", way) != std::string::npos)
            throw FieldError("\"" + walk + "\" is no walk, as \"WalkIn: LLU\" is");
        _walks[walk.substr(0, colon)] = walk.substr(way);
    }
}

void MPActorNode::SetUp() {
    MPClientNode::SetUp();
    _home = object().transform().localPosition();
    SetUpCharacterMoveModule(assetId);
}

void MPActorNode::OnEnable() {
    // Enabled before SetUp, it has no home yet.
    if (!_home) return;
    object().transform().SetLocalPosition(*_home);
    moveModule->isMoving = false;
    SetUpCharacterMoveModule(assetId);
}

void MPActorNode::Trigger(const std::string& name) {
    _walk.Stop();
    const auto turn = kTurns.find(name);
    // A turn wins over a walk of the same name; an unknown name makes at() throw.
    if (turn != kTurns.end()) SetDirection(turn->second);
    else _walk = Start(Walk(_walks.at(name)));
}

Steps MPActorNode::Walk(std::string way) {
    for (const char step : way)
        if (step != ' ') co_await ForceMoveInDirectionCo(WayOf(step), 1);
}
