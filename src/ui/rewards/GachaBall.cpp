/*
 * Sizes a capsule and sets one of its motions going: a steady turn, a turn with a sway, or a drop
 * that ends with AnimationFinishedEvent. The tweens turn the container, and for the sway the whole
 * object as well. OnLateUpdate then turns these angles into a flat picture, rolling the shell and
 * sliding the mark over it.
 */
#include "ui/rewards/GachaBall.h"

#include "app/App.h"
#include "app/AudioController.h"
#include "content/AudioDefs.h"
#include "engine/core/SceneObject.h"
#include "engine/core/Tween.h"
#include "engine/templates/ComponentType.h"
#include "ui/OutOfSight.h"
#include "ui/Taps.h"

REGISTER_COMPONENT(GachaBall);

void GachaBall::SetUp(bool useBackground, float size, eGachaBallAnimationType animationType) {
    container().transform().SetLocalScale(glm::vec3(size));
    if (SceneObject* background = object().Find("Background")) background->SetActive(useBackground);
    if (useBackground) AnimateBackground();
    switch (animationType) {
        case eGachaBallAnimationType::NONE: break;
        case eGachaBallAnimationType::ROTATE: AnimateRotate(); break;
        case eGachaBallAnimationType::ROTATE_OSCILLATE: AnimateRotateOscillate(); break;
        // The drop runs on after SetUp has returned, so whoever waits for its end needs
        // AnimationFinishedEvent.
        case eGachaBallAnimationType::DROP_AND_OPEN: Start(AnimateDropAndOpen()); break;
    }
}

// A picture can't turn like a ball. So the shell only rolls, and the mark on it tells the rest.
void GachaBall::OnLateUpdate() {
    const glm::vec3 turned = container().transform().localEuler();
    const glm::quat rotation = container().transform().rotation();
    SceneObject& shell = *container().Find("Shell");
    // Only the turns about z reach the shell; with x or y it would be seen at a slant. Both turns
    // share an axis, so their angles add up: 17 on the container and -10 on the object give 7
    // degrees.
    shell.transform().SetRotation(
        glm::angleAxis(glm::radians(turned.z), glm::vec3(0, 0, 1)) *
        glm::angleAxis(glm::radians(object().transform().localEuler().z), glm::vec3(0, 0, 1)));
    // The mark starts on the side towards the viewer. After 60 degrees about y its z is -.5, so it
    // is drawn half as wide and about .26 off the middle. On the far side z is positive, and the
    // width is held at 0.
    const glm::vec3 mark = rotation * glm::vec3(0, 0, -1);
    Transform& place = shell.Find("Mark")->transform();
    place.SetAnchoredPosition(glm::vec2(mark) * kMarkReach + glm::vec2(0, kMarkHeight));
    place.SetLocalScale({std::max(0.0f, -mark.z), 1, 1});
}

void GachaBall::AnimateBackground() {
    if (SceneObject* background = object().Find("Background")) {
        RotateTo(*background, {0, 0, -360}, 6).SetRelative().SetEase(Ease::Linear).SetLoops(-1);
    }
}

void GachaBall::AnimateRotate() {
    KillTweens(&container(), true);
    RotateTo(container(), {0, 360, 0}, 4).SetRelative().SetEase(Ease::Linear).SetLoops(-1);
}

void GachaBall::AnimateRotateOscillate() {
    KillTweens(&object(), true);
    AnimateRotate();
    // The tween starts from the current angle, so the object must stand at one end of the sway
    // first. The turn goes on undisturbed, because it belongs to the container.
    object().transform().SetLocalEuler({0, 0, _kOscillationAmount});
    RotateTo(object(), {0, 0, -_kOscillationAmount}, 1.5f).SetEase(Ease::InOutQuad).SetLoops(-1, true);
}

Steps GachaBall::AnimateDropAndOpen() {
    Ref<SceneObject> ball = &container();
    const glm::vec3 place = ball->transform().localPosition();
    // Lifted before the first wait, so that the capsule doesn't show at its resting place.
    ball->transform().SetLocalPosition({place.x, HeightOutOfSight(*ball), place.z});
    co_await UntilSeen(*this);
    App::sound->PlaySFX(AudioDefs::SFX_GACHA_CRANK, AudioDefs::SFX_GACHA_CRANK_V);
    co_await Seconds(.2f);

    App::sound->PlaySFX(AudioDefs::SFX_GACHA_BALL_DROP, AudioDefs::SFX_GACHA_BALL_DROP_V);
    // Not awaited: with its delay it takes 1.4 seconds and is over before the fall of 1.8 seconds
    // ends.
    RotateTo(*ball, {41, 148, 17}, 1.3f).SetEase(Ease::OutCirc).SetDelay(.1f);
    co_await MoveLocalTo(*ball, Axis::Y, 0, 1.8f).SetEase(Ease::OutBounce).Done();
    co_await Seconds(.3f);

    App::sound->PlaySFX(AudioDefs::SFX_GACHA_BALL_SHAKE, AudioDefs::SFX_GACHA_BALL_SHAKE_V);
    for (int shake = 1; shake <= kShakes; ++shake) {
        // The jolts grow from 3 to 24 over the eight shakes.
        const float reach = 3 * static_cast<float>(shake);
        PunchRotation(*ball, {0, 0, 7}, .1f);
        co_await PunchPosition(*ball, {reach, reach, 0}, .1f).Done();
    }
    // Relative to the size from SetUp: a capsule of .5 swells to 1.5 before the event tells that
    // it is open.
    co_await ScaleTo(*ball, 3 * ball->transform().localScale().x, .2f).SetEase(Ease::InQuart).Done();
    AnimationFinishedEvent();
}
