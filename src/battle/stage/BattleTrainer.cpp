/*
 * Shows a trainer's picture on one side of the stage and slides it in and out. SetUp comes first,
 * because the resting place depends on the side and the place outside also on the picture's width.
 * Setting a position ends the running tweens, so that an older slide cannot pull the trainer away
 * again. While outside, the object is inactive.
 */
#include "battle/stage/BattleTrainer.h"

#include <algorithm>

#include "app/App.h"
#include "app/AssetBundleController.h"
#include "app/StateController.h"
#include "engine/core/Tween.h"
#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(BattleTrainer);

void BattleTrainer::SetUp(const std::string& assetId, eBattleOpponentSide side) {
    _side = side;
    SetImage(assetId, false);
}

void BattleTrainer::SetImage(const std::string& assetId, bool isFlipped) {
    _assetId = assetId;
    const auto load = [&](eSpriteAssetType type) { return App::assetBundle->LoadSprite(assetId, type); };
    // Whoever stands on the left is seen from behind, whoever stands on the right from the front.
    _image->SetSprite(load(isLeft() ? eSpriteAssetType::BACK_FLIPPED : eSpriteAssetType::FRONT));
    object().transform().SetLocalScale({isFlipped ? -1 : 1, 1, 1});
    if (isFlipped && !isLeft()) {
        // If the front has a picture of its own for the mirrored case, that one is taken.
        // Otherwise the plain front stays, and the scale of -1 alone turns it.
        if (auto flipped = load(eSpriteAssetType::FRONT_FLIPPED)) _image->SetSprite(std::move(flipped));
    }
    // Must come before the shrinking, which measures the new sprite's own size and not what the
    // last one left behind.
    _image->SetNativeSize();
    Transform& figure = _image->object().transform();
    // Shrinks but does not enlarge: a figure 1340 high gets the factor .5, one of 500 keeps 1.
    figure.SetSize(figure.size() * std::min(_kTallest / figure.size().y, 1.f));
}

glm::vec2 BattleTrainer::inPosition() const {
    return isLeft() ? glm::vec2(_kInPositionLeftX, _kInPositionLeftY)
                    : glm::vec2(_kInPositionRightX, _kInPositionRightY);
}

float BattleTrainer::outPositionX() const {
    // Half the canvas and half the picture: with 1600 and 400 that is 1000, so the picture's inner
    // edge just touches the screen's edge at 800.
    const float x = App::states->mainCanvasWidth() / 2 + _image->object().transform().size().x / 2;
    return isLeft() ? -x : x;
}

void BattleTrainer::SetPositionIn() {
    KillTweens(&object());
    object().SetActive(true);
    object().transform().SetAnchoredPosition(inPosition());
}

void BattleTrainer::SetPositionOut() {
    KillTweens(&object());
    object().transform().SetAnchoredPosition({outPositionX(), inPosition().y});
    object().SetActive(false);
}

Steps BattleTrainer::TweenInCo() {
    SetPositionOut();
    // SetPositionOut has hidden the object, so it must be shown again before it slides.
    object().SetActive(true);
    co_await MoveAnchoredTo(object(), inPosition(), _kInOutDuration).Done();
}

Steps BattleTrainer::TweenInPlayerLevelCo() {
    SetPositionOut();
    object().transform().SetAnchoredPosition({outPositionX(), 0});
    // Changed only after the start was set, so an avatar from the left still comes in from the
    // left. RIGHT makes SetImage choose the front view, and it stays set afterwards.
    _side = eBattleOpponentSide::RIGHT;
    SetImage(_assetId, true);
    object().SetActive(true);
    co_await MoveAnchoredTo(object(), {_kInPlayerLevelPositionX, 0}, _kInOutDuration).Done();
}

Steps BattleTrainer::TweenOutCo() {
    KillTweens(&object());
    // Moves along x alone and gathers speed on the way out. The object is hidden once it has
    // arrived.
    co_await MoveAnchoredTo(object(), Axis::X, outPositionX(), _kInOutDuration).SetEase(Ease::InQuad).Done();
    object().SetActive(false);
}
