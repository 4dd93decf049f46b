#pragma once

#include <memory>
#include <string>

#include "content/NodeData.h"
#include "content/NodeType.h"
#include "content/WorldDefs.h"
#include "engine/core/SceneObject.h"

class ComponentType;

// Marks in a segment's template where a node will stand. The name of its object is that of the node's template, where
// its type doesn't say it.
class PlaceholderNode : public Component {
public:
    static void Describe(ComponentType& type);

    std::shared_ptr<NodeData> data = std::make_shared<NodeData>();  // without an id the world chooses
    ePlaceholderType type = ePlaceholderType::NONE;
    eNodeInitialDirection initialDirection = eNodeInitialDirection::FIXED_DOWN;
    bool applyRotation = false;

private:
    void SetID(std::string id) { data->id = std::move(id); }
};
