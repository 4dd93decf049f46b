/*
 * Pays a player for a finished battle and fills in the message that tells of it. Give first
 * settles what the battle is worth, which the daily count of victories can bring down to nothing,
 * and then passes that worth on to GivePrize for coins and extras and to GiveExperience for
 * experience, streak and levels. Gifts of both kinds go through GiveAll into the player's rewards.
 */
#include "server/battle/Prizes.h"

#include "engine/core/Choice.h"

using enum eMPBattleTurnResult;

Prizes::Prizes(GameServer& server, const BattleRules& rules, PaidToday& paid)
    : _players(server.Get<Players>()), _rewards(server.Get<Rewards>()), _rules(rules), _paid(paid) {}

// Counts the victory as it answers, so it must be asked once for each. With paid_victories at 20,
// the twentieth of a day still returns true and the next one false.
bool Prizes::IsPaid(const Side& player) {
    static const std::string kVictories = "victories";
    if (_paid.TimesOf(player.netId, kVictories) >= _rules.paid_victories) return false;
    _paid.Count(player.netId, kVictories);
    return true;
}

static Wire::Value Currency(const char* type, int amount) { return {{"type", type}, {"amount", amount}}; }

void Prizes::Give(const RunningBattle& battle, const Side& player, eMPBattleTurnResult outcome,
                  MPBattleTurnOpponentData& told) {
    const bool isVictory = outcome == WIN || outcome == CAUGHT;
    // IsPaid stands last so that defeats and battles without worth use up none of the day's paid
    // victories.
    const float worth = battle.Worth() > 0 && isVictory && !IsPaid(player) ? 0 : battle.Worth();
    if (outcome == WIN && worth > 0)
        if (const BattleRules::Prize* prize = _rules.PrizeOf(battle.type))
            std::ranges::move(GivePrize(*prize, player, worth), std::back_inserter(told.rewardDatas));
    const bool hasWon = isVictory && worth > 0, hasRun = outcome == RUN;
    if (hasWon || battle.CountsAsLost(outcome))
        told.playerXpData = GiveExperience(battle, player, worth, hasWon, hasRun);
    if (!player.lessons.kibboies.empty())
        told.attacksToLearnData = std::make_shared<MPAttacksToLearnData>(player.lessons);
}

std::shared_ptr<MPPlayerXpData> Prizes::GiveExperience(const RunningBattle& battle, const Side& player, float worth,
                                                       bool hasWon, bool hasRun) {
    const BattleRules::Experience& rules = _rules.experience;
    PlayerRecord& record = _players.records.Change(player.netId);
    auto told = std::make_shared<MPPlayerXpData>();
    const int streak = told->xpMultiplierOld = record.streak;
    const int keptStreak = battle.BreaksStreak() ? 0 : streak;
    record.streak = told->xpMultiplier = hasWon ? std::min(streak + 1, rules.longest_streak) : keptStreak;
    const auto usual = static_cast<float>(rules.win + rules.per_level * player.strongestBeaten);
    // The bonus uses the streak from before this victory. With win 20, per_level 5 and a strongest
    // beaten level of 10, usual is 70; a streak of 1 and a bonus of 0.5 make 105, and a worth of
    // 0.5 leaves 52.
    const float share = hasWon ? 1 + rules.streak_bonus * static_cast<float>(streak) : hasRun ? 0 : rules.loss_share;
    told->xpEarned = static_cast<int>(usual * share * worth);

    const int before = record.Level();
    record.xp += told->xpEarned;
    const int level = record.Level(), total = record.xp;
    const auto step = [&](int reached, int xp) -> MPPlayerXpIncrementData& {
        MPPlayerXpIncrementData& next = told->increments.emplace_back();
        next.level = reached;
        next.xp = xp;
        next.xpLower = PlayerRecord::XpOfLevel(reached);
        next.xpUpper = PlayerRecord::XpOfLevel(reached + 1);
        return next;
    };
    // One step for each level gained, at its threshold, and a last one for what lies beyond. If
    // levels 2 and 3 start at 100 and 250, going from 90 to 270 gives steps at 100, 250 and 270.
    for (int reached = before + 1; reached <= level; ++reached) {
        Wire::Value gifts = Wire::Value::array({Currency("COIN", rules.coins_per_level * reached)});
        if (reached % rules.levels_per_coupon == 0) gifts.push_back(Currency("COUPON", 1));
        step(reached, PlayerRecord::XpOfLevel(reached)).rewards =
            GiveAll(player.netId, eRewardSource::PLAYER_LEVEL, gifts);
    }
    if (told->xpEarned > 0 && (told->increments.empty() || total > told->increments.back().xp)) step(level, total);
    return told;
}

RewardList Prizes::GivePrize(const BattleRules::Prize& prize, const Side& player, float worth) {
    Wire::Value gifts = Wire::Value::array();
    const int coins =
        static_cast<int>(worth * static_cast<float>(prize.coins + prize.coins_per_level * player.strongestBeaten));
    if (coins > 0) gifts.push_back(Currency("COIN", coins));
    std::vector<int> weights;
    for (const auto& extra : prize.extras) weights.push_back(extra.weight);
    // A worth below 1 is also the chance of an extra: 0.25 draws in about one battle of four.
    const bool mayDraw = worth >= 1 || Random::Float(0, 1) < worth;
    if (const int drawn = mayDraw ? RandomIndexFromContentSum(weights) : -1; drawn >= 0)
        for (const Wire::Value& reward : prize.extras[static_cast<std::size_t>(drawn)].rewards) gifts.push_back(reward);
    return GiveAll(player.netId, eRewardSource::BATTLE, gifts);
}

RewardList Prizes::GiveAll(const std::string& playerId, eRewardSource source, const Wire::Value& rewards) {
    RewardList given;
    for (const Wire::Value& reward : rewards)
        given.push_back(std::make_shared<MPRewardData>(_rewards.Give(playerId, MPRewardData(source, reward))));
    return given;
}
