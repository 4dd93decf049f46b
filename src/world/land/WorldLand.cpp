/*
 * Lets templates set how a land looks; it only keeps the values, which WorldTerrain reads while it
 * builds.
 */
#include "world/land/WorldLand.h"

#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(WorldLand);

void WorldLand::Describe(ComponentType& type) {
    type.Field("pictures", &WorldLand::pictures);
    type.Field("trees", &WorldLand::trees);
    type.Field("sky", &WorldLand::sky);
    type.Field("hasWind", &WorldLand::hasWind);
    type.Field("lampLight", &WorldLand::lampLight);
    type.Field("hasBadLamps", &WorldLand::hasBadLamps);
}
