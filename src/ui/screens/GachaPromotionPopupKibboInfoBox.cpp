/*
 * Writes one featured creature into the child widgets of an info box, from its name and level
 * range to its stats and attacks. SetUp can be called again on the same box, as
 * GachaPromotionPopupUI does for each page, because it also disables the attack buttons that the
 * new creature doesn't fill.
 */
#include "ui/screens/GachaPromotionPopupKibboInfoBox.h"

#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Image.h"
#include "ui/Child.h"
#include "ui/attacks/BattleAttackMenu.h"
#include "ui/kibbo/KibboDivisionBar.h"
#include "ui/kibbo/KibboElementImage.h"
#include "ui/kibbo/KibboStatsBox.h"

REGISTER_COMPONENT(GachaPromotionPopupKibboInfoBox);

void GachaPromotionPopupKibboInfoBox::Describe(ComponentType& type) {
    type.Field("backgroundSprs", &GachaPromotionPopupKibboInfoBox::backgroundSprs);
}

void GachaPromotionPopupKibboInfoBox::SetUp(const FeaturedKibbo& kibbo) {
    // Divisions count from 1 and the sprites from 0, so division 3 takes sprite 2. Division 0 or
    // less falls back to the first sprite, while one beyond the list makes at() throw.
    FindChild<Image>(*this, "Background")
        ->SetSprite(backgroundSprs.at(static_cast<std::size_t>(std::max(1, kibbo.division) - 1)));
    SetChildText(*this, "TitleBar/Name", kibbo.name);
    FindChild<KibboDivisionBar>(*this, "TitleBar/DivisionBar")->SetUp(kibbo.division);
    FindChild<KibboElementImage>(*this, "TitleBar/Element")->SetUp(kibbo.element, eElementImageSize::LARGE, true);
    SetChildText(*this, "DescriptionTitle", TextDefs::KIBBODEX_ENTRY_DESCRIPTION_TITLE());
    SetChildText(*this, "Description", kibbo.description);
    SetChildText(*this, "LevelBar/Title", TextDefs::KIBBO_LEVEL_ABBREV());
    SetChildText(*this, "LevelBar/Label", Format("{0} - {1}", kibbo.level.Minimum, kibbo.level.Maximum));
    FindChild<KibboStatsBox>(*this, "Stats")->Set(kibbo.hp, kibbo.attack, kibbo.defence, kibbo.speed);
    auto* attacks = FindChild<BattleAttackMenu>(*this, "AttackMenu");
    // With two attacks, slots 0 and 1 are filled and slots 2 and 3 are disabled. Attacks after the
    // fourth aren't shown.
    for (int slot = 0; slot < 4; ++slot) {
        const bool isFilled = slot < std::ssize(kibbo.attacks);
        attacks->SetBtnEnabled(slot, isFilled);
        if (isFilled) attacks->SetUpBtn(slot, kibbo.attacks[static_cast<std::size_t>(slot)], false);
    }
}
