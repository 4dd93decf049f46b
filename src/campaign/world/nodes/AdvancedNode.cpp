/*
 * Ties a node's record to its art, its direction and the optional modules on its object. SetUp
 * finds the move modules and the interaction point and passes the record on to Node; the other
 * methods then act on whichever modules are there. An interaction halts wandering and may turn the
 * node to the player, and its end undoes both. GetDirection trusts the move module when there is
 * one, and the node's own field otherwise.
 */
#include "campaign/world/nodes/AdvancedNode.h"

#include "app/App.h"
#include "app/AudioController.h"
#include "content/InteractionDefs.h"
#include "engine/core/Tween.h"
#include "engine/templates/ComponentType.h"
#include "engine/world/BoxCollider.h"

REGISTER_COMPONENT(AdvancedNode);

void AdvancedNode::Describe(ComponentType& type) {
    Node::Describe(type);
    type.Field("type", &AdvancedNode::type);
    type.Field("assetID", &AdvancedNode::assetID);
    type.Field("sfxInteract", &AdvancedNode::sfxInteract);
    type.Field("sfxInteractVolume", &AdvancedNode::sfxInteractVolume);
}

AdvancedNode* AdvancedNode::Of(const BoxCollider& collider) {
    return On(collider.object().parent());
}

// A node with a spokesman answers with that one, and only while its interaction point is active;
// otherwise with null, not with itself.
AdvancedNode* AdvancedNode::On(const SceneObject* object) {
    auto* node = object ? object->Get<AdvancedNode>() : nullptr;
    if (!node || !node->spokesman) return node;
    const auto& ear = node->spokesman->interactionPoint;
    return ear && ear->isActive() ? node->spokesman.get() : nullptr;
}

void AdvancedNode::SetUp(std::shared_ptr<NodeData> newData, eNodeInitialDirection startDirection, bool turnsObject) {
    moveModule = object().Get<NodeMoveModule>();
    moveAnimatorModule = object().Get<NodeMoveAnimatorModule>();
    _data = std::move(newData);
    // Comes before the animator's set-up, which is given the asset ID.
    RefreshAssetID();
    if (moveAnimatorModule) moveAnimatorModule->SetUp(assetID, eDirection::DOWN);
    if (moveModule) moveModule->SetUp(Coord::GetCoordFromPosition(object().transform().position()));
    interactionPoint = object().Find("InteractionPoint");
    Node::SetUp(_data, startDirection, turnsObject);
}

void AdvancedNode::SetDirection(eDirection value) {
    if (moveModule) moveModule->ChangeDirection(value);
    else Node::SetDirection(value);
    direction = value;
}

void AdvancedNode::SetApplyRotation(bool value) {
    if (moveModule) moveModule->applyRotation = value;
    Node::SetApplyRotation(value);
}

Steps AdvancedNode::ForceMoveInDirectionFor(eDirection way, int distance) {
    if (!moveModule) co_return;
    for (int step = 0; step < distance; ++step) {
        // One cell at a time: the next step waits until the module has stopped moving.
        moveModule->MoveToNextCoord(way);
        while (IsMoving()) co_await NextFrame();
    }
}

void AdvancedNode::RefreshAssetID() {
    // Without a record or an id, the asset ID that the template gave stays.
    if (!_data || _data->id.empty()) return;
    assetID = InteractionDefs::AssetID(_data->id);
    if (assetID.empty()) assetID = _data->id;
}

void AdvancedNode::Refresh() {
    RefreshAssetID();
    if (moveAnimatorModule) moveAnimatorModule->SetUpSprites(assetID);
    SetInitialDirection(initialDirection);
}

void AdvancedNode::InteractionStarted(eDirection toPlayer, bool) {
    if (aiWanderModule) aiWanderModule->SetEnabled(false);
    // Remembered before the turn, since InteractionFinished goes back to it.
    preInteractDirection = GetDirection();
    if (moveModule && applyRotation) SetDirection(toPlayer);
}

void AdvancedNode::InteractionSuccess() {
    if (!sfxInteract.empty()) App::sound->PlaySFX(sfxInteract, sfxInteractVolume);
}

void AdvancedNode::InteractionFinished() {
    if (aiWanderModule) aiWanderModule->SetEnabled(true);
    // NONE means that nothing was remembered, so a second call turns nothing.
    if (moveModule && preInteractDirection != eDirection::NONE) SetDirection(preInteractDirection);
    preInteractDirection = eDirection::NONE;
}

void AdvancedNode::ActivateInteractionPoint(bool show) {
    if (interactionPoint) interactionPoint->SetActive(show);
}

void AdvancedNode::AddModuleAIWander(float moveCountdownMin, float moveCountdownMax, bool lockToDirection) {
    aiWanderModule = &object().Add<NodeAIWanderModule>();
    aiWanderModule->SetUp(moveCountdownMin, moveCountdownMax, lockToDirection);
}

void AdvancedNode::AddModuleAIFollow(NodeMoveModule& followMoveModule) {
    aiFollowModule = &NodeAIFollowModule::Add(object(), followMoveModule);
}

void AdvancedNode::Bob(SceneObject& icon) {
    // Relative to where the icon stands: up by .2 and back again, with -1 for no end.
    MoveLocalTo(icon, {0, .2f, 0}, .7f).SetRelative().SetLoops(-1, true);
}
