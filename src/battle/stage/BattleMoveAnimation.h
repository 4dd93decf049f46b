#pragma once

#include "battle/stage/BattleKibbo.h"
#include "engine/animation/Animator.h"

// What happens between the two creatures for a moment. The receiving one and both info bars join the animation
// meanwhile, so that "Behind" is drawn behind them and "Front" before them. Both layers stand where the creature does,
// and are mirrored for the left one: the other creature is always towards negative x.
class BattleMoveAnimation : public Component {
public:
    static void Describe(ComponentType& type);

    static constexpr float kDefaultAnimationSpeed = 1;
    static constexpr float kFastAnimationSpeed = 4;

    void SetUp(BattleKibbo& performingKibbo, BattleKibbo& receivingKibbo, const std::array<SceneObject*, 2>& bars,
               eBattleOpponentSide receivingSide, float force);
    // To its end. A tap speeds it up if it is skippable.
    Steps Play(bool skippable);
    // Whether one plays that taps don't hurry, as nobody knows yet how it ends.
    static bool IsTense() { return _tense > 0; }
    static bool IsPlaying() { return _playing > 0; }

    void MoveKibboIntoAnimation();
    void MoveKibboOutOfAnimation();

    void OnEnable() override { Count(1); }
    void OnDisable() override { Count(-1); }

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
    void DefendingKibboIntoChip() { _receivingKibbo->TweenIntoChip(); }
    void DefendingKibboOutOfChip() { _receivingKibbo->TweenOutOfChip(); }
    void AttackingKibboLunge();
    void ShakeField();
    void FlashState();
    void SFXChipBeep();
    void SFXChipFailed();
    void SFXChipSucceed();

    void Count(int change) {
        _playing += change;
        if (isTense) _tense += change;
    }

    static inline int _playing = 0, _tense = 0;

    bool isTense = false;
    bool coversKibbo = false;  // its pictures are as large as who they hide
    Ref<Animator> _animator;
    Ref<BattleKibbo> _performingKibbo, _receivingKibbo;
    std::vector<Place> _places;  // of who has joined
    float _force = 1;
    float _away = 1;  // from the receiving creature to the other one, along x
};
