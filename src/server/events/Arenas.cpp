/*
 * Runs the arena from season to season and from request to battle. The calendar calls OnPhase,
 * which breaks the running battles at the kickout, settles the groups at the cooldown and then
 * tells all players. OnFight joins the player to a group, takes payment, picks an opponent and
 * fixes what the battle will win or cost; CountBattle applies those figures when it ends. Scores
 * and rankings live in _groups, while _owed keeps what a settled season has won until it is
 * claimed, and GroupOf looks in both to find a player's group.
 */
#include "server/events/Arenas.h"

#include "content/KibboDefs.h"
#include "engine/core/Choice.h"

static const Service<Arenas> arenasService;

static constexpr const char* kEnergy = "energy";

// Members are built in the order of the header: _groups keeps a reference to _rules, and the
// calendar comes last since its listener uses the others.
Arenas::Arenas(GameServer& server)
    : _server(server),
      _players(server.Get<Players>()),
      _till(server.Get<Till>()),
      _battles(server.Get<Battles>()),
      _rules(server.Config("events").As<ArenaRules>("/arena")),
      _groups(server, _rules),
      _owed(server, "arena_reward", eRewardSource::ARENA),
      _calendar(server, "arena",
                {eArenaPhase::ACTIVE, eArenaPhase::GRACE_NO_NEW_BATTLES, eArenaPhase::GRACE_KICKOUT, eArenaPhase::COOLDOWN,
                 eArenaPhase::ENDED},
                [this](const Calendar::Stage& stage) { OnPhase(stage); }) {
    server.Answer(this, &Arenas::OnGetArenas);
    server.Answer(this, &Arenas::OnGetScores);
    server.Answer(this, &Arenas::OnGetEnergy);
    server.Answer(this, &Arenas::OnGetRewards);
    server.Answer(this, &Arenas::OnGetPendingRewards);
    server.Answer(this, &Arenas::OnClaimRewards);
    server.Answer(this, &Arenas::OnFight);
    server.FollowMaintenance("The arena", "/arena/season/maintenance", _rules.season.maintenancePending, [this] {
        _server.PushToAll({ES_ARENA_EVENT_PHASE_CHANGE, Told(_calendar.current())});
    });
    _battles.unfinished.OnPayBack(kEnergy, [this](const std::string& playerId, int amount) {
        _groups.players.Change(playerId).energy += amount;
    });
    // The mark is emptied before GiveBack is called, so a second session finds nothing to return.
    // The amount is the cost in the present rules, as the record tells only what kind it was.
    server.sessions.OnBegin([this](const std::string& playerId) {
        const ArenaPlayer* known = _groups.players.Find(playerId);
        if (known && !known->paid_with.empty())
            _battles.unfinished.GiveBack(
                playerId, EntryPaidWith(std::exchange(_groups.players.Change(playerId).paid_with, {}) == kEnergy));
    });
    _battles.OnEnd([this](const RunningBattle& battle, const Side& player, eMPBattleTurnResult outcome,
                          MPBattleTurnOpponentData& told) { CountBattle(battle, player, outcome, told); });
}

// ---- The season

void Arenas::OnPhase(const Calendar::Stage& stage) {
    const auto phase = stage.As<eArenaPhase>();
    // CountBattle erases from _running, so the loop walks a map that was taken out first and no
    // erase can spoil its iteration. FORCE_END leaves the scores alone.
    if (phase == eArenaPhase::GRACE_KICKOUT)
        for (const auto& [id, battle] : std::exchange(_running, {})) battle->Break(eMPBattleTurnResult::FORCE_END);
    if (phase == eArenaPhase::COOLDOWN) Settle(stage);
    const bool isNew = phase == eArenaPhase::ACTIVE;
    _server.PushToAll({isNew ? ES_ARENA_EVENT_STARTED : ES_ARENA_EVENT_PHASE_CHANGE, Told(stage)});
}

// BeginOf goes by the calendar's current event. Calendar::Begin stores its mark before it calls
// OnPhase, so there the stage and the reward time belong to the same event.
Wire::Value Arenas::Told(const Calendar::Stage& stage) const {
    MPArenaEventData season = _rules.season;
    season.id = stage.id;
    season.phase = stage.As<eArenaPhase>();
    season.nextStateTimestamp.seconds = stage.ends;
    season.rewardsTimestamp.seconds = _calendar.BeginOf("COOLDOWN");
    return season.Give(_server.schedule.Now());
}

void Arenas::Settle(const Calendar::Stage& stage) {
    _groups.Close(stage.id, [&](const std::string& groupId, const ArenaGroup& group) {
        const auto size = static_cast<float>(group.outcome.size());
        for (const ArenaPlace& place : group.outcome) {
            if (std::ranges::find(group.players, place.id) == group.players.end()) continue;
            const auto rank = static_cast<float>(place.ranking);
            // The shares are of all places, rivals included. With 20 places and the default
            // shares, ranks 1 to 4 go up, 16 to 20 go down and 5 to 15 stay.
            const int step = rank <= size * _rules.leagues.up ? 1 : rank > size * (1 - _rules.leagues.down) ? -1 : 0;
            _groups.players.Change(place.id).league = std::clamp(group.league + step, 0, _rules.leagues.count - 1);
            const ArenaRules::Bracket* bracket = _rules.BracketOf(place.ranking);
            // No bracket means no reward, but the league has changed by then.
            if (!bracket) continue;
            // A copy, because the coins grow with the league just played, not the one moved to:
            // 100 coins in league 2 become 150 at .25 a league.
            Wire::Value rewards = bracket->rewards;
            for (Wire::Value& reward : rewards)
                if (reward["type"] == "COIN") reward["amount"] = _rules.CoinsIn(group.league, reward["amount"]);
            // The group's id goes along so that GroupOf still finds this ranking after the
            // player's own record has moved on to another season.
            const Wire::Value told{{"event_id", stage.id},
                                   {"rank", place.ranking},
                                   {"event_data", Told(stage)},
                                   {"rewards", ToldBrackets(group.league, bracket)},
                                   {"group", groupId}};
            _owed.Owe(place.id, stage.id, told, std::move(rewards));
        }
    });
}

// `only` is compared by address, so it must point into _rules.brackets, as BracketOf's answer
// does. Null tells them all. Coins are scaled here as in Settle, so what is promised matches what
// is owed.
std::vector<Wire::Value> Arenas::ToldBrackets(int league, const ArenaRules::Bracket* only) const {
    std::vector<Wire::Value> lines;
    for (const ArenaRules::Bracket& bracket : _rules.brackets) {
        if (only && &bracket != only) continue;
        int order = 0;
        for (const Wire::Value& told : bracket.rewards) {
            const MPRewardData reward(eRewardSource::ARENA, told);
            const bool isCoins = reward.type == eRewardType::COIN;
            Wire::Value ids = Wire::Value::array();
            if (reward.id) ids.push_back(*reward.id);
            lines.push_back(
                {{"rewards_name", "Arena"},
                 {"bracket_start", bracket.from},
                 {"bracket_end", bracket.to},
                 {"base_type", NameOf(reward.type)},
                 {"base_quantity", isCoins ? _rules.CoinsIn(league, reward.amountOffered) : reward.amountOffered},
                 {"base_parameters", {{"ids", ids}}},
                 {"sort_order", order++}});
        }
    }
    return lines;
}

std::string Arenas::GroupOf(const std::string& playerId, const std::string& eventId) {
    for (const Wire::Value& told : _owed.ToldTo(playerId))
        if (told["event_id"] == eventId) return told["group"];
    const ArenaPlayer* player = _groups.players.Find(playerId);
    return player && player->season == eventId ? player->group : "";
}

// ---- What players want to know

MPArenaListResponse Arenas::OnGetArenas(Session&, const GetArenas&) {
    const Calendar::Stage stage = _calendar.current();
    if (stage.As<eArenaPhase>() == eArenaPhase::ENDED) return {};
    return {{Told(stage)}};
}

ArenaLeaderboardResponse Arenas::OnGetScores(Session& session, const GetArenaScores& request) {
    const ArenaGroup* group = _groups.Find(GroupOf(session.playerId, request.event_id));
    if (!group) throw Refusal{"ARENA_UNREGISTERED_PLAYER_ERROR"};
    ArenaLeaderboardResponse told{.id = request.event_id};
    // Rows come best first and `bracket` stays 0 up to the player's own. The first row after it
    // with a higher rewardRank gives the relegation score: if the player has 2, and rows with 3
    // follow at 240 and 210, it is 240.
    int bracket = 0;
    for (ArenaPlace& place : _groups.RankingOf(*group)) {
        place.isLocalPlayer = place.id == session.playerId;
        if (place.isLocalPlayer) {
            told.promotion_trophy_amount = place.target;
            bracket = place.rewardRank;
        } else if (bracket > 0 && place.rewardRank > bracket && told.relegation_trophy_amount == 0) {
            told.relegation_trophy_amount = place.score;
        }
        told.results.push_back(Wire::Write<MPArenaLeaderboardEntry>(place));
    }
    return told;
}

ArenaEnergyResponse Arenas::OnGetEnergy(Session& session, const GetArenaEnergy& request) {
    const ArenaPlayer* known = _groups.players.Find(session.playerId);
    if (!known || known->season != request.event_id)
        return {_rules.season.startingEnergy, Wire::Moment(_server.schedule.Now())};
    // Refilled in a copy: asking changes no record, and the stored time is enough to work it out
    // again later.
    ArenaPlayer player = *known;
    Refill(player);
    return {player.energy, Wire::Moment(player.energy_time)};
}

ArenaRewardsResponse Arenas::OnGetRewards(Session& session, const GetArenaRewards& request) {
    const ArenaGroup* group = _groups.Find(GroupOf(session.playerId, request.event_id));
    const ArenaPlayer* player = _groups.players.Find(session.playerId);
    return {ToldBrackets(group ? group->league : player ? player->league : 0)};
}

ArenaPendingRewardsResponse Arenas::OnGetPendingRewards(Session& session, const GetPendingArenaRewards&) {
    return {_owed.ToldTo(session.playerId)};
}

ArenaPendingRewardsResponse Arenas::OnClaimRewards(Session& session, const ClaimArenaRewards& request) {
    // GroupOf may find the group among the owed rewards alone, so it is asked before Claim touches
    // them.
    const std::string group = GroupOf(session.playerId, request.event_id);
    const auto given = _owed.Claim(session.playerId, request.event_id);
    _groups.Leave(group, session.playerId);
    return {given};
}

// ---- Into a battle

void Arenas::Refill(ArenaPlayer& player) const {
    const double now = _server.schedule.Now(), interval = _rules.season.energyRefilTimeMinutes * 60;
    player.energy_time = std::min(player.energy_time, now);  // the clock may have been set back
    // Whole steps only. At 10 minutes a step, 25 minutes add 2 energy and move energy_time on by
    // 20, so the 5 left over count towards the next step.
    const double gained = std::floor((now - player.energy_time) / interval);
    // Compared as a double, so that a long absence can't overflow the int. A full store starts its
    // wait anew from now; energy beyond the maximum stays.
    if (player.energy + gained >= _rules.season.maxEnergy) {
        player.energy = std::max(player.energy, _rules.season.maxEnergy);
        player.energy_time = now;
    } else {
        player.energy += static_cast<int>(gained);
        player.energy_time += gained * interval;
    }
}

bool Arenas::Pay(const std::string& playerId, ArenaPlayer& player, bool useEnergy) {
    Refill(player);
    // Energy pays the whole cost or none of it. If it falls short, coupons are taken even though
    // energy was asked for, and only the code handed to Take tells the two requests apart.
    if (useEnergy && player.energy >= _rules.season.battleEnergyCost) {
        player.energy -= _rules.season.battleEnergyCost;
        return true;
    }
    _till.Take(playerId, eCurrencyType::COUPON, _rules.season.battlePremiumEnergyCost,
               useEnergy ? "NOT_ENOUGH_ENERGY" : "NOT_ENOUGH_COUPONS");
    return false;
}

Unfinished::Entry Arenas::EntryPaidWith(bool energy) const {
    return energy ? Unfinished::Entry{kEnergy, _rules.season.battleEnergyCost}
                  : Unfinished::Entry{"coupons", _rules.season.battlePremiumEnergyCost};
}

ArenaMatchmakingResponse Arenas::OnFight(Session& session, const FightArenaBot& request) {
    const std::string& id = session.playerId;
    const Calendar::Stage season = _calendar.current();
    // These checks stand before Join and Pay, so whoever they refuse has neither entered the
    // season nor paid.
    if (_rules.season.maintenancePending) throw Refusal{"ARENA_MAINTENANCE"};
    if (season.id != request.event_id || season.As<eArenaPhase>() != eArenaPhase::ACTIVE)
        throw Refusal{"ARENA_NOT_ACTIVE"};
    if (_battles.IsFighting(id)) throw Refusal{"OPPONENT_STATE_INVALID"};
    if (!_battles.world.RoomOf(id)) throw Refusal{"FAILED"};

    ArenaPlayer& player = _groups.Join(id, season);
    const bool usedEnergy = Pay(id, player, request.use_energy);
    _players.HealActiveDeck(id);
    // Taken after the healing and before the opponent is sought: LevelOf measures rivals by this
    // team, and others will meet it when they draw this player.
    player.team = _players.TeamOf(id);

    // CountBattle doesn't count a battle that ended by FORCE_END, so a tutorial broken that way
    // can be had again.
    ArenaMatch match =
        request.is_tutorial && player.battles == 0 ? MakeTutorial(id, player) : FindOpponent(id, player);
    match.group = player.group;
    match.terms.eventId = season.id;
    match.terms.usedEnergy = usedEnergy;
    const auto battle = std::make_shared<ArenaBattle>(_battles, id, std::move(match));
    _battles.Begin(battle);
    _battles.unfinished.Paid(id, EntryPaidWith(usedEnergy));
    // A bare pointer that doesn't keep the battle alive; CountBattle has to erase it at the end.
    // The match was moved into the battle, so the answer is read from there.
    _running[battle->id] = battle.get();
    const MPArenaBattleMetaData& terms = battle->match.terms;
    return {terms.eventId,       terms.shardId,    terms.targetTrophyCount, terms.attackerScore, terms.defenderScore,
            terms.foundOpponent, terms.usedEnergy, terms.attackerEnergy,    terms.attackerRank};
}

// Levels 10, 13 and 16 average 13; a share of .75 gives 9.75, hence 10. An empty team is divided
// by 1 and ends at the lower bound 2.
static int LevelOf(const std::vector<OwnedKibbo>& team, float share) {
    int sum = 0;
    for (const OwnedKibbo& kibbo : team) sum += kibbo.data.level;
    const float average = static_cast<float>(sum) / static_cast<float>(std::max<std::size_t>(team.size(), 1));
    return std::clamp(static_cast<int>(std::round(average * share)), 2, KibboDefs::kKibboLevelMax);
}

static OwnedKibbo MakeKibbo(const ArenaLeaderboardKibbo& like, int level) {
    const auto kibbo = KibboDefs::GetNewKibboData(like.id, level, eIVSetUp::RANDOM, eEVSetUp::NONE);
    if (!kibbo) throw std::logic_error("no such species: " + like.id);
    return {.data = *kibbo, .variant = like.variant};
}

// Somebody near in the ranking.
ArenaMatch Arenas::FindOpponent(const std::string& playerId, const ArenaPlayer& player) {
    static constexpr std::size_t kNear = 5;
    std::vector<ArenaPlace> others = _groups.RankingOf(*_groups.Find(player.group));
    std::erase_if(others, [&](const ArenaPlace& place) { return place.id == playerId; });
    if (others.empty()) throw Refusal{"FAILED"};
    // Nearest by score, above or below; equal distances keep the ranking's order. To a player at
    // 100, others at 180, 130 and 40 come as 130, 40, 180. One of the nearest five is then drawn.
    std::ranges::stable_sort(others, {}, [&](const ArenaPlace& place) { return std::abs(place.score - player.score); });
    others.resize(std::min(others.size(), kNear));
    const ArenaPlace found = PickRandom(others);

    ArenaMatch match{.intelligence = _rules.rivals.intelligence};
    if (const ArenaRival* rival = _groups.FindRival(player.group, found.id)) {
        match.opponent.netId = rival->id;
        match.opponent.username = rival->username;
        match.opponent.avatarId = rival->avatar;
        match.opponent.level = _players.records.Find(playerId)->Level();
        // As many as they face.
        for (std::size_t i = 0; i < std::min(player.team.size(), rival->team.size()); ++i)
            match.team.push_back(MakeKibbo(rival->team[i], LevelOf(player.team, rival->level)));
    } else {
        // A player is met with the team kept from their own last battle, whatever they carry now,
        // so the kibboies that came with the profile are dropped.
        match.opponent = _players.Told(found.id);
        match.opponent.kibboies.clear();
        match.team = _groups.players.Find(found.id)->team;
    }
    match.terms.foundOpponent = true;
    SetTerms(match, playerId, player, found.score);
    return match;
}

// Somebody easy, for a first time.
ArenaMatch Arenas::MakeTutorial(const std::string& playerId, const ArenaPlayer& player) {
    const ArenaRules::Tutorial& rules = _rules.tutorial;
    ArenaMatch match{.isTutorial = true};
    match.opponent.netId = FightArenaBot::kTutorialOpponentId;
    match.opponent.username = rules.username;
    match.opponent.avatarId = rules.avatar;
    match.opponent.level = 1;
    match.team.push_back(MakeKibbo({rules.species}, LevelOf(player.team, rules.level)));
    // The opponent gets the player's own score, which puts the stakes in the middle: by default 30
    // to win and at most 13 to lose.
    SetTerms(match, playerId, player, player.score);
    return match;
}

// The stakes are fixed here, before the battle; CountBattle applies them even if scores have
// shifted meanwhile.
void Arenas::SetTerms(ArenaMatch& match, const std::string& playerId, const ArenaPlayer& player, int defenderScore) {
    const ArenaPlace own = _groups.PlaceOf(player.group, playerId);
    MPArenaBattleMetaData& terms = match.terms;
    terms.shardId = own.shard;
    terms.targetTrophyCount = own.target;
    terms.attackerRank = own.ranking;
    terms.attackerEnergy = player.energy;
    terms.attackerScore = player.score;
    terms.defenderScore = defenderScore;
    const ArenaRules::Trophies& trophies = _rules.trophies;
    const float ahead = static_cast<float>(defenderScore - player.score) / static_cast<float>(trophies.far);
    // A share of 0 is an opponent `far` behind, 1 one as far ahead. With the defaults, 100 against
    // 250 is .5 ahead, a share of .75: a win brings 35, a defeat costs 9.
    const auto from = [share = std::clamp(.5f + ahead / 2, 0.f, 1.f)](const std::array<int, 2>& range) {
        return static_cast<int>(std::round(std::lerp(static_cast<float>(range[0]), static_cast<float>(range[1]), share)));
    };
    terms.attackerWinDelta = from(trophies.win);
    // No more can be lost than there is: at a score of 6 a defeat costs 6 at most.
    terms.attackerLoseDelta = -std::min(from(trophies.loss), player.score);
    terms.eloForRunning = terms.attackerLoseDelta;
    // The defender's stakes are half the attacker's, rounded toward zero: 35 and 9 become 17 and
    // 4.
    terms.defenderWinDelta = -terms.attackerLoseDelta / 2;
    terms.defenderLoseDelta = -std::min(terms.attackerWinDelta / 2, defenderScore);
}

// ---- What comes of it

void Arenas::CountBattle(const RunningBattle& battle, const Side& player, eMPBattleTurnResult outcome,
                         MPBattleTurnOpponentData& told) {
    const auto* arena = dynamic_cast<const ArenaBattle*>(&battle);
    if (!arena) return;
    _running.erase(battle.id);
    const ArenaMatch& match = arena->match;
    // Whatever isn't a win counts as a defeat, save FORCE_END, which changes neither score nor
    // count.
    if (outcome != eMPBattleTurnResult::FORCE_END) {
        const bool hasWon = outcome == eMPBattleTurnResult::WIN;
        ++_groups.players.Change(player.netId).battles;
        _groups.AddScore(match.group, player.netId, hasWon ? match.terms.attackerWinDelta : match.terms.attackerLoseDelta);
        _groups.AddScore(match.group, match.opponent.netId,
                         hasWon ? match.terms.defenderLoseDelta : match.terms.defenderWinDelta);
    }
    // Read after both scores have changed, so the place told is the new one.
    const ArenaPlace own = _groups.PlaceOf(match.group, player.netId);
    told.score = own.score;
    told.rank = own.ranking;
}
