/*
 * Runs the walking screen from its creation to its destruction. Create picks the world from
 * SharedStatInfo::worldInfo and the save data, builds its controllers on one scene object and
 * hands the remaining counts to the HUD. AddEvents ties the events of the world and the widgets to
 * small handlers, which pass them on between WorldController, WorldUI and the helpers. A menu
 * opened above sends the screen through Cache and Uncache, while a journey changes worldInfo and
 * opens this same state again. What is said on arrival is decided in TransitionInComplete.
 */
#include "campaign/world/WorldState.h"

#include "app/App.h"
#include "app/AudioController.h"
#include "app/GameDefs.h"
#include "app/GenericPopupState.h"
#include "app/NotificationDefs.h"
#include "app/SharedStatInfo.h"
#include "app/StateController.h"
#include "campaign/world/WorldFtueController.h"
#include "campaign/world/WorldTutorialController.h"
#include "campaign/world/WorldUI.h"
#include "campaign/world/encounters/WorldBattles.h"
#include "campaign/world/encounters/WorldHealing.h"
#include "campaign/world/encounters/WorldQuests.h"
#include "campaign/world/nodes/PlayerNode.h"
#include "content/AudioDefs.h"
#include "content/NPCDefs.h"
#include "content/Surroundings.h"
#include "content/WorldDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Choice.h"
#include "engine/core/Format.h"
#include "engine/display/Display.h"
#include "engine/templates/ComponentType.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"
#include "services/Telemetry.h"
#include "services/store/PromotionController.h"

REGISTER_COMPONENT(WorldState);

void WorldState::OnCreate() {
    StateBase::OnCreate();
    _uiResourcePath = "UI/Campaign/World/World";
    showLoadingScreen = true;
}

WorldController* WorldState::controller() const { return _worldController.get(); }
WorldUI* WorldState::worldUI() const { return _worldUI.get(); }
std::string WorldState::worldID() const { return SharedStatInfo::worldInfo->worldID; }
// Null until BuildWorld has run and again after Destroy, which is why IsAButtonDue tests the
// player before it asks what is ahead.
PlayerNode* WorldState::player() const { return _worldController ? _worldController->player() : nullptr; }
bool WorldState::IsAButtonDue() const {
    return player() && (player()->NodeAhead() || _ftueController->IsWaitingForAButton());
}

// ---- Which world, and building it

static bool IsSegmentedWorldSaved() { return SaveDataController::Get().segmentedWorld.worldID.has_value(); }

// Settles worldID, entranceID and nodeSetID in three steps whose order matters: a beaten party
// loses its saved world, an unfinished tutorial takes the place of the hub, and only then is a
// world that is still saved allowed to override both. BuildWorld relies on the result.
void WorldState::ChooseWorld() {
    auto& saveData = SaveDataController::Get();
    WorldInfo& world = *SharedStatInfo::worldInfo;
    // An empty party would also have no health left, so the count is tested first and a new player
    // does not pass for a beaten one.
    const bool isPartyBeaten = PlayerDefs::CurrentPartyCount() > 0 && PlayerDefs::RemainingPartyHealthPercentage() == 0;
    if (isPartyBeaten && IsSegmentedWorldSaved()) {
        PlayerDefs::CurrentPartyReviveAllToFull();
        saveData.Save(eSaveDataType::PLAYER);
        world.worldID = WorldDefs::kZenholdID;
        world.entranceID = WorldDefs::kZenholdHealingCenterEntranceID;
        world.isRevive = world.isWorldLost = true;
        // Without this the check further down would find the lost world still saved and send the
        // player straight back into it.
        saveData.Delete(eSaveDataType::SEGMENTED_WORLD);
    }
    // Whoever loses on the way to the first badge has not been to the hub yet, and begins the tutorial's world again.
    if (!saveData.IsCampaignTutorialComplete() && world.worldID == WorldDefs::kZenholdID) {
        PlayerDefs::CurrentPartyReviveAllToFull();
        world.worldID = WorldDefs::kTutorialID;
        world.entranceID = WorldDefs::kTutorialEntranceID;
        // The block above may just have set both flags. Cleared, they keep TransitionInComplete
        // from starting the healing centre's revival in the tutorial's world.
        world.isRevive = world.isWorldLost = false;
    }
    // A saved world comes back with the node set it was built from, so nothing is drawn at random
    // and the normal location is left as it was.
    if (IsSegmentedWorldSaved()) {
        world.worldID = *saveData.segmentedWorld.worldID;
        world.nodeSetID = saveData.segmentedWorld.nodeSetID;
        return;
    }
    PlayerDefs::SetNormalWorldLocation(world.worldID, world.entranceID);
    const auto nodeSets = WorldDefs::NodeSetIDs(world.worldID);
    // The empty case is caught first because there would be no element to pick. With three sets
    // the call is Int(0, 3), and the index has to be 0, 1 or 2, so the upper bound must be
    // exclusive.
    world.nodeSetID =
        nodeSets.empty() ? "" : nodeSets[static_cast<std::size_t>(Random::Int(0, static_cast<int>(nodeSets.size())))];
}

// Puts the world's controller and its helpers on one holder object, so that Destroy needs to
// destroy only that object. The helpers are set up before the world itself is.
void WorldState::BuildWorld() {
    const WorldInfo& world = *SharedStatInfo::worldInfo;
    SceneObject& holder = SceneObject::New("WorldController");
    if (world.worldID == WorldDefs::kTutorialID) {
        _worldController = &holder.Add<WorldTutorialController>();
    } else {
        _worldController = &holder.Add<WorldController>();
    }
    _ftueController = &holder.Add<WorldFtueController>();
    _ftueController->SetUp(this);
    const auto add = [&]<class Encounters>(Ref<Encounters>& encounters) {
        encounters = &holder.Add<Encounters>();
        encounters->SetUp(*this);
    };
    add(_battles);
    add(_quests);
    add(_healing);

    // Returning here keeps a resumed world from being counted as a new dimension. Only a freshly
    // built segmented world raises the count, say from 4 to 5, and enters the list that
    // RandomWorldID avoids.
    if (IsSegmentedWorldSaved()) return _worldController->SetUpFromSave(world.worldID, *world.nodeSetID);
    _worldController->SetUp(world.worldID, *world.nodeSetID, world.entranceID);
    if (WorldDefs::IsSegmented(world.worldID)) {
        PlayerDefs::SetLastSegmentWorldID(world.worldID);
        PlayerDefs::SetDimensionCount(PlayerDefs::DimensionCount() + 1);
    }
    SaveDataController::Get().Save(eSaveDataType::PLAYER);
    // Saved right after it is built, so that the next Create finds this world instead of choosing
    // another.
    SaveCurrentSegmentedWorld();
}

void WorldState::Create() {
    StateBase::Create();
    // StateBase::Create has to come first, because ui() is what it leaves behind. The cast must
    // succeed, as SetUp below is called without a test.
    _worldUI = dynamic_cast<WorldUI*>(ui());
    // ChooseWorld and BuildWorld both dereference worldInfo, so it has to exist before either
    // runs.
    if (!SharedStatInfo::worldInfo) GameDefs::SetDataStartGame();
    Surroundings::Get().LogUserAttribute("multiplayer_unlocked", SaveDataController::Get().IsMultiplayerUnlocked());
    ChooseWorld();
    BuildWorld();
    // Comes after BuildWorld, since the counts are read from the finished world. A count of 0
    // makes its flag true, so a world without gym leaders starts with that goal met.
    _worldUI->SetUp(WorldDefs::IsSegmented(worldID()), _worldController->itemCratesRemainingCount <= 0,
                    _worldController->trainersRemainingCount <= 0, _worldController->gymLeadersRemainingCount <= 0,
                    true);
}

// ---- Life

void WorldState::Activate(SceneObject& container, Transition transInInfo) {
    StateBase::Activate(container, std::move(transInInfo));
    _isBlockingWorldNodeInteractions = false;
    showUIAfterDialogue = true;
    // Only marks the promotion as due. TransitionInComplete uses the mark up once the screen has
    // arrived, and the hub and the tutorial's world do not set it here.
    _isPromotionDue = worldID() != WorldDefs::kTutorialID && worldID() != WorldDefs::kZenholdID;
    if (worldID() == WorldDefs::kTutorialID) Telemetry::Log("new_user.tutorial_garage_portal_complete");
    PlayerDefs::CheckForNextAlert();
    if (PlayerDefs::GetKibboCombineCount() > 0) {
        PlayerDefs::DisplayNotification(eNotificationType::INFO, NotificationDefs::kInfoCombineID);
    }
    _music.Enter(worldID());
    // Enter only tells the music which world this is. This call is what picks a track and starts
    // it.
    SoundTrackFinishedHandler();
    Start(ActivateComplete());
}

// The player may still be taking a step, and somebody may see it.
void WorldState::Cache(Transition transOutInfo) {
    BlockInteractions();
    StateBase::Cache(std::move(transOutInfo));
    // Whoever opens a screen that shares the world's music sets leaveMusicPlayingOnCache
    // beforehand, as the craft table does.
    if (!leaveMusicPlayingOnCache) _music.Pause();
}

void WorldState::DestroyCache() {
    StateBase::DestroyCache();
    _worldController->RefreshIntoCache();
    // A popup leaves the sounds running, while any other screen above cuts them off.
    if (!_transitionedIntoPopup) App::sound->StopAllSFX();
}

// Undoes Cache: interactions are let through again, the world is shown, and the battle and quest
// helpers take in what happened above before the world refreshes from the cache. The music resumes
// last.
void WorldState::Uncache(Transition transInInfo) {
    StateBase::Uncache(std::move(transInInfo));
    _isBlockingWorldNodeInteractions = false;
    _worldController->ShowWorld(true);
    PlayerDefs::CheckForNextAlert();  // looks at the battle, if the player comes from one
    // Returning from a battle counts as a new arrival for the promotion, even in a world where it
    // has already been tried.
    if (_battles->UncacheFromBattle()) _isPromotionDue = true;
    _quests->UncacheFromQuestRequest();
    _worldController->RefreshFromCache();
    ResumeSoundTrack();
}

void WorldState::Deactivate(Transition transOutInfo) {
    BlockInteractions();
    // Read before the transition is moved into the base class, after which it could no longer be
    // relied on. The music fades as long as the screen does, or for half a second when there is no
    // transition.
    const float fade = transOutInfo ? transOutInfo->duration : .5f;
    StateBase::Deactivate(std::move(transOutInfo));
    App::sound->StopSoundtrack(fade);
}

void WorldState::Destroy() {
    // Takes the helpers along, since they are components of the same object. The test covers a
    // state that is destroyed before its world was built.
    if (_worldController) _worldController->object().Destroy();
    StateBase::Destroy();
    _worldUI = nullptr;
    _worldController = nullptr;
}

// Tests both pointers, so a screen without a world or without widgets simply listens to less. The
// back key is tied to the widgets because its handler reads them.
void WorldState::AddEvents() {
    if (_worldController) {
        WorldController& world = *_worldController;
        Listen(world.PlayerInteractAvailableEvent, &WorldState::WorldPlayerInteractAvailableHandler);
        Listen(world.PlayerFirstInteractAvailableEvent, &WorldState::WorldPlayerFirstInteractAvailableHandler);
        Listen(world.PlayerInteractUnavailableEvent, &WorldState::WorldPlayerInteractUnavailableHandler);
        Listen(world.PlayerEndInteractEvent, &WorldState::WorldPlayerEndInteractHandler);
        Listen(world.PlayerInteractStartEvent, &WorldState::WorldPlayerInteractStartHandler);
        Listen(world.PlayerInteractEndEvent, &WorldState::WorldPlayerInteractEndHandler);
        Listen(world.DisplayDialogueEvent, &WorldState::WorldDisplayDialogueHandler);
    }
    if (_worldUI) {
        Listen(_worldUI->PausePressedEvent, &WorldState::UIPausePressedHandler);
        Listen(_worldUI->PortalDevicePressedEvent, &WorldState::UIPortalDevicePressedHandler);
        Listen(_worldUI->InputDPadChangedEvent, &WorldState::UIInputDPadChangedHandler);
        Listen(_worldUI->InputFaceBtnAPressedEvent, &WorldState::UIInputFaceBtnAPressedHandler);
        Listen(_worldUI->RaidBossAlertPressedEvent, &WorldState::UIRaidBossAlertPressedHandler);
        Listen(_worldUI->DialogueStartedEvent, &WorldState::UIDialogueStartedHandler);
        Listen(_worldUI->DialogueFinishedEvent, &WorldState::UIDialogueFinishedHandler);
        Listen(App::states->BackButtonEvent, &WorldState::BackKeyHandler);
    }
}

// ---- Arriving and leaving

void WorldState::TransitionInComplete() {
    StateBase::TransitionInComplete();
    // All that is to be said here waits until the promotion's popup has closed.
    const bool isPromotionDue = std::exchange(_isPromotionDue, false) && !_worldUI->IsDialogueActive();
    if (isPromotionDue && App::promotionController->AttemptToShowLTP()) return;
    WorldInfo& world = *SharedStatInfo::worldInfo;
    auto& profile = SaveDataController::Get().player;
    // At most one of these branches runs, and the order is their priority: a revival comes before
    // the lobby's words, those before a reimbursement, and that before the talk about modes. The
    // calls after the chain run in each case.
    if (world.isRevive) {
        _healing->HealingCenterRevive();
    } else if (world.entranceID == WorldDefs::kTournamentLobbySidePortalEntranceID) {
        const auto carrier = "NPCQuillwick";
        Say(TextDefs::TOURNAMENT_LOBBY_REVIVE(), NPCDefs::Name(carrier), NPCDefs::AssetID(carrier), nullptr);
        // Emptied so that the same words are not said again when the screen next comes in.
        // OnWorldEntered below then receives the empty entrance too.
        world.entranceID.clear();
    } else if (PlayerDefs::RequiresQuestKibboReimbursement()) {
        _quests->QuestKibboReimbursement();
    } else if (PlayerDefs::CanShowModeTransferFtue()) {
        _worldUI->modeSwitchFtueActive = true;
        const auto dialogue = world.hasDefeatedCouncilMemberThisSession
                                  ? PlayerDefs::kModeTransferFtueDialogue1
                                  : PlayerDefs::kModeTransferReturningPlayerDialogue;
        // The pad's tip appears only when the dialogue is over. UIPausePressedHandler takes it
        // away again.
        _worldController->DisplayDialogue(std::string(dialogue), nullptr,
                                          {this, [this] { _worldUI->SetKibboPadButtonTip(true); }});
    } else if (PlayerDefs::CanShowModeTransferReturnToSPDialogue()) {
        profile.hasPlayerCompletedMPModeSwitchFtue = true;
        SaveDataController::Get().Save(eSaveDataType::PLAYER);
        _worldController->DisplayDialogue(std::string(PlayerDefs::kModeTransferFtueDialogue3), nullptr, {});
    }
    // The exchange makes this happen once for each return from the promotion, whichever branch ran
    // above.
    if (std::exchange(world.isLTPReturn, false)) _worldUI->ContinueCurrentDialogue();
    _ftueController->OnWorldEntered(world.entranceID, player());
    _worldUI->TryTriggerNavigationDialogue();
}

void WorldState::TransitionOutComplete() {
    StateBase::TransitionOutComplete();
    if (_ftueController) _ftueController->OnWorldLeft(player());
}

eDeepLinkError WorldState::IsDeepLinkingSafe() {
    if (!IsActiveAndNotTransitioning()) return eDeepLinkError::CURRENT_STATE_IS_TRANSITIONING;
    return _worldUI->isTweenedIn ? eDeepLinkError::NONE : eDeepLinkError::CURRENT_STATE_UI_OFF_SCREEN;
}

// ---- For other screens

void WorldState::TryInitializeNavigationUI() {
    if (_worldUI) _worldUI->TryInitializeAppropriateNavigationUI();
}
void WorldState::SetInputFaceButtonTip(bool isActive) {
    if (_worldUI) _worldUI->SetInputFaceButtonTip(isActive);
}
void WorldState::ShowWorld(bool value) {
    if (_worldController) _worldController->ShowWorld(value);
}
void WorldState::RefreshPlayerKibboies() {
    if (_worldController) _worldController->RefreshPlayerKibboies();
}
void WorldState::RefreshPlayerAsset() {
    if (_worldController) _worldController->RefreshPlayerAsset();
}
void WorldState::SaveCurrentSegmentedWorld() {
    if (_worldController) _worldController->SaveWorld();
}

// ---- Music

void WorldState::ResumeSoundTrack() {
    // Does nothing while the screen is not active. If there is no track to resume, the next one is
    // started as though the last had ended.
    if (IsActive() && !_music.Resume()) SoundTrackFinishedHandler();
}

// Plays the next track, and first makes a new shuffled list when the old one is used up.
void WorldState::SoundTrackFinishedHandler() {
    if (_music.HasPlayedAll()) {
        auto tracks =
            worldID() == WorldDefs::kTutorialID ? AudioDefs::ST_TUTORIAL_WORLD_ARR : AudioDefs::ST_WORLD_ARR;
        Shuffle(tracks);
        // The world's own tune comes before those of the others.
        if (const auto own = std::ranges::find(tracks, WorldDefs::Tune(worldID())); own != tracks.end())
            std::rotate(tracks.begin(), own, own + 1);
        _music.SetTracks(std::move(tracks));
    }
    _music.PlayNext();
}

// ---- What the world and the widgets tell

void WorldState::WorldPlayerInteractAvailableHandler() { _worldUI->SetInputForPlayerInteract(true); }

void WorldState::WorldPlayerFirstInteractAvailableHandler() { _ftueController->PointAtButton(*player()); }
void WorldState::WorldPlayerEndInteractHandler() { _ftueController->StopPointingAtButton(); }

// While the A button has to stay usable it is set as if somebody were there, because resting it
// would also take away running.
void WorldState::WorldPlayerInteractUnavailableHandler() {
    if (_ftueController->CanDisableAButton()) {
        _worldUI->SetAButtonInteractable(false);
    } else {
        _worldUI->SetInputForPlayerInteract(true);
    }
}

void WorldState::WorldPlayerInteractEndHandler(PlayerNode*, AdvancedNode* node) { node->InteractionFinished(); }

// Gives an empty callback for a null node, so lines that belong to nobody in particular can go
// through the same calls as those of a node.
static Callback<> EndInteractionWith(AdvancedNode* node) {
    return node ? Callback<>(node, [node] { node->InteractionFinished(); }) : Callback<>();
}

void WorldState::WorldDisplayDialogueHandler(const DialogueData& data, AdvancedNode* nodeTrigger, Callback<> callback) {
    _worldUI->DisplayDialogueSpeech(data, EndInteractionWith(nodeTrigger), std::move(callback));
}

void WorldState::UIInputDPadChangedHandler(eDirection direction) { _worldController->DPadChanged(direction); }

// One button does two things. Pressing starts the run at once, except in the tutorial's world, and
// talking waits for the release, when it is known how long the button was held. A hold of exactly
// kPlayerInteractThreshold still counts as short.
void WorldState::UIInputFaceBtnAPressedHandler(eAButtonTouchType touchType, float duration) {
    if (touchType == eAButtonTouchType::PRESSED) {
        if (!WorldFtueController::InTutorialWorld()) _worldController->FaceBtnAPressedRun(true);
    } else if (touchType == eAButtonTouchType::RELEASED) {
        // Stops the run before any interaction begins, and does so after long holds as well.
        _worldController->FaceBtnAPressedRun(false);
        if (duration <= GameDefs::kPlayerInteractThreshold && _ftueController->CanInteract())
            _worldController->FaceBtnAPressedInteract();
    }
}

void WorldState::UIDialogueStartedHandler() { _worldUI->Show(false); }

void WorldState::UIDialogueFinishedHandler() {
    // Stays hidden if the screen is already leaving or if somebody has cleared
    // showUIAfterDialogue, which Activate sets to true again.
    if (!IsTransitioningOut() && showUIAfterDialogue) _worldUI->Show(true);
}

void WorldState::UIPausePressedHandler() {
    // Busy means that a meeting is still held, for example by an unfinished dialogue, and the
    // pause menu has to wait for it.
    if (IsBusy()) return;
    if (!SaveDataController::Get().player.hasPlayerCompletedSPModeSwitchFtue) _worldUI->SetKibboPadButtonTip(false);
    SaveCurrentSegmentedWorld();
    App::states->Set("PauseState", nullptr, Slide(eDirection::DOWN), true, eStateAction::ADD_CURRENT_TO_CACHE);
}

// Until the player has the pad, which the key opens from then on.
void WorldState::BackKeyHandler() {
    // The key is ignored while an alert is pending, input is off, the widgets are not fully in, or
    // the player is busy.
    if (PlayerDefs::CurrentAlertNotificationID() || !isInputActive || !_worldUI->isTweenedIn || IsBusy()) return;
    _worldUI->ResetFaceButtons();
    App::states->Get<GenericPopupState>()->Ask(
        ToText(TextDefs::QUIT_APP_DESCRIPTION()),
        {ToText(TextDefs::PAUSE_MENU_BTN_SETTINGS()), ToText(TextDefs::QUIT_APP_BTN())}, true,
        {this, &WorldState::LeaveHandler});
}

// The popup counts its buttons from 1 in the order given to Ask, so 1 is the settings and 2 is
// quitting. Other values do nothing.
void WorldState::LeaveHandler(int buttonIndex) {
    if (buttonIndex == 1) App::states->OpenAbove("SettingsState");
    if (buttonIndex == 2) Display::AskToClose();
}

void WorldState::UIPortalDevicePressedHandler() {
    if (!IsBusy()) AskToFoldWorldUp();
}

// Asked both by the portal device and by a world's exit. Unfinished goals only mark the button as
// dangerous and do not prevent leaving.
void WorldState::AskToFoldWorldUp() {
    App::states->Get<GenericPopupState>()->AskAndStay(TextDefs::WORLD_GENERIC_POPUP_PORTAL_DEVICE_DESC().value_or(""),
                                                      {TextDefs::WORLD_GENERIC_POPUP_PORTAL_DEVICE_BTN().value_or("")},
                                                      true, {this, &WorldState::PortalDeviceConfirmationHandler});
    if (controller()->HasUnfinishedGoals()) App::states->Get<GenericPopupState>()->MarkDangerous(1);
}

void WorldState::PortalDeviceConfirmationHandler(int buttonIndex) {
    // The popup was opened with AskAndStay, so declining has to close it here.
    if (buttonIndex != 1) return App::states->ClosePopup();
    // Must happen before the state is opened again, as ChooseWorld prefers a saved world to the
    // hub that is written into worldInfo below.
    SaveDataController::Get().Delete(eSaveDataType::SEGMENTED_WORLD);
    WorldInfo& world = *SharedStatInfo::worldInfo;
    world.worldID = WorldDefs::kZenholdID;
    world.nodeSetID = WorldDefs::kZenholdID;
    world.entranceID = WorldDefs::kZenholdPortalEntranceID;
    // Opens this very state anew, and its Create reads the worldInfo just filled in.
    App::states->ChangeTo(name());
}

void WorldState::UIRaidBossAlertPressedHandler() {
    const PlayerSaveData& player = SaveDataController::Get().player;
    if (player.hasPlayerCompletedMPModeSwitchFtue) App::states->OpenAbove("MPRaidBossInfoState");
}

// ---- Speaking and opening

void WorldState::Say(const std::optional<std::string>& text, const std::optional<std::string>& name,
                     const std::string& assetID, AdvancedNode* node, Callback<> callback) {
    // Takes two callbacks: the first finishes the node's interaction, the second is the caller's
    // own and may also hold the meeting.
    _worldUI->DisplayDialogueSpeech({text, name, assetID, eDirection::LEFT}, EndInteractionWith(node),
                                    std::move(callback));
}

void WorldState::SayAsPlayer(const std::optional<std::string>& text, Callback<> callback) {
    Say(text, TextDefs::PLAYER_NAME(), PlayerDefs::AssetID(), nullptr, std::move(callback));
}

void WorldState::Tell(const std::string& text, AdvancedNode* node, Callback<> callback) {
    _worldUI->DisplayDialogueAction(text, EndInteractionWith(node), std::move(callback));
}

void WorldState::OpenRewards(RewardList rewards, bool isSubstitutable) {
    // Puts the world into the cache instead of replacing it, so the player returns to the same
    // spot.
    GameDefs::ShowRewards(std::make_shared<RewardInfo>(std::move(rewards), isSubstitutable, eStateOrigin::WORLD),
                          eStateAction::ADD_CURRENT_TO_CACHE);
}
