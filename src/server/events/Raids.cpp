/*
 * Runs one raid per shard of players, from its announcement to the rewards. The calendar drives
 * OnPhase, while TendAll wakes in between for helper hits, the fall of a boss and the end of its
 * cleanup; both work through Tend. Fights report damage to Hit, and Hit or Tend calls Fall when no
 * health is left. Reward ranks the shard and puts the rewards in _owed, where players claim them.
 * Shards are numbered from 1 without gaps, and the loops over them stop at the first missing
 * number.
 */
#include "server/events/Raids.h"

#include "server/accounts/Till.h"

static const Service<Raids> raidsService;

using enum eRaidBossState;

Raids::Raids(GameServer& server)
    : server(server),
      players(server.Get<Players>()),
      battles(server.Get<Battles>()),
      rules(server.Config("events").As<RaidRules>("/raid")),
      calendar(server, "raid", {BUILD_UP, ACTIVE, GRACE, CLEANUP, REWARD, INACTIVE},
               [this](const Calendar::Stage& stage) { OnPhase(stage); }, !rules.bosses.empty() && !rules.places.empty()),
      _raids(server.store, "raid"),
      _fighters(server, "raid_fighter"),
      _owed(server, "raid_rewards", eRewardSource::RAID_BOSS) {
    server.Answer(this, &Raids::OnCheckEvents);
    server.Answer(this, &Raids::OnGetRewardBrackets);
    server.Answer(this, &Raids::OnGetScores);
    server.Answer(this, &Raids::OnGetPendingRewards);
    server.Answer(this, &Raids::OnClaimRewards);
    server.Answer(this, &Raids::OnFight);
    // An entry still noted in the fighter's record is given back when a session begins. The
    // exchange empties the field as it is read, so that happens once.
    server.sessions.OnBegin([this](const std::string& playerId) {
        const RaidFighter* known = _fighters.Find(playerId);
        if (known && !known->paid_with.empty())
            battles.unfinished.GiveBack(playerId,
                                        EntryPaidWith(std::exchange(_fighters.Change(playerId).paid_with, {})));
    });
    _tending = server.schedule.After(0, [this] { TendAll(); });
    _clockWatch = server.schedule.OnClockSet([this] { TendAll(); });
}

// ---- Who takes part

const std::string& Raids::ShardOf(const std::string& playerId) {
    if (const RaidFighter* known = _fighters.Find(playerId)) return known->shard;
    int number = 1;
    while (_raids.Find(std::to_string(number + 1))) ++number;
    if (std::ssize(_fighters.Of(std::to_string(number))) >= rules.shard_size) ++number;
    const std::string shard = std::to_string(number);
    // Added before Begin, so that HealthFor counts this player's level in the first raid of the
    // shard.
    const RaidFighter& added = _fighters.Add(playerId, {.shard = shard}, shard);
    if (!_raids.Find(shard)) {
        _raids.Add(shard, {.threat = rules.first_threat});
        const Calendar::Stage stage = calendar.current();
        // A shard opened in the middle of an event joins it at the current stage; after GRACE it
        // waits for the next one.
        if (const auto state = stage.As<eRaidBossState>(); state >= BUILD_UP && state <= GRACE) Begin(shard, stage);
    }
    return added.shard;
}

// Can dereference at once, because ShardOf makes the record. So even a question about the raid
// gives a new player a shard.
const Raid& Raids::RaidOf(const std::string& playerId) { return *_raids.Find(ShardOf(playerId)); }

RaidFighter& Raids::Fighter(const std::string& playerId, const Raid& raid) {
    RaidFighter& fighter = _fighters.Change(playerId);
    // Counts of an earlier raid are dropped when first needed and not when a raid begins, so
    // HealthFor and RankingOf have to compare fighter.raid themselves.
    if (fighter.raid != raid.id) fighter = {.shard = fighter.shard, .raid = raid.id};
    return fighter;
}

int Raids::StrongestLevelOf(const std::string& playerId) {
    int level = 1;
    for (const OwnedKibbo& kibbo : players.TeamOf(playerId)) level = std::max(level, kibbo.data.level);
    return level;
}

bool Raids::GivePermits(const std::string& playerId) {
    const Raid& raid = RaidOf(playerId);
    if (raid.state != ACTIVE) return false;
    RaidFighter& fighter = Fighter(playerId, raid);
    const double hours = (server.schedule.Now() - raid.begins) / 3600;
    // fighter.permits counts those given, not those held, so spending them brings no more. With 3
    // at the start, one per 4 hours and 3 given, 9 hours in makes 3 + 2 - 3 = 2 due.
    const int due = rules.permits.at_start + static_cast<int>(hours / rules.permits.hours) - fighter.permits;
    if (due < 1) return false;
    fighter.permits += due;
    server.Get<Rewards>().Give(playerId, MPRewardData(eRewardSource::RAID_BOSS, eRewardType::PERMIT, due));
    return true;
}

void Raids::TellAll(const std::string& shard, const PushedEvent& event) {
    for (const std::string& playerId : _fighters.Of(shard)) server.Push(playerId, event);
}

// Not with every hit: the games ask for more each time.
void Raids::TellHealth(const std::string& shard) {
    if (_tellings.contains(shard)) return;
    // The first change starts a wait of three seconds. Later ones are covered by the same message,
    // as Told reads the health when it goes out.
    _tellings[shard] = server.schedule.After(3, [this, shard] {
        _tellings.erase(shard);
        TellAll(shard, {ES_RAID_BOSS_STATE_CHANGED, Told(*_raids.Find(shard))});
    });
}

// ---- The course of a raid

void Raids::OnPhase(const Calendar::Stage& stage) {
    const auto phase = stage.As<eRaidBossState>();
    for (int number = 1; _raids.Find(std::to_string(number)); ++number) {
        const std::string shard = std::to_string(number);
        if (phase == BUILD_UP) Begin(shard, stage);
        const Raid& raid = *_raids.Find(shard);
        if (raid.id != stage.id) continue;
        // Brought up to the moment the stage began, so a boss that the helpers had beaten by then
        // falls before the stage changes.
        Tend(shard, stage.begins);
        if (phase == REWARD && raid.state < REWARD) Reward(shard);
        // A raid doesn't go back: a dead boss keeps BOSS_DEAD through GRACE and CLEANUP, as no
        // phase is both above and below that value. INACTIVE ends a raid from whatever state.
        if (phase == INACTIVE || (phase > raid.state && phase < BOSS_DEAD)) SetState(shard, phase);
    }
}

void Raids::Begin(const std::string& shard, const Calendar::Stage& stage) {
    const Raid last = *_raids.Find(shard);
    // After a threat of 4, a beaten boss is followed by 5 and one that got away by 3, but not by
    // less than 1. The first raid keeps the first_threat set in ShardOf.
    const int threat = last.id.empty() ? last.threat : last.beaten > 0 ? last.threat + 1 : std::max(last.threat - 1, 1);
    Raid& raid = _raids.Change(shard);
    raid = {.id = stage.id, .number = stage.event, .state = stage.As<eRaidBossState>(), .threat = threat,
            .health = HealthFor(shard, last, threat), .begins = calendar.BeginOf("ACTIVE"), .ends = calendar.BeginOf("GRACE")};
    TellAll(shard, {ES_RAID_BOSS_ADDED, Told(raid)});
    _tending = server.schedule.After(0, [this] { TendAll(); });
}

// For as many as fought last time, or for one.
int Raids::HealthFor(const std::string& shard, const Raid& last, int threat) {
    int levels = 0, highest = 1;
    for (const std::string& playerId : _fighters.Of(shard)) {
        const RaidFighter& fighter = *_fighters.Find(playerId);
        const int level = StrongestLevelOf(playerId) + 10;  // even the smallest hit hard enough
        highest = std::max(highest, level);
        if (fighter.raid == last.id && fighter.damage > 0) levels += level;
    }
    const float toughness = 1 + rules.health.per_threat * static_cast<float>(threat);
    static constexpr float kMost = 1e9f;
    return static_cast<int>(
        std::min(static_cast<float>(rules.health.per_level) * static_cast<float>(std::max(levels, highest)) * toughness, kMost));
}

void Raids::SetState(const std::string& shard, eRaidBossState state) {
    Raid& raid = _raids.Change(shard);
    raid.state = state;
    if (state == INACTIVE) return TellAll(shard, {ES_RAID_BOSS_REMOVED, {{"raid_event_id", raid.id}}});
    // Permits come after the state is set, since GivePermits refuses unless the raid is ACTIVE.
    if (state == ACTIVE)
        for (const std::string& playerId : _fighters.Of(shard))
            if (server.sessions.Of(playerId)) GivePermits(playerId);
    TellAll(shard, {ES_RAID_BOSS_STATE_CHANGED, Told(raid)});
    // Ends the fights still open when the time is up. The loop walks a copy, so a fight that
    // leaves _fights as it ends doesn't upset it.
    if (state == CLEANUP)
        for (const auto& [playerId, fight] : std::map(_fights))
            if (ShardOf(playerId) == shard) fight->Break(eMPBattleTurnResult::WIN, true);
    _tending = server.schedule.After(0, [this] { TendAll(); });
}

void Raids::Tend(const std::string& shard, double time) {
    const Raid& raid = *_raids.Find(shard);
    // Nobody may have looked when the helpers dealt the last blow, so the loop goes hit by hit
    // from the start to find when that was. It ends because HealthLeft at `time` was already 0.
    if (raid.state == ACTIVE && raid.HealthLeft(rules.helpers, time) == 0) {
        double fall = raid.begins;
        while (raid.HealthLeft(rules.helpers, fall) > 0) fall = raid.NextHit(rules.helpers, fall);
        Fall(shard, fall);
    }
    // Follows in the same call, so after a long stop the fall and the rewards are caught up
    // together.
    if (raid.state == BOSS_DEAD && time >= EndOf(raid)) Reward(shard);
}

void Raids::TendAll() {
    static constexpr double kRetry = 60;  // seconds, if something goes wrong
    // Planned before the work, so that an exception on the way leaves another try; the last line
    // puts the real time in its place.
    _tending = server.schedule.After(kRetry, [this] { TendAll(); });
    const double now = server.schedule.Now();
    double next = now + 3600;
    for (int number = 1; _raids.Find(std::to_string(number)); ++number) {
        const std::string shard = std::to_string(number);
        Tend(shard, now);
        const Raid& raid = *_raids.Find(shard);
        if (raid.state == BOSS_DEAD) next = std::min(next, EndOf(raid));
        if (raid.state != ACTIVE) continue;
        // The helpers' next hit may be the last one, so it sets the next run. With neither an
        // active raid nor a dead boss that is an hour away.
        next = std::min(next, raid.NextHit(rules.helpers, now));
        for (const std::string& playerId : _fighters.Of(shard))
            if (server.sessions.Of(playerId)) GivePermits(playerId);
        TellHealth(shard);
    }
    _tending = server.schedule.At(next, [this] { TendAll(); });
}

void Raids::Fall(const std::string& shard, double time) {
    Raid& raid = _raids.Change(shard);
    // Set first, because SetState tells the raid, and Told and EndOf read this: the health left
    // becomes 0 and the cleanup is counted from here.
    raid.beaten = time;
    SetState(shard, BOSS_DEAD);
    for (const auto& [playerId, fight] : std::map(_fights))
        if (ShardOf(playerId) == shard && !fight->HasBeatenBoss()) fight->BossFell();
}

double Raids::EndOf(const Raid& raid) const {
    switch (raid.state) {
        case BUILD_UP: return raid.begins;
        case ACTIVE: return raid.ends;
        case GRACE: return calendar.BeginOf("CLEANUP");
        // With 60 minutes of cleanup, a boss beaten at 10:00 gives way to the rewards at 11:00, or
        // earlier if the calendar's REWARD begins before that.
        case BOSS_DEAD: return std::min(raid.beaten + rules.cleanup_minutes * 60, calendar.BeginOf("REWARD"));
        case CLEANUP: return calendar.BeginOf("REWARD");
        default: return calendar.BeginOf("INACTIVE");
    }
}

Wire::Value Raids::Told(const Raid& raid) const {
    // The place follows from raid.number alone, so it needn't be stored, and OnFight checks for
    // the same one as is told here.
    const RaidRules::Place& place = Calendar::InTurn(rules.places, raid.number);
    MPRaidBossData told;
    told.netId = raid.id;
    told.boss_id = told.assetId = BossOf(raid).boss_id;
    told.spawn_location = std::to_string(place.cell.x) + "," + std::to_string(place.cell.z);
    told.worldId = place.world_id;
    told.threatLevel = std::min(raid.threat, 17);
    told.initialHealth = raid.health;
    told.currentHealth = HealthLeft(raid);
    told.totalDamageDone = raid.health - told.currentHealth;
    told.healthBars = 3 + raid.threat / 2;
    told.bossState = raid.state;
    told.nextStateTimestamp = Wire::Moment(EndOf(raid));
    told.permitBuyIn = rules.permits.cost;
    told.ticketBuyIn = rules.permits.coupons;
    told.permitStart = rules.permits.at_start;
    return Wire::Write(told, {"raid_event_id", "boss_id", "asset_id", "spawn_location", "world_id", "threat_lvl",
                              "current_health", "initial_health", "max_health_bars", "total_damage", "current_state",
                              "event_state_next_timestamp", "permit_buy_in", "ticket_buy_in", "permit_start"});
}

Nothing Raids::OnCheckEvents(Session& session, const CheckEvents&) {
    const Raid& raid = RaidOf(session.playerId);
    if (raid.state == INACTIVE) {
        // Whoever comes from a battle has missed its end.
        if (!raid.id.empty()) server.Push(session.playerId, {ES_RAID_BOSS_REMOVED, {{"raid_event_id", raid.id}}});
        return {};
    }
    const bool hasMorePermits = GivePermits(session.playerId);
    Wire::Value told = Told(raid);
    told["shard_id"] = ShardOf(session.playerId);
    server.Push(session.playerId, {ES_RAID_BOSS_ADDED, told});
    if (hasMorePermits) server.Push(session.playerId, {ES_RAID_BOSS_STATE_CHANGED, told});  // the game asks for them
    return {};
}

// ---- Fighting it

Nothing Raids::OnFight(Session& session, const FightRaidBoss& request) {
    const std::string& playerId = session.playerId;
    // Returns before Take, so a repeated request isn't charged again.
    if (_fights.contains(playerId)) return {};  // asked again
    const Raid& raid = RaidOf(playerId);
    const Room* room = battles.world.RoomOf(playerId);
    if (raid.state != ACTIVE || request.raid_boss_id != BossOf(raid).boss_id || !room ||
        room->world.world_id != std::to_string(Calendar::InTurn(rules.places, raid.number).world_id))
        throw Refusal{"FAILED"};
    if (battles.IsFighting(playerId)) throw Refusal{"OPPONENT_STATE_INVALID"};
    const bool usesPermits = request.currency == "permits";
    if (!usesPermits && request.currency != "coupons") throw Refusal{"FAILED"};
    const Unfinished::Entry entry = EntryPaidWith(request.currency);
    server.Get<Till>().Take(playerId, usesPermits ? eCurrencyType::PERMIT : eCurrencyType::COUPON, entry.amount,
                            usesPermits ? "FAILED" : "NOT_ENOUGH_COUPONS");
    const auto fight = std::make_shared<RaidBattle>(*this, playerId);
    battles.Begin(fight);
    battles.unfinished.Paid(playerId, entry);
    _fights[playerId] = fight;
    return {};
}

void Raids::Hit(const std::string& playerId, int damage) {
    const std::string shard = ShardOf(playerId);
    // The state isn't asked for: a fight begun while ACTIVE may go on through GRACE and still beat
    // the boss. Turns that took nothing, or that end after the fall, don't count.
    if (damage < 1 || _raids.Find(shard)->beaten > 0) return;
    Raid& raid = _raids.Change(shard);
    raid.damage += damage;
    Fighter(playerId, raid).damage += damage;
    server.Get<Deeds>().Did(playerId, eChallengeTagType::RaidBossDamage, damage);
    if (HealthLeft(raid) == 0) Fall(shard, server.schedule.Now());
    else TellHealth(shard);
}

// ---- The ranking and its rewards

Raids::Ranking Raids::RankingOf(const std::string& shard) {
    const Raid& raid = *_raids.Find(shard);
    Ranking ranking;
    for (const std::string& playerId : _fighters.Of(shard)) {
        const RaidFighter& fighter = *_fighters.Find(playerId);
        if (fighter.raid != raid.id || fighter.damage < 1) continue;
        const PlayerRecord* player = players.records.Find(playerId);
        if (!player) continue;
        MPRaidBossLeaderboardEntry& entry = ranking.emplace_back(playerId, MPRaidBossLeaderboardEntry{}).second;
        entry.name = player->username;
        entry.avatarId = player->avatarId;
        entry.score = fighter.damage;
    }
    const std::vector<int> hurt = raid.HelpersDamage(rules.helpers, server.schedule.Now());
    for (std::size_t i = 0; i < hurt.size(); ++i) {
        if (hurt[i] < 1) continue;
        MPRaidBossLeaderboardEntry& entry = ranking.emplace_back("", MPRaidBossLeaderboardEntry{}).second;
        entry.name = rules.helpers.names[i].username;
        entry.avatarId = rules.helpers.names[i].avatar;
        entry.score = hurt[i];
    }
    std::ranges::stable_sort(ranking, std::ranges::greater(), [](const auto& place) { return place.second.score; });
    for (std::size_t i = 0; i < ranking.size(); ++i) ranking[i].second.ranking = static_cast<int>(i) + 1;
    return ranking;
}

// The top three and the places around the player's own. For place 10 and a range of 6, half is 3,
// which gives 1 to 3 and 7 to 13; for place 1, last becomes 7. Someone without a place is treated
// as first. The clamp keeps a large range to 54 rows.
std::vector<Wire::Value> Raids::Around(const Ranking& ranking, const std::string& playerId, int range) {
    const auto own = std::ranges::find(ranking, playerId, [](const auto& place) { return place.first; });
    const int first = own == ranking.end() ? 1 : own->second.ranking, half = std::clamp(range, 0, 50) / 2;
    std::vector<Wire::Value> rows;
    for (auto [id, entry] : ranking) {
        // Nobody above, the more below.
        const int last = std::max(first + half, 2 * half + 1);
        if (entry.ranking > 3 && (entry.ranking < first - half || entry.ranking > last)) continue;
        entry.isLocalPlayer = id == playerId;
        rows.push_back(Wire::Write(entry));
    }
    return rows;
}

RaidScoresResponse Raids::OnGetScores(Session& session, const GetRaidScores& request) {
    const Raid& raid = RaidOf(session.playerId);
    return {raid.id, Around(RankingOf(ShardOf(session.playerId)), session.playerId, request.range)};
}

// Leaves no more than one id in each list, the one that Add reads with front(). Where there are
// several, raid.number picks whose turn it is.
std::vector<RaidRewardLine> Raids::RewardsOf(const Raid& raid) const {
    std::vector<RaidRewardLine> lines = rules.rewards;
    for (RaidRewardLine& line : lines) {
        line.raid_event_id = raid.id;
        for (auto* kibbos : {&line.base_parameters.ids, &line.bonus_parameters.ids})
            if (kibbos->size() > 1) *kibbos = {Calendar::InTurn(*kibbos, raid.number)};
    }
    return lines;
}

RewardBracketResponse Raids::OnGetRewardBrackets(Session& session, const GetRewardBrackets&) {
    RewardBracketResponse told;
    for (const RaidRewardLine& line : RewardsOf(RaidOf(session.playerId))) told.results.push_back(Wire::Write(line));
    return told;
}

static void Add(Wire::Value& rewards, const std::string& type, int amount, const RaidRewardLine::Parameters& parameters) {
    if (type.empty()) return;
    Wire::Value& reward = rewards.emplace_back(Wire::Value{{"type", type}, {"amount", amount}});
    if (parameters.ids.empty()) return;
    reward[type == "KIBBO" ? "kibbo_id" : "item_id"] = parameters.ids.front();
    reward["level"] = std::max(parameters.level, 1);
}

void Raids::Reward(const std::string& shard) {
    const Raid& raid = *_raids.Find(shard);
    const Ranking ranking = RankingOf(shard);
    const std::vector<RaidRewardLine> lines = RewardsOf(raid);
    const Wire::Value told = Told(raid), toldLines = Wire::Give(lines, Wire::eAbsent::LEFT_OUT);
    for (const auto& [playerId, entry] : ranking) {
        // Helpers get nothing but keep their places, so they can push a player into a lower
        // bracket.
        if (playerId.empty()) continue;
        Wire::Value rewards = Wire::Value::array();
        for (const RaidRewardLine& line : lines) {
            // Both ends count, and a player within several brackets gets the rewards of each.
            if (entry.ranking < line.reward_bracket_start || entry.ranking > line.reward_bracket_end) continue;
            Add(rewards, line.base_type, line.base_quantity, line.base_parameters);
            if (raid.beaten > 0) Add(rewards, line.bonus_type, line.bonus_quantity, line.bonus_parameters);
        }
        _owed.Owe(playerId, raid.id,
                  {{"event_id", raid.id},
                   {"rewards", toldLines},
                   {"scores", {{"results", Around(ranking, playerId, 6)}}},
                   {"event_data", told},
                   {"did_win", {{"did_win", raid.beaten > 0}}}},
                  std::move(rewards));
    }
    // Comes last: if something throws before, the state stays and Reward can run again, while Owe
    // passes over players already noted.
    SetState(shard, REWARD);
}

ReceiveRaidRewardsResponse Raids::OnGetPendingRewards(Session& session, const GetPendingRaidRewards&) {
    return {_owed.ToldTo(session.playerId)};
}

ReceiveRaidRewardsResponse Raids::OnClaimRewards(Session& session, const ClaimRaidRewards& request) {
    // The player comes from the session and not from the request, so a claim reaches just the
    // caller's own rewards.
    return {_owed.Claim(session.playerId, request.event_id)};
}
