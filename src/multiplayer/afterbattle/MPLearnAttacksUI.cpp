/*
 * Leads the player through the lessons as a chain of coroutines: TeachAll takes one Kibbo after
 * another, Teach one attack after another, and TeachInsteadOfAnother steps in when no slot is
 * free. They all work on _newAttacks, a copy of the attacks known so far, and the player's data
 * isn't changed here. When the last Kibbo is done, FinishedEvent hands the copy over.
 */
#include "multiplayer/afterbattle/MPLearnAttacksUI.h"

#include "app/App.h"
#include "battle/stage/BattleBackground.h"
#include "battle/stage/BattleKibbo.h"
#include "battle/stage/Hurry.h"
#include "content/KibboDefs.h"
#include "content/multiplayer/MPAttackDefs.h"
#include "content/multiplayer/MPKibboDefs.h"
#include "content/multiplayer/MPWorldDefs.h"
#include "content/text/TextDefs.h"
#include "engine/templates/ComponentType.h"
#include "net/NetworkController.h"
#include "net/NetworkPlayerAPI.h"
#include "ui/MenuDialogue.h"
#include "ui/Taps.h"
#include "ui/attacks/AttackLearning.h"
#include "ui/attacks/BattleAttackMenu.h"

REGISTER_COMPONENT(MPLearnAttacksUI);

static constexpr int kMostAttacks = KibboDefs::kAttacksPerKibboMax;

void MPLearnAttacksUI::LateAwake() {
    _battleKibbo = &Part<BattleKibbo>("PlayerKibbo");
    _attackMenu = &Part<BattleAttackMenu>("MenuBar/AttackMenu");
    auto& dialogue = Part<MenuDialogue>("MenuBar/Dialogue");
    _learning = &object().Add<AttackLearning>(dialogue, *_attackMenu, Part("AttackLearnContainer"));
    object().Add<Hurry>().Spare(*_attackMenu);
    dialogue.SetText("");
}

void MPLearnAttacksUI::SetUp(const std::string& worldId, const MPAttacksToLearnData& attacksToLearnData) {
    // Copied, because the lessons run on long after this call has returned.
    _attacksToLearnData = attacksToLearnData;
    Part<BattleBackground>("Background").SetBackground(MPWorldDefs::GetResourceId(worldId));
    _battleKibbo->SetUp(eBattleOpponentSide::LEFT);
    _battleKibbo->SetPositionOut();
    _attackMenu->SetPositionOut();
    Start(TeachAll());
}

Steps MPLearnAttacksUI::TeachAll() {
    co_await UntilSeen(*this);
    for (const auto& [netId, attackIds] : _attacksToLearnData.kibboies) {
        const auto kibbo = App::net->player->data->GetKibboData(netId);
        // A Kibbo that the player doesn't have is left out of the result as well.
        if (!kibbo) continue;
        // Has to come before Teach, which reads and changes this entry. A Kibbo that learns
        // nothing is therefore still in the result, with its old attacks.
        _newAttacks.try_emplace(netId, kibbo->attacks);
        co_await _battleKibbo->SetImage(MPKibboDefs::AssetID(kibbo->id), false, KibboVariant::Normal);
        // Not awaited, so the first lesson begins while the Kibbo comes in. Going out is awaited
        // below, so that the next image doesn't replace one that is still in view.
        Start(_battleKibbo->TweenInCo());
        for (const std::string& attackId : attackIds) {
            co_await Teach(netId, MPKibboDefs::Name(kibbo->id).value_or(""), attackId);
        }
        co_await _battleKibbo->TweenOutCo();
    }
    FinishedEvent(_newAttacks);
}

Steps MPLearnAttacksUI::Teach(std::string kibboNetId, std::string kibboName, std::string attackId) {
    const AttackData* attack = MPAttackDefs::GetData(attackId);
    const auto isThisOne = [&](const auto& slot) { return slot.second.id == attackId; };
    // An attack that is unknown to the game, or that the Kibbo already has, is passed over without
    // a word. This also covers an id that is on offer twice, once it has been learned.
    if (!attack || std::ranges::any_of(_newAttacks[kibboNetId], isThisOne)) co_return;
    co_await _learning->ShowNewAttack(AttackDisplayInfo(*attack, 0));
    MPAttackSlots& known = _newAttacks[kibboNetId];
    // Finds the lowest free slot, gaps included: with 0, 1 and 3 taken it stops at 2. If all are
    // taken, it reaches kMostAttacks and an old attack has to give way.
    int slot = 0;
    while (known.contains(slot)) ++slot;
    if (slot < kMostAttacks) {
        known[slot] = {attack->id, attack->pp};
        co_await _learning->Say(BattleMessage(TextDefs::BATTLE_LEARNED, kibboName, attack->name));
    } else {
        co_await TeachInsteadOfAnother(kibboNetId, kibboName, attack);
    }
    co_await _learning->PutNewAttackAway();
}

Steps MPLearnAttacksUI::TeachInsteadOfAnother(std::string kibboNetId, std::string kibboName,
                                              const AttackData* attack) {
    co_await _learning->Say(BattleMessage(TextDefs::BATTLE_WANTS_TO_LEARN_1, kibboName, attack->name));
    co_await _learning->Say(BattleMessage(TextDefs::BATTLE_WANTS_TO_LEARN_2));
    co_await _learning->Say(BattleMessage(TextDefs::BATTLE_WANTS_TO_LEARN_3, attack->name).For(0));

    // A reference into _newAttacks, so a change of slot below is part of the result at once.
    MPAttackSlots& known = _newAttacks[kibboNetId];
    const Reply<int> answer;
    _attackMenu->ShowAttacksOf(known);
    co_await _learning->AskForgottenAttack(answer);
    // An answer beyond the last slot means that the player keeps the old attacks, and nothing is
    // changed.
    if (*answer >= kMostAttacks) {
        co_await _learning->Say(BattleMessage(TextDefs::BATTLE_DID_NOT_LEARN, kibboName, attack->name));
        co_return;
    }
    // Looked up before the slot is overwritten, because the message still needs the old name. The
    // old attack may have no data, and then the message goes without a name.
    const AttackData* forgotten = MPAttackDefs::GetData(known[*answer].id);
    known[*answer] = {attack->id, attack->pp};
    co_await _learning->Say(
        BattleMessage(TextDefs::BATTLE_FORGOT_ATTACK, kibboName, forgotten ? forgotten->name : std::nullopt));
    // Shows the menu anew, now with the new attack in place of the old one.
    _attackMenu->ShowAttacksOf(known);
    co_await _learning->Say(BattleMessage(TextDefs::BATTLE_LEARNED, kibboName, attack->name));
}
