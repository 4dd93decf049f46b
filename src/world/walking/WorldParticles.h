#pragma once

#include "engine/world/Particles.h"

// Particles whose pictures are named like their assets in the content packs.
class WorldParticles : public Particles {
public:
    static void Describe(ComponentType& type);
    void SetAssets(const std::vector<std::string>& assetIDs);
};
