#include "multiplayer/shops/MPGachaPromotionPopupState.h"

#include "app/App.h"
#include "app/StateController.h"
#include "content/MPOpponentKibboData.h"
#include "content/multiplayer/MPAttackDefs.h"
#include "content/multiplayer/MPKibboDefs.h"
#include "content/text/LocalizationDefs.h"
#include "engine/templates/ComponentType.h"
#include "ui/screens/GachaPromotionPopupUI.h"

REGISTER_COMPONENT(MPGachaPromotionPopupState);

void MPGachaPromotionPopupState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Multiplayer/MPGachaPromotionPopup/MPGachaPromotionPopup";
    hideStateBellow = false;
    _useBackgroundFade = true;
    _backgroundFadeColor = {0, 0, 0, .8f};
}

GachaPromotionPopupUI& MPGachaPromotionPopupState::popup() const {
    return static_cast<GachaPromotionPopupUI&>(*ui());
}

void MPGachaPromotionPopupState::Open(const GachaPromotionData& promotion) {
    if (promotion.kibboies.empty()) return;
    promotionData = promotion;
    App::states->OpenPopup(name());
}

static FeaturedKibbo Featured(const GachaPromotionContentData& content) {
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
    for (const auto& [position, attack] : attacks)
        if (const AttackData* data = MPAttackDefs::GetData(attack.id)) kibbo.attacks.emplace_back(*data, attack.PP);
    return kibbo;
}

void MPGachaPromotionPopupState::CreateUI(SceneObject& container) {
    PlainState::CreateUI(container);
    std::vector<FeaturedKibbo> kibbos;
    std::ranges::transform(promotionData.kibboies, std::back_inserter(kibbos), Featured);
    popup().SetUp(std::move(kibbos));
    Listen(popup().BackEvent, &MPGachaPromotionPopupState::UIBackHandler);
}

void MPGachaPromotionPopupState::TransitionInComplete() {
    PlainState::TransitionInComplete();
    popup().ShowKibbo();
}

void MPGachaPromotionPopupState::Deactivate(Transition transOutInfo) {
    popup().HideKibbo();
    PlainState::Deactivate(std::move(transOutInfo));
}

void MPGachaPromotionPopupState::UIBackHandler() { App::states->ClosePopup(); }
