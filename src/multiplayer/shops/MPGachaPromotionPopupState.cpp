/*
 * Translates the content of a promotion into the FeaturedKibbo that the base class asks for. Name,
 * element, division and asset are looked up in MPKibboDefs by the content's id, whereas level and
 * stats come with the content itself.
 */
#include "multiplayer/shops/MPGachaPromotionPopupState.h"

#include "content/MPOpponentKibboData.h"
#include "content/multiplayer/MPAttackDefs.h"
#include "content/multiplayer/MPKibboDefs.h"
#include "content/text/LocalizationDefs.h"
#include "engine/templates/ComponentType.h"
#include "ui/screens/GachaPromotionPopupUI.h"

REGISTER_COMPONENT(MPGachaPromotionPopupState);

void MPGachaPromotionPopupState::OnCreate() {
    GachaPromotionPopupStateBase::OnCreate();
    _uiResourcePath = "UI/Multiplayer/MPGachaPromotionPopup/MPGachaPromotionPopup";
}

FeaturedKibbo MPGachaPromotionPopupState::Featured(const GachaPromotionContentData& content) const {
    // Stands in for a level or stat that the content leaves out, which thus becomes the range 0 to
    // 0.
    const Range<int> unknown(0, 0);
    FeaturedKibbo kibbo{MPKibboDefs::AssetID(content.id),
                        MPKibboDefs::ElementType(content.id),
                        MPKibboDefs::Name(content.id),
                        LocalizationDefs::GetLocalizedString(eGooglePage::Kibbo, content.id, "description"),
                        MPKibboDefs::Division(content.id),
                        content.kibboLevel.value_or(unknown),
                        content.kibboHp.value_or(unknown),
                        content.kibboAttackStat.value_or(unknown),
                        content.kibboDefenceStat.value_or(unknown),
                        content.kibboSpeedStat.value_or(unknown),
                        {}};
    MPAttackSlots attacks;
    attacks.Take(content.kibboAttacks);
    // An attack whose id has no data is skipped, so of three attacks with one unknown id, two are
    // listed.
    for (const auto& [position, attack] : attacks)
        if (const AttackData* data = MPAttackDefs::GetData(attack.id)) kibbo.attacks.emplace_back(*data, attack.PP);
    return kibbo;
}
