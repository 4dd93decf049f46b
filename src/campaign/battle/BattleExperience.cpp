// Tells of experience and levels.
#include "battle/rules/Experience.h"
#include "campaign/battle/Battle.h"
#include "content/KibboDefs.h"
#include "content/text/TextDefs.h"

// FaintKibbo has to call this before it clears kibboiesToRewardXP and before the enemy's next
// creature comes out, because the shares depend on both.
std::vector<KibboGrowth> Battle::BookXP() {
    const std::shared_ptr<KibboData> current = _player->currentKibboData;
    const int earned = KibboDefs::GetXPEarned(*current, *_enemy->currentKibboData, _enemy->isWild());
    const auto shares = Experience::SharesOf(earned, _player->kibboiesToRewardXP, current);
    std::vector<KibboGrowth> growths;
    // Whoever has a share of 0 gets no entry, and so no message later.
    for (const auto& [kibboData, xp] : shares)
        if (xp > 0) growths.push_back(KibboGrowth::Book(kibboData, xp, _player->pronounYours));
    current->ApplyBattleEV(_enemy->currentKibboData->id);
    _stage.Grown(growths);
    return growths;
}

Steps Battle::ShowGrowth(KibboGrowth growth) {
    const std::shared_ptr<KibboData> kibboData = growth.kibboData;
    const bool isOnField = kibboData == _player->currentKibboData;
    co_await _stage.Say(BattleMessage(
        isOnField ? TextDefs::BATTLE_REWARD_XP_CURRENT : TextDefs::BATTLE_REWARD_XP_OTHER,
        KibboDefs::Name(kibboData->id), growth.xp));
    // The creature already stands at its final level, so each step shows level.after instead. Two
    // levels gained mean two rounds, each with its new attacks between ShowLevelUp and EndLevelUp.
    for (const KibboGrowth::Level& level : growth.levels) {
        co_await _stage.ShowXP(kibboData, level.after.xp);
        co_await _stage.ShowLevelUp(kibboData, level);
        co_await AttackLessons::LearnForLevel(_stage, kibboData, level.after.level);
        co_await _stage.EndLevelUp(kibboData);
    }
    // Ends at the XP that the creature has now; without a new level this is the only ShowXP.
    co_await _stage.ShowXP(kibboData, kibboData->xp);
}
