/*
 * Covers, dims and flashes one layer by changing the alpha of two images. TransitionFade and
 * BackgroundFade each stop their own running fade and start FadeAlpha anew, which moves the alpha
 * frame by frame in real time. Flash shares its image with the transition fade, so a transition
 * ends a flash before it begins. Both fades read the same `_pace`, which goes back to 1 whenever
 * either starts.
 */
#include "app/UILayer.h"

#include <algorithm>

#include "app/App.h"
#include "app/LoadingScreen.h"
#include "app/MainCanvas.h"
#include "app/StateController.h"
#include "content/text/TextDefs.h"
#include "engine/core/Engine.h"
#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(UILayer);

void UILayer::OnCreate() {
    _uiContainer = object().Find("UIContainer");
    _transitionFadeImage = object().Find("TransitionFade")->Get<Image>();
    _backgroundFadeImage = object().Find("BackgroundFade")->Get<Image>();
    _loadingScreen = object().Find("LoadingScreen");
    _loadingScreenTitle = _loadingScreen->Find("Picture/Label")->Get<Label>();
    Reset();
}

void UILayer::Reset() {
    _transitionFadeCo.Stop();
    SetAlpha(*_transitionFadeImage, 0);
    SetAlpha(*_backgroundFadeImage, 0);
    ShowLoadingScreen(false);
}

void UILayer::ShowLoadingScreen(bool isShow) {
    _loadingScreen->Get<LoadingScreen>()->SetNeeded(isShow);
    _loadingScreenTitle->SetText(TextDefs::INTERSTITIAL_LOADING());
}

void UILayer::SetAlpha(Image& image, float alpha) {
    image.color.a = std::clamp(alpha, 0.0f, 1.0f);
    // An image that is fully transparent is switched off, so its active state tells whether it
    // covers anything.
    image.object().SetActive(image.color.a > 0);
}

void UILayer::SetTransitionFade(std::optional<Color> color) {
    if (color) _transitionFadeImage->color = *color;
    SetAlpha(*_transitionFadeImage, color ? 1 : 0);
}

Steps UILayer::TransitionFade(eTransitionDirection direction, FadeTransInfo info) {
    _transitionFadeCo.Stop();
    // Has to come before the darkness is read: ending a flash hides the image, and its white
    // doesn't count as cover.
    StopFlash();
    const bool isOut = direction == eTransitionDirection::OUT;
    // A screen that goes before it has quite come stays as dark as it is, and needs less time.
    const float dark = _transitionFadeImage->object().isActive() ? _transitionFadeImage->color.a : 0;
    // With `from` 0, a cover at 0.4 and 0.5 seconds, it goes from 0.4 to 1 in 0.3 seconds.
    if (isOut) info.from = std::max(info.from, dark), info.duration *= 1 - dark;
    _transitionFadeImage->color = info.color;
    _pace = 1;
    _transitionFadeCo =
        Start(FadeAlpha(_transitionFadeImage, isOut ? info.from : info.to, isOut ? info.to : info.from, info.duration));
    // Also over when the fade of a screen that opens here meanwhile takes its place.
    co_await Until([fade = _transitionFadeCo] { return !fade; });
}

void UILayer::BackgroundFade(eTransitionDirection direction, Color color, float duration, float zDepth) {
    _backgroundFadeImage->object().transform().SetLocalPosition({0, 0, zDepth});
    _backgroundFadeCo.Stop();
    _backgroundFadeImage->color = color;
    _pace = 1;
    const bool isIn = direction == eTransitionDirection::IN;
    _backgroundFadeCo = Start(FadeAlpha(_backgroundFadeImage, isIn ? 0 : color.a, isIn ? color.a : 0, duration));
}

Steps UILayer::FadeAlpha(Ref<Image> image, float start, float end, float duration) {
    SetAlpha(*image, start);
    // Reads the clamped value back, so that the fade begins at what is shown.
    start = image->color.a;
    const bool isCovering = image == _transitionFadeImage && end > start;
    while (isCovering && !App::states->mainCanvas().TakeFlash()) co_await NextFrame();
    const bool isShadeLeaving = image == _backgroundFadeImage && end < start;
    // A duration of 0 skips the loop and so the division by it; the end value is set below.
    for (float elapsed = 0; elapsed < duration;) {
        co_await NextFrame();
        if (isShadeLeaving && App::states->IsNextWaiting()) continue;  // which covers the screen below in a moment
        // At the hurried pace of 5 a frame of 0.02 seconds counts as 0.1.
        elapsed += _pace * Engine::Get().clock.realDelta;
        SetAlpha(*image, std::lerp(start, end, std::min(elapsed / duration, 1.0f)));
    }
    SetAlpha(*image, end);
}

void UILayer::Flash(float outDuration) {
    if (!App::states->mainCanvas().TakeFlash()) return;
    StopFlash();
    _transitionFadeImage->object().SetActive(true);
    _transitionFadeImage->color = Color::White;
    TweenSequence flash(this);
    flash.Interval(.1f);
    // With a duration of 0 the white stays for the interval and then vanishes at once.
    if (outDuration > 0) flash.Append(FadeTo(*_transitionFadeImage, 0, outDuration));
    flash.OnComplete({this, &UILayer::StopFlash});
    _flashSeq = flash;
}

void UILayer::StopFlash() {
    // Without a flash the image has to be left alone, for it may be covering the layer for a
    // transition.
    if (!_flashSeq.hasState()) return;
    _flashSeq.Kill();
    _flashSeq = {};
    _transitionFadeImage->object().SetActive(false);
}

void UILayer::DestroySelf() {
    _transitionFadeCo.Stop();
    // A shade still in motion moves to the layer's parent, so that it outlives the layer, fades
    // out there and then destroys itself.
    if (_backgroundFadeCo) {
        Image& shade = *_backgroundFadeImage;
        shade.touchable = false;
        shade.object().SetParent(object().parent());
        FadeTo(shade, 0, kShadeStays)
            .SetEase(Ease::InQuad)
            .SetRealTime()
            .OnComplete({&shade, [&shade] { shade.object().Destroy(); }});
    }
    object().Destroy();
}
