/*
 * Puts arena players into groups by season and league, fills these up with invented rivals and
 * ranks them all. Join gives a player a place for the season, AddScore changes points, and
 * RankingOf works out the places anew at each call until Close stores them as the group's outcome.
 * From then on that outcome is the answer and scores no longer change. The score of a rival isn't
 * stored: it follows from the clock and the numbers drawn for the rival, plus what was won or lost
 * in battles.
 */
#include "server/events/ArenaGroups.h"

#include <random>

#include "content/KibboDefs.h"
#include "engine/core/Choice.h"
#include "server/core/Secret.h"

ArenaGroups::ArenaGroups(GameServer& server, const ArenaRules& rules)
    : players(server.store, "arena_player"),
      _server(server),
      _accounts(server.Get<Players>()),
      _rules(rules),
      _groups(server.store, "arena_group") {
    _accounts.OnRemoved([this](const std::string& playerId) {
        if (const ArenaPlayer* player = players.Find(playerId)) {
            // Leave has to come first: it reads the group from the record that the next line
            // removes.
            Leave(player->group, playerId);
            players.Remove(playerId);
        }
    });
}

// ---- Who is in them

std::string ArenaGroups::HolderOf(const std::string& season, int league) const {
    return season + " " + std::to_string(league);
}

// The last group of the league, while that has room.
std::string ArenaGroups::FindPlace(const Calendar::Stage& season, int league) {
    const std::string holder = HolderOf(season.id, league);
    const std::vector<std::string>& all = _groups.Of(holder);
    // Only the last group is looked at, so places that become free in earlier ones stay free.
    if (!all.empty() && std::ssize(_groups.Find(all.back())->players) < _rules.group_size) return all.back();
    const std::string id = Secret::NewId();
    // The third group of league 2 gets 2003.
    const int number = league * 1000 + static_cast<int>(all.size()) + 1;
    _groups.Add(id, {.number = number, .league = league, .begins = season.begins, .ends = season.ends}, holder);
    return id;
}

ArenaPlayer& ArenaGroups::Join(const std::string& playerId, const Calendar::Stage& season) {
    ArenaPlayer& player = players.ChangeOrAdd(playerId);
    // Joining again in the same season changes nothing, so it can be called at any time. In a new
    // season score, battles and energy start afresh, while the league stays and decides the group.
    if (player.season == season.id) return player;
    player.season = season.id;
    player.score = player.battles = 0;
    player.energy = _rules.season.startingEnergy;
    player.energy_time = _server.schedule.Now();
    player.group = FindPlace(season, player.league);
    ArenaGroup& group = _groups.Change(player.group);
    group.players.push_back(playerId);
    // Players and rivals together fill this many rows. With 20 rows the first player gets 19
    // rivals, and each further player takes the place of the last one.
    const auto rows = static_cast<std::size_t>(_rules.rivals.rows);
    while (!group.rivals.empty() && group.players.size() + group.rivals.size() > rows) group.rivals.pop_back();
    // Only the first player brings rivals, and that player's team is the pattern for them.
    if (group.players.size() == 1)
        while (group.rivals.size() + 1 < rows) AddRival(group, playerId);
    return player;
}

// Removes the group along with its last player, and its rivals with it. The player's own record is
// left as it is.
void ArenaGroups::Leave(const std::string& groupId, const std::string& playerId) {
    if (!_groups.Find(groupId)) return;
    std::vector<std::string>& left = _groups.Change(groupId).players;
    std::erase(left, playerId);
    if (left.empty()) _groups.Remove(groupId);
}

// ---- Rivals

// Somebody like the player: as many Kibbos, and about as strong ones.
void ArenaGroups::AddRival(ArenaGroup& group, const std::string& playerId) {
    const ArenaRules::Rivals& rules = _rules.rivals;
    const std::vector<OwnedKibbo> team = _accounts.TeamOf(playerId);
    int strength = 0;
    for (const OwnedKibbo& kibbo : team) strength += KibboDefs::StatTotal(kibbo.data.id);
    // The average for one Kibbo; the 1 avoids dividing by zero for an empty team.
    strength /= std::max(static_cast<int>(team.size()), 1);
    // A fifth below to a fifth above: an average of 500 allows 400 to 600.
    const KibboIDListParams like{.isGacha = true, .statTotalLock = Range(strength * 4 / 5, strength * 6 / 5)};
    auto species = KibboDefs::GetIDs(like);
    // A full party is taken from this list by index further down, so if too few species are about
    // as strong, all that capsules can hold are allowed.
    if (std::ssize(species) < MPOpponentData::kMaxKibboiesInParty) species = KibboDefs::GetIDs({.isGacha = true});
    Shuffle(species);

    // From the strongest to the weakest: the last ones make room for players.
    const float place = static_cast<float>(group.rivals.size()) / static_cast<float>(std::max(rules.rows - 2, 1));
    // Place goes from 0 for the first rival to 1 for the last: with 20 rows the 19 rivals get 0/18
    // to 18/18. Between 1000 and 100 the middle one gets 550.
    const auto between = [place](float strongest, float weakest) { return strongest + (weakest - strongest) * place; };
    // Raises goal and level alike: with stronger_rivals at 0.1, league 2 gives 1.2.
    const float league = 1 + _rules.leagues.stronger_rivals * static_cast<float>(group.league);
    ArenaRival rival{.id = Secret::NewId(), .avatar = PickRandom(rules.avatars)};
    std::vector<std::string> names = rules.usernames;
    // Names already in the group are left out; only when none remains may one come twice.
    std::erase_if(names, [&](const std::string& name) {
        return std::ranges::find(group.rivals, name, &ArenaRival::username) != group.rivals.end();
    });
    rival.username = PickRandom(names.empty() ? rules.usernames : names);
    rival.goal = static_cast<int>(between(static_cast<float>(rules.strongest_score),
                                          static_cast<float>(rules.weakest_score)) * league * Random::Float(.9f, 1.1f));
    rival.level = between(rules.strongest_level, rules.weakest_level) * league;
    // Pace and chance are drawn once and kept, so that ScoreOf finds the same score for everybody
    // who asks at the same time.
    rival.pace = Random::Float(.7f, 1.4f);
    rival.chance = Random::Int(0, 1'000'000);
    for (int i = 0; i < MPOpponentData::kMaxKibboiesInParty; ++i)
        rival.team.push_back({species.at(static_cast<std::size_t>(i)),
                              Random::Int(0, 12) == 0 ? KibboVariant::Shiny : KibboVariant::Normal});
    group.rivals.push_back(std::move(rival));
}

const ArenaRival* ArenaGroups::FindRival(const std::string& groupId, const std::string& id) {
    const ArenaGroup* group = _groups.Find(groupId);
    if (!group) return nullptr;
    const auto rival = std::ranges::find(group->rivals, id, &ArenaRival::id);
    return rival == group->rivals.end() ? nullptr : &*rival;
}

// On the way to the goal there are good and bad hours.
int ArenaGroups::ScoreOf(const ArenaGroup& group, const ArenaRival& rival) const {
    static constexpr double kHours = 56;  // such stretches in a season
    static constexpr unsigned kLuck = 24;
    // The share of the season that has passed; it stays at 1 after the end.
    const double passed = (std::min(_server.schedule.Now(), group.ends) - group.begins) / (group.ends - group.begins);
    if (passed <= 0) return std::max(0, rival.won);
    // The seed changes only with the stretch, so luck holds within one and turns at the next:
    // halfway through it is chance + 28.
    std::minstd_rand luck(static_cast<unsigned>(rival.chance + static_cast<int>(passed * kHours)) * 7919u + 1);
    // Neighbouring seeds give this generator similar first numbers, so a few are skipped.
    luck.discard(3);
    // From -24 to 24 points, but growing from nothing during the first eighth of the season, so
    // that nobody starts with a leap.
    const double swing = (static_cast<double>(luck() % (2 * kLuck + 1)) - kLuck) * std::min(1.0, passed * 8);
    // A pace below 1 gains early, one above 1 late. With a goal of 1000 and a pace of 1, half the
    // season gives 500, give or take the swing. Losses can't push the sum below 0.
    return std::max(0, static_cast<int>(rival.goal * std::pow(passed, rival.pace) + swing) + rival.won);
}

// ---- Rankings

std::vector<ArenaPlace> ArenaGroups::RankingOf(const ArenaGroup& group) {
    if (!group.outcome.empty()) return group.outcome;
    std::vector<ArenaPlace> places;
    for (const std::string& id : group.players) {
        const ArenaPlayer* player = players.Find(id);
        const PlayerRecord* account = _accounts.records.Find(id);
        // Whoever has no record any more is left out, and the others move up.
        if (!player || !account) continue;
        ArenaPlace& place = places.emplace_back();
        place.id = id;
        place.name = account->username;
        place.avatarId = account->avatarId;
        place.score = player->score;
        for (const OwnedKibbo& kibbo : player->team) place.team.push_back({kibbo.data.id, kibbo.variant});
    }
    for (const ArenaRival& rival : group.rivals) {
        ArenaPlace& place = places.emplace_back();
        place.id = rival.id;
        place.name = rival.username;
        place.avatarId = rival.avatar;
        place.score = ScoreOf(group, rival);
        place.team = rival.team;
    }
    // With equal scores the order stays, so players, who were added first, stand before rivals.
    std::ranges::stable_sort(places, std::greater(), &ArenaPlace::score);
    for (std::size_t i = 0; i < places.size(); ++i) {
        ArenaPlace& place = places[i];
        place.ranking = static_cast<int>(i) + 1;
        place.shard = group.number;
        const ArenaRules::Bracket* bracket = _rules.BracketOf(place.ranking);
        // The bracket lies in _rules.brackets, so the difference is its index. Places beyond all
        // brackets count as one more: with three brackets their rewardRank is 4.
        const auto number = bracket ? bracket - _rules.brackets.data() : std::ssize(_rules.brackets);
        place.rewardRank = static_cast<int>(number) + 1;
        // Who holds the last place of the better bracket has to be overtaken.
        const int better = number == 0 ? 1 : _rules.brackets[static_cast<std::size_t>(number) - 1].to;
        // With brackets to 3 and to 10, the sixth place has the score of the third as its target.
        // In the first bracket the target is the top score. The min keeps the index inside a short
        // list.
        place.target = places[std::min(i, static_cast<std::size_t>(better) - 1)].score;
    }
    return places;
}

// The group must exist and the id must be in its ranking.
ArenaPlace ArenaGroups::PlaceOf(const std::string& groupId, const std::string& playerId) {
    const std::vector<ArenaPlace> ranking = RankingOf(*_groups.Find(groupId));
    return *std::ranges::find(ranking, playerId, &ArenaPlace::id);
}

void ArenaGroups::AddScore(const std::string& groupId, const std::string& id, int change) {
    const ArenaGroup* group = _groups.Find(groupId);
    if (!group || !group->outcome.empty()) return;
    if (std::ranges::find(group->players, id) != group->players.end()) {
        int& score = players.Change(id).score;
        // Players stop at 0 at once, so a loss beyond that is forgotten. For rivals won may fall
        // below 0, and ScoreOf limits the sum.
        score = std::max(0, score + change);
    } else if (FindRival(groupId, id)) {
        // FindRival gives read access only, so the rival is looked up again in the group opened
        // for change.
        std::ranges::find(_groups.Change(groupId).rivals, id, &ArenaRival::id)->won += change;
    }
}

void ArenaGroups::Close(const std::string& season,
                        const std::function<void(const std::string&, const ArenaGroup&)>& visit) {
    for (int league = 0; league < ArenaRules::Leagues::kMost; ++league) {  // there may have been more when it began
        // Goes through a copy of the ids, as visit could change the list that Of refers to.
        for (const std::string& id : std::vector(_groups.Of(HolderOf(season, league)))) {
            ArenaGroup& group = _groups.Change(id);
            // Must come before the rivals are cleared, since they are part of the ranking. A group
            // that has its outcome already keeps it.
            group.outcome = RankingOf(group);
            group.rivals.clear();
            visit(id, group);
        }
    }
}
