#pragma once

#include "content/multiplayer/MPOpponentData.h"
#include "multiplayer/world/nodes/MPNode.h"

class MPOpponentKibboNode;
class MPOpponentNodeStates;

// Somebody whom the server has sent into an online world, with the Kibbos that follow. While they fight, only a sign
// shows where they stand.
class MPOpponentNode : public MPNode {
public:
    const std::shared_ptr<MPOpponentData>& data() const { return _data; }
    bool IsThePlayer() const { return _data && _data->type == eMPOpponentType::PLAYER; }

    void SetUp() override;
    virtual void SetUpWithData(std::shared_ptr<MPOpponentData> opponentData, eDirection direction);
    // Shows what the record says they are doing.
    virtual void RefreshState();
    void RefreshAvatarSprites();

    // ---- The Kibbos that follow, in the line's order

    void AddFollowingKibboNode(MPOpponentKibboNode& kibbo);
    void RemoveFollowingKibboNodes();
    void ShowKibboies(bool show);
    const std::vector<Ref<MPOpponentKibboNode>>& GetFollowingKibboies() const { return _followingKibboNodes; }
    std::vector<Coord> GetKibboCoords() const;
    std::vector<eDirection> GetKibboDirections() const;
    // After a leap: each onto its cell, or onto that of whom it follows, whom it then faces.
    void UDPPlacementSnapFollowingNodesHandler(const std::vector<Coord>& coords);

    void ManualGroundCollisionUpdate() override;
    void UpdateWithUdpPlacementData(const MPNodePlacementData& placement) override;

    void OnCreate() override;
    void OnDestroy() override { RemoveFollowingKibboNodes(); }

protected:
    Ref<MPNodeCharacterMoveModule> _characterMoveModule;

private:
    bool IsInBattle() const { return _data->state == eMPOpponentState::BATTLE; }

    std::shared_ptr<MPOpponentData> _data;
    std::vector<Ref<MPOpponentKibboNode>> _followingKibboNodes;
    Ref<MPOpponentNodeStates> _states;
};
