#pragma once

#include <string>
#include <vector>

#include "campaign/world/land/PlaceholderNode.h"
#include "campaign/world/nodes/AdvancedNode.h"
#include "content/SegmentType.h"
#include "world/land/SegmentMap.h"

// One of the pieces that a world is laid of: a map of its ground on the child "Mesh", and places for nodes below two
// holders. Those below "BasicNodes" belong to the template and come back with it; what stands below "NonBasicNodes" is
// chosen by the world and saved.
class Segment : public Component {
public:
    static void Describe(ComponentType& type);

    eSegmentType type = eSegmentType::NONE;
    eSegmentJointType jointType = eSegmentJointType::NONE;
    bool keepsNodesUpright = false;  // the holder of the chosen nodes isn't turned with the segment
    std::vector<Ref<AdvancedNode>> nonBasicNodes;  // those of them that the world has made

    // With the land that it lies in; "" for its own.
    void SetUp(const std::string& material);
    void SetMaterial(const std::string& material);
    SegmentMap* map() const { return _map.get(); }

    SceneObject* basicNodesHolder() const { return _basicNodesHolder.get(); }
    SceneObject* nonBasicNodesHolder() const { return _nonBasicNodesHolder.get(); }

    std::vector<PlaceholderNode*> GetAllNodePlaceholders() const;
    std::vector<PlaceholderNode*> GetAllBasicNodePlaceholders() const;
    std::vector<PlaceholderNode*> GetAllNonBasicNodePlaceholders() const;
    std::vector<AdvancedNode*> GetAllNodes() const;

private:
    Ref<SegmentMap> _map;
    Ref<SceneObject> _basicNodesHolder, _nonBasicNodesHolder;
};
