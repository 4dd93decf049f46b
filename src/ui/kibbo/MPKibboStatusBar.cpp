/*
 * Turns an online Kibbo's state into icon flags, in the order of the constructor's icon names.
 */
#include "ui/kibbo/MPKibboStatusBar.h"

#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(MPKibboStatusBar);

void MPKibboStatusBar::SetUp(const MPOpponentKibboData* kibbo, bool withAnim) {
    if (!kibbo) return SetAllIcons(false);
    SetIcons({kibbo->isFainted(), kibbo->isPoisoned, kibbo->isParalysed}, withAnim);
}
