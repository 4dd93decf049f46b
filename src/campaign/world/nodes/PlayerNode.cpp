/*
 * Reports what the player's figure faces, talks to or walks into, and leaves the answer to the
 * listeners of its events. SetUp ties the move module, the input module and the body to the
 * handlers here. OnUpdate then looks at the node ahead frame by frame, while button presses and
 * triggers arrive as events and end in InteractStartEvent. Scripted walks switch the input off and
 * on around themselves, and steps made in them or inside a trigger aren't counted. Remarks and
 * pick-ups share one voice, so a happy line cuts off a remark.
 */
#include "campaign/world/nodes/PlayerNode.h"

#include "app/SharedStatInfo.h"
#include "app/VoiceOverDefs.h"
#include "content/InteractionDefs.h"
#include "content/Surroundings.h"
#include "engine/core/Engine.h"
#include "engine/core/Random.h"
#include "engine/templates/ComponentType.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"
#include "services/Telemetry.h"
#include "world/walking/Remarks.h"

REGISTER_COMPONENT(PlayerNode);

static constexpr double kDay = 86'400, kPatience = .6;  // seconds
static constexpr float kVoiceVolume = .35f, kVoiceDelay = .2f;
static constexpr float kCourtesy = 5;  // for so many seconds people wait whether the player in front of them speaks
static constexpr float kPush = .8f;    // and after so many of walking against them they see that it's about the way

void PlayerNode::SetUp(std::shared_ptr<NodeData> newData, eNodeInitialDirection startDirection, bool turnsObject) {
    AdvancedNode::SetUp(std::move(newData), startDirection, turnsObject);
    // The complement of two masks: collisions ignore whatever is on neither the interaction layer
    // nor the blockers' layer.
    moveModule->collisionIgnoreLayers = ~(NodeUtils::KInteractionLayerMask | NodeUtils::KBlockersLayerMask);
    moveModule->OnMoveToCoordComplete.Add(this, &PlayerNode::StepTaken);
    _followingKibboies.clear();
    _inputModule = object().Get<NodePlayerInputModule>();
    // The input module is used unchecked here and in most of the controls, so the figure must
    // carry one.
    _inputModule->SetUp();
    _inputModule->InteractedEvent.Add(this, &PlayerNode::NodeInteracted);
    _inputModule->TurnedEvent.Add(this, &PlayerNode::RememberFirstMove);
    if (auto* body = object().Get<Body>()) {
        body->EnteredEvent.Add(this, &PlayerNode::TriggerEntered);
        body->StayedEvent.Add(this, &PlayerNode::TriggerStayed);
        body->LeftEvent.Add(this, &PlayerNode::TriggerLeft);
    }
    object().Add<Remarks>().say = [this] { PlayRandomVO(); };
    const SceneObject* trail = object().Find(kFastShoesSmokeTrail);
    _smokeTrail = trail ? trail->Get<Particles>() : nullptr;
    if (_smokeTrail) _smokeTrail->Stop();
}

void PlayerNode::RefreshAsset() {
    if (!data()) return;
    // The record gets the avatar's id first, because the assetID is refreshed before the animator
    // takes it over.
    data()->id = PlayerDefs::AssetID();
    RefreshAssetID();
    if (moveAnimatorModule) moveAnimatorModule->SetUp(assetID, GetDirection());
}

void PlayerNode::OnUpdate() {
    if (moveModule) LookAhead();
}

void PlayerNode::LookAhead() {
    if (AdvancedNode* node = NodeAhead()) {
        // The player spoke to this node while it was walking. Pressed at second 10, that holds
        // until 10.6: if the node stands still at 10.4 the talk begins, at 10.7 it is forgotten.
        const bool isHailed = node == _hailed.get() && Engine::Get().clock.time < _hailedUntil;
        if (isHailed && !node->IsMoving()) return NodeInteracted(&node->object());
        InteractAvailableEvent(node);
        if (node->aiWanderModule && IsInTheWay(*node)) node->aiWanderModule->MakeWay(GetDirection());
        // Compared by the record's id, so the first-meeting event comes once while the same one
        // stays in front. A node without a record gets no such event.
        if (!node->data() || lastCollisionNodeID == node->data()->id) return;
        lastCollisionNodeID = node->data()->id;
        if (node->aiWanderModule) node->aiWanderModule->Wait(kCourtesy);
        FirstInteractAvailableEvent(node);
        return;
    }
    InteractUnavailableEvent();
    // Emptied in the same go, so the end is told once and not in the frames after. Turning
    // straight from one node to another doesn't tell it, as only the first-meeting event of the
    // new one follows.
    if (std::exchange(lastCollisionNodeID, {})) EndInteractEvent();
}

// Who only holds the direction for a while may want to speak, and who can walk around somebody needs no room.
bool PlayerNode::IsInTheWay(const AdvancedNode& node) const {
    // Somebody with news stays put, such as a quest giver whose waiting quest isn't active yet.
    // Others are asked to move only after more than .8 seconds of pushing, and only if there is no
    // way around them.
    return IsInputEnabled() && _inputModule->pushedFor() > kPush && !node.HasNews() &&
           !moveModule->IsThereAWayAround(GetDirection());
}

// Nobody listens in the middle of a step, but who is still in front afterwards has heard the player.
void PlayerNode::NodeInteracted(SceneObject* met) {
    AdvancedNode* node = AdvancedNode::On(met);
    // Replaced at each press, so pressing at nobody, or at somebody who stands still, drops an
    // earlier call.
    _hailed = node && node->IsMoving() ? node : nullptr;
    _hailedUntil = Engine::Get().clock.time + kPatience;
    if (node && !_hailed) InteractStartEvent(node, false);
}

void PlayerNode::RememberFirstMove() {
    auto& saveData = SaveDataController::Get();
    // The flag is saved with the player, so later turns end here.
    if (saveData.player.hasPlayerMovedBefore) return;
    Telemetry::Log("new_user.tutorial_initial_d_pad_input");
    saveData.player.hasPlayerMovedBefore = true;
    saveData.Save(eSaveDataType::PLAYER);
}

void PlayerNode::TriggerEntered(BoxCollider& trigger) {
    AdvancedNode* node = AdvancedNode::Of(trigger);
    // Without listeners the trigger isn't remembered either, so steps inside it go on counting.
    if (!node || !InteractStartEvent.HasListeners()) return;
    _triggerEntered = &trigger;
    InteractStartEvent(node, true);
}

// The tournament's organiser speaks once more to a player who has chosen an event.
void PlayerNode::TriggerStayed(BoxCollider& trigger) {
    // No tournament being set up, or nothing more to say, is the usual case and ends here before
    // the node is looked up.
    const auto& tournament = SharedStatInfo::tournamentSetUpInfo;
    if (!tournament || !tournament->unlockSecondaryTournamentOrganiserDialogue) return;
    AdvancedNode* node = AdvancedNode::Of(trigger);
    if (!node || !node->data() || !InteractStartEvent.HasListeners()) return;
    if (InteractionDefs::InteractionType(node->data()->id) != "TournamentOrganiser") return;
    // Cleared before the event, so staying in the trigger doesn't start the same talk again.
    tournament->unlockSecondaryTournamentOrganiserDialogue = false;
    InteractStartEvent(node, true);
}

void PlayerNode::TriggerLeft(BoxCollider& trigger) {
    AdvancedNode* node = AdvancedNode::Of(trigger);
    if (!node || !InteractEndEvent.HasListeners()) return;
    _triggerEntered = nullptr;
    InteractEndEvent(node);
}

void PlayerNode::FaceBtnRun(bool active) {
    _inputModule->FaceBtnRun(active);
    if (!active) {
        if (_smokeTrail) _smokeTrail->Stop();
        return;
    }
    if (_smokeTrail) _smokeTrail->Play();
    auto& saveData = SaveDataController::Get();
    const double now = Surroundings::Get().ServerTime();
    // Less than a day since the last record: nothing is written, however often the button is
    // pressed.
    if (now - saveData.player.lastPlayerFastShoesTelemetrySent < kDay) return;
    saveData.player.lastPlayerFastShoesTelemetrySent = now;
    saveData.Save(eSaveDataType::PLAYER);
}

void PlayerNode::StepTaken(float, float speedMod) {
    // Only steps that the player makes freely count, not those of a scripted walk or inside a
    // trigger.
    if (!isForcedWalking && !IsInTrigger()) CountStep(speedMod);
}

Steps PlayerNode::ForceMoveInDirectionFor(eDirection way, int distance) {
    isForcedWalking = true;
    // Off during the walk, so a held pad can't steer against it. Input comes back on at the end
    // whatever it was before, so don't rely on an earlier switch-off lasting through this.
    SetInputEnabled(false);
    co_await AdvancedNode::ForceMoveInDirectionFor(way, distance);
    SetInputEnabled(true);
    isForcedWalking = false;
}

Steps PlayerNode::Halt() {
    // With the input off no new step begins, and the loop lets the current one finish. A figure
    // that already stands gets its input back without waiting a frame.
    SetInputEnabled(false);
    while (IsMoving()) co_await NextFrame();
    SetInputEnabled(true);
}

Steps PlayerNode::StepBack() {
    // Read before the first wait, so it is the opposite of the way the figure faced when this was
    // called.
    const eDirection back = HelperMethods::GetOppositeDirection(GetDirection());
    co_await Halt();
    co_await ForceMoveInDirectionFor(back, 1);
}

void PlayerNode::PlayRandomVO() {
    if (!allowRandomVOClips || !IsMoving()) return;
    // Where the segmented world's lines are allowed, about half of the remarks come from them,
    // otherwise none.
    const bool isAboutWorld = allowRandomVOClipsForSegmentedWorld && Random::Float(0, 1) > .5f;
    // Kept so that SuccessfulNodeInteraction can stop a remark that is still playing.
    _randomVOClip = VoiceOverDefs::PlayAvatarRandom(
        isAboutWorld ? "TrainerRandomInSegmented{0}.wav" : "TrainerRandom{0}.wav", PlayerDefs::AvatarCategory(),
        kVoiceVolume, 0, kVoiceDelay);
}

void PlayerNode::SuccessfulNodeInteraction(eNodeType interactedType) {
    // Only picked up items and crates are cheered. Other meetings leave a running remark alone.
    if (interactedType != eNodeType::ITEM && interactedType != eNodeType::ITEM_CRATE) return;
    if (_randomVOClip && _randomVOClip->isPlaying()) _randomVOClip->Stop();
    VoiceOverDefs::PlayAvatarRandom("TrainerHappyZorv{0}.wav", PlayerDefs::AvatarCategory(), kVoiceVolume, 0,
                                    kVoiceDelay);
}
