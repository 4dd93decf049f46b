#include "campaign/shops/GachaPromotionPopupState.h"

#include "app/App.h"
#include "app/StateController.h"
#include "ui/screens/GachaPromotionPopupUI.h"
#include "content/KibboDefs.h"
#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(GachaPromotionPopupState);

void GachaPromotionPopupState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Campaign/GachaPromotionPopup/GachaPromotionPopup";
    hideStateBellow = false;
    _useBackgroundFade = true;
    _backgroundFadeColor = {0, 0, 0, .8f};
}

GachaPromotionPopupUI& GachaPromotionPopupState::popup() const { return static_cast<GachaPromotionPopupUI&>(*ui()); }

void GachaPromotionPopupState::Open(const GachaPromotionData& promotion) {
    if (promotion.kibboies.empty()) return;
    promotionData = promotion;
    App::states->OpenPopup(name());
}

static FeaturedKibbo Featured(const std::string& id) {
    const int level = KibboDefs::GetBalancedKibboLevel(eBalanceType::REWARD, false, false);
    const auto lowest = KibboDefs::GetNewKibboData(id, level, eIVSetUp::NONE, eEVSetUp::NONE);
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
    for (const auto& attack : lowest->attackIDs)
        if (attack) kibbo.attacks.emplace_back(*AttackDefs::GetData(*attack), 0);
    return kibbo;
}

void GachaPromotionPopupState::CreateUI(SceneObject& container) {
    PlainState::CreateUI(container);
    std::vector<FeaturedKibbo> kibbos;
    for (const auto& featured : promotionData.kibboies) kibbos.push_back(Featured(featured.id));
    popup().SetUp(std::move(kibbos));
    Listen(popup().BackEvent, &GachaPromotionPopupState::UIBackHandler);
}

void GachaPromotionPopupState::TransitionInComplete() {
    PlainState::TransitionInComplete();
    popup().ShowKibbo();
}

void GachaPromotionPopupState::Deactivate(Transition transOutInfo) {
    popup().HideKibbo();
    PlainState::Deactivate(std::move(transOutInfo));
}

void GachaPromotionPopupState::UIBackHandler() { App::states->ClosePopup(); }
