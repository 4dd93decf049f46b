/*
 * Dresses a gym for its leader, tells where the leader stands, and swaps the closed door for a
 * portal. The portal becomes a child of the gym, so its place is counted from there.
 */
#include "campaign/world/nodes/GymNode.h"

#include <cmath>

#include "campaign/world/nodes/PortalNode.h"
#include "content/TrainerDefs.h"
#include "engine/templates/ComponentType.h"
#include "world/walking/WorldPlaces.h"
#include "world/walking/WorldSprite.h"

REGISTER_COMPONENT(GymNode);

void GymNode::ShowGymOf(const TrainerData& leader) {
    const std::string asset = TrainerDefs::GymAssetID(leader.id);
    if (!asset.empty()) object().Find("Mesh")->Get<WorldSprite>()->SetAsset(asset);
}

void GymNode::OpenPortal(const std::string& resource, std::string id) {
    // Set before the portal is made, so it stays true even when the template yields none.
    IsPortalOpen = true;
    if (SceneObject* door = object().Find("Door")) door->SetActive(false);
    auto* portal = WorldPlaces::Instantiate<PortalNode>(resource, object());
    if (!portal) return;
    portal->object().transform().SetLocalPosition({0, 2.5f, 2});
    portal->SetUp(std::make_shared<NodeData>(std::move(id)), eNodeInitialDirection::FIXED_DOWN, true);
    Start(portal->Open());
}

glm::vec3 GymNode::GetGymLeaderPosition() const {
    // One unit in front of the gym, turned with it: yaw 0 gives (0, 0, -1), yaw 90 gives (-1, 0,
    // 0).
    const float yaw = glm::radians(object().transform().localEuler().y);
    return {-std::sin(yaw), 0, -std::cos(yaw)};
}
