/*
 * Fills the box about one promoted Kibbo: its name, division, element and description, then what a
 * drawn one can be like. For that it creates two sample Kibbos, at the lowest and the highest
 * level of the reward range, and shows their stats as ranges. The attacks come from the lower
 * sample.
 */
#include "campaign/shops/GachaPromotionPopupKibboInfoBox.h"

#include "content/KibboDefs.h"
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

void GachaPromotionPopupKibboInfoBox::SetUp(const std::string& kibboID) {
    const int division = KibboDefs::Division(kibboID);
    FindChild<Image>(*this, "Background")
        ->SetSprite(backgroundSprs.at(static_cast<std::size_t>(std::max(1, division) - 1)));
    SetChildText(*this, "TitleBar/Name", KibboDefs::Name(kibboID));
    FindChild<KibboDivisionBar>(*this, "TitleBar/DivisionBar")->SetUp(division);
    FindChild<KibboElementImage>(*this, "TitleBar/Element")
        ->SetUp(KibboDefs::ElementType(kibboID), eElementImageSize::LARGE, true);
    SetChildText(*this, "DescriptionTitle", TextDefs::KIBBODEX_ENTRY_DESCRIPTION_TITLE());
    SetChildText(*this, "Description", KibboDefs::Description(kibboID));

    const int level = KibboDefs::GetBalancedKibboLevel(eBalanceType::REWARD, false, false);
    SetChildText(*this, "LevelBar/Title", TextDefs::KIBBO_LEVEL_ABBREV());
    // A level of 30 reads "30 - 32". The spread of 2 also stands in the samples below and in
    // GachaProductPopupState, so change them together.
    SetChildText(*this, "LevelBar/Label", Format("{0} - {1}", level, level + 2));
    // Both samples are made without IVs and EVs, so the ends of each range differ by level and not
    // by chance.
    const auto lowest = KibboDefs::GetNewKibboData(kibboID, level, eIVSetUp::NONE, eEVSetUp::NONE);
    const auto highest = KibboDefs::GetNewKibboData(kibboID, level + 2, eIVSetUp::NONE, eEVSetUp::NONE);
    // The member pointer picks the same stat from both samples, so one lambda serves all four
    // ranges.
    const auto range = [&](int KibboData::*stat) { return Range(*lowest.*stat, *highest.*stat); };
    FindChild<KibboStatsBox>(*this, "Stats")->Set(range(&KibboData::hpStat), range(&KibboData::attackStat),
                                                  range(&KibboData::defenceStat), range(&KibboData::speedStat));
    auto* attacks = FindChild<BattleAttackMenu>(*this, "AttackMenu");
    for (int slot = 0; slot < 4; ++slot) {
        const auto& attack = lowest->attackIDs[static_cast<std::size_t>(slot)];
        // A slot without an attack is disabled and not filled. Attacks known only at the higher
        // level don't appear.
        attacks->SetBtnEnabled(slot, attack.has_value());
        if (attack) attacks->SetUpBtn(slot, AttackDisplayInfo(*AttackDefs::GetData(*attack), 0), false);
    }
}
