#pragma once

#include "content/Coord.h"
#include "content/Direction.h"
#include "engine/core/SceneObject.h"

class ComponentType;
class NodeMoveModule;

enum class eNodeAIWanderState { NORMAL = 0, ERRATIC = 1, EXHAUSTED = 2 };

// Lets a node turn and stroll about by chance, flee in haste, or stand there out of breath.
class NodeAIWanderModule : public Component {
public:
    static void Describe(ComponentType& type);

    float moveCountdownMin = .5f, moveCountdownMax = 3;  // seconds between two moves

    // -1 keeps the countdown above. Locked to its direction it only turns.
    void SetUp(float moveCountdownMin, float moveCountdownMax, bool lockToDirection);
    // From now on it strays no further than so many cells to each side.
    void StayNear(Coord home, int range);
    // Stands still for so long at least, unless it flees.
    void Wait(float seconds);
    // For somebody who wants to go that way: steps aside, or past them where there is no room.
    void MakeWay(eDirection way);
    void SetStateNormal();
    // Runs about after `moveDelay` seconds, if it can not in that direction.
    void SetStateErratic(eDirection direction, float moveDelay);
    void SetStateExhausted() { _state = eNodeAIWanderState::EXHAUSTED; }

    void OnUpdate() override;

private:
    void Turn();
    void StepInFreeDirection();
    std::vector<eDirection> FreeDirections() const;
    bool LeavesHome(eDirection way) const;

    static constexpr float _kErraticSeconds = .25f;

    Ref<NodeMoveModule> _moveModule;
    eNodeAIWanderState _state = eNodeAIWanderState::NORMAL;
    eDirection _erraticMovementIgnoreDirection = eDirection::NONE;
    bool _lockToDirection = false;
    eDirection _lastDirection = eDirection::NONE;
    Coord _home;
    std::optional<int> _homeRange;
    float _moveCountdown = 0;
};
