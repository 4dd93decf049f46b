/*
 * Runs a wild Kibbo's strolling, its surprise at the player's approach, and the challenge.
 * SetUpWithData adds the wandering, and RefreshState lets it run only in the WORLD state. OnUpdate
 * compares nearness with the last frame's answer and tweens the icon on a change.
 */
#include "multiplayer/world/nodes/MPWildKibboNode.h"

#include "app/App.h"
#include "content/multiplayer/MPKibboDefs.h"
#include "engine/templates/ComponentType.h"
#include "multiplayer/world/MPWorldController.h"
#include "multiplayer/world/nodes/MPNodeCharacterMoveModule.h"
#include "multiplayer/world/nodes/MPUserNode.h"
#include "net/NetworkBattleInviteAPI.h"
#include "net/NetworkController.h"
#include "world/walking/KibboNodeIcons.h"
#include "world/walking/NodeAIWanderModule.h"

REGISTER_COMPONENT(MPWildKibboNode);

void MPWildKibboNode::SetUpWithData(std::shared_ptr<MPOpponentData> opponentData, eDirection direction) {
    MPOpponentNode::SetUpWithData(std::move(opponentData), direction);
    _icons = object().Find("Icons")->Get<KibboNodeIcons>();
    _icons->SetUp(MPKibboDefs::Division(data()->wildKibboId));
    _wanderModule = &object().Add<NodeAIWanderModule>();
    _wanderModule->SetUp(moveCountdownMin, moveCountdownMax, false);
    // Home is the cell where the node stands during set-up, so the base class must have run first.
    _wanderModule->StayNear(GetCoord(), kHomeRange);
    // Applies the present state to the module, which has only just been added.
    RefreshState();
}

void MPWildKibboNode::RefreshState() {
    MPOpponentNode::RefreshState();
    // Until SetUpWithData has added the module there is nothing to switch, hence the check.
    if (_wanderModule) _wanderModule->SetEnabled(data()->state == eMPOpponentState::WORLD);
}

void MPWildKibboNode::OnUpdate() {
    const bool isSurprised = IsInteractable() && IsPlayersTeamClose();
    // Stores the new answer and compares it with the old one, so a tween starts once on each
    // change and not every frame.
    if (std::exchange(_isSurprised, isSurprised) == isSurprised) return;
    isSurprised ? _icons->TweenErraticIconIn() : _icons->TweenErraticIconOut();
}

// True when the player or one of the player's Kibbos is in the same cell or one of the eight
// around it. From (5, 5), somebody at (6, 4) counts and somebody at (7, 5) doesn't.
bool MPWildKibboNode::IsPlayersTeamClose() const {
    const MPUserNode* player = object().GetInParents<MPWorldController>()->player();
    if (!player) return false;
    std::vector<Coord> team = player->GetKibboCoords();
    team.push_back(player->GetCoord());
    return std::ranges::any_of(team, [own = GetCoord()](Coord place) {
        return std::abs(own.x - place.x) <= 1 && std::abs(own.z - place.z) <= 1;
    });
}

bool MPWildKibboNode::IsInteractable() const {
    return MPOpponentNode::IsInteractable() && data()->state == eMPOpponentState::WORLD;
}

void MPWildKibboNode::HandleInteractionRequest(MPWorldState&, MPWorldUI&) {
    App::net->battleInvite->SendInviteWildKibbo(data()->netId);
}
