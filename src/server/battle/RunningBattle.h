#pragma once

#include "net/wire/Battle.h"
#include "server/battle/Turn.h"
#include "server/core/Schedule.h"

class Battles;

// A battle from its start to the last turn. It waits for the players' choices, decides each turn and tells both sides,
// each from its own view. What is won is written down together with the turn that won it.
//
// What kinds of battles differ in are the virtual functions below; each kind is a class of its own.
class RunningBattle : public BattleTypes {
public:
    using eOutcome = eMPBattleTurnResult;

    RunningBattle(Battles& battles, std::string type, Side first, Side second);
    virtual ~RunningBattle() = default;
    RunningBattle(const RunningBattle&) = delete;

    const std::string id, type;

    void Start();
    // The player's game shows the choice.
    void OnReady(const std::string& playerId);
    // Throws Refusal for a move that can't be. One that comes late, or again, changes nothing.
    void OnMove(const std::string& playerId, const SelectBattleMove& request);
    // The player has gone, and loses, unless nobody else was there any more.
    void OnLeft(const std::string& playerId);
    // Something else ends it, the same way for every player in it. WIN may mean that the opponent has gone.
    void Break(eOutcome outcome, bool hasOpponentLeft = false);

    const std::array<Side, 2>& sides() const { return _sides; }
    const Side& OtherThan(const Side& side) const { return _sides[&side == &_sides[0] ? 1 : 0]; }

    virtual bool CanRun() const { return true; }
    virtual bool CanCatch() const { return false; }
    // Whether the opponent has joined the player.
    virtual bool HasCaught(const Side&, eOutcome outcome) const { return outcome == eOutcome::CAUGHT; }
    virtual bool IsRunningALoss() const { return true; }
    bool CountsAsLost(eOutcome outcome) const {
        return outcome == eOutcome::LOSE || outcome == eOutcome::DRAW || (outcome == eOutcome::RUN && IsRunningALoss());
    }
    virtual bool IsItemAllowed(std::string_view effect) const { return true; }
    // Whether a defeat ends the player's row of won battles.
    virtual bool BreaksStreak() const { return true; }
    // What victory and defeat bring, from nothing (0) to the usual (1).
    virtual float Worth() const { return 1; }
    // A friendly one leaves everything as it was.
    virtual bool LeavesTrace() const { return true; }
    // Without a clock the players choose as long as their games wait. The first turn is 0.
    virtual bool IsTimed(int turn) const { return true; }

protected:
    // The side as the other one is told of it at the start.
    virtual Wire::Value Told(const Side& side) const;
    // What is at stake, where the games know more than the opponent.
    virtual Wire::Value Terms() const { return Wire::Value::object(); }
    virtual void Begins() {}
    virtual void IsSeen(const Side& player) {}
    virtual void TurnBegins() {}
    virtual void TurnHasEnded() {}  // before anybody is told
    // Once for each player. Answers with what this kind of battle has given them beside the usual prize.
    virtual RewardList Ends(const Side& player, eOutcome outcome) { return {}; }
    virtual void HasBeenTold(const Side& player, eOutcome outcome) {}  // of the end

    // Somebody else has beaten the player's opponent. Whoever fought it learns from that, too.
    void OpponentFell();

    // An opponent whom the server plays shows one of these moods.
    void Say(const Side& player, const std::vector<std::string>& emotes) const;

    // Nobody has run or gone before the first turn was over.
    bool wasFought() const { return _turnsFought > 0; }

    Battles& _battles;

private:
    using Outcomes = std::array<eOutcome, 2>;

    Side& SideOf(const std::string& playerId) { return _sides[_sides[0].netId == playerId ? 0 : 1]; }
    std::unique_ptr<BattleMove> Read(const Side& side, const SelectBattleMove& request) const;
    std::unique_ptr<BattleMove> ReadAttack(const KibboData& kibbo, const std::string& attackId) const;
    std::unique_ptr<BattleMove> ReadItem(const Side& side, const std::string& itemId,
                                         std::shared_ptr<KibboData> target) const;
    std::unique_ptr<BattleMove> ReadSwitch(const Side& side, const std::string& kibboId) const;

    void CountTimeToSee(double inAHurry, double ofGrowth);
    // So long until the clock starts, or the battle ends for whoever keeps the other one waiting.
    void Await(double seconds);
    void StartClock();
    // Whether the other one waits for a player who should have come to the choice long ago.
    bool IsMissing(const Side& side) const;
    void TellTime(const Side& side, double seconds) const;
    // Nobody needs less time to see what has happened: programs fight as fast as people do.
    void ResolveOnceSeen();
    void Resolve();
    void CountBeaten(Side& winner, Side& loser) const;
    eOutcome OutcomeFor(const Side& side, const Turn& turn) const;
    void Conclude(const Turn& turn, const Outcomes& outcomes);
    MPBattleTurnOpponentData ResultOf(const Side& side) const;

    std::array<Side, 2> _sides;
    int _turns = 0, _turnsFought = 0;
    double _clockEnds = 0;  // when the time to choose is over; 0: it hasn't begun
    double _seen = 0;       // when the quickest player can have seen all so far
    double _read = 0;       // when the slowest one has
    Schedule::Plan _next, _decision;
};
