#include "campaign/shops/GachaPromotionPopupState.h"

#include "app/App.h"
#include "app/StateController.h"
#include "campaign/shops/GachaPromotionPopupUI.h"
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
    _promotionKibboContentIndex = 0;
    App::states->OpenPopup(name());
}

void GachaPromotionPopupState::CreateUI(SceneObject& container) {
    PlainState::CreateUI(container);
    popup().SetUp(KibboID(), static_cast<int>(promotionData.kibboies.size()));
    popup().ArrowPressedEvent.Add(this, &GachaPromotionPopupState::UIArrowPressedHandler);
    popup().BackEvent.Add(this, &GachaPromotionPopupState::UIBackHandler);
}

void GachaPromotionPopupState::TransitionInComplete() {
    PlainState::TransitionInComplete();
    popup().ShowKibbo(KibboID());
}

void GachaPromotionPopupState::Deactivate(Transition transOutInfo) {
    popup().HideKibbo();
    PlainState::Deactivate(std::move(transOutInfo));
}

void GachaPromotionPopupState::UIArrowPressedHandler(eDirection direction) {
    const bool isNext = direction == eDirection::RIGHT;
    const std::size_t page = _promotionKibboContentIndex;
    if (popup().IsKibboInfoBoxAnimating() || page == (isNext ? promotionData.kibboies.size() - 1 : 0)) return;
    _promotionKibboContentIndex = isNext ? page + 1 : page - 1;
    popup().AnimateNewContent(direction, KibboID(), static_cast<int>(_promotionKibboContentIndex) + 1);
}

void GachaPromotionPopupState::UIBackHandler() { App::states->ClosePopup(); }
