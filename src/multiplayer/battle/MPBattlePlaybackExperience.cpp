// What the turn has taught the Kibbos.
#include "content/text/TextDefs.h"
#include "multiplayer/battle/MPBattlePlayback.h"

// Whoever is on the field comes first.
Steps MPBattlePlayback::AwardXPDatas(MPBattleOpponent& side, std::vector<MPKibboXpData> kibboXpDatas) {
    // Stable, so that the others keep their order: with C on the field, A, B, C becomes C, A, B.
    std::ranges::stable_partition(kibboXpDatas,
                                  [&](const auto& xp) { return xp.netId == side.currentKibboData->netId; });
    for (const MPKibboXpData& xp : kibboXpDatas) {
        const auto kibboData = side.GetKibboData(xp.netId);
        // Experience for a Kibbo that this side doesn't have is passed over.
        if (!kibboData) continue;
        if (side.isPlayer())
            co_await Say(BattleMessage(kibboData == side.currentKibboData ? TextDefs::BATTLE_REWARD_XP_CURRENT
                                                                          : TextDefs::BATTLE_REWARD_XP_OTHER,
                                       side.KibboName(*kibboData), xp.xpEarned));
        co_await ApplyXPDataKibboDict(side, kibboData, xp.kibboDatasDicts);
    }
}

// Each step fills the bar up to a new level, or to where it stays. A Kibbo from the bench comes out for its new level.
Steps MPBattlePlayback::ApplyXPDataKibboDict(MPBattleOpponent& side, std::shared_ptr<MPOpponentKibboData> kibboData,
                                             Wire::Value steps) {
    const BattleFigures::Side& views = ViewsOf(side);
    const bool isOnField = kibboData == side.currentKibboData;
    bool isSwapped = false;
    for (const Wire::Value& step : steps) {
        // A copy, because SetFromDict overwrites the record and the old level and stats are still
        // needed below.
        const MPOpponentKibboData before = *kibboData;
        kibboData->SetFromDict(step);
        if (side.isPlayer()) BattleSounds::GainXP();
        // The bar belongs to whoever stands on the field, so a Kibbo from the bench leaves it
        // alone until it has come out.
        if (isOnField || isSwapped) {
            co_await views.infoBar->SetXPWithTween(kibboData->xp);
            views.infoBar->SetLevel(kibboData->level);
            views.infoBar->SetHPMax(kibboData->hpStat, kibboData->hp);
        }
        if (kibboData->level <= before.level) continue;
        SetIdle(false);
        // True only at the first new level: a bench Kibbo rising from 4 to 6 in two steps comes
        // out at 5 and is still there at 6. Figure and bar are put out of sight first, so that
        // both can slide in anew.
        if (!isOnField && !std::exchange(isSwapped, true)) {
            views.infoBar->SetPositionOut();
            views.kibbo->SetPositionOut();
            co_await ShowKibbo(side, kibboData, true);
        }
        co_await ApplyXpDataLevel(side, kibboData, before);
        SetIdle(true);
    }
    if (!isSwapped) co_return;
    views.infoBar->TweenOut();
    co_await views.kibbo->TweenOutCo();
    views.infoBar->SetPositionOut();
    // The bar was filled for the guest, so it is filled again for the Kibbo that returns.
    co_await ShowKibbo(side, side.currentKibboData, false);
}

static KibboData StatsOf(const MPOpponentKibboData& kibbo) {
    KibboData stats;
    stats.hpStat = kibbo.hpStat;
    stats.attackStat = kibbo.attackStat;
    stats.defenceStat = kibbo.defenceStat;
    stats.speedStat = kibbo.speedStat;
    return stats;
}

Steps MPBattlePlayback::ApplyXpDataLevel(MPBattleOpponent& side, std::shared_ptr<MPOpponentKibboData> kibboData,
                                         MPOpponentKibboData before) {
    // Kept for the whole method, because the text is used twice: first it runs alongside the
    // celebration, then it is set again and awaited, so that it can be read.
    const BattleMessage message(TextDefs::BATTLE_REWARD_LEVEL, side.pronounYours, side.KibboName(*kibboData),
                                kibboData->level);
    ViewsOf(side).infoBar->SetXPTarget(kibboData->xpLower, kibboData->xpUpper, kibboData->xp);
    _dialogue->TweenText(message.text);
    BattleSounds::LevelUp();
    if (side.isPlayer()) co_await _levelUp->Celebrate(StatsOf(before), StatsOf(*kibboData));
    co_await _dialogue->SetTextCo(message.text, message.readDelay, true);
    if (side.isPlayer()) co_await _levelUp->TweenStatsBoxOut();
}
