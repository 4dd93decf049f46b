/*
 * Converts what a turn has brought one side between JSON and objects: constructors and Take read,
 * Give writes under the same keys. MPBattleTurnOpponentData hands each part of its JSON to that
 * part's own reader. Optional parts that are absent stay at their defaults and are left out again
 * when written, while the cooldowns and the bag are always written.
 */
#include "content/multiplayer/MPBattleTurnOpponentData.h"

using enum eMPBattleMoveType;
// Every kind but NONE. Counts::Take reads only the kinds in this list, so a new kind of move has
// to be added here, too.
static constexpr auto kMoveTypes = std::to_array({ATTACK, ITEM, SWITCH, RUN});

void MoveCooldowns::Counts::Take(const Wire::Value& told) {
    if (!told.is_object()) throw Wire::Mismatch("no numbers by kind of move");
    // Goes by the known kinds, not by the keys that came: other keys are ignored, and a kind that
    // wasn't told counts 0. If only ATTACK is told, with 2, the map holds 2, 0, 0 and 0.
    for (const eMPBattleMoveType type : kMoveTypes) {
        int& count = (*this)[type] = 0;
        if (const auto known = told.find(std::string(NameOf(type))); known != told.end()) Wire::Take(*known, count);
    }
}

Wire::Value MoveCooldowns::Counts::Give() const {
    // Begins as an object, so that an empty map is written as one, too; Take refuses anything
    // else.
    Wire::Value told = Wire::Value::object();
    for (const auto& [type, count] : *this) told[std::string(NameOf(type))] = count;
    return told;
}

// ---- Experience

MPPlayerXpIncrementData::MPPlayerXpIncrementData(const Wire::Value& dict) {
    Json::Read(dict, "level", level);
    Json::Read(dict, "xp", xp);
    Json::Read(dict, "xp_lower", xpLower);
    Json::Read(dict, "xp_upper", xpUpper);
    // Rewards of a step belong to the player's level, whatever source the side's own rewards have.
    if (dict.contains("rewards"))
        rewards = MPRewardData::GetRewardDatasForDictArray(eRewardSource::PLAYER_LEVEL, dict["rewards"]);
}

Wire::Value MPPlayerXpIncrementData::Give() const {
    Wire::Value dict{{"level", level}, {"xp", xp}, {"xp_lower", xpLower}, {"xp_upper", xpUpper}};
    if (!rewards.empty()) dict["rewards"] = GiveRewards(rewards);
    return dict;
}

MPPlayerXpData::MPPlayerXpData(const Wire::Value& dict) {
    Json::Read(dict, "streak", xpMultiplier);
    // Both streaks are kept because a difference between them is enough for
    // IsPlayerLevelStateRequired: from 3 to 4 it holds even with no experience earned.
    Json::Read(dict, "streak_old", xpMultiplierOld);
    Json::Read(dict, "xp_earned", xpEarned);
    if (dict.contains("player_datas"))
        for (const Wire::Value& step : dict["player_datas"]) increments.emplace_back(step);
}

Wire::Value MPPlayerXpData::Give() const {
    Wire::Value steps = Wire::Value::array();
    for (const MPPlayerXpIncrementData& step : increments) steps.push_back(step.Give());
    return {
        {"streak", xpMultiplier}, {"streak_old", xpMultiplierOld}, {"xp_earned", xpEarned}, {"player_datas", steps}};
}

// ---- Attacks to learn

MPAttacksToLearnData::MPAttacksToLearnData(const Wire::Value& array) {
    for (const Wire::Value& lesson : array) {
        // Adds an empty pair and names its halves by reference, so the lines below fill it in
        // place. The Kibbos stay in the order of the array.
        auto& [netId, attacks] = kibboies.emplace_back();
        Wire::Take(lesson.at("owned_kibbo_id"), netId);
        for (const Wire::Value& attack : lesson.at("attacks_available"))
            Wire::Take(attack.at("attack_id"), attacks.emplace_back());
    }
}

Wire::Value MPAttacksToLearnData::Give() const {
    Wire::Value array = Wire::Value::array();
    for (const auto& [netId, attacks] : kibboies) {
        Wire::Value available = Wire::Value::array();
        // Wraps each id in an object of its own, the form that the constructor expects.
        for (const std::string& id : attacks) available.push_back({{"attack_id", id}});
        array.push_back({{"owned_kibbo_id", netId}, {"attacks_available", available}});
    }
    return array;
}

// ---- A side

MPBattleTurnOpponentData::MPBattleTurnOpponentData(const Wire::Value& dict, eRewardSource source) {
    // Treats null like a missing key: the member keeps its default. Otherwise the found value goes
    // to the given function.
    const auto read = [&](const char* key, auto take) {
        if (const auto found = dict.find(key); found != dict.end() && !found->is_null()) take(*found);
    };
    // Has to come before the first read, as the helper above looks for keys.
    if (!dict.is_object()) throw Wire::Mismatch("not a side of a battle");
    // A side may come without a log, but a log must have all three tables. They are checked first,
    // so that the error names the one that is missing.
    read("move_log", [&](const auto& log) {
        for (const char* key : {"cooldown", "cooldown_next", "count"})
            if (!log.contains(key)) throw Wire::Mismatch(std::string("a log of moves without ") + key);
        Wire::Read(log, moveCooldowns);
    });
    read("owned_items", [&](const auto& items) { itemsArr = items; });
    read("player_xp_datas", [&](const auto& xp) { playerXpData = std::make_shared<MPPlayerXpData>(xp); });
    read("xp_datas", [&](const auto& xp) { Wire::Take(xp, kibboXpDatas); });
    read("attacks_to_learn",
         [&](const auto& due) { attacksToLearnData = std::make_shared<MPAttacksToLearnData>(due); });
    // Here the caller's source applies, since only the caller knows what kind of battle brought
    // these rewards.
    read("rewards",
         [&](const auto& rewards) { rewardDatas = MPRewardData::GetRewardDatasForDictArray(source, rewards); });
    read("incentive", [&](const auto& offer) { videoRewardGlimmetsData = std::make_shared<MPVideoRewardData>(offer); });
    read("score", [&](const auto& number) { Wire::Take(number, score); });
    read("rank", [&](const auto& number) { Wire::Take(number, rank); });
}

Wire::Value MPBattleTurnOpponentData::Give() const {
    Wire::Value dict{{"move_log", Wire::Write(moveCooldowns)},
                     {"owned_items", itemsArr.is_null() ? Wire::Value::array() : itemsArr}};
    if (!kibboXpDatas.empty()) dict["xp_datas"] = Wire::Give(kibboXpDatas, Wire::eAbsent::LEFT_OUT);
    if (attacksToLearnData) dict["attacks_to_learn"] = attacksToLearnData->Give();
    if (playerXpData) dict["player_xp_datas"] = playerXpData->Give();
    if (!rewardDatas.empty()) dict["rewards"] = GiveRewards(rewardDatas);
    if (videoRewardGlimmetsData) dict["incentive"] = videoRewardGlimmetsData->Give();
    // A rank of 0 means that there is none, and the score is left out with it: score 1200 with
    // rank 0 writes neither.
    if (rank > 0) dict.update({{"score", score}, {"rank", rank}});
    return dict;
}
