#pragma once

#include <vector>

#include "engine/core/SceneObject.h"
#include "multiplayer/world/MPWorldState.h"
#include "ui/dialogue/DialogueData.h"

class StoryActor;
struct MPRewardInfo;
struct MultiplayerSaveData;

// Tells a dimension's own story while its world is on the screen: part after part, each a sequence of the steps below.
// Whatever takes the player away ends the part that is being told; back in the world, it begins anew. The actors are
// below the manager's object in the dimension's template, and hidden until a part shows them.
class DimensionFTUEManager : public Component {
public:
    void Setup(MPUserNode& playerNode);

    void OnEnable() override;
    void OnDisable() override { Cleanup(); }

protected:
    explicit DimensionFTUEManager(int dimensionId) : _dimensionId(dimensionId) {}

    // Where the server's answer is kept, whether the story's rewards were given. Without a place it isn't asked.
    virtual std::optional<bool>* hasCompletedEntireFTUE() const { return nullptr; }
    // Before the first part is told in a newly built world.
    virtual void Prepare() {}
    // The first part that isn't done yet; none when the story is over. A part ends by marking itself as done.
    virtual std::optional<Steps> NextPart() = 0;

    MPUserNode& player() const { return *_playerNode; }
    MPWorldUI& worldUI() const { return *_world->GetWorldUI(); }

    // ---- What parts are made of

    // The player can't walk, and nothing is left on the screen but the world: neither widgets nor a compass.
    void StopPlayer();
    void ReleasePlayer();
    // Until nothing but the world wants the player's attention.
    Steps WorldIsFree();

    // Until the player is that near.
    Steps Approach(Ref<SceneObject> target, float distance = 1);
    // Player and actor turn to each other.
    void FaceEachOther(StoryActor& actor);
    eDirection DirectionFromPlayer(const SceneObject& target) const;

    // The compass bears somebody's picture and leads to them, or to a place with a pin.
    void ShowCompass(const std::string& assetId, const StoryActor& target);
    void ShowCompass(const std::string& assetId, const SceneObject& place);

    // A conversation, and its lines. Where somebody else goes on, the box comes in anew.
    Steps Say(std::vector<DialogueDataEntry> lines);
    static DialogueDataEntry Player(const std::string& text);

    // Both ask the server until it gives; the player is free while it can't. What has been given already is only told
    // again. Show it afterwards.
    Steps GrantItem(std::string itemId);
    Steps GrantRewards();
    void OpenRewards();  // and goes on below the reward screen
    Steps ShowRewards();  // until the player is back in the world

    // Marks something in the profile, for good.
    static void Save(bool MultiplayerSaveData::*flag);

private:
    void InitFTUEs();
    void Cleanup();
    Steps Play();
    Steps CheckCompletion(std::optional<bool>* isCompleted);
    Steps Grant(std::function<void(Callback<bool>)> ask);
    bool IsWorldFree() const;

    static constexpr float kPauseAfterFailure = 5;

    const int _dimensionId;
    Ref<MPUserNode> _playerNode;
    MPWorldState* _world = nullptr;
    std::shared_ptr<MPRewardInfo> _given;
};
