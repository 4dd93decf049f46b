#pragma once

#include "multiplayer/world/MPWorldSetDressing.h"

class AnimeFTUEManager;
class AnimeGlitchManager;
class ComponentType;

// Panel City has an old town, which looks finished from outside only. Its story begins here.
class MPDimension5SetDressing : public MPWorldSetDressing {
public:
    static void Describe(ComponentType& type);
    void Setup(MPUserNode& playerNode) override;

    Ref<AnimeFTUEManager> animeFtueManager;

private:
    // Two lines quarter the map; the old town has two opposite quarters, and a strip at the left edge.
    bool IsInDestroyedCity(glm::vec3 place) const;

    float _xLine = 0, _zLine = 0;
    Ref<AnimeGlitchManager> _animeGlitchManager;
};
