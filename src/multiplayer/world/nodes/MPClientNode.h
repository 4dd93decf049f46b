#pragma once

#include "multiplayer/world/nodes/MPNode.h"

// A node that stands in the world's own template, known by an id.
class MPClientNode : public MPNode {
public:
    static void Describe(ComponentType& type);

    std::string id;
};
