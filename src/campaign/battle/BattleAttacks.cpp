// Tells what attacks do, and applies ailments at the end of a turn.
#include "campaign/battle/Battle.h"
#include "content/AttackDefs.h"
#include "content/text/TextDefs.h"

// Reads currentKibboData at the time of the call, so it names whoever is on the field then. A
// creature without a known name gets an empty one.
static AttackStory::Kibbo KibboOf(const BattleOpponent& side) {
    return {side.pronounYours, KibboDefs::Name(side.currentKibboData->id).value_or("")};
}

Steps Battle::PerformMoveAttack(BattleOpponent& attacker, BattleOpponent& defender) {
    const AttackData& attack = *attacker.move->attackData;
    const AttackStory::Kibbo user = KibboOf(attacker);
    const BattleMessage announcement = AttackStory::Announcement(user, attack.name);

    AttackRun run(*attacker.currentKibboData, *defender.currentKibboData, attack);
    // When the start fails, the attacker's move is used up by the announcement, the Paralyse scene
    // and its text; Next isn't asked, so no outcome is told.
    if (!run.TryStart()) {
        co_await _stage.Say(announcement);
        co_await _stage.ShowScene({eAttackEffectType::Paralyse}, attacker);
        co_await SayOf(attacker, TextDefs::BATTLE_ATTACK_PARALYSE);
        co_return;
    }
    if (attack.id == AttackDefs::kAttackIDStruggle) {
        co_await _stage.Say(BattleMessage(TextDefs::BATTLE_PLAYER_OUT_OF_PP, user.name));
    }
    co_await _stage.Say(announcement);

    AttackStory story(user, KibboOf(defender), attack);
    // Each outcome can bring several scenes, and isOnAttacker picks the side on which a scene
    // plays.
    while (const auto outcome = run.Next()) {
        for (const AttackScene& scene : story.Tell(*outcome)) {
            co_await _stage.ShowScene(scene, scene.isOnAttacker ? attacker : defender);
            if (scene.words) co_await _stage.Say(*scene.words);
        }
        // The pause stands between two effects, so there is none after an inaccurate outcome or
        // once the run is over.
        if (outcome->isAccurate && !run.isOver()) co_await _stage.PauseBetweenEffects();
    }
    if (story.hasMissed()) _stage.ShowMiss(attacker);
    if (const auto words = story.LastWords()) co_await _stage.Say(*words);
}

Steps Battle::ApplyTurnEndEffects(BattleOpponent& opponent) {
    if (opponent.currentKibboData->isPoisoned) {
        KibboDefs::ApplyPoisonDamage(*opponent.currentKibboData);
        co_await _stage.ShowScene({eAttackEffectType::Poison}, opponent);
        co_await SayOf(opponent, TextDefs::BATTLE_ATTACK_POISON);
    }
    // Tested outside the poison branch, so a creature that has fainted without being poisoned is
    // replaced as well.
    if (opponent.currentKibboData->isFainted()) {
        co_await FaintKibbo(opponent);
        co_await SwitchKibboTrySendOutNext(opponent);
        // Drops what is left: a RUN that SwitchKibboTrySendOutNext has kept, or the enemy's switch
        // that was just carried out.
        opponent.move.reset();
    }
}
