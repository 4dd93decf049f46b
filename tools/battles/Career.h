#pragma once

#include "content/Surroundings.h"
#include "content/TrainerData.h"
#include "tools/battles/Errands.h"

class BattleOpponentAI;

// A player's way through the campaign from the first badge on, in battles that nobody watches, by the game's own rules
// and tables. The creatures fight with the levels, attacks and wounds that they got on the way, and what comes in is
// spent. There must be an Engine, a SaveDataController and the definition tables.
class Career {
public:
    static constexpr int kMembersBeforeTournaments = 2;

    // Who plays: somebody who holds a finger between the choices, or who reads a message a second. Who reads switches
    // whenever that makes sense, and avoids one more trainer on the way.
    enum class ePace { HOLDING, READING };

    struct Fight {
        int badges = 0;
        eTrainerType opponent = eTrainerType::NONE;  // NONE: a wild Kibbo
        eBattleOutcomeType outcome = eBattleOutcomeType::NONE;
        bool isDuelWon = false;  // won or caught by the one that was sent out first
        bool wantsToCatch = false;
        std::vector<std::string> species;  // of the opponents
        int turns = 0;
        int switchesBetweenTurns = 0;
        int levelsGained = 0;  // by all of the party together
        int attacksLearned = 0;
        int bestLevel = 0;  // of the party, afterwards
        int enemyLevel = 0;  // the highest
        int standing = 0;    // of the party, afterwards
        int fallen = 0;      // of the party, in this fight
        float secondsOfText = 0;
        double seconds = 0;  // what it takes who plays
        int taps = 0;        // for somebody who holds a finger

        bool isWon() const {
            return outcome == eBattleOutcomeType::PLAYER_WON || outcome == eBattleOutcomeType::WILD_KIBBO_CAUGHT;
        }
    };

    // The definition tables, where no game has set them up.
    static void SetUpTables();

    // Replaces the player by a newcomer. Everything that follows comes from the seed.
    // Throws when a battle breaks a rule, hangs or doesn't end.
    explicit Career(std::uint32_t seed, std::function<void(const Fight&)> listener = {}, ePace pace = ePace::HOLDING);

    // Ends healed, in the hub.
    void PlayTo(int badges);

    // The way between battles and the time in town included.
    double secondsPlayed() const { return _secondsPlayed; }
    const Errands::Books& books() const { return _errands.books(); }

    // A tournament's event with a team hired at random. Whether all its trainers are beaten.
    bool PlayEvent(const std::string& eventID);

private:
    void VisitTown();
    void StockUp();
    void PlayWorld();
    void Rest();
    void TryCouncil();
    void PlayNextEvent();
    bool FightWildKibbo();
    bool FightTrainer(std::shared_ptr<TrainerData> trainer);
    Fight Play(std::shared_ptr<BattleOpponentAI> enemy, bool wantsToCatch);

    std::function<void(const Fight&)> _listener;
    ePace _pace;
    Errands _errands;
    std::vector<std::vector<std::string>> _wildKibboies;  // of the world that is played
    double _secondsPlayed = 0, _nextEvening = 0;
};
