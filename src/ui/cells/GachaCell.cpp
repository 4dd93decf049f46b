/*
 * A list row that turns off retainSelection once its base is created.
 */
#include "ui/cells/GachaCell.h"

#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(GachaCell);

void GachaCell::OnCreate() {
    CellBase::OnCreate();
    retainSelection = false;
}
