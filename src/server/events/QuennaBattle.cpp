/*
 * Lets a player fight the host of the running sale, with a team cut and levelled to fit theirs.
 * The constructor builds both sides, IsSeen and HasBeenTold make the host comment, and Ends hands
 * the result to Sales, which answers with the rewards.
 */
#include "server/events/QuennaBattle.h"

#include "server/core/Secret.h"
#include "server/events/Sales.h"

static constexpr const char* kCharacter = "CharacterZoraSaleQuennaBattle";

// She never brings more than her guest.
static Side HostAgainst(const Side& player, const SaleRules& rules, const SaleRules::Sale& sale) {
    KibboList team;
    const std::size_t size = std::min(sale.team.size(), player.team->kibboDatas.size());
    // Takes the last ones of the sale's team: with 4 there and 2 brought by the player, i runs
    // over 2 and 3. The share of the level goes by the place in the full list, and is 1 past the
    // end of rules.host.levels.
    for (std::size_t i = sale.team.size() - size; i < sale.team.size(); ++i) {
        const float part = i < rules.host.levels.size() ? rules.host.levels[i] : 1;
        // Half of a highest level of 25 is 12.5, which is rounded to 13.
        const int level = std::max(1, static_cast<int>(std::lround(part * static_cast<float>(player.HighestLevel()))));
        auto kibbo = KibboDefs::GetNewKibboData(sale.team[i], level, eIVSetUp::RANDOM, eEVSetUp::NONE);
        if (!kibbo) throw std::logic_error("sales.json names " + sale.team[i]);
        kibbo->guid = Secret::NewId();
        team.push_back(std::move(kibbo));
    }
    return Side::OfServer(Secret::NewId(), "Quenna", std::move(team), {}, rules.host.intelligence);
}

QuennaBattle::QuennaBattle(Battles& battles, Sales& sales, const std::string& playerId)
    : RunningBattle(battles, kBattleTypePVS, battles.SideOf(playerId),
                    HostAgainst(battles.SideOf(playerId), sales.rules, sales.running())),
      _sales(sales) {}

Wire::Value QuennaBattle::Told(const Side& side) const {
    Wire::Value kibboies = Wire::Value::array();
    for (const auto& kibbo : side.team->kibboDatas)
        kibboies.push_back(Wire::Write(*OwnedKibbo{.data = *kibbo}.Told(kibbo->guid)));
    return {{"player_id", side.netId}, {"character_id", kCharacter}, {"owned_kibboies", kibboies}};
}

void QuennaBattle::IsSeen(const Side& player) { Say(player, {"smug", "laughing"}); }

RewardList QuennaBattle::Ends(const Side& player, eOutcome outcome) {
    // Her last Kibbo is the last of the sale's team, however many were cut.
    const int level = OtherThan(player).team->kibboDatas.back()->level;
    return _sales.Fought(player.netId, outcome == eOutcome::WIN, level);
}

void QuennaBattle::HasBeenTold(const Side& player, eOutcome outcome) {
    Say(player, outcome == eOutcome::WIN ? std::vector<std::string>{"laughing", "trauma"} : std::vector<std::string>{"sad"});
    _sales.Tell(player.netId);
}
