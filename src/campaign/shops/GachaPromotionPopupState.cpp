/*
 * Works out what a promotion's creature will be like for this player, as a span of levels and
 * stats instead of fixed figures. The balanced reward level sets the lower end, and two sample
 * creatures built at either end of the span supply the numbers.
 */
#include "campaign/shops/GachaPromotionPopupState.h"

#include "content/KibboDefs.h"
#include "engine/templates/ComponentType.h"
#include "ui/screens/GachaPromotionPopupUI.h"

REGISTER_COMPONENT(GachaPromotionPopupState);

void GachaPromotionPopupState::OnCreate() {
    GachaPromotionPopupStateBase::OnCreate();
    _uiResourcePath = "UI/Campaign/GachaPromotionPopup/GachaPromotionPopup";
}

FeaturedKibbo GachaPromotionPopupState::Featured(const GachaPromotionContentData& content) const {
    const std::string& id = content.id;
    const int level = KibboDefs::GetBalancedKibboLevel(eBalanceType::REWARD, false, false);
    const auto lowest = KibboDefs::GetNewKibboData(id, level, eIVSetUp::NONE, eEVSetUp::NONE);
    // Two levels above the first sample, so a balanced level of 10 gives a span of 10 to 12, the
    // same pair that is stored as the level range below.
    const auto highest = KibboDefs::GetNewKibboData(id, level + 2, eIVSetUp::NONE, eEVSetUp::NONE);
    const auto range = [&](int KibboData::*stat) { return Range(*lowest.*stat, *highest.*stat); };
    FeaturedKibbo kibbo{KibboDefs::AssetID(id),
                        KibboDefs::ElementType(id),
                        KibboDefs::Name(id),
                        KibboDefs::Description(id),
                        KibboDefs::Division(id),
                        {level, level + 2},
                        range(&KibboData::hpStat),
                        range(&KibboData::attackStat),
                        range(&KibboData::defenceStat),
                        range(&KibboData::speedStat),
                        {}};
    // Attacks are taken from the lower sample, and an empty slot is skipped before its ID is
    // dereferenced.
    for (const auto& attack : lowest->attackIDs)
        if (attack) kibbo.attacks.emplace_back(*AttackDefs::GetData(*attack), 0);
    return kibbo;
}
