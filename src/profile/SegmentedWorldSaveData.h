#pragma once

#include <glm/vec3.hpp>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "content/Direction.h"
#include "content/NodeType.h"
#include "content/SegmentType.h"
#include "content/TrainerData.h"
#include "profile/SaveDataBase.h"

// A node that the generated world has put into a segment.
struct NodeSaveData {
    std::string name;
    std::shared_ptr<NodeData> data;  // what stands there, as what it really is; none for a plain node
    eNodeType type = eNodeType::NONE;
    glm::vec3 position{0};  // within the segment
    eNodeInitialDirection initialDirection = eNodeInitialDirection::FIXED_DOWN;
    bool applyRotation = false;
};

// A placed segment of the generated world.
struct SegmentSaveData {
    eSegmentType type = eSegmentType::NONE;
    eSegmentJointType jointType = eSegmentJointType::NONE;
    std::string name;
    float positionX = 0;
    float positionZ = 0;
    float rotation = 0;  // degrees about the vertical axis
    std::vector<NodeSaveData> nonBasicNodeDatas;
};

// The generated world that the player is in, so that it stands again just as it was.
struct SegmentedWorldSaveData : SaveDataBase {
    SegmentedWorldSaveData() : SaveDataBase(1) {}

    std::optional<std::string> worldID;  // none: no world is saved
    std::optional<std::string> nodeSetID;
    std::optional<std::string> entranceID;
    std::vector<SegmentSaveData> segments;
    std::shared_ptr<TrainerData> gymLeader;
    glm::vec3 playerPosition{0};
    eDirection playerDirection = eDirection::NONE;
    // Of the creatures that follow the player.
    std::vector<glm::vec3> playerKibboPositions;
    std::vector<eDirection> playerKibboDirections;
};
