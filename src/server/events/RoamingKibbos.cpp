/*
 * Runs the chase after a Kibbo that moves from world to world while the calendar's event lasts. A
 * bought pass fixes what its holder hunts, and PlaceIn works out from it where the Kibbo is in a
 * given cycle, so no place is ever stored. From the first pass on, AwaitMove plans one move after
 * the other, breaking off fights and telling the hunters. OnFight builds the Kibbo from the pass,
 * and FightEnded writes its wounds or the victory back there for the next try.
 */
#include "server/events/RoamingKibbos.h"

#include <random>

#include "content/KibboDefs.h"
#include "engine/core/Random.h"
#include "server/events/RoamingBattle.h"

static const Service<RoamingKibbos> roamingKibbosService;

RoamingKibbos::RoamingKibbos(GameServer& server)
    : _server(server),
      _battles(server.Get<Battles>()),
      _players(server.Get<Players>()),
      _till(server.Get<Till>()),
      _settings(server.Config("events").As<Settings>("/roaming")),
      _calendar(server, "roaming", {eMovingKibbosPhase::ACTIVE, eMovingKibbosPhase::GRACE, eMovingKibbosPhase::END},
                [this](const Calendar::Stage& stage) { PhaseBegan(stage); },
                !_settings.kibbos.empty() && !_settings.hideouts.empty()),
      _passes(server, "roaming_pass") {
    server.Answer(this, &RoamingKibbos::OnGetMovingKibbos);
    server.Answer(this, &RoamingKibbos::OnBuyPass);
    server.Answer(this, &RoamingKibbos::OnFight);
    server.FollowMaintenance("The chase", "/roaming/maintenance", _settings.maintenance, [this] {
        if (IsRunning()) _server.PushToAll({ES_MOVING_KIBBOS_MAINTENANCE, Wire::Write(Told())});
    });
    // Takes up the moves after a start or a change of the clock, by the time as it is now. Without
    // any pass it waits for OnBuyPass to begin them.
    const auto goOn = [this] {
        if (IsRunning() && !_passes.Of(_calendar.current().id).empty()) AwaitMove(Cycle() + 1);
    };
    _move = server.schedule.After(0, goOn);
    _clockWatch = server.schedule.OnClockSet(goOn);
}

// ---- The event

bool RoamingKibbos::IsRunning() const { return _calendar.current().As<eMovingKibbosPhase>() != eMovingKibbosPhase::END; }

MPMovingKibbosData RoamingKibbos::Told() const {
    const Calendar::Stage stage = _calendar.current();
    MPMovingKibbosData told;
    told.eventID = stage.id;
    told.rewardKibboID = Calendar::InTurn(_settings.kibbos, stage.event);
    told.activeTime = Wire::Moment(_calendar.BeginOf("ACTIVE"));
    told.graceTime = Wire::Moment(_calendar.BeginOf("GRACE"));
    told.endTime = Wire::Moment(_calendar.BeginOf("END"));
    told.cycleDuration = static_cast<int>(_settings.cycle_minutes * 60);
    told.phase = stage.As<eMovingKibbosPhase>();
    told.maintenance = _settings.maintenance;
    told.easyMode = _settings.easy.told;
    told.hardMode = _settings.hard.told;
    return told;
}

// The first two phases are only announced. At the end, fights are broken off while the passes
// still stand, because FightEnded gives up without one.
void RoamingKibbos::PhaseBegan(const Calendar::Stage& stage) {
    const auto tell = [this](std::string_view event) { _server.PushToAll({event, Wire::Write(Told())}); };
    switch (stage.As<eMovingKibbosPhase>()) {
        case eMovingKibbosPhase::ACTIVE: return tell(ES_MOVING_KIBBOS_ACTIVE);
        case eMovingKibbosPhase::GRACE: return tell(ES_MOVING_KIBBOS_GRACE);
        default: break;
    }
    _move.Cancel();
    EndFights();
    _passes.RemoveAllOf(stage.id);
    tell(ES_MOVING_KIBBOS_END);
}

EventListResponse RoamingKibbos::OnGetMovingKibbos(Session& session, const GetMovingKibbos&) {
    EventListResponse told{.next_event_active = _calendar.nextEvent()};
    if (IsRunning()) told.event_data.push_back(Wire::Write(Told()));
    if (const Pass* pass = PassOf(session.playerId)) told.update_data = Told(*pass, Cycle());
    return told;
}

// ---- Passes

const RoamingKibbos::Mode* RoamingKibbos::ModeOf(const std::string& modeId) const {
    for (const Mode* mode : {&_settings.easy, &_settings.hard})
        if (mode->told.ModeID == modeId) return mode;
    return nullptr;
}

const RoamingKibbos::Pass* RoamingKibbos::PassOf(const std::string& playerId) {
    const Pass* pass = _passes.Find(playerId);
    return pass && pass->event_id == _calendar.current().id ? pass : nullptr;
}

// One number decides between all three. With 0.02 for pulsing and 0.1 for shiny, 0.01 gives
// Pulsing, 0.05 Shiny and 0.5 Normal.
static KibboVariant Draw(const MPMovingKibbosModeData& mode) {
    const float drawn = Random::Float(0, 1);
    if (drawn < mode.PulsingChance) return KibboVariant::Pulsing;
    return drawn < mode.PulsingChance + mode.ShinyChance ? KibboVariant::Shiny : KibboVariant::Normal;
}

// Worlds, variant and level are settled here once, so each new try meets the same Kibbo, however
// strong its hunter has grown since.
RoamingKibbos::Pass RoamingKibbos::NewPass(const std::string& playerId, const Mode& mode) const {
    Pass pass{.event_id = _calendar.current().id, .mode_id = mode.told.ModeID, .variant = Draw(mode.told)};
    for (const Hideouts& hideouts : _settings.hideouts)
        if (std::ssize(pass.worlds) < mode.told.Dimensions && _battles.world.IsOpenTo(hideouts.world_id, playerId))
            pass.worlds.push_back(hideouts.world_id);
    pass.shard_id = pass.event_id + "-" + pass.mode_id + "-" + std::to_string(pass.worlds.size());
    int best = 1;
    for (const std::string& kibbo : _players.kibbos.Of(playerId)) best = std::max(best, _players.kibbos.Find(kibbo)->data.level);
    // The limit gives way to a hunter who is already above it. With 10 levels above the best and a
    // limit of 65, a best of 60 meets level 65, and a best of 80 meets 80.
    pass.level = std::clamp(best + mode.levels_above_best, 1, std::max(best, mode.highest_level));
    return pass;
}

PurchasePassResponse RoamingKibbos::OnBuyPass(Session& session, const BuyMovingKibbosPass& request) {
    const Calendar::Stage stage = _calendar.current();
    if (request.event_id != stage.id || stage.As<eMovingKibbosPhase>() != eMovingKibbosPhase::ACTIVE)
        throw Refusal{"EVENT_INACTIVE"};
    if (_settings.maintenance) throw Refusal{"EVENT_MAINTENANCE"};
    const Mode* mode = ModeOf(request.mode_id);
    if (!mode) throw Refusal{"INVALID_MODE"};
    if (PassOf(session.playerId)) throw Refusal{"PLAYER_ALREADY_IN_EVENT"};
    const Pass bought = NewPass(session.playerId, *mode);
    if (bought.worlds.empty()) throw Refusal{"EVENT_INACTIVE"};  // the player may go nowhere where it is
    _till.Take(session.playerId, mode->told.Currency.currency, mode->told.EntryCost, "NOT_ENOUGH_CURRENCY");

    // Has to be asked before the pass is added. Later buyers find the moves planned already, and
    // beginning again would replace the step that is due.
    const bool isFirst = _passes.Of(stage.id).empty();
    const Pass& pass = _passes.Add(session.playerId, bought, stage.id);
    if (isFirst) AwaitMove(Cycle() + 1);
    const PlayerRecord& player = *_players.records.Find(session.playerId);
    return {player.coins, player.coupons, pass.shard_id, Told(pass, Cycle())};
}

// ---- Where it is

double RoamingKibbos::BeginOfCycle(int cycle) const {
    return _calendar.BeginOf("ACTIVE") + cycle * _settings.cycle_minutes * 60;
}

// Counts from 0 and drops the fraction: with cycles of 10 minutes, 1500 seconds after the
// beginning give 2, the cycle that began at 1200.
int RoamingKibbos::Cycle() const {
    return static_cast<int>((_server.schedule.Now() - BeginOfCycle(0)) / (_settings.cycle_minutes * 60));
}

// The same for all of a shard, also after a restart: chance begins anew with the shard's name. It never stays in a world
// if it can go to another one, and never at a place.
RoamingKibbos::Place RoamingKibbos::PlaceIn(const Pass& pass, int cycle) const {
    // The standard lays down what seed_seq and minstd_rand yield, so a name gives the same numbers
    // on any platform. Its distributions carry no such promise.
    std::seed_seq name(pass.shard_id.begin(), pass.shard_id.end());
    std::minstd_rand chance(name);
    // Goes ahead by 1 to count - 1 and wraps around, so it can't land where it was. Of 3, from 2
    // and with a remainder of 1: (2 + 1 + 1) % 3 = 1. A single one stays at 0 and draws nothing.
    const auto goOn = [&](std::size_t& from, std::size_t count) {
        from = count > 1 ? (from + 1 + chance() % (count - 1)) % count : 0;
    };
    std::size_t world = 0, cell = 0;
    const auto hideouts = [&]() -> const Hideouts& {
        const auto known = std::ranges::find(_settings.hideouts, pass.worlds[world], &Hideouts::world_id);
        return known == _settings.hideouts.end() ? _settings.hideouts.front() : *known;  // other settings than it began with
    };
    // Replays the course from the beginning, since each move builds on the one before. The world
    // goes first, because the cells to choose from are those of the new world. Cycle 0 draws as
    // well, so the first place is chance too.
    for (int moves = 0; moves <= cycle; ++moves) {
        goOn(world, pass.worlds.size());
        goOn(cell, hideouts().cells.size());
    }
    return {hideouts().world_id, hideouts().cells[cell]};
}

TeleportMessage RoamingKibbos::Told(const Pass& pass, int cycle) const {
    const Place place = PlaceIn(pass, cycle);
    return {.event_id = pass.event_id,
            .mode_id = pass.mode_id,
            .shard_id = pass.shard_id,
            .dimension = std::stoi(place.world),
            .location = TeleportCell{place.cell.x, place.cell.z},
            .previous_timestamp = BeginOfCycle(cycle),
            .timestamp = BeginOfCycle(cycle + 1),
            .has_claimed_reward = pass.has_won,
            .next_event_active = _calendar.nextEvent()};
}

// A move takes three steps, each planned by the one before and held in _move, so that cancelling
// it stops the whole chain. With cycles of 10 minutes, the move to cycle 3 is announced at 1790
// seconds, made at 1800 and over at 1805. The first two steps still tell of the old place, by
// cycle - 1; only the last gives the new one. No move is planned for the event's end or later.
void RoamingKibbos::AwaitMove(int cycle) {
    const double time = BeginOfCycle(cycle);
    if (time >= _calendar.BeginOf("END")) return;
    _move = _server.schedule.At(time - kWarning, [=, this] {
        _move = _server.schedule.At(time, [=, this] {
            _move = _server.schedule.At(time + kJourney, [=, this] {
                AwaitMove(cycle + 1);
                TellHunters(ES_MOVING_KIBBOS_POST_TELEPORT, cycle);
            });
            EndFights();
            TellHunters(ES_MOVING_KIBBOS_TELEPORT, cycle - 1);
        });
        TellHunters(ES_MOVING_KIBBOS_PRE_TELEPORT, cycle - 1);
    });
}

// Those who have won theirs are at peace.
void RoamingKibbos::TellHunters(std::string_view event, int cycle) {
    // Hunters of a shard can share one message: event and mode are part of the shard's name, and
    // has_won is false for everybody who gets this far.
    std::map<std::string, PushedEvent> told;  // by shard
    for (const std::string& playerId : _passes.Of(_calendar.current().id)) {
        const Pass& pass = *_passes.Find(playerId);
        if (pass.has_won || !_server.sessions.Of(playerId)) continue;
        auto known = told.find(pass.shard_id);
        if (known == told.end())
            known = told.emplace(pass.shard_id, PushedEvent(event, Wire::Write(Told(pass, cycle)))).first;
        _server.Push(playerId, known->second);
    }
}

// ---- Fights

Nothing RoamingKibbos::OnFight(Session& session, const FightMovingKibbo& request) {
    const std::string& playerId = session.playerId;
    if (_battles.IsFighting(playerId)) return {};  // asked again
    if (request.event_id != _calendar.current().id || !IsRunning()) throw Refusal{"EVENT_INACTIVE"};
    if (_settings.maintenance) throw Refusal{"EVENT_MAINTENANCE"};
    const Pass* pass = PassOf(playerId);
    if (!pass) throw Refusal{"NO_SUCH_PLAYER"};
    const int cycle = Cycle();
    // True for the first seconds of a cycle, until the last step of AwaitMove. Cycle 0 has no move
    // before it and is open at once.
    const bool isUnderWay = cycle > 0 && _server.schedule.Now() < BeginOfCycle(cycle) + kJourney;
    if (pass->has_won || isUnderWay) throw Refusal{"EVENT_INACTIVE"};
    const Room* room = _battles.world.RoomOf(playerId);
    if (!room || room->world.world_id != PlaceIn(*pass, cycle).world) throw Refusal{"NOT_IN_CORRECT_DIMENSION"};

    const auto kibbo = KibboDefs::GetNewKibboData(Told().rewardKibboID, pass->level, eIVSetUp::MAX, eEVSetUp::NONE);
    if (pass->wounded_in == cycle) {
        kibbo->hp = pass->health;
    } else {  // whole, also if nobody hears how this battle ends
        Pass& met = _passes.Change(playerId);
        met.wounded_in = cycle;
        met.health = kibbo->hp;
    }
    const auto battle = std::make_shared<RoamingBattle>(*this, _battles, playerId, request.event_id,
                                                        OwnedKibbo{.data = *kibbo, .variant = pass->variant});
    // Kept before the battle begins, so that FightEnded finds it to erase even if it should end at
    // once.
    _fights[playerId] = battle;
    _battles.Begin(battle);
    return {};
}

RewardList RoamingKibbos::FightEnded(const std::string& playerId, const KibboData& kibbo, bool hasWon) {
    _fights.erase(playerId);
    if (!PassOf(playerId)) return {};
    Pass& pass = _passes.Change(playerId);
    pass.health = kibbo.hp;
    pass.has_won = hasWon;
    if (!hasWon) return {};
    OwnedKibbo won{.data = kibbo, .variant = pass.variant};
    // It comes straight out of the battle: without these two steps the player would get it with
    // its wounds and modifiers.
    won.data.ResetBattleModifiers();
    won.data.ReviveFull();
    return {std::make_shared<MPRewardData>(
        _server.Get<Rewards>().GiveKibbo(playerId, eRewardSource::BATTLE, std::move(won)))};
}

// It is gone, whatever they were about to do.
void RoamingKibbos::EndFights() {
    // Walks over a copy, since FightEnded erases from _fights. The copy also keeps each battle
    // alive until the loop is done.
    for (const auto& [playerId, battle] : std::map(_fights)) battle->Break(eMPBattleTurnResult::WIN, true);
}
