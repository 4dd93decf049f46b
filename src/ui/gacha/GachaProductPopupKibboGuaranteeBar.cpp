/*
 * Fills one row of a capsule's guarantees: the division chooses the band's colour, the icon and
 * the name, and the count goes in front of the name.
 */
#include "ui/gacha/GachaProductPopupKibboGuaranteeBar.h"

#include "content/KibboDefs.h"
#include "content/text/LocalNumbers.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Image.h"
#include "ui/Child.h"

REGISTER_COMPONENT(GachaProductPopupKibboGuaranteeBar);

void GachaProductPopupKibboGuaranteeBar::Describe(ComponentType& type) {
    type.Field("iconSprs", &GachaProductPopupKibboGuaranteeBar::iconSprs);
}

void GachaProductPopupKibboGuaranteeBar::SetUp(int division, int count) {
    if (auto* background = FindChild<Image>(*this, "Background"))
        background->color = KibboDefs::GetDivisionColor(division);
    // Divisions count from 1 and the list from 0, so division 3 takes iconSprs[2]; at() throws for
    // a division that has no icon.
    FindChild<Image>(*this, "Icon")->SetSprite(iconSprs.at(static_cast<std::size_t>(division - 1)));
    SetChildText(*this, "Title", Times(count, ToText(TextDefs::GetKibboDivisionText(division))));
}
