/*
 * Keeps an opponent's record and the line of Kibbos behind it, and makes both match the record's
 * state. SetUpWithData stores the record, builds the figure and then calls RefreshState, which
 * needs both. In battle the sprite and the followers are hidden.
 */
#include "multiplayer/world/nodes/MPOpponentNode.h"

#include "multiplayer/world/nodes/MPNodeCharacterMoveModule.h"
#include "multiplayer/world/nodes/MPOpponentKibboNode.h"
#include "multiplayer/world/nodes/MPOpponentNodeStates.h"

void MPOpponentNode::OnCreate() {
    const SceneObject* states = object().Find("States");
    _states = states ? states->Get<MPOpponentNodeStates>() : nullptr;
}

void MPOpponentNode::SetUp() {
    MPNode::SetUp();
    if (!_data) _data = std::make_shared<MPOpponentData>();
    // Setting up again destroys the old followers, so new ones have to be added after this.
    RemoveFollowingKibboNodes();
    touchPositionOffset = {0, 1, 0};
    RefreshAvatarSprites();
}

void MPOpponentNode::SetUpWithData(std::shared_ptr<MPOpponentData> opponentData, eDirection direction) {
    _data = std::move(opponentData);
    initialDirection = direction;
    SetUp();
    RefreshState();
}

void MPOpponentNode::RefreshAvatarSprites() { _characterMoveModule = SetUpCharacterMoveModule(_data->assetId); }

void MPOpponentNode::RefreshState() {
    if (_states) _states->SetState(_data->state, IsThePlayer());
    if (_characterMoveModule) _characterMoveModule->ShowSprite(!IsInBattle());
    ShowKibboies(!IsInBattle());
}

void MPOpponentNode::ManualGroundCollisionUpdate() {
    MPNode::ManualGroundCollisionUpdate();
    for (const auto& kibbo : _followingKibboNodes) kibbo->ManualGroundCollisionUpdate();
}

void MPOpponentNode::UpdateWithUdpPlacementData(const MPNodePlacementData& placement) {
    MPNode::UpdateWithUdpPlacementData(placement);
    _data->placementData = placement;
    // The history that came with the placement is replaced by the directions the followers have
    // now.
    _data->placementData.directionHistory = GetKibboDirections();
}

// ---- The Kibbos that follow

void MPOpponentNode::AddFollowingKibboNode(MPOpponentKibboNode& kibbo) {
    _followingKibboNodes.emplace_back(&kibbo);
    // RefreshState hid only those already in line, so one who joins during a battle is hidden
    // here.
    if (IsInBattle()) kibbo.object().SetActive(false);
}

void MPOpponentNode::RemoveFollowingKibboNodes() {
    // The list is emptied before anything is destroyed, so a second call finds nothing to do.
    for (const auto& kibbo : std::exchange(_followingKibboNodes, {})) {
        if (kibbo) kibbo->object().Destroy();
    }
}

void MPOpponentNode::ShowKibboies(bool show) {
    for (const auto& kibbo : _followingKibboNodes) kibbo->object().SetActive(show);
}

std::vector<Coord> MPOpponentNode::GetKibboCoords() const {
    std::vector<Coord> coords;
    for (const auto& kibbo : _followingKibboNodes) coords.push_back(kibbo->GetCoord());
    return coords;
}

std::vector<eDirection> MPOpponentNode::GetKibboDirections() const {
    std::vector<eDirection> directions;
    for (const auto& kibbo : _followingKibboNodes) directions.push_back(kibbo->GetDirection());
    return directions;
}

void MPOpponentNode::UDPPlacementSnapFollowingNodesHandler(const std::vector<Coord>& coords) {
    // Holds the cell of whoever goes in front. With two followers and one cell A in the list, the
    // first is put on A and faces this node; the second has no cell, lands on A as well, and
    // doesn't turn because it stands where its leader does.
    Coord ahead = GetCoord();
    for (std::size_t i = 0; i < _followingKibboNodes.size(); ++i) {
        MPNodeMoveModule& follower = *_followingKibboNodes[i]->moveModule;
        follower.SetCoord(i < coords.size() ? coords[i] : ahead);
        if (follower.coord != ahead) follower.ChangeDirection(ahead);
        ahead = follower.coord;
    }
}
