/*
 * Fills a popup with the featured entries of a promotion and times their appearance. Open keeps a
 * copy of the promotion before it asks for the popup, because CreateUI later builds the entries
 * from that copy, with one call of Featured for each. The display starts once the transition in is
 * complete and is hidden before the base class deactivates.
 */
#include "services/shops/GachaPromotionPopupStateBase.h"

#include "app/App.h"
#include "app/StateController.h"
#include "ui/screens/GachaPromotionPopupUI.h"

void GachaPromotionPopupStateBase::OnCreate() {
    PlainState::OnCreate();
    hideStateBellow = false;
    _useBackgroundFade = true;
    _backgroundFadeColor = {0, 0, 0, .8f};
}

GachaPromotionPopupUI& GachaPromotionPopupStateBase::popup() const {
    return static_cast<GachaPromotionPopupUI&>(*ui());
}

void GachaPromotionPopupStateBase::Open(const GachaPromotionData& promotion) {
    // With nothing to feature no popup opens, and the promotion stored earlier stays.
    if (promotion.kibboies.empty()) return;
    promotionData = promotion;
    App::states->OpenPopup(name());
}

void GachaPromotionPopupStateBase::CreateUI(SceneObject& container) {
    PlainState::CreateUI(container);
    std::vector<FeaturedKibbo> kibbos;
    for (const auto& featured : promotionData.kibboies) kibbos.push_back(Featured(featured));
    popup().SetUp(std::move(kibbos));
    Listen(popup().BackEvent, &GachaPromotionPopupStateBase::UIBackHandler);
}

void GachaPromotionPopupStateBase::TransitionInComplete() {
    PlainState::TransitionInComplete();
    popup().ShowKibbo();
}

void GachaPromotionPopupStateBase::Deactivate(Transition transOutInfo) {
    popup().HideKibbo();
    PlainState::Deactivate(std::move(transOutInfo));
}

void GachaPromotionPopupStateBase::UIBackHandler() { App::states->ClosePopup(); }
