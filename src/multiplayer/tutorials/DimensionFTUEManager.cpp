/*
 * Runs a dimension's story as one chain of coroutine steps, and lends the derived story the steps
 * it is built from. Setup stores the player and the world, lets the story prepare and starts Play,
 * which asks NextPart for one part after another and awaits each. Enabling the component again
 * stops that chain and starts it afresh, so a part has to bear being told from its beginning.
 * StopPlayer changes the movement lock and showUIAfterDialogue; Cleanup puts both back when a part
 * releases the player or the component is disabled.
 */
#include "multiplayer/tutorials/DimensionFTUEManager.h"

#include "app/App.h"
#include "app/AssetBundleController.h"
#include "app/MPSharedStateInfo.h"
#include "app/StateController.h"
#include "multiplayer/tutorials/StoryActor.h"
#include "multiplayer/world/MPWorldUI.h"
#include "multiplayer/world/nodes/MPNodeMoveModule.h"
#include "multiplayer/world/nodes/MPUserNode.h"
#include "net/NetworkController.h"
#include "net/NetworkPlayerAPI.h"
#include "profile/SaveDataController.h"

// ---- Telling

void DimensionFTUEManager::Setup(MPUserNode& playerNode) {
    _playerNode = &playerNode;
    _world = App::states->Get<MPWorldState>();
    Prepare();
    InitFTUEs();
}

// Before Setup has stored the player there is nothing to tell, so enabling does nothing yet.
void DimensionFTUEManager::OnEnable() {
    if (_playerNode) InitFTUEs();
}

// The old steps stop first, or two chains would move the same actors. Then the actors are hidden,
// as an interrupted part may have left some on the screen.
void DimensionFTUEManager::InitFTUEs() {
    StopAllSteps();
    Cleanup();
    for (StoryActor* actor : object().GetAllInChildren<StoryActor>(true)) actor->object().SetActive(false);
    Start(Play());
}

void DimensionFTUEManager::Cleanup() {
    if (_world) _world->showUIAfterDialogue = true;
    if (_playerNode) _playerNode->moveModule->isMovementLocked = false;
}

Steps DimensionFTUEManager::Play() {
    co_await WorldIsFree();
    std::optional<bool>* isCompleted = hasCompletedEntireFTUE();
    if (isCompleted) co_await CheckCompletion(isCompleted);
    // Without a place for the answer, the loop ends only when NextPart has nothing left. With one,
    // a stored true skips the story and goes straight to destroying the object.
    while (!isCompleted || !isCompleted->value_or(false)) {
        auto part = NextPart();
        if (!part) break;
        co_await std::move(*part);
        co_await NextFrame();
    }
    if (isCompleted) *isCompleted = true;
    object().Destroy();
}

// A failed request counts as no value, which brings another try after five seconds. True and false
// both end the loop.
Steps DimensionFTUEManager::CheckCompletion(std::optional<bool>* isCompleted) {
    while (!*isCompleted) {
        const Reply<std::optional<bool>> answer;
        App::net->player->CheckIfDimensionFTUERewardsDispensed(_dimensionId, {this, [answer](bool worked, bool given) {
            answer(worked ? std::optional(given) : std::nullopt);
        }});
        co_await answer.Come();
        *isCompleted = *answer;
        if (!*answer) co_await Seconds(kPauseAfterFailure);
    }
}

// ---- The player

void DimensionFTUEManager::StopPlayer() {
    _playerNode->moveModule->isMovementLocked = true;
    _world->showUIAfterDialogue = false;
    worldUI().TweenOut();
    worldUI().HideQuestCompass(true);
}

// The widgets come back only if the world is the current state; otherwise just the lock and the
// flag are reset.
void DimensionFTUEManager::ReleasePlayer() {
    Cleanup();
    if (App::states->currentState() == _world) worldUI().TweenIn();
}

bool DimensionFTUEManager::IsWorldFree() const {
    return App::states->currentState() == _world && _world->IsDeepLinkingSafe() == eDeepLinkError::NONE &&
           !_world->isInteractingWithKiosk && !worldUI().IsDialogueActive();
}

Steps DimensionFTUEManager::WorldIsFree() {
    co_await Until([this] { return IsWorldFree(); });
}

Steps DimensionFTUEManager::Approach(Ref<SceneObject> target, float distance) {
    co_await Until([=, this] {
        const glm::vec3 place = _playerNode->object().transform().position();
        return glm::distance(place, target->transform().position()) <= distance && IsWorldFree();
    });
}

// A target 2 away along x gives DirectionOf({2, 0}); one only .2 away gives NONE, and
// FaceEachOther then leaves both as they stand.
eDirection DimensionFTUEManager::DirectionFromPlayer(const SceneObject& target) const {
    constexpr float kBeside = .3f;
    const glm::vec3 way = target.transform().position() - _playerNode->object().transform().position();
    return glm::length(way) > kBeside ? StoryActor::DirectionOf({way.x, way.z}) : eDirection::NONE;
}

void DimensionFTUEManager::FaceEachOther(StoryActor& actor) {
    const eDirection direction = DirectionFromPlayer(actor.figure());
    if (direction == eDirection::NONE) return;
    _playerNode->SetDirection(direction);
    actor.Face(HelperMethods::GetOppositeDirection(direction));
}

static std::shared_ptr<const Sprite> Icon(const std::string& assetId) {
    return App::assetBundle->LoadSprite(assetId, eSpriteAssetType::ICON);
}

void DimensionFTUEManager::ShowCompass(const std::string& assetId, const StoryActor& target) {
    worldUI().SetCustomQuestCompassByTarget(Icon(assetId), &target.figure(), true, false);
}

void DimensionFTUEManager::ShowCompass(const std::string& assetId, const SceneObject& place) {
    worldUI().SetCustomQuestCompassByTarget(Icon(assetId), &place, false, true);
}

// ---- Speech

DialogueDataEntry DimensionFTUEManager::Player(const std::string& text) {
    const MPPlayerData& player = *App::net->player->data;
    return {text, player.username, player.assetId, eDirection::LEFT};
}

// For speakers A, A, B only the third line gets the side change. The first wait keeps this from
// cutting into an open conversation, the second holds the part until this one is closed.
Steps DimensionFTUEManager::Say(std::vector<DialogueDataEntry> lines) {
    for (std::size_t i = 1; i < lines.size(); ++i)
        if (lines[i].name != lines[i - 1].name) lines[i].forceDialogueSideChange = true;
    co_await Until([this] { return !worldUI().IsDialogueActive(); });
    worldUI().DisplayDialogueSpeech(DialogueData(std::move(lines)));
    co_await Until([this] { return !worldUI().IsDialogueActive(); });
}

// ---- Gifts

Steps DimensionFTUEManager::GrantItem(std::string itemId) {
    co_await Grant([itemId](Callback<bool> told) {
        App::net->player->DispenseFtueItem(itemId, eRewardSource::FTUE, std::move(told));
    });
}

Steps DimensionFTUEManager::GrantRewards() {
    co_await Grant([id = _dimensionId](Callback<bool> told) {
        App::net->player->DispenseFTUERewards(id, eRewardSource::FTUE, std::move(told));
    });
}

// After a refusal the player is let go, and stopped again before the next request, once five
// seconds have passed and the world is free. So a part that stopped the player finds them stopped
// afterwards.
Steps DimensionFTUEManager::Grant(std::function<void(Callback<bool>)> ask) {
    while (true) {
        const Reply<bool> isGiven;
        ask({this, [isGiven](bool given) { isGiven(given); }});
        co_await isGiven.Come();
        if (*isGiven) break;
        ReleasePlayer();
        co_await Seconds(kPauseAfterFailure);
        co_await WorldIsFree();
        StopPlayer();
    }
    // Kept here because OpenRewards puts it back into the shared place, whatever stands there by
    // then.
    _given = MPSharedStateInfo::rewardInfo;
}

void DimensionFTUEManager::OpenRewards() {
    MPSharedStateInfo::rewardInfo = _given;
    App::states->Set("MPRewardState", WhiteFade(.05f), WhiteFade(.2f), true, eStateAction::ADD_CURRENT_TO_CACHE);
}

Steps DimensionFTUEManager::ShowRewards() {
    const Reply<bool> isClosed;
    // Set before the screen opens, so that no press can be missed. It needs an earlier gift, as
    // _given is empty until Grant has succeeded.
    _given->onContinuePressed = [isClosed] { isClosed(true); };
    OpenRewards();
    co_await isClosed.Come();
    co_await Until([this] { return App::states->currentState() == _world && _world->IsActiveAndNotTransitioning(); });
    if (_playerNode->moveModule->isMovementLocked) StopPlayer();  // the widgets have come back with the world
}

// ---- The profile

void DimensionFTUEManager::Save(bool MultiplayerSaveData::*flag) {
    SavedOnline().*flag = true;
    SaveDataController::Get().Save(eSaveDataType::MULTIPLAYER);
}
