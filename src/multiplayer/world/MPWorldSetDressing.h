#pragma once

#include "engine/core/Component.h"

class MPUserNode;

// What a dimension needs beyond its land, its people and its buildings. Its template carries one.
class MPWorldSetDressing : public Component {
public:
    // Everybody is in the world now.
    virtual void Setup(MPUserNode& playerNode) = 0;
};
