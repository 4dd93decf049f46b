/*
 * Plays the animation of one move between two creatures. SetUp places the effect layers over the
 * receiver, mirrors and scales them, and takes the receiver and two bars in among its own
 * children, so that they are drawn between the layers. Play then waits for the animator, whose
 * clips call the handlers by name to shake, hide or move the creatures. MoveKibboOutOfAnimation
 * puts the borrowed objects back and has to be called separately, as Play doesn't do it.
 */
#include "battle/stage/BattleMoveAnimation.h"

#include <ranges>

#include "app/App.h"
#include "app/AudioController.h"
#include "app/SharedStatInfo.h"
#include "app/StateController.h"
#include "battle/stage/BattleEffect.h"
#include "content/AudioDefs.h"
#include "engine/core/Engine.h"
#include "engine/templates/ComponentType.h"
#include "ui/Taps.h"

REGISTER_COMPONENT(BattleMoveAnimation);

void BattleMoveAnimation::Describe(ComponentType& type) {
    using Self = BattleMoveAnimation;
    type.Field("isTense", &Self::isTense);
    type.Field("coversKibbo", &Self::coversKibbo);
    // Clips find the handlers by these strings, so a name changed here has to be changed in the
    // clips too.
    type.Handler("AttackingKibboTweenShake", &Self::AttackingKibboTweenShake);
    type.Handler("DefendingKibboTweenShake", &Self::DefendingKibboTweenShake);
    type.Handler("AttackingKibboTweenOut", &Self::AttackingKibboTweenOut);
    type.Handler("DefendingKibboTweenOut", &Self::DefendingKibboTweenOut);
    type.Handler("AttackingKibboTweenIn", &Self::AttackingKibboTweenIn);
    type.Handler("DefendingKibboTweenIn", &Self::DefendingKibboTweenIn);
    type.Handler("AttackingKibboTweenFaint", &Self::AttackingKibboTweenFaint);
    type.Handler("DefendingKibboTweenFaint", &Self::DefendingKibboTweenFaint);
    type.Handler("DefendingKibboSquash", &Self::DefendingKibboSquash);
    type.Handler("DefendingKibboHop", &Self::DefendingKibboHop);
    type.Handler("DefendingKibboTremble", &Self::DefendingKibboTremble);
    type.Handler("DefendingKibboIntoChip", &Self::DefendingKibboIntoChip);
    type.Handler("DefendingKibboOutOfChip", &Self::DefendingKibboOutOfChip);
    type.Handler("AttackingKibboLunge", &Self::AttackingKibboLunge);
    type.Handler("ShakeField", &Self::ShakeField);
    type.Handler("FlashState", &Self::FlashState);
    type.Handler("SFXChipBeep", &Self::SFXChipBeep);
    type.Handler("SFXChipFailed", &Self::SFXChipFailed);
    type.Handler("SFXChipSucceed", &Self::SFXChipSucceed);
}

// ---- The creature's place in it

void BattleMoveAnimation::Place::MoveTo(SceneObject& newParent, int index) {
    // Parent and index are noted before SetParent, which changes both.
    parent = object->parent();
    siblingIndex = object->siblingIndex();
    object->SetParent(&newParent);
    object->SetSiblingIndex(index);
}

void BattleMoveAnimation::Place::MoveBack() const {
    object->SetParent(parent.get());
    object->SetSiblingIndex(siblingIndex);
}

void BattleMoveAnimation::SetUp(BattleKibbo& performingKibbo, BattleKibbo& receivingKibbo,
                                const std::array<SceneObject*, 2>& bars, eBattleOpponentSide receivingSide,
                                float force) {
    _force = force;
    _animator = object().Get<Animator>();
    _performingKibbo = &performingKibbo;
    _receivingKibbo = &receivingKibbo;
    for (SceneObject* joining : {&receivingKibbo.object(), bars[0], bars[1]}) _places.push_back({.object = joining});
    // The direction from the receiver towards the performer: 1 when the receiver stands on the
    // left, otherwise -1.
    _away = receivingSide == eBattleOpponentSide::LEFT ? 1 : -1;
    const float size = coversKibbo ? receivingKibbo.size() : 1;
    // The layers are made for a receiver on the right; for one on the left x is mirrored. Force
    // must not be 0, because the offset below is divided by this scale.
    const glm::vec2 scale = glm::vec2(-_away, 1) * force * size, middle = receivingKibbo.middle();
    // Effects live inside the scaled layers, so the way to the performer is converted to their
    // units. If the performer stands 830 to the left, that is -830 at scale 1 and -415 at scale 2.
    // With the sides swapped, 830 / -1 gives -830 again.
    for (BattleEffect* effect : object().GetAllInChildren<BattleEffect>())
        effect->ThrowFrom((performingKibbo.middle() - middle) / scale);
    for (const char* layer : {"Behind", "Front"}) {
        Transform& transform = object().Find(layer)->transform();
        // Takes over the receiver's anchors, so that the same coordinates mean the same spot, and
        // shrinks to a point at its middle. This has to happen before the receiver gets its new
        // parent.
        Anchoring place = receivingKibbo.object().transform().anchoring();
        place.anchoredPosition = middle;
        place.sizeDelta = {};
        transform.SetAnchoring(place);
        transform.SetLocalScale({scale, 1});
    }
    MoveKibboIntoAnimation();
}

void BattleMoveAnimation::MoveKibboIntoAnimation() {
    // The borrowed objects get the indices 1, 2 and 3. The child at index 0 stays behind them, and
    // those that followed it come to lie in front.
    for (int index = 0; Place& place : _places) place.MoveTo(object(), ++index);
}

// In the reverse order, so that each finds its neighbours as they were.
void BattleMoveAnimation::MoveKibboOutOfAnimation() {
    for (const Place& place : _places | std::views::reverse) place.MoveBack();
}

Steps BattleMoveAnimation::Play(bool skippable) {
    // Set anew each time, since a tap may have left the last run at the fast speed.
    _animator->speed = kDefaultAnimationSpeed;
    _animator->Play("Animation");
    co_await NextFrame();  // a tap that has just put a message away isn't meant for it
    while (!_animator->isFinished()) {
        // Once sped up, further taps do nothing, so a run adds at most one to numAnimationSkips.
        // isTense is read again in each frame, so a change during the run counts at once.
        const bool isSpedUp = _animator->speed == kFastAnimationSpeed;
        if (skippable && !isTense && !isSpedUp && PlayerTaps() && App::states->currentState()->isInputActive) {
            _animator->speed = kFastAnimationSpeed;
            if (SharedStatInfo::battleInfo) ++SharedStatInfo::battleInfo->numAnimationSkips;
        }
        co_await NextFrame();
    }
}

// ---- What clips call

void BattleMoveAnimation::DefendingKibboSquash() { PunchScale(_receivingKibbo->object(), {.16f, -.2f, 0}, .5f, 5); }
void BattleMoveAnimation::DefendingKibboHop() { PunchPosition(_receivingKibbo->object(), {0, 70, 0}, .7f, 3, .3f); }
void BattleMoveAnimation::DefendingKibboTremble() { ShakePosition(_receivingKibbo->object(), {14, 4, 0}, .9f, 24); }
// Towards the receiver: with the receiver on the left _away is 1, so the performer jumps 190 to
// the left and leans that way by 16 degrees.
void BattleMoveAnimation::AttackingKibboLunge() {
    PunchPosition(_performingKibbo->object(), {-_away * 190, 40, 0}, .45f, 1, 0);
    PunchRotation(_performingKibbo->object(), {0, 0, _away * 16}, .45f, 1, 0);
}
void BattleMoveAnimation::ShakeField() {
    // Shakes the object two levels up, so the animation must hang at least that deep. The force
    // counts twice in the distance and once in the time: at force 2 that is 64 by 48 for .7
    // seconds, against 16 by 12 for .35 at force 1.
    SceneObject* container = object().parent()->parent();
    ShakePosition(*container, glm::vec3(16, 12, 0) * _force * _force, .35f * _force, 12);
}
void BattleMoveAnimation::FlashState() { App::states->FlashCurrentState(0); }

static void PlayChip(const char* sound) { App::sound->PlaySFX(sound); }
void BattleMoveAnimation::SFXChipBeep() { PlayChip(AudioDefs::SFX_CHIP_BEEP); }
void BattleMoveAnimation::SFXChipFailed() { PlayChip(AudioDefs::SFX_CHIP_FAIL); }
void BattleMoveAnimation::SFXChipSucceed() { PlayChip(AudioDefs::SFX_CHIP_SUCCESS); }
