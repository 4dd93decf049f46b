/*
 * Builds the arena for one trainer and gives the screen its hold on the player, the trainer and
 * the camera. SetUp has to come first, because the walks, camera moves and refreshes use the nodes
 * and camera components it fetches without a null test. What the player's node reports is passed
 * on through the controller's own events. Walks and camera moves are coroutines, which the caller
 * starts or awaits.
 */
#include "campaign/tournament/TournamentArenaController.h"

#include "engine/resources/Resources.h"
#include "engine/templates/ComponentType.h"
#include "engine/templates/Templates.h"
#include "engine/world/SpriteRenderer.h"
#include "profile/PlayerDefs.h"
#include "profile/TournamentDefs.h"

REGISTER_COMPONENT(TournamentArenaController);

static constexpr const char* kKibboResource = "World/Campaign/Nodes/Default/Kibbo";
static constexpr glm::vec3 kStagePlace{10.5f, .85f, 24.5f};
static constexpr glm::vec3 kCameraOffset{0, 20, -15}, kCameraRotation{52, 0, 0};
// Both limits have the same x, 10.5, so they leave no room sideways. The 999 values keep y
// practically open, and z has a close bound only at its low end, -10.5.
static constexpr glm::vec3 kCameraMin{10.5f, -999, -10.5f}, kCameraMax{10.5f, 999, 999};

// The container is a child, so ShowWorld can hide the arena while the object that carries this
// component stays active.
void TournamentArenaController::OnCreate() { _container = object().Find("Container"); }

void TournamentArenaController::OnDestroy() {
    if (_cameraFollow) _cameraFollow->object().Remove(*_cameraFollow);
}

void TournamentArenaController::SetUp(const std::string& trainerID) {
    SceneObject& camera = Camera::main()->object();
    // Both camera components go onto the main camera's object, which is not part of the arena's
    // template.
    _cameraFollow = &camera.Add<WorldCamera>();
    _storyCamera = &camera.Add<StoryCamera>();
    Dress(trainerID);
    SetUpPlayer();
    SetUpTrainer(trainerID);
    // The template comes with a crate, which stays only while the event has a stash that nobody
    // has opened. The arena is built anew for each trainer, so without the second test an opened
    // crate would be back.
    if (!TournamentDefs::IsItemStashActive() || TournamentDefs::isItemStashOpened)
        _container->Find("StashItemCrate")->Destroy();
    SetUpCamera();
}

// What a trainer brings along replaces the arena's own.
void TournamentArenaController::Dress(const std::string& trainerID) {
    const std::string folder = "World/Campaign/Tournament/";
    const auto show = [&](const char* part, const char* kind, const std::string& asset) {
        // The arena's own picture stays both when the trainer names none and when the named one
        // can't be loaded.
        if (asset.empty()) return;
        if (auto picture = Resources::GetSprite(folder + kind + asset)) {
            _container->Find(part)->Get<SpriteRenderer>()->sprite = std::move(picture);
        }
    };
    show("Screen", "Screen/", TournamentDefs::TrainerScreenAsset(trainerID));
    show("Meshs/ringMain", "RingAssets/", TournamentDefs::TrainerRingAsset(trainerID));
    const std::string stage = TournamentDefs::TrainerStageAsset(trainerID);
    if (stage.empty()) return;
    // The stage becomes a child of the container, so it is hidden and destroyed together with the
    // arena.
    SceneObject* made = Templates::Instantiate(folder + "StageAssets/" + stage, _container.get());
    if (made) made->transform().SetLocalPosition(kStagePlace);
}

void TournamentArenaController::SetUpPlayer() {
    _player = _container->Find("Player")->Get<PlayerNode>();
    _player->SetUp(std::make_shared<NodeData>(PlayerDefs::AssetID()), eNodeInitialDirection::UP, false);
    RefreshPlayerKibboies();
    _player->InteractAvailableEvent.Add(this, &TournamentArenaController::PlayerInteractAvailableHandler);
    _player->InteractUnavailableEvent.Add(this, &TournamentArenaController::PlayerInteractUnavailableHandler);
    _player->InteractStartEvent.Add(this, &TournamentArenaController::PlayerInteractStartHandler);
    _player->InteractEndEvent.Add(this, &TournamentArenaController::PlayerInteractEndHandler);
    auto* exit = _container->Find("Exit")->Get<AdvancedNode>();
    // TournamentArenaState recognises the exit by this ID.
    exit->SetUp(std::make_shared<NodeData>(kExitID), eNodeInitialDirection::UP, false);
}

void TournamentArenaController::SetUpTrainer(const std::string& trainerID) {
    _trainer = _container->Find("TournamentTrainer")->Get<TournamentTrainerNode>();
    _trainer->SetUp(TournamentDefs::GetTrainerData(trainerID), eNodeInitialDirection::FIXED_DOWN, false);
    _trainer->AddKibboies(kKibboResource);
}

void TournamentArenaController::SetUpCamera() {
    _cameraFollow->SetUp(_player->object(), kCameraOffset, kCameraRotation);
    // The limits are set before the position is updated, so they already apply to the first
    // placing of the camera.
    _cameraFollow->SetLocked(kCameraMin, kCameraMax);
    _cameraFollow->UpdateCameraPosition();
}

// Whoever is led somewhere passes what lies on the way.
void TournamentArenaController::PlayerInteractStartHandler(AdvancedNode* node, bool isTrigger) {
    // Only the start is held back. The other three handlers pass their events on during a forced
    // walk too.
    if (!_player->isForcedWalking) PlayerInteractStartEvent(_player.get(), node, isTrigger);
}

void TournamentArenaController::RefreshFromCache() {
    // Sets the party up again, so that a change made on another screen shows in the arena.
    RefreshPlayerKibboies();
    _cameraFollow->SetAudioListenerEnabled(true);
}

void TournamentArenaController::RefreshPlayerKibboies() { _player->SetUpKibboies(kKibboResource); }

Steps TournamentArenaController::ForceWalkPlayer(eDirection direction, int distance) {
    // Lets go of the direction the player may still be holding, then waits for the running step to
    // end, so that the led walk doesn't begin in the middle of a step.
    _player->DPadChanged(eDirection::NONE);
    while (_player->IsMoving()) co_await NextFrame();
    co_await _player->ForceMoveInDirectionFor(direction, distance);
}

Steps TournamentArenaController::ForceWalkPlayerOut(bool moveLeft) {
    if (moveLeft) co_await ForceWalkPlayer(eDirection::LEFT, 1);
    co_await ForceWalkPlayer(eDirection::DOWN, 8);
}

Steps TournamentArenaController::MoveStoryCameraTo(glm::vec3 position, float duration) {
    // Following and the story camera move the same camera object, so following has to stop before
    // the move begins.
    FollowCameraEnabled(false);
    co_await _storyCamera->MoveTo(position, duration);
}
