#include "battle/stage/BattleMoveAnimation.h"

#include "app/App.h"
#include "app/AudioController.h"
#include "app/SharedStatInfo.h"
#include "app/StateController.h"
#include "content/AudioDefs.h"
#include "engine/core/Engine.h"
#include "engine/templates/ComponentType.h"
#include "ui/Taps.h"

REGISTER_COMPONENT(BattleMoveAnimation);

void BattleMoveAnimation::Describe(ComponentType& type) {
    using Self = BattleMoveAnimation;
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
    type.Handler("DefendingKibboShrink", &Self::DefendingKibboShrink);
    type.Handler("DefendingKibboGrow", &Self::DefendingKibboGrow);
    type.Handler("AttackingKibboLunge", &Self::AttackingKibboLunge);
    type.Handler("ShakeField", &Self::ShakeField);
    type.Handler("FlashState", &Self::FlashState);
    type.Handler("SFXChipBeep", &Self::SFXChipBeep);
    type.Handler("SFXChipFailed", &Self::SFXChipFailed);
    type.Handler("SFXChipSucceed", &Self::SFXChipSucceed);
}

// ---- The creature's place in it

void BattleMoveAnimation::Place::MoveTo(SceneObject& newParent, int index) {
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
                                SceneObject& receivingKibboBarTrans, eBattleOpponentSide receivingSide, float force) {
    _force = force;
    _animator = object().Get<Animator>();
    _performingKibbo = &performingKibbo;
    _receivingKibbo = &receivingKibbo;
    _receivingKibboPlace.object = &receivingKibbo.object();
    _receivingKibboBarPlace.object = &receivingKibboBarTrans;
    _away = receivingSide == eBattleOpponentSide::LEFT ? 1 : -1;
    for (const char* layer : {"Behind", "Front"}) {
        Transform& transform = object().Find(layer)->transform();
        Anchoring place = receivingKibbo.object().transform().anchoring();
        place.anchoredPosition += (glm::vec2(.5f) - place.pivot) * place.sizeDelta;
        place.sizeDelta = {};
        transform.SetAnchoring(place);
        transform.SetLocalScale({-_away * force, force, 1});
    }
    MoveKibboIntoAnimation();
}

void BattleMoveAnimation::MoveKibboIntoAnimation() {
    _receivingKibboPlace.MoveTo(object(), 1);
    _receivingKibboBarPlace.MoveTo(object(), 2);
}

// In the reverse order, so that each finds its neighbours as they were.
void BattleMoveAnimation::MoveKibboOutOfAnimation() {
    _receivingKibboBarPlace.MoveBack();
    _receivingKibboPlace.MoveBack();
}

Steps BattleMoveAnimation::Play(bool skippable) {
    _animator->speed = kDefaultAnimationSpeed;
    _animator->Play("Animation");
    co_await NextFrame();  // a tap that has just put a message away isn't meant for it
    while (!_animator->isFinished()) {
        const bool isSpedUp = _animator->speed == kFastAnimationSpeed;
        if (skippable && !isSpedUp && PlayerTaps() && App::states->currentState()->isInputActive) {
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
void BattleMoveAnimation::DefendingKibboShrink() {
    ScaleTo(_receivingKibbo->object(), 0, .35f).SetEase(Ease::InBack);
}
void BattleMoveAnimation::DefendingKibboGrow() { ScaleTo(_receivingKibbo->object(), 1, .4f).SetEase(Ease::OutBack); }
void BattleMoveAnimation::AttackingKibboLunge() {
    PunchPosition(_performingKibbo->object(), {-_away * 190, 40, 0}, .45f, 1, 0);
    PunchRotation(_performingKibbo->object(), {0, 0, _away * 16}, .45f, 1, 0);
}
void BattleMoveAnimation::ShakeField() {
    SceneObject* container = object().parent()->parent();
    ShakePosition(*container, glm::vec3(16, 12, 0) * _force * _force, .35f * _force, 12);
}
void BattleMoveAnimation::FlashState() { App::states->FlashCurrentState(0); }

static void PlayChip(const char* sound) { App::sound->PlaySFX(sound); }
void BattleMoveAnimation::SFXChipBeep() { PlayChip(AudioDefs::SFX_CHIP_BEEP); }
void BattleMoveAnimation::SFXChipFailed() { PlayChip(AudioDefs::SFX_CHIP_FAIL); }
void BattleMoveAnimation::SFXChipSucceed() { PlayChip(AudioDefs::SFX_CHIP_SUCCESS); }
