/*
 * Plays the ride as coroutines that _travel holds, so that a new ride can stop the old one.
 * AnimateToWorld resets the scene with PrepareTravel, closes the porthole and goes on with
 * OpenPorthole, which also runs by itself when a world is entered from the overview. A ride may be
 * cut off at any co_await, hence PrepareTravel has to put back whatever the steps leave half done.
 */
#include "app/App.h"
#include "app/StateController.h"
#include "engine/animation/FrameAnimation.h"
#include "engine/core/Tween.h"
#include "multiplayer/travel/MPWorldSelectUI.h"

// The ride from one world to the next: through the torn hole, then down to the world behind the porthole.

static constexpr float kTunnelTile = 512, kBlinkSeconds = .05f;

void MPWorldSelectUI::Travel(bool dirNext) {
    // Two rides at once would move the same parts.
    _travel.Stop();
    _travel = Start(AnimateToWorld(dirNext));
}

// Everything where the ride begins.
void MPWorldSelectUI::PrepareTravel() {
    // These read _currentWorldId, so the new world must be set before. Nothing here waits, so the
    // new texts and the hidden parts come in the same frame.
    RefreshText();
    RefreshImages();
    RefreshButtons();
    // The ride starts several tweens without waiting for them, and they could go on after it is
    // stopped and overwrite the values set below.
    for (const char* part : {"World/Tunnel", "World/Porthole", "World/Porthole/Window/Space",
                             "World/Porthole/Window/Location", "World/TitleBox"})
        KillTweens(&Part(part));
    for (const Ref<Image>& image : {_overlay, Ref(&Part<Image>("World/TitleBox/Colored"))}) {
        KillTweens(image.get());
        image->color = Color::White.WithAlpha(0);
    }
    for (const char* part : {"Window", "Window/Rush", "Window/Space", "Window/Location", "Window/Pointer"})
        Part(std::string("World/Porthole/") + part).SetActive(false);
    for (const char* part : {"World/Info", "World/Dimension", "World/Portal"}) Part(part).SetActive(false);
    Part("World/Porthole/Window/Location").transform().SetLocalScale({.2f, .2f, 1});
    Part("World/Porthole/Window/Space").transform().SetLocalScale({.5f, .5f, 1});
    Transform& title = Part("World/TitleBox").transform();
    // Out to the left of the screen: on a canvas 1920 wide, a title of 600 goes to -960 - 600 =
    // -1560. The height stays.
    title.SetAnchoredPosition({-App::states->mainCanvasWidth() / 2 - title.size().x, title.anchoredPosition().y});
    // A ride moves the tunnel by 512 to one side; without the reset it would drift further each
    // time.
    Part("World/Tunnel").transform().SetAnchoredPosition({0, 0});
}

Steps MPWorldSelectUI::Blink(SceneObject& part) {
    // On, off, on, off, on: five steps of .05 seconds, and the odd number leaves the part visible
    // after a quarter of a second.
    for (int i = 0; i < 5; ++i) {
        part.SetActive(i % 2 == 0);
        co_await Seconds(kBlinkSeconds);
    }
}

Steps MPWorldSelectUI::AnimateToWorld(bool dirNext) {
    SlideMenus(false);
    PrepareTravel();
    // Not waited for: its half second covers the closing and the opening of the porthole, .25
    // each. The next world comes from the right, so the tunnel moves left.
    MoveAnchoredTo(Part("World/Tunnel"), Axis::X, dirNext ? -kTunnelTile : kTunnelTile, .5f).SetEase(Ease::InOutQuart);
    co_await ScaleTo(Part("World/Porthole"), kClosedPorthole, .25f).SetEase(Ease::OutQuart).Done();
    co_await OpenPorthole();
}

Steps MPWorldSelectUI::OpenPorthole() {
    co_await ScaleTo(Part("World/Porthole"), 1, .25f).SetEase(Ease::InQuart).Done();
    // Lock, portal colour and buy or travel button change here, just before the menu slides in;
    // PrepareTravel doesn't touch them.
    SoftRefreshSpecificView();
    SlideMenus(true);
    MoveAnchoredTo(Part("World/TitleBox"), Axis::X, _titleBoxInX, .2f).SetEase(Ease::OutQuart);
    Part("World/Info").SetActive(true);
    co_await Seconds(.05f);
    Part("World/Dimension").SetActive(true);
    Part("World/Portal").SetActive(true);
    co_await Blink(Part("World/Porthole/Window"));

    FadeTo(Part<Image>("World/TitleBox/Colored"), 1, .3f);
    SceneObject& rush = Part("World/Porthole/Window/Rush");
    const FrameAnimation& frames = *rush.Get<FrameAnimation>();
    rush.SetActive(true);
    // One pass through the frames: 12 frames of .05 seconds would take .6 seconds. Then the part
    // is hidden before the loop can show again.
    co_await Seconds(frames.frameSeconds * static_cast<float>(frames.frames.size()));
    rush.SetActive(false);
    for (const char* part : {"Space", "Location"}) Part(std::string("World/Porthole/Window/") + part).SetActive(true);
    // Neither is waited for. The steps below take .3 + .25 + .5 = 1.05 seconds, so both have
    // reached full size before the overlay covers them.
    ScaleTo(Part("World/Porthole/Window/Space"), 1, .5f).SetEase(Ease::OutQuint);
    ScaleTo(Part("World/Porthole/Window/Location"), 1, .75f).SetEase(Ease::OutQuint);
    co_await Seconds(.3f);
    co_await Blink(Part("World/Porthole/Window/Pointer"));
    co_await Seconds(.5f);
    co_await FadeTo(*_overlay, 1, .5f).Done();
}
