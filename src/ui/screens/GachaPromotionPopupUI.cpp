/*
 * Pages through featured creatures, sliding an info box sideways while the creature's picture
 * sinks and rises. LateAwake must run before SetUp, which fills the first page but leaves the
 * picture hidden until ShowKibbo is called. A page turn runs in _paging and the picture in
 * _kibboMovement, so the picture can be moved on its own, and the turn waits only for the box.
 */
#include "ui/screens/GachaPromotionPopupUI.h"

#include "app/App.h"
#include "app/Sounds.h"
#include "app/StateController.h"
#include "engine/core/Tween.h"
#include "engine/templates/ComponentType.h"
#include "ui/MenuPageIndexBar.h"
#include "ui/kibbo/KibboImage.h"

REGISTER_COMPONENT(GachaPromotionPopupUI);

static constexpr int kPageIcons = 5;

void GachaPromotionPopupUI::Describe(ComponentType& type) {
    type.Handler("BackButtonPressedHandler", &GachaPromotionPopupUI::BackButtonPressedHandler);
    type.Handler("ArrowLeftButtonPressedHandler", &GachaPromotionPopupUI::ArrowLeftButtonPressedHandler);
    type.Handler("ArrowRightButtonPressedHandler", &GachaPromotionPopupUI::ArrowRightButtonPressedHandler);
}

void GachaPromotionPopupUI::LateAwake() {
    _kibboInfoBox = &Part("KibboInfoBox");
    _kibbo = &Part("Kibbo");
}

void GachaPromotionPopupUI::SetUp(std::vector<FeaturedKibbo> kibbos) {
    _kibbos = std::move(kibbos);
    _page = 0;
    // At least one creature is required: at(0) throws on an empty list, and the last-page test in
    // TurnPage would wrap around with a size of 0.
    _kibboInfoBox->Get<GachaPromotionPopupKibboInfoBox>()->SetUp(_kibbos.at(0));
    // The index bar counts pages from 1, whereas _page starts at 0.
    Part<MenuPageIndexBar>("PageIndex").SetUp(kPageIcons, static_cast<int>(_kibbos.size()), 1);
    for (const char* arrow : {"ArrowLeft", "ArrowRight"}) ScaleTo(Part(arrow), .8f, .5f).SetLoops(-1, true);
    RefreshArrowButtons();
    _kibbo->SetActive(false);
}

void GachaPromotionPopupUI::RefreshArrowButtons() {
    Part("ArrowLeft").SetActive(_page > 0);
    Part("ArrowRight").SetActive(_page + 1 < _kibbos.size());
}

// ---- From page to page

void GachaPromotionPopupUI::TurnPage(eDirection direction) {
    PlayButtonSound();
    const bool isNext = direction == eDirection::RIGHT;
    // Ignores the press while a turn is running or at either end. With three pages, RIGHT stops at
    // _page 2 and LEFT at 0, where the unsigned _page would otherwise wrap around.
    if (_paging || _page == (isNext ? _kibbos.size() - 1 : 0)) return;
    // Must change before the animation starts, since that reads _page for both the new box and the
    // new picture.
    _page = isNext ? _page + 1 : _page - 1;
    Part<MenuPageIndexBar>("PageIndex").SetPage(static_cast<int>(_page) + 1);
    RefreshArrowButtons();
    _paging = Start(AnimateInfoBoxOutAndInCo(direction));
}

Steps GachaPromotionPopupUI::AnimateInfoBoxOutAndInCo(eDirection direction) {
    Transform& box = _kibboInfoBox->transform();
    // Half the canvas plus half the box puts the box just beyond the edge: widths of 800 and 400
    // give 600. For RIGHT the old page leaves to -600 and the new one enters from 600.
    const float outX =
        (App::states->mainCanvasWidth() + box.size().x) / 2 * (direction == eDirection::RIGHT ? 1.0f : -1.0f);
    // Not awaited, so the picture sinks while the box slides out.
    HideKibbo();
    co_await MoveLocalTo(*_kibboInfoBox, Axis::X, -outX, _kPositionInDuration).SetEase(Ease::InSine).Done();
    ShowKibbo();
    // The one box serves all pages, so its contents are exchanged while it is out of view, before
    // it jumps to the opposite side.
    _kibboInfoBox->Get<GachaPromotionPopupKibboInfoBox>()->SetUp(_kibbos[_page]);
    box.SetLocalPosition({outX, box.localPosition().y, box.localPosition().z});
    co_await MoveLocalTo(*_kibboInfoBox, Axis::X, _kKibboInfoBoxPositionInX, _kPositionInDuration)
        .SetEase(Ease::OutSine)
        .Done();
}

float GachaPromotionPopupUI::KibboOutY() const {
    return -(App::states->mainCanvasHeight() + _kibbo->transform().size().y) / 2;
}

void GachaPromotionPopupUI::MoveKibbo(Steps movement) {
    // The previous movement must end completely. An AnimateKibboOut still running could deactivate
    // the picture after AnimateKibboIn has shown it, and a leftover tween would compete for the
    // same position.
    _kibboMovement.Stop();
    KillTweens(_kibbo.get());
    _kibboMovement = Start(std::move(movement));
}

// The id is taken by value so that the coroutine owns its copy, independent of _kibbos.
Steps GachaPromotionPopupUI::AnimateKibboIn(std::string assetID) {
    auto* picture = _kibbo->Get<KibboImage>();
    picture->SetKibbo(assetID, eSpriteAssetType::FRONT_FLIPPED);
    picture->SetNativeSize();
    _kibbo->SetActive(true);
    // KibboOutY depends on the picture's height, so the start position is worked out only after
    // SetNativeSize.
    _kibbo->transform().SetAnchoredPosition({_kibbo->transform().anchoredPosition().x, KibboOutY()});
    co_await MoveAnchoredTo(*_kibbo, Axis::Y, _kKibboPositionInY, _kPositionInDuration).SetEase(Ease::OutSine).Done();
}

Steps GachaPromotionPopupUI::AnimateKibboOut() {
    co_await MoveAnchoredTo(*_kibbo, Axis::Y, KibboOutY(), _kPositionInDuration).SetEase(Ease::InSine).Done();
    _kibbo->SetActive(false);
}

// ---- Buttons

void GachaPromotionPopupUI::BackButtonPressedHandler() {
    PlayButtonSound();
    BackEvent();
}

void GachaPromotionPopupUI::ArrowLeftButtonPressedHandler() { TurnPage(eDirection::LEFT); }
void GachaPromotionPopupUI::ArrowRightButtonPressedHandler() { TurnPage(eDirection::RIGHT); }
