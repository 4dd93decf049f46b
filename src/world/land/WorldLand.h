#pragma once

#include <string>

#include "engine/core/Color.h"
#include "engine/core/SceneObject.h"

class ComponentType;

// How a land looks: which pictures its segments are made of. Its child "Air" goes with the camera; everything else
// below it stays in the world.
class WorldLand : public Component {
public:
    static void Describe(ComponentType& type);

    std::string pictures;  // how their names begin
    int trees = 3;         // kinds of them
    Color sky;             // beyond the edge
    bool hasWind = true;
    float lampLight = .3f;  // how bright lamps shine, up to 1
    bool hasBadLamps = false;  // some flicker
};
