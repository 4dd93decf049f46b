#pragma once

#include <optional>

#include "campaign/world/nodes/AdvancedNode.h"
#include "content/KibboData.h"
#include "engine/audio/AudioSource.h"
#include "engine/world/Body.h"
#include "engine/world/BoxCollider.h"
#include "engine/world/Particles.h"
#include "world/walking/NodePlayerInputModule.h"
#include "world/walking/StepCounter.h"

class KibboNode;

// The player's figure. Tells what it meets, and leads the Kibbos of the party behind it.
class PlayerNode : public AdvancedNode, public StepCounter {
public:
    Event<AdvancedNode*> InteractAvailableEvent;       // every frame in which it faces a node
    Event<AdvancedNode*> FirstInteractAvailableEvent;  // when that is another one than before
    Event<> InteractUnavailableEvent;                  // every frame in which it faces none
    Event<> EndInteractEvent;                          // when it has turned away from one
    Event<AdvancedNode*, bool> InteractStartEvent;     // true: walked into its trigger
    Event<AdvancedNode*> InteractEndEvent;             // left the trigger

    bool allowRandomVOClips = false, allowRandomVOClipsForSegmentedWorld = false;
    bool isForcedWalking = false;
    eDirection preBattleDirection = eDirection::NONE;
    std::optional<std::string> lastCollisionNodeID;  // the record of the node in front

    void SetUp(std::shared_ptr<NodeData> data, eNodeInitialDirection initialDirection, bool applyRotation) override;
    // These are for somebody whom no menu hides to start, or the player would never be free again.
    Steps ForceMoveInDirectionFor(eDirection direction, int distance) override;
    // Comes to a stand after this step, also while the pad is held.
    Steps Halt();
    // Out again of what this step leads into.
    Steps StepBack();
    // Shows the avatar that the player wears now.
    void RefreshAsset();

    void DPadChanged(eDirection direction) { _inputModule->DPadPressed(direction); }
    void FaceBtnRun(bool active);
    void FaceBtnInteract() { _inputModule->FaceBtnInteract(); }
    bool IsInputEnabled() const { return _inputModule && _inputModule->isEnabled(); }
    // Whom or what it faces, close enough to deal with; or null.
    AdvancedNode* NodeAhead() const { return AdvancedNode::On(moveModule->GetCollidingWithInteractionPoint()); }

    void SetPreBattleDirection() { preBattleDirection = GetDirection(); }
    void SuccessfulNodeInteraction(eNodeType type);

    // ---- The party that follows. `resource` is the template of a Kibbo's node.

    using Positions = std::vector<glm::vec3>;
    using Directions = std::vector<eDirection>;
    // Makes them anew from the party, at these places or where they stand now. Those without a place join at the end.
    void SetUpKibboies(const std::string& resource, std::optional<Positions> positions = {},
                       std::optional<Directions> directions = {});
    // The player walks on, and with every step one more of them comes out behind.
    Steps SetUpKibboiesWithAnimation(std::string resource, eDirection direction);
    void RemoveKibboies();
    // The player is gone already, and they follow one after another. Nothing shows or moves afterwards.
    Steps RemoveKibboiesWithAnimation();
    // The position is in the world, or counted from whom it follows.
    KibboNode* AddKibbo(const std::string& resource, std::shared_ptr<KibboData> data, glm::vec3 position,
                        bool applyPositionToFollow);
    void AlignKibbosAroundPlayer();
    Positions GetKibboPositions() const;
    Directions GetKibboDirections() const;
    const std::vector<Ref<KibboNode>>& GetFollowingKibboies() const { return _followingKibboies; }

    void OnUpdate() override;

private:
    void LookAhead();
    bool IsInTheWay(const AdvancedNode& node) const;
    void NodeInteracted(SceneObject* met);
    void RememberFirstMove();
    void TriggerEntered(BoxCollider& trigger);
    void TriggerStayed(BoxCollider& trigger);
    void TriggerLeft(BoxCollider& trigger);
    bool IsInTrigger() const { return _triggerEntered && _triggerEntered->isRunning(); }
    void StepTaken(float speed, float speedMod);
    AdvancedNode& LastInLine();
    void PlayRandomVO();
    void SetInputEnabled(bool enabled) { _inputModule->SetEnabled(enabled); }

    static constexpr const char* kFastShoesSmokeTrail = "FastShoesSmokeTrail";

    Ref<NodePlayerInputModule> _inputModule;
    std::vector<Ref<KibboNode>> _followingKibboies;  // each follows the one before
    Ref<AudioSource> _randomVOClip;
    Ref<Particles> _smokeTrail;
    Ref<BoxCollider> _triggerEntered;
    Ref<AdvancedNode> _hailed;  // in the middle of its step
    double _hailedUntil = 0;
};
