/*
 * Sets up a trainer of the world, places the team beside and behind, and stretches a box collider
 * ahead as the line of sight. SetUp has to come first, since it finds the data, the collider and
 * the direction that the other methods use. The team's places follow setUpDirection, not the
 * current direction, so a later turn doesn't change them.
 */
#include "campaign/world/nodes/TrainerNode.h"

#include "campaign/world/nodes/KibboNode.h"
#include "content/TrainerDefs.h"
#include "engine/templates/ComponentType.h"
#include "engine/world/BoxCollider.h"

REGISTER_COMPONENT(TrainerNode);

void TrainerNode::SetUp(std::shared_ptr<NodeData> newData, eNodeInitialDirection startDirection, bool turnsObject) {
    // Must be read before newData is moved away below. It is null for data of another kind, and
    // then no team is added and the sight isn't refreshed.
    _trainerData = std::dynamic_pointer_cast<TrainerData>(newData);
    const SceneObject* sight = object().Find("InteractionPointSight");
    _interactionPointSight = sight ? sight->Get<BoxCollider>() : nullptr;
    OpponentNode::SetUp(std::move(newData), startDirection, turnsObject);
    // Only the base set-up settles the starting direction, so this can't be read earlier.
    setUpDirection = GetDirection();
    _sightActive = false;
}

void TrainerNode::SetDirection(eDirection value) {
    AdvancedNode::SetDirection(value);
    if (_interactionPointSight) Face(_interactionPointSight->object(), value);
}

void TrainerNode::RefreshAssetID() {
    if (data() && !data()->id.empty()) assetID = TrainerDefs::AssetID(data()->id);
}

std::array<glm::vec3, 5> TrainerNode::KibboPlaces() const {
    const glm::vec3 behind = -HelperMethods::GetVector3FromDirection(setUpDirection);
    const glm::vec3 right =
        HelperMethods::GetVector3FromDirection(HelperMethods::GetNextDirection(setUpDirection, true));
    // Facing (0, 0, 1) with right at (1, 0, 0), these are (0, 0, -1), (1, 0, -1), (-1, 0, -1), (1,
    // 0, 0) and (-1, 0, 0).
    return {behind, behind + right, behind - right, right, -right};
}

void TrainerNode::AddKibboies(const std::string& resource) {
    if (!_trainerData) return;
    const eDirection back = HelperMethods::GetOppositeDirection(setUpDirection);
    const auto places = KibboPlaces();
    for (std::size_t i = 0; i < _trainerData->kibboies.size(); ++i) {
        KibboNode* kibbo =
            AddKibbo(resource, _trainerData->kibboies[i], i < std::size(places) ? places[i] : glm::vec3(0));
        // One failure ends the loop, so the rest of the team isn't added either.
        if (!kibbo) return;
        kibbo->AddModuleAIWander(4, 6, true);
        const bool isGymLeader = _trainerData->type == eTrainerType::GYM_LEADER;
        kibbo->SetDirection(isGymLeader ? eDirection::DOWN : HelperMethods::GetRandomDirection(back));
    }
}

void TrainerNode::RefreshStatus() {
    RefreshKibboies();
    if (!_trainerData) return;
    ActivateSightInteractionPoint(_trainerData->type != eTrainerType::GYM_LEADER && !_trainerData->isDefeated);
}

void TrainerNode::ActivateSightInteractionPoint(bool activate) {
    if (!_interactionPointSight) return;
    // Remembers the wish apart from the object's own state, so that EnableSight can tell a sight
    // closed for a while from one that is off.
    _sightActive = activate;
    _interactionPointSight->object().SetActive(activate);
    if (!activate || !moveModule) return;
    const int free = moveModule->GetCollidingDistanceInDirection(GetDirection(), kSightDistance);
    // A negative distance counts as a clear view. Two free cells give a reach of 3, a box 1.9 long
    // and its center at -1.5; a clear view gives 5, 3.9 and -2.5. With no free cell the reach is 1
    // and the length would be -0.1, hence the limit at 0.
    const float reach = static_cast<float>(free < 0 ? kSightDistance : free + 1);
    glm::vec3 size = _interactionPointSight->size(), center = _interactionPointSight->center();
    size.z = std::max(reach - 1.1f, 0.0f);
    center.z = -reach / 2;
    _interactionPointSight->SetSize(size);
    _interactionPointSight->SetCenter(center);
}

void TrainerNode::EnableSight(bool enable) {
    // The flag is set only after the collider was found, so it also stands for that check.
    if (_sightActive) _interactionPointSight->object().SetActive(enable);
}
