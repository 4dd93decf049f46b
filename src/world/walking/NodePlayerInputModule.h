#pragma once

#include "content/Direction.h"
#include "engine/core/Event.h"
#include "engine/core/SceneObject.h"

class NodeMoveModule;

// Turns the direction pad and the A button into the player's steps. A tap on another direction only turns; held, it
// walks on after a moment.
class NodePlayerInputModule : public Component {
public:
    Event<SceneObject*> InteractedEvent;  // with the object of the node that the player wants to deal with
    Event<> TurnedEvent;                  // before the figure takes another direction

    void SetUp();
    void DPadPressed(eDirection direction) { _direction = direction; }
    void FaceBtnRun(bool active);
    void FaceBtnInteract();

    // Turning on the spot: the figure may still walk the way that it faces now, or just look there.
    bool isChangingDirection() const { return _isChangingDirection; }
    // For how many seconds the player has been pushing against what stands in the way.
    float pushedFor() const { return _pushedFor; }

    void OnUpdate() override;

protected:
    // Whether the player may step that way. Asked only while it stands and would.
    virtual bool IsWayFree(eDirection way);

    Ref<NodeMoveModule> _moveModule;

private:
    static constexpr float _kDirectionChangeSpeed = .13f;

    eDirection _direction = eDirection::NONE;
    bool _isChangingDirection = false;
    float _changingDirectionCountdown = 0, _pushedFor = 0;
};
