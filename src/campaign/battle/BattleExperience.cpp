// Experience, levels and new attacks.
#include <algorithm>

#include "campaign/battle/Battle.h"
#include "content/AttackDefs.h"
#include "content/text/TextDefs.h"

// All who fought share it; who is on the field gets the most.
Steps Battle::EnemyFaintedRewardXP() {
    const std::shared_ptr<KibboData> current = _player->currentKibboData;
    KibboList& fighters = _player->kibboiesToRewardXP;
    std::erase(fighters, current);
    fighters.insert(fighters.begin(), current);

    const KibboData& defeated = *_enemy->currentKibboData;
    const auto total = static_cast<float>(KibboDefs::GetXPEarned(*current, defeated, _enemy->isWild()));
    const auto count = static_cast<float>(fighters.size());
    const float currentShare = std::min(1.5f / count, 1.0f);
    const float otherShare = (1 - currentShare) / std::max(count - 1, 1.0f);
    const KibboList receivers = fighters;
    for (const auto& kibboData : receivers) {
        co_await RewardXP(kibboData, static_cast<int>(total * (kibboData == current ? currentShare : otherShare)));
    }
    current->ApplyBattleEV(_enemy->currentKibboData->id);
}

Steps Battle::RewardXP(std::shared_ptr<KibboData> kibboData, int xpReward) {
    if (xpReward < 1) co_return;
    const bool isOnField = kibboData == _player->currentKibboData;
    co_await _stage.Say(BattleMessage(
        isOnField ? TextDefs::BATTLE_REWARD_XP_CURRENT : TextDefs::BATTLE_REWARD_XP_OTHER,
        KibboDefs::Name(kibboData->id), xpReward));
    for (int remaining = xpReward; remaining > 0;) {
        const int target = KibboDefs::GetXPTarget(kibboData->level + 1);
        const int toAdd = std::clamp(target - kibboData->xp, 0, remaining);
        kibboData->xp += toAdd;
        remaining -= toAdd;
        co_await _stage.ShowXP(kibboData);
        if (kibboData->xp < target) continue;
        if (kibboData->level >= KibboDefs::kKibboLevelMax) co_return;
        co_await LevelUp(kibboData);
    }
}

Steps Battle::LevelUp(std::shared_ptr<KibboData> kibboData) {
    KibboData before = *kibboData;
    std::optional<std::string> resultText;
    KibboDefs::IncrementLevel(*kibboData, false, _player->pronounYours, resultText);
    co_await _stage.ShowLevelUp(kibboData, std::move(before), resultText.value_or(""));
    co_await KibboLeveledUpLearnAttack(kibboData);
    co_await _stage.EndLevelUp(kibboData);
}

Steps Battle::KibboLeveledUpLearnAttack(std::shared_ptr<KibboData> kibboData) {
    for (const auto& [level, attackID] : KibboDefs::Attacks(kibboData->id)) {
        const AttackData* attack = level == kibboData->level ? AttackDefs::GetData(attackID) : nullptr;
        if (!attack) continue;
        const int slot = kibboData->GetAvailableAttackSlot();
        if (slot < 0) {
            co_await LearnInsteadOfAnother(kibboData, *attack);
            continue;
        }
        kibboData->AddAttackToSlot(slot, attack->id);
        co_await _stage.Say(BattleMessage(TextDefs::BATTLE_LEARNED, KibboDefs::Name(kibboData->id), attack->name));
    }
}

Steps Battle::LearnInsteadOfAnother(std::shared_ptr<KibboData> kibboData, const AttackData& attack) {
    const auto name = KibboDefs::Name(kibboData->id);
    co_await _stage.ShowNewAttack(kibboData, attack);
    co_await _stage.Say(BattleMessage(TextDefs::BATTLE_WANTS_TO_LEARN_1, name, attack.name));
    co_await _stage.Say(BattleMessage(TextDefs::BATTLE_WANTS_TO_LEARN_2));
    co_await _stage.Say(BattleMessage(TextDefs::BATTLE_WANTS_TO_LEARN_3, attack.name).For(0));

    const Reply<int> answer;
    co_await _stage.AskForgottenAttack(kibboData, answer);
    const int slot = answer.HasCome() ? *answer : KibboDefs::kAttacksPerKibboMax;
    if (slot < 0 || slot >= KibboDefs::kAttacksPerKibboMax) {
        co_await _stage.Say(BattleMessage(TextDefs::BATTLE_DID_NOT_LEARN, name, attack.name));
        _stage.HideNewAttack();
        co_return;
    }
    const AttackData* forgotten = AttackDefs::GetData(*kibboData->attackIDs[static_cast<std::size_t>(slot)]);
    kibboData->RemoveAttackFromSlot(slot);
    kibboData->AddAttackToSlot(slot, attack.id);
    co_await _stage.Say(BattleMessage(TextDefs::BATTLE_FORGOT_ATTACK, name,
                                      forgotten ? forgotten->name : std::nullopt));
    _stage.HideNewAttack();
    co_await _stage.Say(BattleMessage(TextDefs::BATTLE_LEARNED, name, attack.name));
}
