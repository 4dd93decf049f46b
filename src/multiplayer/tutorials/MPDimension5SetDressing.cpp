/*
 * Picks which look of the city to show from where the player stands at set-up, then starts the
 * story with that player.
 */
#include "multiplayer/tutorials/MPDimension5SetDressing.h"

#include "engine/templates/ComponentType.h"
#include "multiplayer/tutorials/AnimeFTUEManager.h"
#include "multiplayer/tutorials/AnimeGlitchManager.h"
#include "multiplayer/world/nodes/MPUserNode.h"

REGISTER_COMPONENT(MPDimension5SetDressing);

void MPDimension5SetDressing::Describe(ComponentType& type) {
    type.Field("xLine", &MPDimension5SetDressing::_xLine);
    type.Field("zLine", &MPDimension5SetDressing::_zLine);
    type.Field("animeGlitchManager", &MPDimension5SetDressing::_animeGlitchManager);
    type.Field("animeFtueManager", &MPDimension5SetDressing::animeFtueManager);
}

bool MPDimension5SetDressing::IsInDestroyedCity(glm::vec3 place) const {
    constexpr float kStripX = 19, kStripZ = 33;
    if (place.x < kStripX && place.z < kStripZ && place.z > _zLine) return true;
    // With both lines at 0, (5, 5) and (-5, -5) in x and z are in the town and (5, -5) is not.
    // (-5, 20) counts only because of the strip above, and (-5, 40) is outside again.
    return (place.x > _xLine) == (place.z > _zLine);
}

void MPDimension5SetDressing::Setup(MPUserNode& playerNode) {
    const bool isInDestroyedCity = IsInDestroyedCity(playerNode.object().transform().position());
    _animeGlitchManager->SetTriggerStates(isInDestroyedCity);
    _animeGlitchManager->ShowCity(isInDestroyedCity);
    animeFtueManager->Setup(playerNode);
}
