#pragma once

#include "content/NodeData.h"

// A character who stands or walks in the world and talks.
struct NPCData : NodeData {
    using NodeData::NodeData;
};
