#pragma once

#include "content/Coord.h"
#include "engine/core/SceneObject.h"

class NodeMoveModule;

// Pulls its node into every cell that the followed one leaves. On the way up or down the screen it is seen a little to
// one side, the next in line to the other, so that nobody hides behind somebody else. It makes room for whoever comes
// into its cell.
class NodeAIFollowModule : public Component {
public:
    // From now on the object walks behind the leader. Nobody bumps into it any more.
    static NodeAIFollowModule& Add(SceneObject& follower, NodeMoveModule& leader);

    void MoveToCoord(Coord newCoord);

    void OnUpdate() override;

private:
    static constexpr float kAside = .24f, kFarAside = .6f, kStepsAsideIn = .25f;  // cells, seconds

    Ref<NodeMoveModule> _moveModule;
    float _side = 1;
    float _aside = 0;
};
