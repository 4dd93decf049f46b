/*
 * Switches between the game's modes and pays out rewards. GoToGameMode tears down the old mode's
 * tables and shared info and passes on to the new mode's function, which prepares its data before
 * asking the state controller for a screen. For the campaign, SetDataStartGame settles world,
 * story and companion, and GetCurrentCampaignState then derives the screen from the same saved
 * progress, so the order of the two matters. Campaign rewards are paid before they are shown.
 */
#include "app/GameDefs.h"

#include "app/AssetBundleController.h"
#include "app/AudioController.h"
#include "app/GenericPopupState.h"
#include "app/MPSharedStateInfo.h"
#include "app/SharedStatInfo.h"
#include "app/StateController.h"
#include "content/AttackDefs.h"
#include "content/BalanceDefs.h"
#include "content/DeckSlotDefs.h"
#include "content/InteractionDefs.h"
#include "content/ItemDefs.h"
#include "content/KibboDefs.h"
#include "content/KibboSlotsDefs.h"
#include "content/KillSwitchDefs.h"
#include "content/NPCDefs.h"
#include "content/PlayerAvatarDefs.h"
#include "content/QuestDefs.h"
#include "content/RecipeDefs.h"
#include "content/RewardsDefs.h"
#include "content/SignPostDefs.h"
#include "content/StoryDefs.h"
#include "content/TrainerDefs.h"
#include "content/WorldDefs.h"
#include "content/multiplayer/MPGameDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"
#include "profile/TournamentDefs.h"
#include "profile/VideoRewardDefs.h"

void GameDefs::GoToGameMode(eGameMode mode) {
    if (mode == App::currentMode) return;
    // Asked first: whoever can't go on must find the running mode whole.
    if (mode == eGameMode::MULTIPLAYER && !(App::saveData->IsMultiplayerUnlocked() && FindsServers())) return;
    if (SharedStatInfo::worldInfo) SharedStatInfo::worldInfo->sentSessionStartTelemetry = false;
    // App::currentMode still names the mode being left; the functions below copy it to
    // previousMode before they replace it.
    LeaveMode();
    switch (mode) {
        case eGameMode::MULTIPLAYER: return GoToMultiplayer();
        case eGameMode::CAMPAIGN: return GoToCampaign();
        case eGameMode::NONE: return GoToMainMenu();
    }
}

bool GameDefs::FindsServers() {
    // ReadServers is optional: without it, or with an empty answer, the way is free. Any other
    // answer is the mistake to show, and the caller then stays in its mode.
    const std::string mistake = ReadServers ? ReadServers() : "";
    if (mistake.empty()) return true;
    App::states->Get<GenericPopupState>()->Ask(Format(TextDefs::MAIN_MENU_SERVERS_UNREADABLE(), mistake), {}, true, {});
    return false;
}

void GameDefs::LeaveMode() {
    RemoveDefs();
    MPGameDefs::RemoveDefs();
    SharedStatInfo::ResetAll();
    MPSharedStateInfo::ResetAll(false);
}

void GameDefs::GoToMainMenu() { App::states->ChangeTo("MainMenuState"); }

void GameDefs::GoToCampaign() {
    // Has to come first, as SetDataStartGame overwrites currentMode.
    App::previousMode = App::currentMode;
    SetDataStartGame();
    if (App::assetBundle->fullyLoaded) {
        SetStateStartGame();
    } else {
        // Content is still loading, so the loading state goes in between and is handed the
        // campaign's screen. That screen is worked out after SetDataStartGame, which may delete
        // the saved world it depends on.
        SharedStatInfo::assetBundleInfo =
            std::make_shared<AssetBundleInfo>(AssetBundleInfo{GetCurrentCampaignState(), "MainMenuState"});
        App::states->Set("AssetBundleState", nullptr, nullptr, false, eStateAction::DEACTIVATE_ALL);
    }
    App::sound->StopSoundtrack(.5f);
}

void GameDefs::GoToMultiplayer() {
    App::previousMode = App::currentMode;
    App::currentMode = eGameMode::MULTIPLAYER;
    // Entering multiplayer once is enough to set this, and the profile is saved only when it
    // changes.
    if (!App::saveData->multiplayer.spTutorialComplete) {
        App::saveData->multiplayer.spTutorialComplete = true;
        App::saveData->Save(eSaveDataType::MULTIPLAYER);
    }
    // The state named here depends on the account: signing in with one, registering without.
    MPSharedStateInfo::serverMessage = std::make_shared<MPServerMessageInfo>(
        App::saveData->multiplayer.HasAccount() ? "MPUserSignInState" : "MPRegisterUsernameState");
    MPSharedStateInfo::entranceInfo = std::make_shared<MPEntranceInfo>();
    // Relies on previousMode having been set above, before currentMode changed.
    MPSharedStateInfo::entranceInfo->returnToSinglePlayer = App::previousMode == eGameMode::CAMPAIGN;
    App::states->ChangeTo("MPServerMessageState");
}

// RemoveDefs goes through the same tables, so a new one needs a line in both.
void GameDefs::SetUpDefs() {
    BalanceDefs::SetUp();
    WorldDefs::SetUp();
    InteractionDefs::SetUp();
    SignPostDefs::SetUp();
    PlayerAvatarDefs::SetUp();
    KibboDefs::SetUp();
    AttackDefs::SetUp();
    TrainerDefs::SetUp();
    NPCDefs::SetUp();
    ItemDefs::SetUp();
    QuestDefs::SetUp();
    RecipeDefs::SetUp();
    TournamentDefs::SetUp();
    KillSwitchDefs::SetUp();
    VideoRewardDefs::SetUp();
    DeckSlotDefs::SetUp();
    KibboSlotsDefs::SetUp();
}

void GameDefs::RemoveDefs() {
    BalanceDefs::Remove();
    WorldDefs::Remove();
    InteractionDefs::Remove();
    SignPostDefs::Remove();
    PlayerAvatarDefs::Remove();
    KibboDefs::Remove();
    AttackDefs::Remove();
    TrainerDefs::Remove();
    NPCDefs::Remove();
    ItemDefs::Remove();
    QuestDefs::Remove();
    RecipeDefs::Remove();
    TournamentDefs::Remove();
    KillSwitchDefs::Remove();
    VideoRewardDefs::Remove();
    DeckSlotDefs::Remove();
    KibboSlotsDefs::Remove();
}

static bool IsWorldSaved() { return App::saveData->segmentedWorld.worldID.has_value(); }

// Somebody was on their way home when the game ended: the generated world is gone, and the hub not yet reached, or its
// healer had not finished speaking.
static void FinishWayHome(WorldInfo& world) {
    // An empty party is not beaten, whatever its health percentage says.
    const bool isBeaten = PlayerDefs::CurrentPartyCount() > 0 && PlayerDefs::RemainingPartyHealthPercentage() == 0;
    // A saved world means the player is still out there and stays. Without one, only a beaten
    // party or a position in a portal dimension is moved to the hub.
    if (IsWorldSaved() || !(isBeaten || WorldDefs::IsDimensionPortal(world.worldID))) return;
    world.isRevive = isBeaten;
    world.worldID = WorldDefs::kZenholdID;
    // A beaten party wakes at the healing center, any other arrives through the portal.
    world.entranceID =
        world.isRevive ? WorldDefs::kZenholdHealingCenterEntranceID : WorldDefs::kZenholdPortalEntranceID;
}

void GameDefs::SetDataStartGame() {
    App::currentMode = eGameMode::CAMPAIGN;
    SetUpDefs();
    // worldInfo is used further down without a check, so it must exist after this call. The tables
    // set up above are needed for the new companion.
    SharedStatInfo::SetUp();
    App::saveData->RunHotfixes();

    if (!PlayerDefs::GetStorySeen(StoryDefs::kIDGarageIntro)) {
        // A player who quit during the intro comes through here again; the check keeps them from
        // getting a second companion.
        if (!PlayerDefs::HasCaughtKibbo("KibboDefault")) {
            if (auto companion = KibboDefs::GetNewKibboData("KibboDefault", 5, eIVSetUp::RANDOM, eEVSetUp::NONE)) {
                PlayerDefs::SetKibboCaught(companion, false);
                PlayerDefs::TryAddKibboToAllDecks(companion);
            }
        }
        SharedStatInfo::storyIDToLoad = StoryDefs::kIDGarageIntro;
        // Until the intro has been seen, no world is chosen and no news is shown.
        return;
    }
    const bool isTutorialComplete = App::saveData->IsCampaignTutorialComplete();
    // The saved id is optional, and an empty one also differs from "Tutorial", so this covers
    // players without a saved world. Someone saved inside the tutorial goes to the next branch and
    // continues there.
    if (!isTutorialComplete && App::saveData->segmentedWorld.worldID != "Tutorial") {
        SharedStatInfo::worldInfo->worldID = "Tutorial";
        SharedStatInfo::worldInfo->entranceID = "SegmentedWorldPortal";
        // A world other than the tutorial can't be continued before the tutorial is complete, so
        // it is deleted.
        if (IsWorldSaved()) App::saveData->Delete(eSaveDataType::SEGMENTED_WORLD);
    } else if (PlayerDefs::GetStorySeen(StoryDefs::kIDCouncilChambersIntro) || IsWorldSaved()) {
        FinishWayHome(*SharedStatInfo::worldInfo);
        PlayerDefs::ReDisplayCurrentAlertNotification();
        PlayerDefs::DisplayNewsOfCouncil();  // for who stopped playing before
    } else {
        SharedStatInfo::storyIDToLoad = StoryDefs::kIDCouncilChambersIntro;
    }
}

std::string GameDefs::GetCurrentCampaignState() {
    // Lessons come before any world or story.
    if (!PlayerDefs::LessonsDue().empty()) return "StorageBootcampResultsState";
    const bool isStoryDue = !PlayerDefs::GetStorySeen(StoryDefs::kIDCouncilChambersIntro) || PlayerDefs::IsEndingDue();
    // With the garage intro seen, one badge, the council intro unseen and no saved world, a story
    // is due and the answer is StoryState. A saved world turns that into WorldState, so a due
    // story waits until the player is back; without badges it waits too.
    const bool isInWorld = PlayerDefs::BadgeCount() == 0 || !isStoryDue || IsWorldSaved();
    return PlayerDefs::GetStorySeen(StoryDefs::kIDGarageIntro) && isInWorld ? "WorldState" : "StoryState";
}

void GameDefs::SetStateStartGame() { App::states->ChangeTo(GetCurrentCampaignState()); }

void GameDefs::Pay(RewardInfo& info) {
    // Marks the rewards as given before giving them, so a second call with the same info gives
    // nothing and at most saves again.
    if (!std::exchange(info.hasAlreadyGiven, true)) {
        // The bundled list replaces the original, so what is shown later matches what was given.
        info.rewards = RewardsDefs::Bundled(info.rewards);
        PlayerDefs::GiveRewards(info.rewards, info.isSubstitutable, info.location);
    }
    // The story in the garage has to be seen to its end before anything of it is kept.
    const bool isInGarage =
        SharedStatInfo::storyIDToLoad == StoryDefs::kIDGarageIntro && App::states->Get("StoryState")->IsActive();
    // Player and tournament data are saved together, as one request.
    if (!isInGarage) SaveDataController::Get().Save(eSaveDataType::PLAYER | eSaveDataType::TOURNAMENT);
}

void GameDefs::ShowRewards(std::shared_ptr<RewardInfo> rewards, eStateAction action, bool reopensAfterwards) {
    // Must come before the move below, which leaves the pointer empty. Rewards are thus the
    // player's before the screen opens.
    Pay(*rewards);
    SharedStatInfo::rewardInfo = std::move(rewards);
    // Caching the current state implies coming back to it, even if the caller didn't ask for that.
    const bool isWayBack = reopensAfterwards || action == eStateAction::ADD_CURRENT_TO_CACHE;
    App::states->Set("RewardState", WhiteFade(.05f), WhiteFade(.2f), isWayBack, action);
}

void GameDefs::ShowRewards(std::shared_ptr<MPRewardInfo> rewards, bool reopensAfterwards) {
    // Unlike the campaign's version this pays and saves nothing; it only hands the rewards to the
    // screen.
    MPSharedStateInfo::rewardInfo = std::move(rewards);
    App::states->Set("MPRewardState", WhiteFade(.05f), WhiteFade(.2f), reopensAfterwards,
                     eStateAction::DEACTIVATE_CURRENT);
}
