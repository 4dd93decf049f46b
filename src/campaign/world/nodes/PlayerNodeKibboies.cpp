/*
 * Keeps the line of creatures that walks behind the player: building it, walking it in and out,
 * and spreading it around the player. The methods share _followingKibboies, whose order is the
 * marching order, because each new node follows whatever LastInLine returns at that moment. Both
 * set-ups clear the old line and then add the current party from index 0 up. The two animated
 * versions are coroutines that switch input off at the start, and only the set-up switches it on
 * again.
 */
#include <cmath>

#include "campaign/world/nodes/KibboNode.h"
#include "campaign/world/nodes/PlayerNode.h"
#include "profile/PlayerDefs.h"
#include "world/walking/WorldPlaces.h"

AdvancedNode& PlayerNode::LastInLine() {
    return _followingKibboies.empty() ? static_cast<AdvancedNode&>(*this) : *_followingKibboies.back();
}

KibboNode* PlayerNode::AddKibbo(const std::string& resource, std::shared_ptr<KibboData> kibbo, glm::vec3 position,
                                bool applyPositionToFollow) {
    // Has to be looked up before the push_back below, or the new node would be told to follow
    // itself.
    AdvancedNode& followed = LastInLine();
    // With the flag, the position is an offset from the node being followed: one at (3, 0, 5) and
    // an offset of (0, 0, 1) give (3, 0, 6). Without it, the position is taken as it stands.
    if (applyPositionToFollow) position += followed.object().transform().position();
    auto* node = WorldPlaces::Instantiate<KibboNode>(resource, *object().parent());
    if (!node) return nullptr;
    node->object().transform().SetPosition(position);
    node->SetUp(std::move(kibbo), eNodeInitialDirection::FIXED_DOWN, false);
    node->AddModuleAIFollow(*followed.moveModule);
    node->ActivateInteractionPoint(false);
    node->ShowDivisionIcon(false);
    _followingKibboies.push_back(node);
    return node;
}

void PlayerNode::SetUpKibboies(const std::string& resource, std::optional<Positions> positions,
                               std::optional<Directions> directions) {
    // Both lists must be read before RemoveKibboies empties the line, so that a rebuild without
    // arguments puts the new nodes where the old ones stood.
    if (!positions) positions = GetKibboPositions();
    if (!directions) directions = GetKibboDirections();
    RemoveKibboies();
    for (int i = 0; i < PlayerDefs::CurrentPartyCount(); ++i) {
        const auto index = static_cast<std::size_t>(i);
        // With three in the party and two remembered places, indices 0 and 1 return to theirs,
        // while index 2 goes behind the last in line and faces the same way as that one.
        const bool hasPlace = index < positions->size() && index < directions->size();
        const eDirection facing = hasPlace ? (*directions)[index] : LastInLine().GetDirection();
        const glm::vec3 place = hasPlace ? (*positions)[index] : WorldPlaces::Behind(facing);
        if (auto* node = AddKibbo(resource, PlayerDefs::CurrentPartyGetKibbo(i), place, !hasPlace)) {
            node->SetDirection(facing);
        }
    }
}

// The resource is taken by value because the coroutine's frame must own the string while it is
// suspended; a reference could outlive the caller's.
Steps PlayerNode::SetUpKibboiesWithAnimation(std::string resource, eDirection way) {
    SetInputEnabled(false);
    RemoveKibboies();
    for (int i = 0; i < PlayerDefs::CurrentPartyCount(); ++i) {
        if (auto* node = AddKibbo(resource, PlayerDefs::CurrentPartyGetKibbo(i), WorldPlaces::Behind(way), true)) {
            node->SetDirection(way);
        }
        // The player takes one step for each party member, even if its node couldn't be made, and
        // the step must end before the next member is added.
        moveModule->MoveToNextCoord(way);
        while (IsMoving()) co_await NextFrame();
    }
    SetInputEnabled(true);
}

void PlayerNode::RemoveKibboies() {
    for (const auto& kibbo : _followingKibboies) {
        if (kibbo) kibbo->object().Destroy();
    }
    // With the list empty, LastInLine falls back to the player, so the next creature added follows
    // the player directly.
    _followingKibboies.clear();
}

Steps PlayerNode::RemoveKibboiesWithAnimation() {
    // Input stays off and the player stays inactive when this ends, also on the early return for
    // an empty line. The caller has to restore both.
    SetInputEnabled(false);
    object().SetActive(false);
    if (_followingKibboies.empty()) co_return;
    // Worked out once, before anyone moves, so that all followers step the same way one after
    // another.
    const eDirection way = WorldPlaces::DirectionTo(_followingKibboies.front()->object().transform().position(),
                                                    object().transform().position());
    for (std::size_t i = 0; i < _followingKibboies.size(); ++i) {
        // This copy stays usable if the list changes during a wait. The object may be gone after
        // each wait, hence the repeated checks. Those that have walked in are only hidden and stay
        // in the list until RemoveKibboies.
        const Ref<KibboNode> kibbo = _followingKibboies[i];
        if (!kibbo) continue;
        kibbo->moveModule->MoveToNextCoord(way);
        while (kibbo && kibbo->IsMoving()) co_await NextFrame();
        if (kibbo) kibbo->object().SetActive(false);
    }
}

void PlayerNode::AlignKibbosAroundPlayer() {
    const eDirection ahead = GetDirection();
    const Coord left = Coord::GetCoordFromDirection(HelperMethods::GetNextDirection(ahead, false));
    const Coord right = Coord::GetCoordFromDirection(HelperMethods::GetNextDirection(ahead, true));
    const Coord behind = Coord::GetCoordFromDirection(HelperMethods::GetOppositeDirection(ahead));
    // Followers fill these in line order, so two of them take left and behind left. With left (-1,
    // 0) and behind (0, -1), the second place is (-1, -1).
    const Coord places[PlayerDefs::kMaxKibboiesInParty] = {left, behind + left, behind, behind + right, right};
    for (std::size_t i = 0; i < std::min(_followingKibboies.size(), std::size(places)); ++i) {
        KibboNode& kibbo = *_followingKibboies[i];
        kibbo.moveModule->SetUp(moveModule->coord + places[i]);
        kibbo.SetDirection(ahead);
    }
}

PlayerNode::Positions PlayerNode::GetKibboPositions() const {
    Positions positions;
    for (const auto& kibbo : _followingKibboies) positions.push_back(kibbo->object().transform().position());
    return positions;
}

// Keeps the order of the line, as GetKibboPositions does, so the same index means the same
// follower in both lists. SetUpKibboies relies on that.
PlayerNode::Directions PlayerNode::GetKibboDirections() const {
    Directions directions;
    for (const auto& kibbo : _followingKibboies) directions.push_back(kibbo->GetDirection());
    return directions;
}
