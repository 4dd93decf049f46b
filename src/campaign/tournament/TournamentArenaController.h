#pragma once

#include <string>

#include "campaign/story/StoryCamera.h"
#include "campaign/world/nodes/PlayerNode.h"
#include "campaign/world/nodes/TournamentTrainerNode.h"
#include "world/WorldCamera.h"

// The arena for one opponent. It sits on the root of the arena's template and dresses that: places the player with the
// party, the trainer and what belongs to them, and moves the camera and the player where the show wants them.
class TournamentArenaController : public Component {
public:
    Event<> PlayerInteractAvailableEvent, PlayerInteractUnavailableEvent;
    Event<PlayerNode*, AdvancedNode*, bool> PlayerInteractStartEvent;  // true: walked into a trigger
    Event<PlayerNode*, AdvancedNode*> PlayerInteractEndEvent;

    static constexpr const char* kExitID = "Exit";

    void SetUp(const std::string& trainerID);

    PlayerNode& player() const { return *_player; }
    TournamentTrainerNode& trainer() const { return *_trainer; }

    // Walks on after the step that the player is taking.
    Steps ForceWalkPlayer(eDirection direction, int distance);
    Steps ForceWalkPlayerOut(bool moveLeft);
    // Switches following off until somebody wants it back.
    Steps MoveStoryCameraTo(glm::vec3 position, float duration);
    void FollowCameraEnabled(bool enabled) { _cameraFollow->SetFollowEnabled(enabled); }

    void ShowWorld(bool value) { _container->SetActive(value); }
    // Another screen covers the arena, and uncovers it.
    void RefreshIntoCache() { _cameraFollow->SetAudioListenerEnabled(false); }
    void RefreshFromCache();
    void RefreshPlayerKibboies();

    void OnCreate() override;
    void OnDestroy() override;

private:
    void Dress(const std::string& trainerID);
    void SetUpPlayer();
    void SetUpTrainer(const std::string& trainerID);
    void SetUpCamera();

    void PlayerInteractAvailableHandler(AdvancedNode*) { PlayerInteractAvailableEvent(); }
    void PlayerInteractUnavailableHandler() { PlayerInteractUnavailableEvent(); }
    void PlayerInteractStartHandler(AdvancedNode* node, bool isTrigger);
    void PlayerInteractEndHandler(AdvancedNode* node) { PlayerInteractEndEvent(_player.get(), node); }

    Ref<SceneObject> _container;
    Ref<WorldCamera> _cameraFollow;
    Ref<StoryCamera> _storyCamera;
    Ref<PlayerNode> _player;
    Ref<TournamentTrainerNode> _trainer;
};
