/*
 * Sets a player against a bot, whose Kibbos are copied into a team that the server plays with the
 * items and intelligence from the rules. The bot shows its mood as the battle is seen and once the
 * outcome is told.
 */
#include "server/battle/BotBattle.h"

static Side SideOf(const Bot& bot, const BattleRules::Bots& rules) {
    KibboList team;
    for (std::size_t i = 0; i < bot.kibboies.size(); ++i) {
        team.push_back(std::make_shared<KibboData>(bot.kibboies[i].data));
        // Matched by index, so the told list needs an entry for each Kibbo.
        team.back()->guid = bot.told.kibboies[i]->netId;
    }
    return Side::OfServer(bot.told.netId, bot.told.username, std::move(team), rules.items, rules.intelligence);
}

BotBattle::BotBattle(Battles& battles, const std::string& playerId, const Bot& bot)
    : RunningBattle(battles, kBattleTypePVB, battles.SideOf(playerId), ::SideOf(bot, battles.rules.bots)),
      _bot(bot.told) {}

Wire::Value BotBattle::Told(const Side&) const { return Wire::Write(_bot, MPUserData::kBotKeys); }

void BotBattle::IsSeen(const Side& player) { Say(player, {"smug", "laughing"}); }

void BotBattle::HasBeenTold(const Side& player, eOutcome outcome) {
    // The outcome is the player's, so a WIN makes the bot sad.
    if (outcome == eOutcome::WIN) Say(player, {"sad", "mad", "trauma"});
    else Say(player, {"laughing", "smug"});
}
