/*
 * Runs the figure of a user, be it the local player or somebody else. SetUpWithData parts the two:
 * the player gets input, broadcast and trigger handling, while others get a placement module that
 * walks them along the cells received. What the player meets is passed on through the interaction
 * events. Emotes run as a sequence of steps that share the emote object, its tweens and the
 * labels, and HideEmote puts all of these back.
 */
#include "multiplayer/world/nodes/MPUserNode.h"

#include "app/GameDefs.h"
#include "app/VoiceOverDefs.h"
#include "content/multiplayer/MPEmoteDefs.h"
#include "content/multiplayer/MPPlayerAvatarDefs.h"
#include "engine/animation/FrameAnimation.h"
#include "engine/core/Tween.h"
#include "engine/resources/Resources.h"
#include "engine/templates/ComponentType.h"
#include "engine/world/Body.h"
#include "engine/world/BoxCollider.h"
#include "engine/world/Particles.h"
#include "multiplayer/world/nodes/MPNodeCharacterMoveModule.h"
#include "multiplayer/world/nodes/MPNodePlayerBroadcastModule.h"
#include "multiplayer/world/nodes/MPNodePlayerInputModule.h"
#include "multiplayer/world/nodes/MPNodeUdpPlacementModule.h"
#include "world/walking/Remarks.h"

REGISTER_COMPONENT(MPUserNode);

static constexpr float kVoiceVolume = .35f, kVoiceDelay = .2f;
static constexpr float kSmallEmote = .1f;

void MPUserNode::OnCreate() {
    MPPersonNode::OnCreate();
    _emoteObj = object().Find("Emote");
    const SceneObject* icon = object().Find("Emote/Icon");
    _emoteAnim = icon ? icon->Get<FrameAnimation>() : nullptr;
    const SceneObject* trail = object().Find(kFastShoesSmokeTrail);
    _smokeTrail = trail ? trail->Get<Particles>() : nullptr;
}

void MPUserNode::SetUpWithData(std::shared_ptr<MPOpponentData> opponentData, eDirection direction) {
    MPPersonNode::SetUpWithData(std::move(opponentData), direction);
    // For others this also turns the labels on, while SetUpAsPlayer turns the player's own off
    // further down.
    HideEmote();
    SetRunningSmokeActive(false);
    if (!_characterMoveModule) return;
    _characterMoveModule->SetZDepth(IsThePlayer() ? MPNodeCharacterMoveModule::kPlayerZDepth
                                                  : MPNodeCharacterMoveModule::kUserZDepth);
    if (IsThePlayer()) return SetUpAsPlayer();
    _udpPlacementModule = &object().Add<MPNodeUdpPlacementModule>();
    _udpPlacementModule->SetUp();
    // When the module puts the figure somewhere, the Kibbos behind it are put on the cells that
    // led there.
    _udpPlacementModule->SnapFollowingNodesEvent.Add(this, &MPUserNode::UDPPlacementSnapFollowingNodesHandler);
}

void MPUserNode::RefreshLook() {
    // Loads other sprites into the module that is there, where RefreshAvatarSprites would set one
    // up anew.
    if (_characterMoveModule) _characterMoveModule->LoadSprites(data()->assetId);
}

// ---- The player

void MPUserNode::SetUpAsPlayer() {
    // The inverted mask ignores every layer but interaction and blockers, so the player collides
    // with these two alone.
    moveModule->collisionIgnoreLayers = ~(NodeUtils::KInteractionLayerMask | NodeUtils::KBlockersLayerMask);
    moveModule->OnMoveToCoordComplete.Add(this, &MPUserNode::StepTaken);
    // Players can't interact with themselves.
    EnableInteraction(false);
    ShowLabels(false);
    auto& body = object().Add<Body>();
    body.EnteredEvent.Add(this, &MPUserNode::TriggerEntered);
    body.LeftEvent.Add(this, &MPUserNode::TriggerLeft);
    _playerInputModule = &object().Add<MPNodePlayerInputModule>();
    _playerInputModule->SetUp();
    _playerInputModule->InteractedEvent.Add(this, &MPUserNode::InputInteractedHandler);
    object().Add<MPNodePlayerBroadcastModule>();
    object().Add<Remarks>().say = [this] { PlayRandomVO(); };
}

bool MPUserNode::IsInputEnabled() const { return _playerInputModule && _playerInputModule->isEnabled(); }

void MPUserNode::DPadChanged(eDirection direction) {
    if (_playerInputModule) _playerInputModule->DPadPressed(direction);
}

void MPUserNode::FaceBtnRun(bool active) {
    SetRunningActive(active, 0);
    SetRunningSmokeActive(active);
}

void MPUserNode::FaceBtnInteract() {
    if (_playerInputModule) _playerInputModule->FaceBtnInteract();
}

static MPNode* InteractableOn(SceneObject* met) {
    MPNode* node = MPNode::On(met);
    return node && node->IsInteractable() ? node : nullptr;
}

void MPUserNode::InputInteractedHandler(SceneObject* met) {
    if (MPNode* node = InteractableOn(met)) InteractStartRequestEvent(node);
}

MPNode* MPUserNode::NodeAhead() const {
    return moveModule ? InteractableOn(moveModule->GetCollidingWithInteractionPoint()) : nullptr;
}

void MPUserNode::TriggerEntered(BoxCollider& trigger) {
    // The node sits on the parent of the object that holds the trigger's collider.
    MPNode* node = MPNode::On(trigger.object().parent());
    // Remembered until the trigger is left, so that StepTaken doesn't count steps made inside it.
    _triggerEntered = node && node->IsInteractable();
    if (_triggerEntered) InteractStartRequestEvent(node);
}

void MPUserNode::TriggerLeft(BoxCollider& trigger) {
    _triggerEntered = false;
    // The end is told for any node, interactable or not, since that may have changed since the
    // player entered.
    if (MPNode* node = MPNode::On(trigger.object().parent())) InteractEndRequestEvent(node);
}

void MPUserNode::StepTaken(float, float speedMod) {
    // Steps of a forced walk aren't the player's own and don't count.
    if (!isForcedMoving && !_triggerEntered) CountStep(speedMod);
}

void MPUserNode::StopForceMove() {
    MPPersonNode::StopForceMove();
    // Gives input back when a forced walk is broken off before ForceMoveInDirectionCo gets to its
    // last line.
    if (_playerInputModule) _playerInputModule->SetEnabled(true);
}

Steps MPUserNode::ForceMoveInDirectionCo(eDirection direction, int distance) {
    // Input stays off for the whole walk, so that the player can't steer against it.
    if (_playerInputModule) _playerInputModule->SetEnabled(false);
    co_await MPPersonNode::ForceMoveInDirectionCo(direction, distance);
    if (_playerInputModule) _playerInputModule->SetEnabled(true);
}

void MPUserNode::PlayRandomVO() {
    const auto user = userData();
    // Remarks are made only while walking.
    if (!user || !moveModule->isMoving) return;
    VoiceOverDefs::PlayAvatarRandom("TrainerRandom{0}.wav", MPPlayerAvatarDefs::Category(user->avatarId), kVoiceVolume, 0,
                                    kVoiceDelay);
}

// ---- Walking

void MPUserNode::UpdateWithUdpPlacementData(const MPNodePlacementData& placement) {
    // The player has no such module, so placements never steer the player's own figure from here.
    if (_udpPlacementModule) _udpPlacementModule->ApplyPlacementDataToQueue(placement);
    MPPersonNode::UpdateWithUdpPlacementData(placement);
}

void MPUserNode::SetRunningActive(bool active, float speedOverride) {
    if (!moveModule) return;
    // An override of 0 stands for the usual run speed; FaceBtnRun passes it.
    const float speed = speedOverride != 0 ? speedOverride : GameDefs::kPlayerRunSpeedModifier;
    moveModule->SetSpeedMultiplier(active ? speed : 1);
    moveModule->SetAnimSpeedModifier(active ? GameDefs::kPlayerRunAnimModifier : 1);
}

void MPUserNode::SetRunningSmokeActive(bool active) {
    if (_smokeTrail) active ? _smokeTrail->Play() : _smokeTrail->Stop();
}

// ---- Feelings

// A menu that hides the world ends what would have taken it away.
void MPUserNode::OnDisable() {
    MPPersonNode::OnDisable();
    // With no emote running there is nothing to hide, and the labels are left alone.
    if (_emoteSteps) HideEmote();
}

void MPUserNode::DisplayEmote(const std::string& emoteId) {
    // Tested before HideEmote, so an unknown emote doesn't end the one on show.
    if (!_emoteAnim || !MPEmoteDefs::IsKnown(emoteId)) return;
    // Ends an emote that is still running, whose steps would otherwise hide the new one too early.
    HideEmote();
    _emoteAnim->frames.clear();
    // Frames are numbered from 1 and loading ends at the first gap: with 1, 2 and 4 there, only 1
    // and 2 are shown.
    for (int frame = 1;; ++frame) {
        const auto sprite =
            Resources::GetSprite("UI/Multiplayer/MPWorld/Sprites/Emotes/" + emoteId + "/" + std::to_string(frame));
        if (!sprite) break;
        _emoteAnim->frames.push_back(sprite);
    }
    _emoteSteps = Start(ShowEmote());
}

Steps MPUserNode::ShowEmote() {
    ShowLabels(false);
    _emoteObj->SetActive(true);
    _emoteAnim->Restart();
    // Starts at a tenth of its size, grows to full size in .3 seconds, stays for the emote's
    // duration and shrinks back in .2.
    _emoteObj->transform().SetLocalScale(glm::vec3(kSmallEmote));
    co_await ScaleTo(*_emoteObj, 1, .3f).SetEase(Ease::OutBack).Done();
    co_await Seconds(MPEmoteDefs::kWorldEmoteDuration);
    co_await ScaleTo(*_emoteObj, kSmallEmote, .2f).SetEase(Ease::InBack).Done();
    HideEmote();
}

void MPUserNode::HideEmote() {
    if (!_emoteObj) return;
    // A tween left running would go on scaling the object under the next emote.
    KillTweens(_emoteObj.get());
    _emoteObj->SetActive(false);
    if (!IsThePlayer()) ShowLabels(true);
    // Comes last because ShowEmote ends by calling this, and then it stops the very steps it was
    // called from.
    _emoteSteps.Stop();
}
