#pragma once

#include <array>

#include "campaign/world/nodes/OpponentNode.h"
#include "content/TrainerData.h"

// A trainer who challenges whoever walks into sight.
class TrainerNode : public OpponentNode {
public:
    eDirection setUpDirection = eDirection::NONE;

    const std::shared_ptr<TrainerData>& trainerData() const { return _trainerData; }

    void SetUp(std::shared_ptr<NodeData> data, eNodeInitialDirection initialDirection, bool applyRotation) override;
    void SetDirection(eDirection value) override;
    void RefreshAssetID() override;
    void AddKibboies(const std::string& resource);
    // Where they stand, from the trainer's own place; a small team takes the first of these.
    std::array<glm::vec3, 5> KibboPlaces() const;
    void RefreshStatus();

    // Looks ahead as far as nothing is in the way, up to four cells; or no more.
    void ActivateSightInteractionPoint(bool activate);
    // Closes the eyes for a while. Has no effect on a trainer who doesn't look.
    void EnableSight(bool enable);

private:
    static constexpr int kSightDistance = 5;

    std::shared_ptr<TrainerData> _trainerData;
    Ref<BoxCollider> _interactionPointSight;
    bool _sightActive = false;
};
