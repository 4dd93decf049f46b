/*
 * Teaches a Kibbo the attacks of one level. A free slot takes an attack at once; with none free,
 * LearnInsteadOfAnother lets the player choose which to give up. Showing and asking are left to
 * the stage, while the Kibbo's attacks are changed here.
 */
#include "ui/attacks/AttackLessons.h"

#include "content/AttackDefs.h"
#include "content/KibboDefs.h"
#include "content/text/TextDefs.h"

Steps AttackLessons::LearnForLevel(Stage& stage, std::shared_ptr<KibboData> kibboData, int level) {
    for (const auto& [taughtAt, attackID] : KibboDefs::Attacks(kibboData->id)) {
        const AttackData* attack = taughtAt == level ? AttackDefs::GetData(attackID) : nullptr;
        if (!attack) continue;
        // Asked anew for each attack. With one slot free and two attacks to learn, the first takes
        // it and the second has to replace another.
        const int slot = kibboData->GetAvailableAttackSlot();
        const bool isKnown = kibboData->HasAttack(attack->id);
        if (!isKnown && slot < 0) {
            co_await LearnInsteadOfAnother(stage, kibboData, *attack);
            continue;
        }
        // A known attack takes no second slot but is still announced.
        if (!isKnown) kibboData->AddAttackToSlot(slot, attack->id);
        co_await stage.Say(BattleMessage(TextDefs::BATTLE_LEARNED, KibboDefs::Name(kibboData->id), attack->name));
    }
}

// The stage and the attack are references used after each wait, so both have to last until the
// end.
Steps AttackLessons::LearnInsteadOfAnother(Stage& stage, std::shared_ptr<KibboData> kibboData,
                                            const AttackData& attack) {
    const auto name = KibboDefs::Name(kibboData->id);
    co_await stage.ShowNewAttack(attack);
    co_await stage.Say(BattleMessage(TextDefs::BATTLE_WANTS_TO_LEARN_1, name, attack.name));
    co_await stage.Say(BattleMessage(TextDefs::BATTLE_WANTS_TO_LEARN_2));
    co_await stage.Say(BattleMessage(TextDefs::BATTLE_WANTS_TO_LEARN_3, attack.name).For(0));

    const Reply<int> answer;
    co_await stage.AskForgottenAttack(kibboData, answer);
    // A question that ended without an answer counts as keeping the old attacks.
    const int slot = answer.HasCome() ? *answer : KibboDefs::kAttacksPerKibboMax;
    // The lesson ends whichever way the player chose, before the result is told.
    stage.EndLesson(*kibboData, attack);
    if (slot < 0 || slot >= KibboDefs::kAttacksPerKibboMax) {
        co_await stage.Say(BattleMessage(TextDefs::BATTLE_DID_NOT_LEARN, name, attack.name));
        stage.HideNewAttack();
        co_return;
    }
    // Read before the slot is emptied, as its id is needed for the message.
    const AttackData* forgotten = AttackDefs::GetData(*kibboData->attackIDs[static_cast<std::size_t>(slot)]);
    // Learned before anything more is told: whoever leaves now loses no attack.
    kibboData->RemoveAttackFromSlot(slot);
    kibboData->AddAttackToSlot(slot, attack.id);
    co_await stage.Say(BattleMessage(TextDefs::BATTLE_FORGOT_ATTACK, name,
                                      forgotten ? forgotten->name : std::nullopt));
    stage.HideNewAttack();
    co_await stage.Say(BattleMessage(TextDefs::BATTLE_LEARNED, name, attack.name));
}
