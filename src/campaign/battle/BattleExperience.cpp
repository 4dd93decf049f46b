// Experience and levels.
#include <algorithm>

#include "campaign/battle/Battle.h"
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
    co_await AttackLessons::LearnForLevel(_stage, kibboData);
    co_await _stage.EndLevelUp(kibboData);
}
