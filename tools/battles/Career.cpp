#include "tools/battles/Career.h"

#include <algorithm>
#include <numeric>
#include <stdexcept>

#include "campaign/battle/Opponents.h"
#include "content/ItemDefs.h"
#include "content/TrainerDefs.h"
#include "engine/core/Choice.h"
#include "engine/core/Engine.h"
#include "engine/core/Random.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"
#include "profile/TournamentDefs.h"
#include "tools/battles/FairPlayer.h"

namespace {

constexpr int kMostTurns = 500;
constexpr int kTrainersOnTheWay = 3;  // of up to six in a world; the others can be avoided

struct Listener : Component {
    eBattleOutcomeType outcome = eBattleOutcomeType::NONE;
    void Finished(eBattleOutcomeType how, std::shared_ptr<KibboData>) { outcome = how; }
};

int LevelsOf(const KibboList& party) {
    return std::accumulate(party.begin(), party.end(), 0,
                           [](int sum, const auto& member) { return sum + member->level; });
}

int StrengthOf(const std::shared_ptr<KibboData>& kibboData) {
    return kibboData->hpStat + kibboData->attackStat + kibboData->defenceStat + kibboData->speedStat;
}

// What the coins of a world buy, for the way or for a great battle.
void PackBag(bool isForGreatBattle) {
    const int badges = PlayerDefs::BadgeCount();
    const char* serum = badges < 3    ? "ItemSerum"
                        : badges < 10 ? "ItemPlaster"
                        : badges < 15 ? "ItemGreatSerum"
                                      : "ItemSensationalSerum";
    ItemCounts& bag = PlayerDefs::playerItems();
    if (isForGreatBattle) {
        bag = {{serum, 3}, {"ItemVitrolix", 1}};
    } else {
        bag = {{serum, 1}, {std::string(ItemDefs::kKibboChipID), 6}};
    }
}

// Creatures first, and items for what is left.
void HireTeam(const std::string& eventID) {
    int points = TournamentDefs::EventBattlePoints(eventID);
    const auto hire = [&points](auto offers, std::size_t most) {
        decltype(offers) hired;
        while (hired.size() < most) {
            std::erase_if(offers, [points](const auto& offer) { return offer.cost > points; });
            if (offers.empty()) break;
            const auto chosen = offers.begin() + Random::Int(0, static_cast<int>(offers.size()));
            points -= chosen->cost;
            hired.push_back(*chosen);
            offers.erase(chosen);
        }
        return hired;
    };
    const auto kibboies = hire(TournamentDefs::EventSelectableKibboies(eventID), PlayerDefs::kMaxKibboiesInParty);
    TournamentDefs::StartEvent("", eventID, kibboies, hire(TournamentDefs::EventSelectableItems(eventID), 99));
}

}  // namespace

Career::Career(std::uint32_t seed, std::function<void(const Fight&)> listener) : _listener(std::move(listener)) {
    Random::Seed(seed);
    SaveDataController::Get().player = {};
    PlayerDefs::AddBadge(1);
    for (const auto& [id, level] : {std::pair{KibboDefs::kKibboDefaultID, 5}, {KibboDefs::kTutorialWildID, 4}}) {
        PlayerDefs::SetKibboCaught(KibboDefs::GetNewKibboData(id, level, eIVSetUp::RANDOM, eEVSetUp::NONE), true);
    }
}

void Career::PlayTo(int badges) {
    while (PlayerDefs::BadgeCount() < badges) {
        TryCouncil();
        PlayWorld();
    }
    PlayerDefs::CurrentPartyReviveAllToFull();
}

// Wild Kibbos and trainers by turns, then the gym leader. A lost battle ends it.
void Career::PlayWorld() {
    PlayerDefs::CurrentPartyReviveAllToFull();
    PackBag(false);
    for (int i = 0; i < std::min(PlayerDefs::BadgeCount() + 1, kTrainersOnTheWay); ++i) {
        if (!FightWildKibbo() || !FightTrainer(TrainerDefs::GetNewRandomTrainerData({}))) return;
    }
    PackBag(true);
    Rest();
    if (FightTrainer(TrainerDefs::GetNewRandomGymLeaderData({}))) PlayerDefs::AddBadge(1);
}

void Career::TryCouncil() {
    const int next = PlayerDefs::DefeatedCouncilMembers() + 1;
    const int badgesNeeded = TrainerDefs::GetCouncilMemberBadgeRequirement(next);
    if (badgesNeeded == 0 || PlayerDefs::BadgeCount() < badgesNeeded) return;
    PlayerDefs::CurrentPartyReviveAllToFull();
    PackBag(true);
    const std::string member = "TrainerCouncil" + std::to_string(next);
    if (FightTrainer(TrainerDefs::GetNewTrainerData(member))) PlayerDefs::SetCouncilMemberDefeated(next);
}

bool Career::PlayEvent(const std::string& eventID) {
    HireTeam(eventID);
    const bool isWon = std::ranges::all_of(
        TournamentDefs::EventTrainerIDs(eventID),
        [this](const std::string& trainerID) { return FightTrainer(TournamentDefs::GetTrainerData(trainerID)); });
    TournamentDefs::EndEvent();
    return isWon;
}

// Uses what helps, and lets somebody fit go first.
void Career::Rest() {
    ItemCounts& items = PlayerDefs::CurrentItems(eCampaignLocationType::NONE);
    KibboList& party = PlayerDefs::CurrentParty();
    for (const auto& member : party) {
        for (const auto& [itemID, count] : ItemCounts(items)) {
            const std::string effect = ItemDefs::EffectType(itemID);
            const bool helps = member->isFainted() ? effect == ItemDefs::kEffectTypeRevive
                                                   : effect == ItemDefs::kEffectTypeRestoreHP &&
                                                         member->GetHPPercentage() < .4f;
            if (helps) ItemDefs::ApplyItemToKibbo(itemID, items, *member, nullptr);
        }
    }
    std::ranges::stable_partition(party, [](const auto& member) { return member->GetHPPercentage() > .3f; });
}

bool Career::FightWildKibbo() {
    const std::string species = PickRandom(PickRandom(KibboDefs::GetIDListsForWorld()));
    const int level = KibboDefs::GetBalancedKibboLevel(eBalanceType::WILD_KIBBO, false, true);
    auto wild = KibboDefs::GetNewKibboData(species, level, eIVSetUp::RANDOM, eEVSetUp::NONE);

    KibboList& party = PlayerDefs::CurrentParty();
    const bool isPartyFull = party.size() >= PlayerDefs::kMaxKibboiesInParty;
    const Fight fight = Play(std::make_shared<BattleOpponentAI>(wild), !isPartyFull || Random::Int(0, 2) == 0);
    if (fight.outcome == eBattleOutcomeType::WILD_KIBBO_CAUGHT) {
        const auto weakest = *std::ranges::min_element(party, {}, StrengthOf);
        if (isPartyFull && StrengthOf(weakest) * 5 < StrengthOf(wild) * 4) PlayerDefs::RemoveOwnedKibbo(weakest);
        if (party.size() < PlayerDefs::kMaxKibboiesInParty) PlayerDefs::SetKibboCaught(wild, true);
    }
    Rest();
    return fight.isWon();
}

bool Career::FightTrainer(std::shared_ptr<TrainerData> trainer) {
    const Fight fight = Play(std::make_shared<BattleOpponentAI>(std::move(trainer)), false);
    Rest();
    return fight.isWon();
}

Career::Fight Career::Play(std::shared_ptr<BattleOpponentAI> enemy, bool wantsToCatch) {
    SceneObject& object = SceneObject::New("Battle");
    auto& listener = object.Add<Listener>();
    FairPlayer player(wantsToCatch);
    auto& battle = object.Add<Battle>(player, Opponents::Player(), enemy, !TournamentDefs::IsRunning());
    battle.FinishedEvent.Add(&listener, &Listener::Finished);
    player.Watch(battle);
    battle.Begin();

    Fight fight{.badges = PlayerDefs::BadgeCount(), .opponent = enemy->trainerType};
    const auto first = battle.player().currentKibboData;
    const int levelsBefore = LevelsOf(battle.player().kibboDatas);
    while (listener.outcome == eBattleOutcomeType::NONE) {
        if (++fight.turns > kMostTurns) throw std::logic_error("a battle doesn't end");
        if (!battle.isChoosing()) throw std::logic_error("a battle hangs");
        player.Move(battle);
    }
    fight.outcome = listener.outcome;
    fight.isDuelWon = fight.isWon() && battle.player().currentKibboData == first;
    fight.secondsOfText = player.secondsOfText();
    fight.levelsGained = LevelsOf(battle.player().kibboDatas) - levelsBefore;
    fight.bestLevel = std::ranges::max(battle.player().kibboDatas, {}, &KibboData::level)->level;
    object.Destroy();
    Engine::Get().Frame(0);
    if (_listener) _listener(fight);
    return fight;
}
