#pragma once

#include "multiplayer/world/nodes/MPPersonNode.h"
#include "world/walking/StepCounter.h"

class BoxCollider;
class FrameAnimation;
class MPNodePlayerInputModule;
class MPNodeUdpPlacementModule;
class Particles;

// A signed-in player. The one who plays here is steered by pad and button, and meets others; everybody else walks where
// the room's channel says.
class MPUserNode : public MPPersonNode, public StepCounter {
public:
    static constexpr const char* kFastShoesSmokeTrail = "FastShoesSmokeTrail";

    // Told of the player alone.
    Event<MPNode*> InteractStartRequestEvent, InteractEndRequestEvent;

    void SetUpWithData(std::shared_ptr<MPOpponentData> opponentData, eDirection direction) override;

    // Wears another avatar.
    void RefreshLook();

    bool IsInputEnabled() const;
    void DPadChanged(eDirection direction);
    void FaceBtnRun(bool active);
    void FaceBtnInteract();
    // Whom or what the player could deal with now; or null.
    MPNode* NodeAhead() const;

    // A speed of 0 is that of running shoes.
    void SetRunningActive(bool active, float speedOverride);
    void SetRunningSmokeActive(bool active);

    // Shows a feeling above the head for a while. One that nobody knows is ignored.
    void DisplayEmote(const std::string& emoteId);
    void HideEmote();

    void StopForceMove() override;
    void UpdateWithUdpPlacementData(const MPNodePlacementData& placement) override;

    void OnCreate() override;
    void OnDisable() override;

protected:
    Steps ForceMoveInDirectionCo(eDirection direction, int distance) override;

private:
    void SetUpAsPlayer();
    void PlayRandomVO();
    void InputInteractedHandler(SceneObject* met);
    void TriggerEntered(BoxCollider& trigger);
    void TriggerLeft(BoxCollider& trigger);
    void StepTaken(float speed, float speedMod);
    Steps ShowEmote();

    Ref<MPNodePlayerInputModule> _playerInputModule;
    Ref<MPNodeUdpPlacementModule> _udpPlacementModule;
    Ref<SceneObject> _emoteObj;
    Ref<FrameAnimation> _emoteAnim;
    Running _emoteSteps;
    bool _triggerEntered = false;  // the player stands where somebody can be dealt with
    Ref<Particles> _smokeTrail;
};
