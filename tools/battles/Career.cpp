/*
 * Takes a simulated player from badge to badge: a visit to town, the council if it is ready,
 * supplies, then a world of wild Kibbos and trainers with a gym leader at its end. Every fight
 * goes through Play, which moves a battle on turn by turn, measures it, adds it to the clock and
 * tells the listener. The clock in turn decides when investments and tournament events come round.
 * Party, items and badges live in the global profile, so careers have to be played one after
 * another.
 */
#include "tools/battles/Career.h"

#include <algorithm>
#include <numeric>
#include <stdexcept>

#include "campaign/battle/Opponents.h"
#include "content/AttackDefs.h"
#include "content/BalanceDefs.h"
#include "content/ItemDefs.h"
#include "content/KibboDefs.h"
#include "content/QuestDefs.h"
#include "content/RewardsDefs.h"
#include "content/SignPostDefs.h"
#include "content/TrainerDefs.h"
#include "content/WorldDefs.h"
#include "engine/core/Choice.h"
#include "engine/core/Engine.h"
#include "engine/core/Random.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"
#include "profile/TournamentDefs.h"
#include "tools/battles/FairPlayer.h"

namespace {

// Turns a battle that goes round in circles into an exception.
constexpr int kMostTurns = 500;
constexpr int kTrainersOnTheWay = 3;  // of up to six in a world; the others can be avoided
// In seconds, like _secondsPlayed.
constexpr double kInTown = 90, kWayToBattle = 30;
constexpr double kEvening = 90 * 60;  // of play; what comes once a day comes once in this time

struct Listener : Component {
    eBattleOutcomeType outcome = eBattleOutcomeType::NONE;
    void Finished(eBattleOutcomeType how, std::shared_ptr<KibboData>) { outcome = how; }
};

int LevelsOf(const KibboList& party) {
    return std::accumulate(party.begin(), party.end(), 0,
                           [](int sum, const auto& member) { return sum + member->level; });
}

int StandingOf(const KibboList& party) {
    return static_cast<int>(std::ranges::count_if(party, [](const auto& member) { return !member->isFainted(); }));
}

// Creatures first, and items for what is left.
void HireTeam(const std::string& eventID) {
    int points = TournamentDefs::EventBattlePoints(eventID);
    // Takes random offers that can still be paid, each once. With 10 points and offers for 4, 7
    // and 12, the 12 drops out at once; if the 4 is hired, the 6 points left rule out the 7 as
    // well.
    const auto hire = [&points](auto offers, std::size_t most) {
        decltype(offers) hired;
        while (hired.size() < most) {
            std::erase_if(offers, [points](const auto& offer) { return offer.cost > points; });
            if (offers.empty()) break;
            // The upper bound must be exclusive here, or the iterator could land behind the last
            // offer.
            const auto chosen = offers.begin() + Random::Int(0, static_cast<int>(offers.size()));
            points -= chosen->cost;
            hired.push_back(*chosen);
            offers.erase(chosen);
        }
        return hired;
    };
    // A statement of its own, because both calls draw on the same points and the order of function
    // arguments isn't fixed.
    const auto kibboies = hire(TournamentDefs::EventSelectableKibboies(eventID), PlayerDefs::kMaxKibboiesInParty);
    TournamentDefs::StartEvent("", eventID, kibboies, hire(TournamentDefs::EventSelectableItems(eventID), 99));
}

// About what `watch` measures: with a finger held between the choices and two seconds a turn to make them, or reading.
void TimeOf(Career::Fight& fight, int opponents, Career::ePace pace) {
    // Ten turns against two opponents with one level gained take 6 + 26 + 5 + 3 = 40 seconds and
    // 22 taps when holding, but 4 + 84 + 2.8 = 90.8 seconds when reading without a switch.
    fight.seconds = pace == Career::ePace::READING
                        ? 4 + 8.4 * fight.turns + 6.8 * fight.switchesBetweenTurns + 2.8 * fight.levelsGained +
                              4 * fight.attacksLearned
                        : 6 + 2.6 * fight.turns + 2.5 * opponents + 3 * fight.levelsGained + 6 * fight.attacksLearned;
    fight.taps = 2 * fight.turns + opponents + 2 * fight.attacksLearned;
}

}  // namespace

void Career::SetUpTables() {
    KibboDefs::SetUp();
    AttackDefs::SetUp();
    ItemDefs::SetUp();
    BalanceDefs::SetUp();
    TrainerDefs::SetUp();
    QuestDefs::SetUp();
    TournamentDefs::SetUp();
    SignPostDefs::SetUp();
    WorldDefs::SetUp();
}

Career::Career(std::uint32_t seed, std::function<void(const Fight&)> listener, ePace pace)
    : _listener(std::move(listener)), _pace(pace) {
    // Before anything else, as the first two Kibbos already get random values.
    Random::Seed(seed);
    SaveDataController::Get().player = {};
    SaveDataController::Get().tournament = {};
    // What the tutorial brings.
    for (const auto& trainer : {TrainerDefs::kTutorialTrainerID, TrainerDefs::kTutorialGymLeaderID}) {
        _errands.Receive(RewardsDefs::GetTrainerReward(trainer, TrainerDefs::Kibboies(trainer).back()->level));
    }
    for (const auto& [id, level] : {std::pair{KibboDefs::kKibboDefaultID, 7}, {KibboDefs::kTutorialWildID, 5}}) {
        PlayerDefs::SetKibboCaught(KibboDefs::GetNewKibboData(id, level, eIVSetUp::RANDOM, eEVSetUp::NONE), true);
    }
}

void Career::PlayTo(int badges) {
    // A world that is lost may bring no badge, so there can be more rounds than badges. When the
    // number is already reached, only the healing is left.
    while (PlayerDefs::BadgeCount() < badges) {
        VisitTown();
        TryCouncil();
        // A council battle may have used up what VisitTown bought. Supplies also come before the
        // wish.
        StockUp();
        _errands.FulfilWish();
        PlayWorld();
    }
    PlayerDefs::CurrentPartyReviveAllToFull();
}

void Career::VisitTown() {
    _secondsPlayed += kInTown;
    PlayerDefs::CurrentPartyReviveAllToFull();
    StockUp();
    _errands.Run(_secondsPlayed);
    // The first visit gets past this, since _nextEvening starts at 0. An evening at 90 seconds
    // makes the next one due at 5490.
    if (_secondsPlayed < _nextEvening) return;
    _nextEvening = _secondsPlayed + kEvening;
    _errands.CollectInvestments();
    PlayNextEvent();
}

// Everything that the next battles need.
void Career::StockUp() {
    const int badges = PlayerDefs::BadgeCount();
    // The limits are exclusive: with 3 badges it is already ItemPlaster, with 15
    // ItemSensationalSerum.
    _errands.StockUp(badges < 3    ? "ItemSerum"
                     : badges < 10 ? "ItemPlaster"
                     : badges < 15 ? "ItemGreatSerum"
                                   : "ItemSensationalSerum",
                     4);
    _errands.StockUp("ItemVitrolix", 1);
    _errands.StockUp(std::string(ItemDefs::kKibboChipID), 6);
}

// Wild Kibbos and trainers by turns, then the gym leader. A lost battle ends it.
void Career::PlayWorld() {
    PlayerDefs::CurrentPartyReviveAllToFull();
    _errands.CollectFinds();
    const std::string world = *WorldDefs::GetRandomSegmentedWorldID(PlayerDefs::lastSegmentedWorldIDs());
    // Noted before the first battle, so that a world left after a defeat counts as visited too.
    PlayerDefs::SetLastSegmentWorldID(world);
    _wildKibboies = KibboDefs::GetIDListsForWorld(WorldDefs::Natives(world));
    const int trainers = _pace == ePace::READING ? kTrainersOnTheWay - 1 : kTrainersOnTheWay;
    // No badge means one round, one badge two, and from two badges on it stays at three, or at two
    // for a reader.
    for (int i = 0; i < std::min(PlayerDefs::BadgeCount() + 1, trainers); ++i) {
        // After a lost wild battle the trainer isn't fought any more, and the return skips the gym
        // leader too.
        if (!FightWildKibbo() || !FightTrainer(TrainerDefs::GetNewRandomTrainerData({}))) return;
    }
    Rest();
    FightTrainer(TrainerDefs::GetNewRandomGymLeaderData({}));
}

void Career::TryCouncil() {
    if (!PlayerDefs::IsNextCouncilMemberReadyToBattle()) return;
    const bool isLast = PlayerDefs::NextCouncilMember() == PlayerDefs::kMaxCouncilMembers;
    // The last place goes to a fixed trainer, whatever NextCouncilMemberID would say.
    const std::string member =
        isLast ? std::string(TrainerDefs::kMysteriousZorvCouncilMemberID) : PlayerDefs::NextCouncilMemberID();
    FightTrainer(TrainerDefs::GetNewTrainerData(member));
    PlayerDefs::CurrentPartyReviveAllToFull();
}

void Career::PlayNextEvent() {
    if (PlayerDefs::DefeatedCouncilMembers() < kMembersBeforeTournaments) return;
    const auto next = TournamentDefs::GetNextUncompleteEvent();
    if (!next) return;
    const auto& [tournamentID, eventID] = *next;
    // A lost event isn't marked as complete, so a later evening can try it again.
    if (TournamentDefs::GetEventData(tournamentID, eventID, true)->isComplete || !PlayEvent(eventID)) return;
    TournamentDefs::SetEventComplete(tournamentID, eventID);
    _errands.Receive(RewardsDefs::GetProductRewardDatas(eRewardSource::TOURNAMENT,
                                                        TournamentDefs::EventRewardProducts(eventID), nullptr));
}

bool Career::PlayEvent(const std::string& eventID) {
    HireTeam(eventID);
    // Stops at the first defeat; the trainers after it aren't fought.
    const bool isWon = std::ranges::all_of(
        TournamentDefs::EventTrainerIDs(eventID),
        [this](const std::string& trainerID) { return FightTrainer(TournamentDefs::GetTrainerData(trainerID)); });
    // Needed after a defeat as well: while an event is running, FightTrainer gives no rewards and
    // the listener hears of no fights.
    TournamentDefs::EndEvent();
    return isWon;
}

// Uses what helps, and lets somebody fit go first.
void Career::Rest() {
    ItemCounts& items = PlayerDefs::CurrentItems(eCampaignLocationType::NONE);
    KibboList& party = PlayerDefs::CurrentParty();
    for (const auto& member : party) {
        // Goes over a copy, because using an item changes the counts that the loop would be
        // walking through. Each kind is tried at most once per member.
        for (const auto& [itemID, count] : ItemCounts(items)) {
            const std::string effect = ItemDefs::EffectType(itemID);
            // Asked again for each item, so a member that one item has lifted to 40 percent or
            // more gets no further healing.
            const bool helps = member->isFainted()
                                   ? effect == ItemDefs::kEffectTypeRevive
                                   : effect == ItemDefs::kEffectTypeRestoreHP && member->GetHPPercentage() < .4f;
            if (helps) ItemDefs::ApplyItemToKibbo(itemID, items, *member, nullptr);
        }
    }
    // Keeps the order within both groups: 80, 20 and 60 percent become 80, 60 and 20.
    std::ranges::stable_partition(party, [](const auto& member) { return member->GetHPPercentage() > .3f; });
}

bool Career::FightWildKibbo() {
    // First a list, then a species from it, so the chance of a species depends on how long its own
    // list is.
    const std::string species = PickRandom(PickRandom(_wildKibboies));
    const int level = KibboDefs::GetBalancedKibboLevel(eBalanceType::WILD_KIBBO, false, true);
    auto wild = KibboDefs::GetNewKibboData(species, level, eIVSetUp::RANDOM, eEVSetUp::NONE);

    const bool isPartyFull = PlayerDefs::CurrentPartyCount() >= PlayerDefs::kMaxKibboiesInParty;
    // With room in the party it always tries to catch; with a full one a draw decides. The draw is
    // made only then, so a full party also shifts the random numbers that follow.
    const Fight fight = Play(std::make_shared<BattleOpponentAI>(wild), !isPartyFull || Random::Int(0, 2) == 0);
    if (fight.outcome == eBattleOutcomeType::WILD_KIBBO_CAUGHT) PlayerDefs::SetKibboCaught(wild, true);
    // A catch counts as won but brings no reward besides the Kibbo.
    if (fight.outcome == eBattleOutcomeType::PLAYER_WON) _errands.Receive(RewardsDefs::GetWildKibboReward(*wild));
    Rest();
    return fight.isWon();
}

bool Career::FightTrainer(std::shared_ptr<TrainerData> trainer) {
    const Fight fight = Play(std::make_shared<BattleOpponentAI>(trainer), false);
    // In a tournament the reward is for the whole event, and PlayNextEvent hands it out.
    if (fight.isWon() && !TournamentDefs::IsRunning()) {
        PlayerDefs::AddBeaten(trainer->id);
        _errands.Receive(RewardsDefs::GetTrainerReward(trainer->id, trainer->kibboies.back()->level));
    }
    Rest();
    return fight.isWon();
}

Career::Fight Career::Play(std::shared_ptr<BattleOpponentAI> enemy, bool wantsToCatch) {
    SceneObject& object = SceneObject::New("Battle");
    auto& listener = object.Add<Listener>();
    FairPlayer player(wantsToCatch, _pace == ePace::READING);
    auto& battle = object.Add<Battle>(player, Opponents::Player(), enemy, !TournamentDefs::IsRunning());
    // Connected before Begin, so that the end can't be missed however early it comes.
    battle.FinishedEvent.Add(&listener, &Listener::Finished);
    player.Watch(battle);
    battle.Begin();

    Fight fight{.badges = PlayerDefs::BadgeCount(), .opponent = enemy->trainerType, .wantsToCatch = wantsToCatch};
    for (const auto& opponent : enemy->kibboDatas) fight.species.push_back(opponent->id);
    const auto first = battle.player().currentKibboData;
    // Taken before the first move, so that the differences below belong to this fight alone: 20
    // levels before and 23 after make 3 gained.
    const int levelsBefore = LevelsOf(battle.player().kibboDatas);
    const int standingBefore = StandingOf(battle.player().kibboDatas);
    while (listener.outcome == eBattleOutcomeType::NONE) {
        if (++fight.turns > kMostTurns) throw std::logic_error("a battle doesn't end");
        // Only Move drives the battle on, so one that neither waits for a choice nor has ended
        // would stay as it is forever.
        if (!battle.isChoosing()) throw std::logic_error("a battle hangs");
        player.Move(battle);
    }
    fight.outcome = listener.outcome;
    // Compares who is out at the end with who was first. One that was switched out and came back
    // still counts.
    fight.isDuelWon = fight.isWon() && battle.player().currentKibboData == first;
    fight.secondsOfText = player.secondsOfText();
    fight.levelsGained = LevelsOf(battle.player().kibboDatas) - levelsBefore;
    fight.switchesBetweenTurns = player.switchesBetweenTurns();
    fight.attacksLearned = player.attacksLearned();
    // Both sides need at least one creature, as the maximum of an empty range is undefined.
    fight.bestLevel = std::ranges::max(battle.player().kibboDatas, {}, &KibboData::level)->level;
    fight.enemyLevel = std::ranges::max(enemy->kibboDatas, {}, &KibboData::level)->level;
    fight.standing = StandingOf(battle.player().kibboDatas);
    // A net number: one that is revived during the battle makes up for one that fell.
    fight.fallen = standingBefore - fight.standing;
    // The battle refers to the local player, so it has to go before Play returns. The frame of
    // zero seconds lets the engine clear up without time passing.
    object.Destroy();
    Engine::Get().Frame(0);
    TimeOf(fight, static_cast<int>(enemy->kibboDatas.size()), _pace);
    // Moved on before the listener is called, which therefore reads a clock that includes this
    // fight and the way to it. Tournament fights take time too, though they aren't reported.
    _secondsPlayed += kWayToBattle + fight.seconds;
    if (_listener && !TournamentDefs::IsRunning()) _listener(fight);
    return fight;
}
