#pragma once

#include "battle/stage/BattleKibbo.h"
#include "engine/animation/Animator.h"

// What happens between the two creatures for a moment. The receiving one and its info bar join the animation meanwhile,
// so that "Behind" is drawn behind them and "Front" before them. Both stand where the creature does, and are mirrored
// for the left one: the other creature is always towards negative x.
class BattleMoveAnimation : public Component {
public:
    static void Describe(ComponentType& type);

    static constexpr float kDefaultAnimationSpeed = 1;
    static constexpr float kFastAnimationSpeed = 4;

    void SetUp(BattleKibbo& performingKibbo, BattleKibbo& receivingKibbo, SceneObject& receivingKibboBarTrans,
               eBattleOpponentSide receivingSide, float force);
    // To its end. A tap speeds it up if it is skippable.
    Steps Play(bool skippable);

    void MoveKibboIntoAnimation();
    void MoveKibboOutOfAnimation();

private:
    struct Place {
        Ref<SceneObject> object, parent;
        int siblingIndex = 0;
        void MoveTo(SceneObject& newParent, int index);
        void MoveBack() const;
    };

    // What clips call.
    void AttackingKibboTweenShake() { _performingKibbo->TweenHit(); }
    void DefendingKibboTweenShake() { _receivingKibbo->TweenHit(); }
    void AttackingKibboTweenOut() { _performingKibbo->TweenOut(); }
    void DefendingKibboTweenOut() { _receivingKibbo->TweenOut(); }
    void AttackingKibboTweenIn() { _performingKibbo->TweenIn(); }
    void DefendingKibboTweenIn() { _receivingKibbo->TweenIn(); }
    void AttackingKibboTweenFaint() { _performingKibbo->TweenFaint(); }
    void DefendingKibboTweenFaint() { _receivingKibbo->TweenFaint(); }
    void DefendingKibboSquash();
    void DefendingKibboHop();
    void DefendingKibboTremble();
    void DefendingKibboShrink();
    void DefendingKibboGrow();
    void AttackingKibboLunge();
    void ShakeField();
    void FlashState();
    void SFXChipBeep();
    void SFXChipFailed();
    void SFXChipSucceed();

    Ref<Animator> _animator;
    Ref<BattleKibbo> _performingKibbo, _receivingKibbo;
    Place _receivingKibboPlace, _receivingKibboBarPlace;
    float _force = 1;
    float _away = 1;  // from the receiving creature to the other one, along x
};
