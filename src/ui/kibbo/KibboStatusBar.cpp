/*
 * Turns a Kibbo's state into icon flags, which must keep the order of the icon names in the
 * constructor.
 */
#include "ui/kibbo/KibboStatusBar.h"

#include "engine/templates/ComponentType.h"
#include "profile/BootcampDefs.h"

REGISTER_COMPONENT(KibboStatusBar);

void KibboStatusBar::SetUp(const std::shared_ptr<KibboData>& kibbo, bool withAnim) {
    if (!kibbo) return SetAllIcons(false);
    SetIcons({kibbo->isFainted(), kibbo->isPoisoned, kibbo->isParalysed, BootcampDefs::IsKibboOnBootcamp(kibbo)},
             withAnim);
}
