#pragma once

#include "campaign/world/nodes/AdvancedNode.h"
#include "content/TrainerData.h"

// A gym with its leader in front. When the leader is beaten, the way out of the world opens above its door.
class GymNode : public AdvancedNode {
public:
    bool IsPortalOpen = false;

    void ShowGymOf(const TrainerData& leader);
    void OpenPortal(const std::string& resource, std::string id);
    // In the gym's parent.
    glm::vec3 GetGymLeaderPosition() const;
};
