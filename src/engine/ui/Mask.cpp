/*
 * Registers the mask and names its two switches as fields.
 */
#include "engine/ui/Mask.h"

#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(Mask);

void Mask::Describe(ComponentType& type) {
    type.Field("byPicture", &Mask::byPicture);
    type.Field("showPicture", &Mask::showPicture);
}
