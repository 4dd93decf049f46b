/*
 * Runs the screen around a campaign battle: it builds the widgets, opens the bag and the party
 * above them, and turns the outcome into rewards and the next screen. Both sides come from
 * SharedStatInfo::battleInfo, which has to be filled before the screen opens. Choices made in the
 * bag or the party come back through bagInfo and partyInfo and are picked up in Uncache. The end
 * arrives in two events: UIDecidedHandler books the outcome and keeps its rewards in _rewards,
 * then UIFinishedHandler shows them and leaves the screen.
 */
#include "campaign/battle/BattleState.h"

#include "app/App.h"
#include "app/AudioController.h"
#include "app/GameDefs.h"
#include "app/SharedStatInfo.h"
#include "app/StateController.h"
#include "campaign/battle/BattleTutorialUI.h"
#include "content/AdvertOffers.h"
#include "content/AudioDefs.h"
#include "content/RewardsDefs.h"
#include "content/SocialDefs.h"
#include "content/TrainerDefs.h"
#include "engine/core/Choice.h"
#include "engine/templates/ComponentType.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"
#include "profile/TournamentDefs.h"
#include "profile/TournamentTrainerData.h"
#include "profile/VideoRewardDefs.h"

REGISTER_COMPONENT(BattleState);

void BattleState::Activate(SceneObject& container, Transition transInInfo) {
    StateBase::Activate(container, std::move(transInInfo));
    const eTrainerType opponent = SharedStatInfo::battleInfo->enemy->trainerType;
    const bool isLeader = opponent == eTrainerType::GYM_LEADER || opponent == eTrainerType::COUNCIL_MEMBER;
    App::sound->PlaySoundtrack(isLeader ? AudioDefs::ST_LEADER_BATTLE : PickRandom(AudioDefs::ST_BATTLE_ARR),
                               AudioDefs::ST_BATTLE_V);
    Start(ActivateComplete());
}

void BattleState::Deactivate(Transition transOutInfo) {
    // Read before transOutInfo is moved into the base call. Without a transition the music takes
    // half a second to stop.
    const float seconds = transOutInfo ? transOutInfo->duration : .5f;
    StateBase::Deactivate(std::move(transOutInfo));
    App::sound->StopSoundtrack(seconds);
}

// The template has the widgets; which class plays the battle depends on whether it is a lesson.
void BattleState::CreateUI(SceneObject& container) {
    SceneObject* made = UI::Instantiate("UI/Campaign/Battle/Battle", &container);
    BattleInfo& info = *SharedStatInfo::battleInfo;
    const eBattleTutorialStep step = info.battleTutorialStep;
    if (step != eBattleTutorialStep::NONE) {
        // battleUI() reaches _ui through a dynamic_cast to BattleUI, so whatever is added here has
        // to derive from it. The lesson gets its step before SetUp is called below.
        auto& lesson = made->Add<BattleTutorialUI>();
        lesson.currentStep = step;
        _ui = &lesson;
    } else {
        _ui = &made->Add<BattleUI>();
    }
    info.opponentType = info.enemy->trainerType;
    const bool isInArena = PlayerDefs::GetCurrentLocation() == eCampaignLocationType::TOURNAMENT_ARENA;
    const std::string arena(TournamentDefs::kBattleBackgroundID);
    const WorldInfo& world = *SharedStatInfo::worldInfo;
    // The first match counts: a council member met in the arena gets the arena's background, not
    // the chambers. In the last case a world without a nodeSetID uses its worldID for both.
    if (isInArena) battleUI()->SetUpBackground(arena, arena);
    else if (step == eBattleTutorialStep::T_1_0) battleUI()->SetUpBackground("Garage", "Garage");
    else if (info.opponentType == eTrainerType::COUNCIL_MEMBER) battleUI()->SetUpBackground("Chambers", "Chambers");
    else battleUI()->SetUpBackground(world.worldID, world.nodeSetID.value_or(world.worldID));
    battleUI()->SetLabels();
    battleUI()->SetUp(info.player, info.enemy, info.isLevelingActive);
}

void BattleState::AddEvents() {
    Listen(battleUI()->BattleSwitchEvent, &BattleState::UISwitchHandler);
    Listen(battleUI()->BattleItemEvent, &BattleState::UIItemHandler);
    Listen(battleUI()->BattleDecidedEvent, &BattleState::UIDecidedHandler);
    Listen(battleUI()->BattleFinishedEvent, &BattleState::UIFinishedHandler);
}

void BattleState::ShowUILayer() { battleUI()->ShowContainer(true); }
void BattleState::HideUILayer() { battleUI()->ShowContainer(false); }

// ---- Bag and party

void BattleState::UISwitchHandler(std::shared_ptr<KibboData> currentKibboData, bool forceSwitching) {
    const BattleOpponent& player = *SharedStatInfo::battleInfo->player;
    // Has to be set before PartyState opens. Uncache takes it back and reads the selected creature
    // from it.
    SharedStatInfo::partyInfo =
        std::make_shared<PartyInfo>(player.kibboDatas, player.items, std::move(currentKibboData), forceSwitching);
    App::states->OpenAbove("PartyState");
}

void BattleState::UIItemHandler() {
    const BattleOpponent& player = *SharedStatInfo::battleInfo->player;
    SharedStatInfo::bagInfo = std::make_shared<BagInfo>(
        BagInfo{.kibboDatas = player.kibboDatas, .items = player.items, .fromState = eBagFromState::BATTLE});
    App::states->OpenAbove("BagState");
}

void BattleState::Uncache(Transition transInInfo) {
    StateBase::Uncache(std::move(transInInfo));
    // Taken out of the shared place, so that the next return to this screen doesn't find the same
    // choice again.
    const auto party = std::exchange(SharedStatInfo::partyInfo, nullptr);
    if (party) battleUI()->HideHint();  // with a choice, and not by the way out
    // The bag's record is taken only together with the party's. A selected item goes on with the
    // creature chosen for it, a bag without a selected item brings neither call, and without a bag
    // the party's choice is passed on, or null if there is no party record.
    const auto bag = party ? std::exchange(SharedStatInfo::bagInfo, nullptr) : nullptr;
    if (bag && bag->selectedID) battleUI()->UncachedFromBagMenu(*bag->selectedID, party->selectedKibboData);
    else if (!bag) battleUI()->UncachedFromPartyMenu(party ? party->selectedKibboData : nullptr);
    battleUI()->UncacheFinished();
}

// ---- What follows

// Everything within this frame, so that the disk has all of it or nothing.
void BattleState::UIDecidedHandler(eBattleOutcomeType outcomeType, std::shared_ptr<KibboData> lastEnemyKibbo) {
    BattleInfo& info = *SharedStatInfo::battleInfo;
    info.outcomeType = outcomeType;
    info.attemptedToShowAd = false;
    // A loss or an escape leaves _rewards null, as does a win over a tournament trainer, and then
    // nothing is paid.
    _rewards = outcomeType == eBattleOutcomeType::WILD_KIBBO_CAUGHT ? Capture(lastEnemyKibbo)
               : outcomeType == eBattleOutcomeType::PLAYER_WON      ? Win(info, *lastEnemyKibbo)
                                                                    : nullptr;
    if (_rewards) GameDefs::Pay(*_rewards);
    // Raised last, so that listeners find the outcome recorded and the rewards paid.
    BattleFinishedEvent();
}

static std::shared_ptr<VideoRewardGlimmetInfo> OfferFor(std::string_view incentive) {
    auto data =
        std::make_shared<VideoRewardData>(std::string(incentive), VideoRewardDefs::RewardsForInsentive(incentive));
    return std::make_shared<VideoRewardGlimmetInfo>(VideoRewardGlimmetInfo{std::move(data)});
}

void BattleState::UIFinishedHandler(eBattleOutcomeType outcomeType, std::shared_ptr<KibboData>) {
    // A loss picks its own next screen in Lost and shows no rewards.
    if (outcomeType == eBattleOutcomeType::PLAYER_LOST) return Lost(*SharedStatInfo::battleInfo);
    if (outcomeType == eBattleOutcomeType::PLAYER_WON) {
        SharedStatInfo::videoRewardGlimmetInfo = OfferFor(AdvertOffers::kBattleWon);
    }
    // Set by UIDecidedHandler, which must have run before. The exchange leaves _rewards empty, so
    // they are shown once.
    const auto rewards = std::exchange(_rewards, nullptr);
    // After an escape, for example, there is nothing to show and the screen simply closes.
    if (!rewards || rewards->rewards.empty()) return App::states->GoBack();
    GameDefs::ShowRewards(rewards, eStateAction::DEACTIVATE_CURRENT);
}

static std::shared_ptr<RewardInfo> Rewards(RewardList rewards, bool hasAlreadyGiven) {
    auto info = std::make_shared<RewardInfo>(std::move(rewards), !hasAlreadyGiven, eStateOrigin::BATTLE);
    info->hasAlreadyGiven = hasAlreadyGiven;
    return info;
}

std::shared_ptr<RewardInfo> BattleState::Capture(const std::shared_ptr<KibboData>& kibboData) {
    Surroundings::Get().SubmitAchievement(SocialDefs::ACH_CAPTURE_FIRST_KIBBO, 100);
    auto reward = std::make_shared<RewardData>(eRewardSource::BATTLE_CAPTURE, eRewardType::KIBBO, 1, kibboData->id);
    reward->level = kibboData->level;
    // Asked before SetKibboCaught, so that this catch doesn't count as an earlier one.
    reward->isNew = !PlayerDefs::HasCaughtKibbo(kibboData->id);
    PlayerDefs::SetKibboCaught(kibboData, true, reward->isStorageFull, reward->isAddedToDeck);
    // Marked as already given, because SetKibboCaught has just handed the creature over.
    return Rewards({std::move(reward)}, true);
}

void BattleState::Lost(BattleInfo& info) {
    SaveDataController& save = *App::saveData;
    // The order of the cases matters: a battle in the arena ends the tournament way even if it is
    // a lesson, and a lesson never leads to the video offer.
    if (PlayerDefs::GetCurrentLocation() == eCampaignLocationType::TOURNAMENT_ARENA) {
        // The parameter info refers to this very object, so it must not be used after this line.
        // The same holds for the last case.
        SharedStatInfo::battleInfo = nullptr;
        App::states->ChangeTo("TournamentBlackedOutState");
    } else if (info.isTutorial) {
        // A lesson can be tried again: whoever gave it goes on.
        PlayerDefs::CurrentPartyReviveAllToFull();
        App::states->GoBack();
    } else if (VideoRewardDefs::IsPostBattleRewardPossible(AdvertOffers::kBattleLost)) {
        // Here battleInfo stays set, with attemptedToShowAd noted in it, while the last case drops
        // it.
        SharedStatInfo::videoRewardGlimmetInfo = OfferFor(AdvertOffers::kBattleLost);
        info.attemptedToShowAd = true;
        save.Save(eSaveDataType::PLAYER);
        SharedStatInfo::rewardInfo = nullptr;
        App::states->Replace("VideoRewardGlimmetState");
    } else {
        SharedStatInfo::battleInfo = nullptr;
        // The deletion has to come before the save, which covers SEGMENTED_WORLD too; the other
        // way round it would remove what was just saved.
        save.Delete(eSaveDataType::SEGMENTED_WORLD);
        save.Save(eSaveDataType::PLAYER | eSaveDataType::SEGMENTED_WORLD);
        App::states->ChangeTo("BlackedOutState");
    }
}

// A tournament pays its trainers itself.
std::shared_ptr<RewardInfo> BattleState::Win(BattleInfo& info, const KibboData& lastEnemyKibbo) {
    const std::shared_ptr<TrainerData> trainer = info.enemy->trainerData;
    // No trainer data means a wild creature, whose reward depends on the creature itself.
    if (!trainer) return Rewards(RewardsDefs::GetWildKibboReward(lastEnemyKibbo), false);
    // Set before the tournament check, so that tournament trainers are marked as defeated although
    // they bring no reward here.
    trainer->isDefeated = true;
    if (dynamic_cast<TournamentTrainerData*>(trainer.get())) return nullptr;
    // Only ordinary trainers and the tutorial's raise this count. A gym leader doesn't, but is
    // still entered by AddBeaten below.
    if (trainer->type == eTrainerType::DEFAULT || trainer->id == TrainerDefs::kTutorialTrainerID) {
        PlayerDefs::AddTrainersDefeated(1);
    }
    PlayerDefs::AddBeaten(trainer->id);
    // The level of the creature that was last on the field goes into the reward, not that of the
    // whole team.
    return Rewards(RewardsDefs::GetTrainerReward(trainer->id, lastEnemyKibbo.level), false);
}
