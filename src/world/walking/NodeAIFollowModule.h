#pragma once

#include "content/Coord.h"
#include "engine/core/SceneObject.h"

class NodeMoveModule;

// Pulls its node into every cell that the followed one leaves. On the way up or down the screen it is seen a little to
// one side, the next in line to the other, so that nobody hides behind somebody else. Who meets the first in line, which
// has turned round, passes behind it. While that one stands, it goes to a cell of its own where it can be seen.
class NodeAIFollowModule : public Component {
public:
    // From now on the object walks behind the leader. Nobody bumps into it any more.
    static NodeAIFollowModule& Add(SceneObject& follower, NodeMoveModule& leader);

    void MoveToCoord(Coord newCoord);

    void OnUpdate() override;

private:
    static constexpr float kAside = .24f, kBehind = .42f;  // cells
    static constexpr float kAsideASecond = 1, kBehindASecond = 4;
    static constexpr float kNear = 1.3f;                   // cells: who passes is out of the way before they meet
    static constexpr float kPatience = .3f;                      // seconds
    static constexpr int kReach = 2;                             // cells from the first in line

    const NodeMoveModule* First() const;
    bool IsHidden(const NodeMoveModule& first) const;
    void FindPlace(const NodeMoveModule& first);
    bool IsPassing(const NodeMoveModule& first) const;
    void LeanAside();

    Ref<NodeMoveModule> _moveModule, _leader;
    float _side = 1;
    glm::vec2 _aside{0};  // to the right, and behind
    float _standing = 0;  // for so many seconds, since it last looked around
    eDirection _facing = eDirection::NONE;  // before it went to a place of its own, if it is on the way there
};
