/*
 * Starts battles, passes players' requests on to them and writes the results back. A fight request
 * goes through RoomToFightIn, builds a kind of RunningBattle and hands it to Begin, which enters
 * it in _byPlayer for each player; ready and move requests then reach it through Find. Keep copies
 * what the fight changed into the records, and End settles prizes, healing and the player's state
 * in the world. Forget drops the entries in _byPlayer, while _lastBattles keeps a player's latest
 * battle id until the session ends.
 */
#include "server/battle/Battles.h"

#include "content/MPGutterGladeFTUEDefs.h"
#include "content/multiplayer/MPItemDefs.h"
#include "server/accounts/Deeds.h"
#include "server/battle/BotBattle.h"
#include "server/battle/CustomBattle.h"
#include "server/battle/WildBattle.h"

static const Service<Battles> battlesService;

Battles::Battles(GameServer& server)
    : server(server),
      players(server.Get<Players>()),
      world(server.Get<World>()),
      rules(server.Config("rules").As<BattleRules>("/battles")),
      unfinished(server),
      paid(server),
      _prizes(server, rules, paid) {
    // Without this check, a missing patient would show only once a player asks for that battle and
    // OnFightCustomBattle refuses it.
    for (const char* patient : MPGutterGladeFTUEDefs::kPatients)
        if (std::ranges::find(rules.custom, patient, &BattleRules::Custom::id) == rules.custom.end())
            server.Config("rules").Refuse("/battles/custom", std::string("a story needs ") + patient);
    server.Answer(this, &Battles::OnFightBot);
    server.Answer(this, &Battles::OnFightWildKibbo);
    server.Answer(this, &Battles::OnFightCustomBattle);
    server.Answer(this, &Battles::OnReady);
    server.Answer(this, &Battles::OnMove);
    world.OnNoBattle([this](const std::string& playerId) { Leave(playerId); });
    world.OnJoined([this](const std::string& playerId, JoinRoom::Written& joined) {
        // erase answers 1 if the player was in the set and 0 if not, so a loss is told once, at
        // the next join.
        joined.has_lost_battle = _lostUnseen.erase(playerId) > 0;
    });
    server.sessions.OnEnd([this](Session& session) {
        Leave(session.playerId);
        _lastBattles.erase(session.playerId);
    });
}

// ---- Into a battle

Room* Battles::RoomToFightIn(const std::string& playerId, const std::string& opponentId) const {
    // Comes before the search for a room, since a second battle would overwrite the player's entry
    // in _byPlayer. The same opponent again yields null, on which the handlers reply as if they
    // had begun it; another one is refused.
    if (const auto running = _byPlayer.find(playerId); running != _byPlayer.end()) {
        const auto& sides = running->second->sides();
        if (std::ranges::find(sides, opponentId, &Side::netId) == sides.end()) throw Refusal{"OPPONENT_STATE_INVALID"};
        return nullptr;
    }
    Room* room = world.RoomOf(playerId);
    if (!room) throw Refusal{"FAILED"};
    return room;
}

Nothing Battles::OnFightBot(Session& session, const FightBot& request) {
    if (Room* room = RoomToFightIn(session.playerId, request.bot_id)) {
        const Bot* bot = room->FindBot(request.bot_id);
        if (!bot) throw Refusal{"BOT_ID_INVALID"};
        Begin(std::make_shared<BotBattle>(*this, session.playerId, *bot));
    }
    return {};
}

Nothing Battles::OnFightWildKibbo(Session& session, const FightWildKibbo& request) {
    if (Room* room = RoomToFightIn(session.playerId, request.wild_kibbo_id)) {
        const WildKibbo* wild = room->FindWildKibbo(request.wild_kibbo_id);
        if (!wild || wild->told.state == eMPOpponentState::BATTLE) throw Refusal{"WILD_KIBBO_ID_INVALID"};
        Begin(std::make_shared<WildBattle>(*this, session.playerId, *room, *wild));
    }
    return {};
}

Nothing Battles::OnFightCustomBattle(Session& session, const FightCustomBattle& request) {
    const auto config = std::ranges::find(rules.custom, request.battle_config_id, &BattleRules::Custom::id);
    if (config == rules.custom.end()) throw Refusal{"FAILED"};
    // The config's id is compared with the netIds of the running battle's sides, so the server's
    // side has to carry it for a repeated request to be recognised.
    if (RoomToFightIn(session.playerId, config->id))
        Begin(std::make_shared<CustomBattle>(*this, session.playerId, *config));
    return {};
}

Side Battles::SideOf(const std::string& playerId) {
    if (!server.sessions.Of(playerId)) throw Refusal{"FAILED"};  // asked for before they left
    const PlayerRecord& record = *players.records.Find(playerId);
    KibboList team;
    for (const std::string& id : record.ActiveDeck()) {
        const OwnedKibbo* kibbo = players.kibbos.Find(id);
        if (!kibbo) continue;
        team.push_back(std::make_shared<KibboData>(kibbo->data));
        // The team holds copies, so the fight leaves the stored Kibbos alone. The guid ties each
        // copy to its owned Kibbo, and Keep writes back by it.
        team.back()->guid = id;
    }
    if (team.empty()) throw Refusal{"FAILED"};
    // Whoever comes with nobody left standing was on the way to be healed.
    if (std::ranges::all_of(team, [](const auto& kibbo) { return kibbo->isFainted(); })) {
        players.HealActiveDeck(playerId);
        // HealActiveDeck changes the records, but the team was copied before that, so the copies
        // need reviving too.
        for (const auto& kibbo : team) kibbo->ReviveFull();
    }
    Side side = Side::OfPlayer(playerId, std::move(team));
    side.bag = record.items;
    // With the default rules, a player of level 10 gets 40 + 2 * 10 = 60.
    side.obedientUpTo = rules.obedience.levels + rules.obedience.per_player_level * record.Level();
    side.disobeys = rules.obedience.disobeys;
    return side;
}

void Battles::Begin(const std::shared_ptr<RunningBattle>& battle) {
    for (const Side& side : battle->sides()) {
        if (!side.isPlayer()) continue;
        _byPlayer[side.netId] = battle;
        _lastBattles[side.netId] = battle->id;
        world.SetFighting(side.netId, true);
        if (battle->LeavesTrace()) unfinished.Begins(side.netId);
        for (const auto& listener : _beginListeners) listener(side.netId);
        const BattleOpponent& others = *battle->OtherThan(side).team;
        if (others.type == eBattleOpponentType::AI_RAID_BOSS) continue;  // is in no Kibbodex
        for (const auto& kibbo : others.kibboDatas) players.SetSeen(side.netId, kibbo->id);
    }
    // Comes after the loop, so that whatever it sets off finds all players entered in _byPlayer
    // and marked as fighting.
    battle->Start();
}

// ---- Its course

std::shared_ptr<RunningBattle> Battles::Find(const std::string& playerId, const std::string& battleId) const {
    // Checked against _lastBattles because that outlives the battle: a request arriving just after
    // the end gets null and is passed over, while the id of any battle but the player's latest is
    // refused.
    const auto last = _lastBattles.find(playerId);
    if (last == _lastBattles.end() || last->second != battleId) throw Refusal{"BATTLE_ID_INVALID"};
    const auto running = _byPlayer.find(playerId);
    return running == _byPlayer.end() ? nullptr : running->second;
}

Nothing Battles::OnReady(Session& session, const ReadyForBattleMove& request) {
    if (const auto battle = Find(session.playerId, request.battle_id)) battle->OnReady(session.playerId);
    return {};
}

Nothing Battles::OnMove(Session& session, const SelectBattleMove& request) {
    if (const auto battle = Find(session.playerId, request.battle_id)) battle->OnMove(session.playerId, request);
    return {};
}

Wire::Value Battles::ToldToOwner(const std::string& playerId) {
    Wire::Value told = Wire::Write(players.Told(playerId), {"player_id", "owned_kibboies"});
    told["owned_items"] = players.records.Find(playerId)->items.Give();
    return told;
}

void Battles::Keep(const Side& player) {
    for (const auto& fighter : player.team->kibboDatas) {
        const OwnedKibbo* kibbo = players.kibbos.Find(fighter->guid);
        if (!kibbo) continue;
        const KibboData& before = kibbo->data;
        // Kibbos that the turn left alone are skipped, so Change is called only for those with
        // something new to keep.
        if (before.hp == fighter->hp && before.xp == fighter->xp && before.attackPPs == fighter->attackPPs) continue;
        KibboData& kept = players.kibbos.Change(fighter->guid).data;
        // Has to be taken before the next line overwrites the old level: from 12 to 14 makes 2,
        // and a mere loss of hp makes 0.
        const int levels = fighter->level - kept.level;
        kept = *fighter;
        // Clears the stored copy only; the fighter keeps its modifiers for the turns to come.
        kept.ResetBattleModifiers();
        server.Get<Deeds>().Did(player.netId, eChallengeTagType::KibboLevelUp, levels);
    }
    if (players.records.Find(player.netId)->items == player.bag) return;
    MPItemCounts& items = players.records.Change(player.netId).items;
    for (const auto& [id, count] : items) {
        // The record still has the counts from before: 5 there and 3 in the bag means 2 used. An
        // item that didn't become fewer is passed over.
        const int used = count - MPItemDefs::ItemsIndividualCount(player.bag, id);
        if (used < 1) continue;
        unfinished.Used(player.netId, id, used);
        server.Get<Deeds>().Used(player.netId, id, used);
    }
    // Must follow the loop, which needs the old counts to tell what was used.
    items = player.bag;
}

// ---- Its end

// Perhaps one that began just as its player walked through a portal, or that their game can't read.
void Battles::Leave(const std::string& playerId) {
    const auto found = _byPlayer.find(playerId);
    if (found == _byPlayer.end()) return;
    // A pointer of its own keeps the battle alive through OnLeft, even if its entry in _byPlayer
    // is removed meanwhile.
    const std::shared_ptr<RunningBattle> battle = found->second;
    battle->OnLeft(playerId);
}

void Battles::End(const RunningBattle& battle, const Side& player, eMPBattleTurnResult outcome,
                  MPBattleTurnOpponentData& told) {
    using enum eMPBattleTurnResult;
    if (battle.LeavesTrace()) {
        unfinished.Ended(player.netId);
        _prizes.Give(battle, player, outcome, told);
        if (outcome == LOSE || outcome == DRAW || outcome == FORCE_END) players.HealActiveDeck(player.netId);
        // Read after the prizes are given, so that anything they put into the bag is included.
        told.itemsArr = players.records.Find(player.netId)->items.Give();
    }
    // A player without a session can't be told now, so the id waits here until the next join.
    if (battle.CountsAsLost(outcome) && !server.sessions.Of(player.netId)) _lostUnseen.insert(player.netId);
    world.SetFighting(player.netId, false);
    // FORCE_END heals the deck above but, unlike a loss or a draw, sends nobody to recover.
    if (battle.LeavesTrace() && (outcome == LOSE || outcome == DRAW))
        world.SendToRecover(player.netId, battle.type == BattleTypes::kBattleTypePVA);
    // Runs last, so listeners get what is told with prizes and items filled in. The entry in
    // _byPlayer is not removed here but in Forget.
    for (const auto& listener : _endListeners) listener(battle, player, outcome, told);
}

void Battles::Forget(const RunningBattle& battle) {
    for (const Side& side : battle.sides()) {
        if (!side.isPlayer()) continue;  // the server may play for somebody who fights elsewhere
        // extract takes the entry out without destroying its pointer. The posted function does
        // nothing but own that pointer until the server is done with it, so a battle that calls
        // this from its own method isn't destroyed while still running.
        const auto running = _byPlayer.extract(side.netId);
        // It is still at work.
        if (running) server.Post([ended = running.mapped()] {});
    }
}
