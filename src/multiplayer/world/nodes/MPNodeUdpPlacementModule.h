#pragma once

#include <deque>

#include "content/multiplayer/MPNodePlacementData.h"
#include "engine/core/SceneObject.h"

class MPNodeMoveModule;
class MPUserNode;

// Walks another player's figure along the cells that the room's channel tells of. What was lost on the way is in the next
// message's history; who falls behind hurries, and who can't follow is put there.
class MPNodeUdpPlacementModule : public Component {
public:
    // The figure was put somewhere: these cells led there, the latest first.
    Event<const std::vector<Coord>&> SnapFollowingNodesEvent;

    void SetUp();
    void ApplyPlacementDataToQueue(const MPNodePlacementData& placement);
    const std::deque<Coord>& coordsQueue() const { return _coordsQueue; }

    void OnUpdate() override;

private:
    using Queue = std::deque<Coord>;

    // The way from the queue over the history to the new cell; empty where they don't touch.
    Queue TryJoinQueueWithHistory(Coord newCoord, const std::vector<Coord>& coordHistory) const;
    // Leaves the longest unbroken way to the newest cell.
    void ValidateMoveQueue();
    void MoveToNextCoord();
    void UpdateMoveSpeedMultiplier();

    static constexpr float _kMovementSpeedModifierPerCoord = .15f;
    static constexpr float _kMaxMovementSpeedModifier = 3;
    static constexpr std::size_t _kMaxCatchupCoords = 7;
    static constexpr float _kMoveFromStandstillDelay = .3f;  // a store of cells against what comes late
    static constexpr float kShortPause = .25f;               // something came later still: it goes on at once

    Ref<MPNodeMoveModule> _moveModule;
    Ref<MPUserNode> _userNode;
    Queue _coordsQueue;  // still to walk, the oldest first
    std::vector<Coord> _lastCoordHistory;
    eDirection _lastDirection = eDirection::NONE;
    float _sinceStep = kShortPause;  // seconds
    float _standstill = 0;           // seconds since there is something to walk
};
