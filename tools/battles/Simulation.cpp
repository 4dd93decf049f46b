/*
 * Plays battles without a screen: it builds a player with a random team for a badge count, picks
 * an opponent and lets a FairPlayer choose the moves until the battle reports an outcome. The
 * public calls seed the random numbers first and then make the team, so one seed fixes both. The
 * overloads of Fight narrow down step by step, from badges to an opponent type to a finished
 * BattleOpponentAI, and the last one runs the loop. The player's data is shared through
 * SaveDataController, which is why GoOut can send one team through several battles.
 */
#include "tools/battles/Simulation.h"

#include <stdexcept>

#include "content/TrainerDefs.h"
#include "engine/core/Random.h"
#include "profile/PlayerDefs.h"
#include "tools/battles/FairPlayer.h"

// As many creatures as the trainers of that stage bring along, half of them a level ahead, and a few serums.
void Simulation::MakeTeam(int badges) {
    PlayerSaveData& player = SaveDataController::Get().player = {};
    // The calls below get no badge count for the levels, so the badges have to be in the player
    // before them.
    player.badges.assign(static_cast<std::size_t>(badges), 1);
    // Without badges that makes 2 creatures, with three badges 3 and with eight 6, unless the
    // party's limit is lower.
    const int count = std::min(badges / 2 + 2, PlayerDefs::kMaxKibboiesInParty);
    for (int number = 0; number < count; ++number) {
        const int level = KibboDefs::GetBalancedKibboLevel(eBalanceType::NONE, false, false) + number % 2;
        // Below 12 badges the range is 1 to 1, from 12 to 23 badges it is 1 to 2.
        const KibboIDListParams species{.badgeLevelLock = true, .divisionLock = Range(1, 1 + badges / 12)};
        auto kibboData =
            number == 0 && badges < 5
                ? KibboDefs::GetNewKibboData(KibboDefs::kKibboDefaultID, level, eIVSetUp::RANDOM, eEVSetUp::NONE)
                : KibboDefs::GetNewRandomKibboData(level, eIVSetUp::RANDOM, eEVSetUp::RANDOM, species, true);
        PlayerDefs::SetKibboCaught(std::move(kibboData), true);
    }
    player.items = {{badges < 12 ? "ItemSerum" : "ItemGreatSerum", 2}};
}

Simulation::Result Simulation::Fight(int badges, eTrainerType opponent, std::uint32_t seed) {
    Random::Seed(seed);
    MakeTeam(badges);
    return Fight(opponent);
}

Simulation::Outing Simulation::GoOut(int badges, std::uint32_t seed) {
    Random::Seed(seed);
    MakeTeam(badges);
    Outing outing;
    // The team is made once, above, and not again between these battles, so what one battle does
    // to it is carried into the next.
    for (const eTrainerType opponent : {eTrainerType::NONE, eTrainerType::DEFAULT, eTrainerType::NONE,
                                        eTrainerType::DEFAULT, eTrainerType::NONE, eTrainerType::GYM_LEADER}) {
        // Counted before the battle, so a lost one is included: losing the third gives 3 fought
        // and 2 won.
        ++outing.fought;
        if (Fight(opponent).outcome != eBattleOutcomeType::PLAYER_WON) break;
        ++outing.won;
    }
    return outing;
}

Simulation::Result Simulation::Fight(eTrainerType opponent) {
    if (opponent == eTrainerType::NONE) {
        const int level = KibboDefs::GetBalancedKibboLevel(eBalanceType::WILD_KIBBO, false, true);
        return Fight(std::make_shared<BattleOpponentAI>(KibboDefs::GetNewRandomKibboData(
            level, eIVSetUp::RANDOM_RESTRICTED, eEVSetUp::NONE, {.badgeLevelLock = true}, true)));
    }
    // Whatever is neither NONE nor GYM_LEADER gets an ordinary trainer.
    return Fight(std::make_shared<BattleOpponentAI>(opponent == eTrainerType::GYM_LEADER
                                                        ? TrainerDefs::GetNewRandomGymLeaderData({})
                                                        : TrainerDefs::GetNewRandomTrainerData({})));
}

Simulation::Result Simulation::Fight(int badges, const char* trainerID, std::uint32_t seed) {
    Random::Seed(seed);
    MakeTeam(badges);
    return Fight(std::make_shared<BattleOpponentAI>(TrainerDefs::GetNewTrainerData(trainerID)));
}

namespace {

struct Listener : Component {
    // NONE also means that the battle still runs; the loop in Fight waits for Finished to replace
    // it.
    eBattleOutcomeType outcome = eBattleOutcomeType::NONE;
    void Finished(eBattleOutcomeType how, std::shared_ptr<KibboData>) { outcome = how; }
};

}  // namespace

Simulation::Result Simulation::Fight(std::shared_ptr<BattleOpponentAI> enemy) {
    FairPlayer stage;
    SceneObject& object = SceneObject::New("Battle");
    auto& listener = object.Add<Listener>();
    auto& battle = object.Add<Battle>(stage, BattleOpponent::Player(), std::move(enemy), true);
    // The listener is added before Begin, so that an outcome reported early isn't missed.
    battle.FinishedEvent.Add(&listener, &Listener::Finished);
    stage.Watch(battle);
    battle.Begin();

    Result result;
    while (listener.outcome == eBattleOutcomeType::NONE) {
        // The turn is counted before the check: 500 turns are allowed, and the 501st throws.
        if (++result.turns > _kMostTurns) throw std::logic_error("a battle doesn't end");
        if (!battle.isChoosing()) throw std::logic_error("a battle hangs");
        stage.Move(battle);
    }
    result.outcome = listener.outcome;
    result.secondsOfText = stage.secondsOfText();
    // The listener belongs to this object, so its outcome has been copied into the result before.
    object.Destroy();
    _engine.Frame(0);
    return result;
}
