/*
 * Pages through a promotion's creatures, with a picture that rises from below and an info box that
 * slides sideways. SetUp fills the box for page 1 and hides the picture, which stays away until
 * ShowKibbo. A page change runs as one coroutine that drops the picture, pushes the box out,
 * refills both and brings them back. Button presses go out as events, and it is the listener that
 * picks the next page and calls AnimateNewContent.
 */
#include "campaign/shops/GachaPromotionPopupUI.h"

#include "app/App.h"
#include "app/AssetBundleController.h"
#include "app/Sounds.h"
#include "app/StateController.h"
#include "campaign/shops/GachaPromotionPopupKibboInfoBox.h"
#include "content/KibboDefs.h"
#include "engine/core/Tween.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Image.h"
#include "ui/MenuPageIndexBar.h"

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

void GachaPromotionPopupUI::SetUp(const std::string& kibboID, int pageTotal) {
    _pageTotal = pageTotal;
    Part<MenuPageIndexBar>("PageIndex").SetUp(kPageIcons, pageTotal, 1);
    for (const char* arrow : {"ArrowLeft", "ArrowRight"}) ScaleTo(Part(arrow), .8f, .5f).SetLoops(-1, true);
    // Relies on _pageTotal being set above: with a total of 1 both arrows are hidden, with 3 just
    // the right one shows.
    RefreshArrowButtons(1);
    _kibboInfoBox->Get<GachaPromotionPopupKibboInfoBox>()->SetUp(kibboID);
    _kibbo->SetActive(false);
}

void GachaPromotionPopupUI::RefreshArrowButtons(int page) {
    Part("ArrowLeft").SetActive(page > 1);
    Part("ArrowRight").SetActive(page < _pageTotal);
}

// ---- From page to page

void GachaPromotionPopupUI::AnimateNewContent(eDirection direction, const std::string& kibboID, int page) {
    Part<MenuPageIndexBar>("PageIndex").SetPage(page);
    RefreshArrowButtons(page);
    _paging = Start(AnimateInfoBoxOutAndInCo(direction, kibboID));
}

// The ID is taken by value because the coroutine still reads it after its first wait, when the
// caller's string may be gone.
Steps GachaPromotionPopupUI::AnimateInfoBoxOutAndInCo(eDirection direction, std::string kibboID) {
    Transform& box = _kibboInfoBox->transform();
    // Half the canvas plus half the box. With a canvas of 1000 and a box of 200 that is 600: going
    // RIGHT, the old box leaves to -600 and the new one enters from 600.
    const float outX =
        (App::states->mainCanvasWidth() + box.size().x) / 2 * (direction == eDirection::RIGHT ? 1.0f : -1.0f);
    HideKibbo();
    co_await MoveLocalTo(*_kibboInfoBox, Axis::X, -outX, _kPositionInDuration).SetEase(Ease::InSine).Done();
    // Not awaited, so the picture rises while the box slides in. It also cuts short whatever is
    // left of the drop that HideKibbo began.
    ShowKibbo(kibboID);
    _kibboInfoBox->Get<GachaPromotionPopupKibboInfoBox>()->SetUp(kibboID);
    box.SetLocalPosition({outX, box.localPosition().y, box.localPosition().z});
    co_await MoveLocalTo(*_kibboInfoBox, Axis::X, _kKibboInfoBoxPositionInX, _kPositionInDuration)
        .SetEase(Ease::OutSine)
        .Done();
}

float GachaPromotionPopupUI::KibboOutY() const {
    return -(App::states->mainCanvasHeight() + _kibbo->transform().size().y) / 2;
}

// The old coroutine has to stop along with its tweens, or a drop still under way would later
// deactivate the picture that has just come in.
void GachaPromotionPopupUI::MoveKibbo(Steps movement) {
    _kibboMovement.Stop();
    KillTweens(_kibbo.get());
    _kibboMovement = Start(std::move(movement));
}

Steps GachaPromotionPopupUI::AnimateKibboIn(std::string kibboID) {
    Ref<Image> picture = _kibbo->Get<Image>();
    picture->SetSprite(App::assetBundle->LoadSprite(KibboDefs::AssetID(kibboID), eSpriteAssetType::FRONT_FLIPPED));
    picture->SetNativeSize();
    _kibbo->SetActive(true);
    // KibboOutY depends on the picture's height, so this has to come after SetNativeSize.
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

void GachaPromotionPopupUI::ArrowLeftButtonPressedHandler() {
    PlayButtonSound();
    ArrowPressedEvent(eDirection::LEFT);
}

void GachaPromotionPopupUI::ArrowRightButtonPressedHandler() {
    PlayButtonSound();
    ArrowPressedEvent(eDirection::RIGHT);
}
