/*
 * Draws and moves one creature on the battle field. SetUp fixes the side, and nearly everything
 * mirrored follows from it; SetImage then chooses the picture, whose size decides how far out the
 * creature must go to be off the stage. The longer moves are Steps that can be awaited, while the
 * small punches just run on top of them. Placing the creature first clears whatever an earlier
 * move left behind. After the moves of a frame, the shadow is worked out again from where the body
 * is now.
 */
#include "battle/stage/BattleKibbo.h"

#include <algorithm>
#include <cmath>
#include <glm/trigonometric.hpp>

#include "app/App.h"
#include "app/AssetBundleController.h"
#include "app/StateController.h"
#include "engine/templates/ComponentType.h"
#include "ui/kibbo/KibboIconMaterialHandler.h"
#include "ui/kibbo/KibboMood.h"

REGISTER_COMPONENT(BattleKibbo);

void BattleKibbo::OnCreate() {
    _image = object().Find("Body/Image")->Get<Image>();
    faintedStars = object().Find("FaintedStars");
    _shadow = object().Find("Shadow");
    _shadowY = _shadow->transform().anchoredPosition().y;
}

// It stays on the ground while the creature is in the air, topples over or shrinks, and there is none beside the stage.
void BattleKibbo::OnLateUpdate() {
    // The shadow is a child of the body, so the body's tilt and scale have to be undone here. The
    // wanted spot, "aside" and "below", is turned back by the angle. At rest height and angle are
    // 0 and size is 1, which gives exactly {0, _shadowY}.
    const Transform& body = object().transform();
    const float height = body.anchoredPosition().y - inPosition().y, angle = body.localEuler().z;
    // A floor for the divisor, since fainting and the chip shrink the body to 0.
    const float size = std::max(body.localScale().y, .01f);
    const float below = (ground() - height) / size, turn = glm::radians(angle);
    const float aside = -std::sin(turn) * (middle().y - inPosition().y);  // where most of it is
    Transform& shadow = _shadow->transform();
    shadow.SetAnchoredPosition({aside * std::cos(turn) + below * std::sin(turn),
                                _shadowY - ground() + below * std::cos(turn) - aside * std::sin(turn)});
    shadow.SetLocalEuler({0, 0, -angle});
    // Smaller the higher the creature is: .7 at a height of 90, and from 180 upwards it stays at
    // .4.
    shadow.SetLocalScale(glm::vec3(std::clamp(1 - height / 300, .4f, 1.0f)));
    _shadow->SetActive(height > -20 && _image->object().isActive());
}

void BattleKibbo::SetUp(eBattleOpponentSide side) {
    _side = side;
    faintedStars->SetActive(false);
    _image->object().SetActive(false);  // a window that becomes wider shows who waits
}

// _assetId and _view must be set before SetMood, which loads the picture from them, and the native
// size can be taken only once that picture is there. On the right side flip changes nothing, as
// the front is shown anyway.
Steps BattleKibbo::SetImage(std::string assetId, bool flip, KibboVariant mod) {
    _assetId = std::move(assetId);
    _view = isLeft() && !flip ? eSpriteAssetType::BACK_FLIPPED : eSpriteAssetType::FRONT;
    SetMood(eMood::NONE);
    _image->object().SetActive(true);
    _image->SetNativeSize();
    KibboIconMaterialHandler::ShowVariant(mod, *_image);
    co_await NextFrame();
}

void BattleKibbo::SetMood(eMood mood) { _image->SetSprite(App::assetBundle->LoadSprite(_assetId, _view, mood)); }
void BattleKibbo::SetMoodForHP(int hp, int hpStat) { SetMood(hp < 1 ? eMood::HURT : MoodForHP(hp, hpStat)); }

// ---- Coming and going

glm::vec2 BattleKibbo::inPosition() const {
    return isLeft() ? glm::vec2(_kInPositionLeftX, _kInPositionLeftY)
                    : glm::vec2(_kInPositionRightX, _kInPositionRightY);
}

// Half the canvas, half the picture and the margin. With a canvas of 1920, a picture of 460 and a
// margin of 30 that is 960 + 230 + 30 = 1220, so -1220 on the left.
float BattleKibbo::outPositionX(float margin) const {
    const float x = App::states->mainCanvasWidth() / 2 + _image->object().transform().size().x / 2 + margin;
    return isLeft() ? -x : x;
}

// A killed tween leaves the body as it was at that moment, so scale and angle are put back by
// hand. Without this a creature that has fainted would return tiny and tilted.
void BattleKibbo::StopMoving() {
    KillTweens(&object());
    object().transform().SetLocalScale(glm::vec3(1));
    object().transform().SetLocalEuler({});
    faintedStars->SetActive(false);
}

void BattleKibbo::SetPositionIn() {
    StopMoving();
    object().transform().SetAnchoredPosition(inPosition());
}

void BattleKibbo::SetPositionOut() {
    StopMoving();
    object().transform().SetAnchoredPosition({outPositionX(30), inPosition().y});
}

// Ends on arrival; the punch on landing isn't awaited and goes on by itself.
Steps BattleKibbo::TweenInCo() {
    SetPositionOut();
    co_await MoveAnchoredTo(object(), inPosition(), _kInOutDuration).Done();
    // It lands with a little weight.
    PunchScale(object(), {.07f, -.09f, 0}, .35f, 4);
}

Steps BattleKibbo::TweenOutCo() {
    co_await MoveAnchoredTo(object(), Axis::X, outPositionX(0), _kInOutDuration).Done();
}

float BattleKibbo::ground() const {
    const Transform& body = object().transform();
    return _shadowY - body.anchoring().pivot.y * body.size().y;
}

// It topples over on its cap, sees stars, and is gone in a cloud of dust.
Steps BattleKibbo::TweenFaintCo() {
    StopMoving();
    SetMood(eMood::FAINTED);
    // On the left side is -1, so it turns by +84 degrees and falls outwards. That would carry its
    // middle outwards too, so the body moves the other way by the height of the middle: with the
    // middle 200 above the pivot, 200 to the right. It thus lies about where it stood.
    const float side = isLeft() ? -1 : 1, height = _image->object().transform().size().y;
    RotateTo(object(), {0, 0, -84 * side}, _kToppleDuration).SetEase(Ease::OutBounce);
    const glm::vec2 onItsSide(side * (inPosition().y - middle().y), ground() + height * .14f);
    co_await MoveAnchoredTo(object(), inPosition() + onItsSide, _kToppleDuration).Done();
    faintedStars->SetActive(true);
    co_await Seconds(_kLieDuration);
    faintedStars->SetActive(false);
    co_await ScaleTo(object(), 0, _kVanishDuration).SetEase(Ease::InBack).Done();
    // Also restores scale and angle, now out of sight, so the next one to enter starts upright.
    SetPositionOut();
}

void BattleKibbo::TweenHit() {
    SetMood(eMood::HURT);
    const float away = isLeft() ? -1 : 1;
    PunchPosition(object(), {away * _kShakeAmount, 0, 0}, _kShakeDuration, 4, .4f);
    PunchRotation(object(), {0, 0, -away * 14}, _kShakeDuration, 3, .4f);
}
void BattleKibbo::TweenJoy() { PunchPosition(object(), {0, 70, 0}, .8f, 4, .2f); }

// Reckoned from the standing place and not from where the body is now, so the result holds still
// during a move. With a pivot at the bottom and a height of 400 it lies 200 above inPosition().
glm::vec2 BattleKibbo::middle() const {
    const Anchoring place = object().transform().anchoring();
    return inPosition() + (glm::vec2(.5f) - place.pivot) * place.sizeDelta;
}

float BattleKibbo::size() const {
    static constexpr float kUsual = 460;
    // The longer side counts: a picture of 690 by 500 gives 1.5.
    const glm::vec2 picture = _image->object().transform().size();
    return std::max(picture.x, picture.y) / kUsual;
}

// Scaling shrinks towards the pivot, so the pivot itself moves to the middle, in the same time and
// with the same ease. The body is left at scale 0, from which TweenOutOfChip grows it again.
void BattleKibbo::TweenIntoChip() {
    MoveAnchoredTo(object(), middle(), _kIntoChipDuration).SetEase(Ease::InBack);
    ScaleTo(object(), 0, _kIntoChipDuration).SetEase(Ease::InBack);
}

void BattleKibbo::TweenOutOfChip() {
    object().transform().SetAnchoredPosition(inPosition());
    ScaleTo(object(), 1, _kOutOfChipDuration).SetEase(Ease::OutBack);
}

// The sequence is built once and later only resumed, so isScaleIn and the side count at the first
// call alone. It moves the image within the body, which leaves the body free for the other tweens.
void BattleKibbo::StartIdleTween(bool isScaleIn) {
    if (idleTween.hasState()) return idleTween.Resume();
    constexpr float seconds = 3.5f;
    SceneObject& image = _image->object();
    idleTween = TweenSequence(&image);
    idleTween.Append(MoveLocalTo(image, {isLeft() ? -_kIdleMoveAmountX : _kIdleMoveAmountX, 0, 0}, seconds)
                         .SetRelative()
                         .SetEase(Ease::InOutSine));
    idleTween.Join(ScaleTo(image, isScaleIn ? 1.04f : 1, seconds).SetEase(Ease::InOutSine));
    idleTween.SetLoops(-1, true);
}

void BattleKibbo::StopIdleTween() {
    if (idleTween.hasState()) idleTween.Pause();
}
