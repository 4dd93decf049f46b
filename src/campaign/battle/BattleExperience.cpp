// Tells of experience and levels.
#include "battle/rules/Experience.h"
#include "campaign/battle/Battle.h"
#include "content/text/TextDefs.h"

Steps Battle::EnemyFaintedRewardXP() {
    const std::shared_ptr<KibboData> current = _player->currentKibboData;
    const auto shares = Experience::SharesOf(_player->kibboiesToRewardXP, current, *_enemy->currentKibboData,
                                             _enemy->isWild());
    for (const auto& [kibboData, xp] : shares) co_await RewardXP(kibboData, xp);
    current->ApplyBattleEV(_enemy->currentKibboData->id);
}

Steps Battle::RewardXP(std::shared_ptr<KibboData> kibboData, int xpReward) {
    if (xpReward < 1) co_return;
    const bool isOnField = kibboData == _player->currentKibboData;
    co_await _stage.Say(BattleMessage(
        isOnField ? TextDefs::BATTLE_REWARD_XP_CURRENT : TextDefs::BATTLE_REWARD_XP_OTHER,
        KibboDefs::Name(kibboData->id), xpReward));
    while (xpReward > 0) {
        const bool isLevelDue = Experience::Add(*kibboData, xpReward);
        co_await _stage.ShowXP(kibboData);
        if (isLevelDue) co_await LevelUp(kibboData);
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
