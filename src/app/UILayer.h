#pragma once

#include "app/TransInfo.h"
#include "engine/core/Component.h"
#include "engine/core/Tween.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"

// One floor of the screen stack: a place for a screen's widgets, and what covers or dims them.
class UILayer : public Component {
public:
    void OnCreate() override;

    SceneObject& uiContainer() const { return *_uiContainer; }

    float transitionAlpha() const { return _transitionFadeImage->color.a; }

    // Uncovers the layer and hides its loading picture.
    void Reset();
    void ShowLoadingScreen(bool isShow);
    // Covers the layer with a colour; without one, uncovers it.
    void SetTransitionFade(std::optional<Color> color);

    // Covers (OUT) or uncovers (IN) the layer; wait for it.
    Steps TransitionFade(eTransitionDirection direction, FadeTransInfo info);
    // The player presses something already: what is left of the fades goes quickly.
    void HurryFades() { _pace = kHurriedPace; }
    // Dims what lies below the layer's screen, or ends that.
    void BackgroundFade(eTransitionDirection direction, Color color, float duration, float zDepth);
    void Flash(float outDuration);
    void StopFlash();
    // What it still dims it leaves to the next screen to cover.
    void DestroySelf();

private:
    static void SetAlpha(Image& image, float alpha);
    Steps FadeAlpha(Ref<Image> image, float start, float end, float duration);

    static constexpr float kHurriedPace = 5, kShadeStays = .5f;

    Ref<SceneObject> _uiContainer, _loadingScreen;
    Ref<Image> _transitionFadeImage, _backgroundFadeImage;
    Ref<Label> _loadingScreenTitle;
    float _pace = 1;
    Tween _flashSeq;
    Running _transitionFadeCo, _backgroundFadeCo;
};
