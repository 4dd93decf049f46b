/*
 * Runs a battle between two sides, from the opening message to the result. Start tells the players
 * and waits; OnReady notes that a player is ready to choose, and StartClock then limits the time
 * for it. OnMove checks a choice and stores it on its side, and Resolve plays the turn once the
 * choices are in or time is up. Conclude closes each turn, and also battles cut short by OnLeft or
 * Break: it either asks for the next choice or pays, tells and forgets. _next holds the wait or
 * the clock, _decision a turn held back until seen.
 */
#include "server/battle/RunningBattle.h"

#include "battle/rules/Experience.h"
#include "content/AttackDefs.h"
#include "content/ItemDefs.h"
#include "content/KibboDefs.h"
#include "content/multiplayer/MPItemDefs.h"
#include "engine/core/Choice.h"
#include "server/battle/Battles.h"
#include "server/battle/Training.h"
#include "server/core/Secret.h"

using enum eMPBattleTurnResult;

static bool GoesOn(eMPBattleTurnResult outcome) {
    return outcome == CONTINUE || outcome == ASK_SWITCH || outcome == FORCE_SWITCH;
}

RunningBattle::RunningBattle(Battles& battles, std::string type, Side first, Side second)
    : id(Secret::NewId()), type(std::move(type)), _battles(battles), _sides{std::move(first), std::move(second)} {
    _sides[0].SendOut(_sides[0].team->FirstAble(), _sides[1]);
    _sides[1].SendOut(_sides[1].team->FirstAble(), _sides[0]);
}

void RunningBattle::Start() {
    Begins();
    for (const Side& side : _sides) {
        if (!side.isPlayer()) continue;
        const Side& other = OtherThan(side);
        BattleStartResponse start{
            .battle_id = id, .battle_type = type, .player = _battles.ToldToOwner(side.netId), .opponent = Told(other),
            .meta = Terms()};
        start.player["active_owned_kibbo"] = side.current().guid;
        start.player["move_log"] = Wire::Write(ResultOf(side).moveCooldowns);
        start.opponent["active_owned_kibbo"] = other.current().guid;
        _battles.server.Push(side.netId, start);
    }
    CountTimeToSee(_battles.rules.seconds.opening, 0);
    Await(_battles.rules.seconds.nobody_ready);
}

Wire::Value RunningBattle::Told(const Side& side) const {
    return Wire::Write(_battles.players.Told(side.netId), MPUserData::kRoomKeys);
}

void RunningBattle::Say(const Side& player, const std::vector<std::string>& emotes) const {
    _battles.server.Push(player.netId,
                         {ES_EMOTE_P2P, Wire::Write(EmoteResponse{OtherThan(player).netId, PickRandom(emotes)})});
}

// ---- Waiting for the players

void RunningBattle::CountTimeToSee(double inAHurry, double ofGrowth) {
    static constexpr double kReadingAll = 10, kMost = 60;  // times as long, but not longer
    // _seen is the soonest the last events can have been watched, _read the time a slow reader
    // gets. With 4 seconds in a hurry and 1 of growth, they lie 4 and 50 seconds ahead; 6 and 1
    // would make 70, so _read stops at 60.
    _seen = _battles.server.schedule.Elapsed() + inAHurry;
    _read = _battles.server.schedule.Elapsed() + std::min((inAHurry + ofGrowth) * kReadingAll, kMost);
}

void RunningBattle::Await(double seconds) {
    // Zero says that no clock is running, which is how OnReady tells a wait from a choice under
    // way.
    _clockEnds = 0;
    _next = _battles.server.schedule.After(seconds, [this] { StartClock(); });
}

void RunningBattle::OnReady(const std::string& playerId) {
    Side& side = SideOf(playerId);
    if (std::exchange(side.isReady, true)) return;
    if (_turns == 0) IsSeen(side);
    const bool isOtherReady = !OtherThan(side).isPlayer() || OtherThan(side).isReady;
    // Three cases: the clock runs and this player hears what is left of it; both are ready and it
    // starts; or the other gets the rest of the reading time and some more. With 45 seconds left
    // to _read and other_ready at 15, that is 60.
    if (_clockEnds > 0) TellTime(side, _clockEnds - _battles.server.schedule.Elapsed());
    else if (isOtherReady) StartClock();
    else Await(std::max(0., _read - _battles.server.schedule.Elapsed()) + _battles.rules.seconds.other_ready);
}

bool RunningBattle::IsMissing(const Side& side) const {
    return side.isPlayer() && !side.isReady && !side.hasChosen && OtherThan(side).isReady &&
           _battles.server.schedule.Elapsed() > _read;
}

void RunningBattle::TellTime(const Side& side, double seconds) const {
    if (!side.isPlayer() || !side.isReady || side.hasChosen) return;
    // Zero is what an untimed turn sends, so a timed one never goes below 1: 0.4 seconds left are
    // told as 1, and 7.9 as 7.
    const int timeout = IsTimed(_turns) ? std::max(1, static_cast<int>(seconds)) : 0;
    _battles.server.Push(side.netId, BattleMoveTimeResponse{timeout, _battles.server.schedule.Now()});
}

void RunningBattle::StartClock() {
    for (const Side& side : _sides) {
        // Whoever still keeps another player waiting isn't there any more, nor anybody whose battle hasn't opened.
        const bool isAwaited = _turns == 0 || (OtherThan(side).isPlayer() && OtherThan(side).isReady);
        // After the opening, a player who faces the server's side is not thrown out for being
        // unready, since nobody waits. OnLeft ends the battle, so no clock may be started after
        // it.
        if (isAwaited && side.isPlayer() && !side.isReady && !side.hasChosen) return OnLeft(side.netId);
    }
    const float time = IsTimed(_turns) ? _battles.rules.seconds.choice : _battles.rules.seconds.without_clock;
    for (const Side& side : _sides) TellTime(side, time);
    _clockEnds = _battles.server.schedule.Elapsed() + time;
    // What was chosen in the last moment is still under way.
    _next = _battles.server.schedule.After(time + 1, [this] { Resolve(); });
}

// ---- Their choices

void RunningBattle::OnMove(const std::string& playerId, const SelectBattleMove& request) {
    Side& side = SideOf(playerId);
    // Declining a free switch is the one choice taken from a player who isn't ready yet.
    const bool needsNoMenu =
        side.choice == Side::eChoice::MAY_SWITCH && request.type == NameOf(eMPBattleMoveType::NONE);
    if (side.hasChosen || (!side.isReady && !needsNoMenu)) return;
    if (LeavesTrace()) side.bag = _battles.players.records.Find(playerId)->items;  // as it is now
    side.Take(Read(side, request));
    // Who runs ends the battle, whatever the other one is still thinking about.
    const bool runs = side.team->move && side.team->move->type == eBattleMoveType::RUN;
    if (runs && IsMissing(OtherThan(side))) return Break(FORCE_END);
    if (runs || !OtherThan(side).isPlayer() || OtherThan(side).hasChosen) ResolveOnceSeen();
}

std::unique_ptr<BattleMove> RunningBattle::Read(const Side& side, const SelectBattleMove& request) const {
    const auto type = FromName<eMPBattleMoveType>(request.type);
    if (!type) throw Refusal{"TYPE"};
    if (request.owned_kibbo_id.empty()) throw Refusal{"OWNED_KIBBO_ID_INVALID"};
    const auto kibbo = side.Find(request.owned_kibbo_id);
    if (!kibbo) throw Refusal{"NOT_OWNED_KIBBO"};
    // An item may go to a team member on the bench; the other requests must name the one in
    // battle, which refuses a request made for one that has since been replaced.
    if (*type != eMPBattleMoveType::ITEM && kibbo != side.team->currentKibboData)
        throw Refusal{"OWNED_KIBBO_ID_INVALID"};
    const bool isAskedForMove = side.choice == Side::eChoice::MOVE;
    // MUST_SWITCH takes a switch alone, MAY_SWITCH a switch or NONE, which ends in the null below
    // and means that the player stays with the current one.
    if (!isAskedForMove && *type != eMPBattleMoveType::SWITCH &&
        (*type != eMPBattleMoveType::NONE || side.choice == Side::eChoice::MUST_SWITCH))
        throw Refusal{"INVALID_MOVE"};
    const std::string moveId = request.move_id.value_or("");
    switch (*type) {
        case eMPBattleMoveType::ATTACK: return ReadAttack(*kibbo, moveId);
        case eMPBattleMoveType::ITEM: return ReadItem(side, moveId, kibbo);
        case eMPBattleMoveType::SWITCH: return ReadSwitch(side, moveId);
        case eMPBattleMoveType::RUN:
            if (!CanRun()) throw Refusal{"INVALID_MOVE"};
            return std::make_unique<BattleMove>(eBattleMoveType::RUN);
        case eMPBattleMoveType::NONE: break;
    }
    if (isAskedForMove) throw Refusal{"INVALID_MOVE"};
    return nullptr;
}

std::unique_ptr<BattleMove> RunningBattle::ReadAttack(const KibboData& kibbo, const std::string& attackId) const {
    const AttackData* attack = AttackDefs::GetData(attackId);
    if (!attack) throw Refusal{"MOVE_ID_ATTACK_INVALID"};
    // Struggle is let through without being among the known attacks, but only when no PP are left.
    // The PP lookup is skipped for it, as slot may then be the end of the list.
    const bool isStruggle = attackId == AttackDefs::kAttackIDStruggle && kibbo.GetTotalRemainingPP() < 1;
    const auto slot = std::ranges::find(kibbo.attackIDs, attackId);
    if (slot == kibbo.attackIDs.end() && !isStruggle) throw Refusal{"SELECT_ATTACK_DOESNT_EXIST"};
    if (!isStruggle && kibbo.attackPPs[static_cast<std::size_t>(slot - kibbo.attackIDs.begin())] < 1)
        throw Refusal{"NO_MOVE_PP"};
    return std::make_unique<BattleAttackMove>(attack);
}

// Checks the item against the side's bag without taking it out; Resolve looks at the count again
// just before the turn.
std::unique_ptr<BattleMove> RunningBattle::ReadItem(const Side& side, const std::string& itemId,
                                                    std::shared_ptr<KibboData> target) const {
    if (!ItemDefs::IsIDActive(itemId)) throw Refusal{"MOVE_ID_ITEM_INVALID"};
    const auto held = side.bag.find(itemId);
    if (held == side.bag.end()) throw Refusal{"NO_ITEM"};
    if (held->second < 1) throw Refusal{"ZERO_QUANTITY"};
    if (!ItemDefs::UsableInBattle(itemId) || !IsItemAllowed(ItemDefs::EffectType(itemId)))
        throw Refusal{"ITEM_UNUSABLE"};
    if (ItemDefs::EffectType(itemId) == ItemDefs::kEffectTypeCapture && !CanCatch())
        throw Refusal{"ONLY_AGAINST_WILD_KIBBO"};
    std::optional<std::string> reason;
    if (!ItemDefs::CheckCanApplyItemToKibbo(itemId, *target, reason)) throw Refusal{"ITEM_UNUSABLE"};
    return std::make_unique<BattleItemMove>(itemId, std::move(target));
}

std::unique_ptr<BattleMove> RunningBattle::ReadSwitch(const Side& side, const std::string& kibboId) const {
    if (kibboId.empty()) throw Refusal{"MOVE_ID_OWNED_KIBBO_INVALID"};
    const auto next = side.Find(kibboId);
    if (!next) throw Refusal{"NO_KIBBO"};
    if (next == side.team->currentKibboData) throw Refusal{"NOT_SAME_KIBBO"};
    if (next->isFainted()) throw Refusal{"MOVE_ID_OWNED_KIBBO_INVALID"};
    return std::make_unique<BattleSwitchMove>(next);
}

// ---- A turn

void RunningBattle::ResolveOnceSeen() {
    const double left = _seen - _battles.server.schedule.Elapsed();
    // Without isWatched the turn is played at once. Otherwise a choice made 2 seconds into 6
    // seconds of events is played 4 seconds later.
    if (left <= 0 || !_battles.server.settings.isWatched) Resolve();
    else _decision = _battles.server.schedule.After(left, [this] { Resolve(); });
}

void RunningBattle::Resolve() {
    ++_turns;
    TurnBegins();
    for (Side& side : _sides) {
        if (side.isPlayer()) {
            if (LeavesTrace()) side.bag = _battles.players.records.Find(side.netId)->items;
            side.team->items = &side.bag;
            // What it was to use may have become part of something else meanwhile.
            const auto& move = side.team->move;
            if (move && move->type == eBattleMoveType::ITEM && MPItemDefs::ItemsIndividualCount(side.bag, move->id) < 1)
                side.hasChosen = false;
        }
        if (!side.hasChosen) side.ChooseItself();
        // Whoever stands against the opponent when a turn starts is noted once, and CountBeaten
        // later divides the experience among those noted. One who was switched out again still has
        // a share, unless fainted by then.
        KibboList& fighters = side.team->kibboiesToRewardXP;
        const auto& current = side.team->currentKibboData;
        if (!current->isFainted() && std::ranges::find(fighters, current) == fighters.end())
            fighters.push_back(current);
    }
    // Taken before the turn, so that one who fell earlier and is still in place isn't counted as
    // beaten a second time.
    const std::array wasFainted{_sides[0].current().isFainted(), _sides[1].current().isFainted()};
    Turn turn(_sides[0], _sides[1]);
    turn.Run();
    if (!turn.runner) ++_turnsFought;
    TurnHasEnded();
    // A capture can end a battle without anybody fainting, so the level that prizes and experience
    // depend on is noted here as well as in CountBeaten.
    if (turn.isCaught)
        for (Side& side : _sides)
            side.strongestBeaten = std::max(side.strongestBeaten, OtherThan(side).current().level);
    if (_sides[1].current().isFainted() && !wasFainted[1]) CountBeaten(_sides[0], _sides[1]);
    if (_sides[0].current().isFainted() && !wasFainted[0]) CountBeaten(_sides[1], _sides[0]);
    for (const Side& side : _sides)
        if (side.isPlayer() && LeavesTrace()) _battles.Keep(side);
    Conclude(turn, {OutcomeFor(_sides[0], turn), OutcomeFor(_sides[1], turn)});
}

// Last forms are worth much, since the campaign has them late. Here they are met at any level, so nobody is worth more
// than one of the same level needs for the next.
static int XpFor(const KibboData& winner, const KibboData& beaten, bool isWild) {
    // If the targets of levels 10 and 11 are 1000 and 1331, a beaten level 10 gives at most 331,
    // even when GetXPEarned says 500.
    const int most = KibboDefs::GetXPTarget(beaten.level + 1) - KibboDefs::GetXPTarget(beaten.level);
    return std::min(KibboDefs::GetXPEarned(winner, beaten, isWild), most);
}

void RunningBattle::CountBeaten(Side& winner, Side& loser) const {
    // Empties the winner's list, so that the next opponent's experience goes only to those who
    // face that one. The loser's list just loses the fallen member, as its others have still met
    // the winner.
    KibboList fighters = std::exchange(winner.team->kibboiesToRewardXP, {});
    winner.strongestBeaten = std::max(winner.strongestBeaten, loser.current().level);
    std::erase(loser.team->kibboiesToRewardXP, loser.team->currentKibboData);
    std::erase_if(fighters, [](const auto& kibbo) { return kibbo->isFainted(); });
    if (!winner.isPlayer() || !LeavesTrace() || fighters.empty()) return;
    const auto& current = winner.team->currentKibboData;
    // The one in battle leads, and if it has fainted, the first fighter still standing does. The
    // amount is worked out for this one, and it alone gets the EVs.
    const auto& first = current->isFainted() ? fighters.front() : current;
    const int earned = XpFor(*first, loser.current(), loser.team->isWild());
    for (const auto& [kibbo, xp] : Experience::SharesOf(earned, fighters, first))
        if (xp > 0) winner.xpOfTurn.push_back(Training::Grow(*kibbo, xp, winner.lessons));
    first->ApplyBattleEV(loser.current().id);
}

// Read from this side's view, and in this order: a capture or a flight decides before fainted
// teams are looked at. If both current members fell and both teams have others, both sides get
// FORCE_SWITCH; if one fell, its opponent gets ASK_SWITCH.
RunningBattle::eOutcome RunningBattle::OutcomeFor(const Side& side, const Turn& turn) const {
    const Side& other = OtherThan(side);
    if (turn.isCaught) return CAUGHT;
    if (turn.runner) return turn.runner == &side ? RUN : WIN;
    const bool isBeaten = !side.team->FirstAble(), hasBeaten = !other.team->FirstAble();
    if (isBeaten || hasBeaten) return isBeaten && hasBeaten ? DRAW : isBeaten ? LOSE : WIN;
    return side.current().isFainted() ? FORCE_SWITCH : other.current().isFainted() ? ASK_SWITCH : CONTINUE;
}

void RunningBattle::OnLeft(const std::string& playerId) {
    Side& side = SideOf(playerId);
    const Side& other = OtherThan(side);
    const bool isOtherHeard = !other.isPlayer() || _battles.server.sessions.IsHeard(other.netId);
    if (!isOtherHeard || IsMissing(other)) return Break(FORCE_END);  // nobody left
    side.hasLeft = true;
    // Leaving another player is a defeat, leaving the server's side counts as running.
    const eOutcome own = other.isPlayer() ? LOSE : RUN;
    Conclude(Turn(_sides[0], _sides[1]), &side == &_sides[0] ? Outcomes{own, WIN} : Outcomes{WIN, own});
}

// Ends the battle outside a turn, with the first side taken to be the player's. CountBeaten comes
// before Keep, so that Keep sees the experience just gained.
void RunningBattle::OpponentFell() {
    CountBeaten(_sides[0], _sides[1]);
    _sides[0].bag = _battles.players.records.Find(_sides[0].netId)->items;  // no turn has used any since
    _battles.Keep(_sides[0]);
    Break(WIN);
}

// Ends the battle with one outcome for both sides. hasOpponentLeft marks just the server's side as
// gone, which lets Conclude report a victory as abandoned.
void RunningBattle::Break(eOutcome outcome, bool hasOpponentLeft) {
    for (Side& side : _sides) side.hasLeft = hasOpponentLeft && !side.isPlayer();
    Turn turn(_sides[0], _sides[1]);
    turn.TellWhoFell();
    Conclude(turn, {outcome, outcome});
}

// Gives what was won, tells both, and asks for the next choice.
void RunningBattle::Conclude(const Turn& turn, const Outcomes& outcomes) {
    // The clock may have played this turn while a held back one was still due; left alone, that
    // would play another turn too early.
    _decision.Cancel();
    std::array<MPBattleTurnOpponentData, 2> results;
    const bool goesOn = GoesOn(outcomes[0]);
    for (std::size_t i = 0; i < 2; ++i) {
        const Side& side = _sides[i];
        results[i] = ResultOf(side);
        if (goesOn || !side.isPlayer()) continue;
        results[i].rewardDatas = Ends(side, outcomes[i]);
        _battles.End(*this, side, outcomes[i], results[i]);
    }
    for (std::size_t i = 0; i < 2; ++i) {
        const Side &side = _sides[i], &other = _sides[1 - i];
        if (!side.isPlayer()) continue;
        BattleTurnResultResponse told{.outcome = outcomes[i], .turn_datas = turn.acts};
        told.battle_abandoned = outcomes[i] == WIN && (turn.runner == &other || other.hasLeft);
        // Built afresh, since the other's entry in results may hold prizes, which are not for this
        // player to see.
        MPBattleTurnOpponentData ofOther = ResultOf(other);
        ofOther.itemsArr = Wire::Value::array();  // nobody looks into another's bag
        told.player_datas = {results[i].Give(), ofOther.Give()};
        _battles.server.Push(side.netId, told);
        if (!goesOn) HasBeenTold(side, outcomes[i]);
    }
    // Forget comes last, when both players have been told and neither timer is left to call into
    // this battle.
    if (!goesOn) {
        _next.Cancel();
        return _battles.Forget(*this);
    }
    for (std::size_t i = 0; i < 2; ++i)
        _sides[i].BeginChoice(outcomes[i] == FORCE_SWITCH ? Side::eChoice::MUST_SWITCH
                              : outcomes[i] == ASK_SWITCH ? Side::eChoice::MAY_SWITCH
                                                          : Side::eChoice::MOVE);
    std::size_t steps = 0;
    for (const MPBattleTurnOpponentData& result : results)
        for (const MPKibboXpData& xp : result.kibboXpDatas) steps += xp.kibboDatasDicts.size();
    // Three acts, two steps of growth and an act of 2 seconds make 6 seconds in a hurry, and 10
    // times 10 for the slow reader, cut to 60.
    const double act = _battles.rules.seconds.act;
    CountTimeToSee(act * static_cast<double>(turn.acts.size()), act * static_cast<double>(steps));
    Await(_battles.rules.seconds.nobody_ready);
}

MPBattleTurnOpponentData RunningBattle::ResultOf(const Side& side) const {
    MPBattleTurnOpponentData result;
    result.kibboXpDatas = side.xpOfTurn;
    // Gives the three an empty object each, so a side without moves still sends objects.
    for (auto* counts : {&result.moveCooldowns.current, &result.moveCooldowns.future, &result.moveCooldowns.counts})
        counts->Take(Wire::Value::object());
    for (const auto& [type, count] : side.movesMade) result.moveCooldowns.counts[type] = count;
    result.itemsArr = side.bag.Give();
    return result;
}
