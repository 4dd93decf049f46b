/*
 * Finds the two sides of a battle in the container and stages what happens to them. SetUp() must
 * run first, as the other methods use the references it stores. ShowScene() plays the sound and
 * animation of a scene, a blow by way of ShowBlow(), and then lets RefreshBars() bring bar and
 * mood to the new condition. They are coroutines, so each animation is awaited before the next
 * step.
 */
#include "battle/stage/BattleFigures.h"

#include "battle/stage/BattleSounds.h"
#include "engine/core/EnumName.h"

using enum eBattleOpponentSide;

template <class T>
static T& PartOf(SceneObject& container, const std::string& path) {
    // Dereferences without a check: the path has to exist and carry a T.
    return *container.Find(path)->Get<T>();
}

void BattleFigures::SetUp(SceneObject& container, const Cast& cast) {
    _isAgainstRaidBoss = cast.isAgainstRaidBoss;
    _moveAnimationController = &PartOf<BattleMoveAnimationController>(container, "MoveAnimationController");
    const std::string enemyBar = _isAgainstRaidBoss ? "BossInfoBar" : "EnemyKibboInfoBar";
    // The bar of the other kind of battle may be absent, hence a check that PartOf doesn't make.
    if (SceneObject* unused = container.Find(_isAgainstRaidBoss ? "EnemyKibboInfoBar" : "BossInfoBar"))
        unused->SetActive(false);
    _left = {&PartOf<BattleTrainer>(container, "PlayerTrainer"), &PartOf<BattleKibbo>(container, "PlayerKibbo"),
             &PartOf<BattleInfoBar>(container, "PlayerKibboInfoBar")};
    _right = {&PartOf<BattleTrainer>(container, "EnemyTrainer"), &PartOf<BattleKibbo>(container, "EnemyKibbo"),
              &PartOf<BattleInfoBar>(container, enemyBar)};
    _moveAnimationController->SetUp(*_left.kibbo, _left.infoBar->object(), *_right.kibbo, _right.infoBar->object());

    _left.trainer->SetUp(cast.player, LEFT);
    // Without an enemy trainer the figure isn't set up, yet it is still moved out below.
    if (cast.enemy) _right.trainer->SetUp(*cast.enemy, RIGHT);
    for (const eBattleOpponentSide side : {LEFT, RIGHT}) {
        const Side& views = Of(side);
        // The bar's outPositionX() takes its sign from this, so it is set before the bar is
        // placed.
        views.infoBar->moveDirection = side == LEFT ? -1 : 1;
        views.kibbo->SetUp(side);
        views.trainer->SetPositionOut();
        views.kibbo->SetPositionOut();
        views.infoBar->SetPositionOut();
    }
    _left.infoBar->SetPositionDownY();
    if (!_isAgainstRaidBoss) _right.infoBar->ActivateLeveling(false);
    _right.infoBar->SetPartyActive(cast.enemy.has_value());
}

void BattleFigures::SetIdle(bool isIdle) {
    if (isIdle) {
        _left.kibbo->StartIdleTween(false);
        _right.kibbo->StartIdleTween(true);
    } else {
        _left.kibbo->StopIdleTween();
        _right.kibbo->StopIdleTween();
    }
}

// The condition is taken by value: it is read again after the wait, when the caller's own may be
// gone.
Steps BattleFigures::RefreshBars(eBattleOpponentSide side, KibboCondition kibbo) {
    const Side& views = Of(side);
    views.infoBar->SetStatusBar(kibbo, true);
    co_await views.infoBar->SetHPWithTween(kibbo.hp);
    views.kibbo->SetMoodForHP(kibbo.hp, kibbo.hpStat);
}

Steps BattleFigures::PlayMoveAnimation(std::string id, eBattleOpponentSide side, bool isSkippable) {
    return _moveAnimationController->PlayAnimation(std::move(id), side, isSkippable);
}

// ---- Attacks

Steps BattleFigures::ShowScene(AttackScene scene, eBattleOpponentSide side, KibboCondition kibbo) {
    const bool isRaidBoss = _isAgainstRaidBoss && side == RIGHT;
    switch (scene.type) {
        // Leaves without refreshing the bars.
        case eAttackEffectType::None: co_return;
        case eAttackEffectType::Hit: co_await ShowBlow(scene, side); break;
        case eAttackEffectType::Stat:
            BattleSounds::Effect(scene.type, scene.amount, side);
            if (scene.amount < 0 && isRaidBoss) BattleSounds::RaidBossHurt();
            co_await PlayMoveAnimation(scene.amount > 0 ? "Buff" : "Debuff", side);
            break;
        case eAttackEffectType::Poison:
        case eAttackEffectType::Paralyse:
        case eAttackEffectType::Absorb:
            BattleSounds::Effect(scene.type, scene.amount, side);
            // The animation goes by the enumerator's name, so a type added to these cases needs
            // one called the same.
            co_await PlayMoveAnimation(std::string(NameOf(scene.type)), side);
            break;
    }
    co_await RefreshBars(side, kibbo);
}

Steps BattleFigures::ShowBlow(AttackScene scene, eBattleOpponentSide side) {
    // The side passed in is the one struck. If that is RIGHT, the attacker is LEFT, unless
    // isOnAttacker says that it struck itself.
    const eBattleOpponentSide attacker = (side == LEFT) == scene.isOnAttacker ? LEFT : RIGHT;
    if (_isAgainstRaidBoss && attacker == RIGHT) BattleSounds::RaidBossAttack();
    else BattleSounds::Effect(scene.type, 0, side);
    if (scene.isStrong) BattleSounds::StrongHit(side);
    // An element "Fire" would ask for "PowerSwoshFire"; the plain animation steps in if there is
    // none.
    const std::string plain = "PowerSwosh", withElement = plain + scene.element;
    co_await _moveAnimationController->PlayAnimation(
        BattleMoveAnimationController::Has(withElement) ? withElement : plain, side, true, scene.isStrong ? 1.3f : 1,
        scene.thing);
    // Comes after the awaited animation, so that the cry follows the blow.
    if (_isAgainstRaidBoss && side == RIGHT) BattleSounds::RaidBossHurt();
    else BattleSounds::Hurt(side);
}
