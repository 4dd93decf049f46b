/*
 * Runs the screen of a shared world, from choosing the world and building its controller, UI and
 * prompts to taking them down again. Activate settles the world and the player's cell, with a
 * detour through ReturnToRoom while the room is paused, and Create relies on that choice.
 * ActivateComplete then picks one thing to follow the arrival, and TransitionInComplete goes on to
 * rewards and hints. MPSharedStateInfo::worldInfo carries the outcome of a battle into this
 * screen, where its flags are used up. In between, handlers pass on what happens in the room to
 * the controller and the UI.
 */
#include "multiplayer/world/MPWorldState.h"

#include "app/App.h"
#include "app/AudioController.h"
#include "app/MPSharedStateInfo.h"
#include "app/StateController.h"
#include "content/AudioDefs.h"
#include "content/Surroundings.h"
#include "content/multiplayer/MPWorldDefs.h"
#include "content/text/MPTextDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Choice.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "multiplayer/duel/OpenBattle.h"
#include "multiplayer/world/MPWorldController.h"
#include "multiplayer/world/MPWorldFtueController.h"
#include "multiplayer/world/prompts/ArenaPrompts.h"
#include "multiplayer/world/prompts/PromptPace.h"
#include "multiplayer/world/prompts/RaidPrompts.h"
#include "multiplayer/world/prompts/RoamingPrompts.h"
#include "multiplayer/world/prompts/SalePrompts.h"
#include "net/NetworkBattleAPI.h"
#include "net/NetworkBattleInviteAPI.h"
#include "net/NetworkController.h"
#include "net/NetworkPlayerAPI.h"
#include "net/NetworkRoomAPI.h"
#include "profile/SaveDataController.h"
#include "services/store/PromotionController.h"

REGISTER_COMPONENT(MPWorldState);

void MPWorldState::OnCreate() {
    StateBase::OnCreate();
    _uiResourcePath = "UI/Multiplayer/MPWorld/MPWorld";
    showLoadingScreen = true;
}

MPWorldController* MPWorldState::worldController() const { return _worldController.get(); }

void MPWorldState::ShowWorld(bool value) {
    // There is a controller only between Create and Destroy; at other times the call does nothing.
    if (_worldController) _worldController->ShowWorld(value);
}

void MPWorldState::RefreshPlayerKibboies() { PlayerChangedHandler(); }

eDeepLinkError MPWorldState::IsDeepLinkingSafe() {
    // Tested before the UI is touched, because _worldUI is null once the world has been destroyed.
    if (!IsActiveAndNotTransitioning()) return eDeepLinkError::CURRENT_STATE_IS_TRANSITIONING;
    return _worldUI->isTweenedIn ? eDeepLinkError::NONE : eDeepLinkError::CURRENT_STATE_UI_OFF_SCREEN;
}

// ---- Coming

void MPWorldState::Activate(SceneObject& container, Transition transInInfo) {
    // Both go back to their defaults, or a value left from an earlier visit would still count in
    // this one.
    isInteractingWithKiosk = false;
    showUIAfterDialogue = true;
    // Nothing is built yet. ReturnToRoom calls Activate again once the room is unpaused, and that
    // second pass goes on below.
    if (App::net->room->isPaused) return ReturnToRoom(container, std::move(transInInfo));
    auto& world = MPSharedStateInfo::worldInfo;
    if (!world) world = std::make_shared<MPWorldInfo>();
    // The room's world goes first, then the one remembered from before, then the first world. With
    // both IDs empty the player lands in kWorld1Id.
    if (!App::net->room->currentWorldId.empty()) world->worldId = App::net->room->currentWorldId;
    if (world->worldId.empty()) world->worldId = MPWorldDefs::kWorld1Id;
    // Has to come before StateBase::Activate, so that the new cell is known before the world shows
    // the player.
    if (const auto& player = App::net->player->data; player && world->isRevive) {
        const bool isArena = world->lastBattleType == NetworkBattleAPI::kBattleTypePVA;
        // Exactly one of the two flags is true: after a lost PVA battle they are false and true,
        // after another kind true and false. The cells of others are passed along so that the
        // choice can take them into account.
        const Coord cell = MPWorldDefs::GetPlayerSpawnCoord(world->worldId, !isArena, isArena,
                                                            App::net->room->CellsOfOthers());
        player->placementData = MPNodePlacementData(cell, eDirection::UP);
    }
    StateBase::Activate(container, std::move(transInInfo));
    App::net->player->SetState(eMPOpponentState::WORLD);
    // Destroy switches these off again, so they stay on while the world is only cached below
    // another screen.
    App::net->battle->SetActiveAvailableHandlers(true);
    // Enter has to know the world before ResumeSoundTrack asks the music whether there is
    // something to resume.
    _music.Enter(MPSharedStateInfo::worldInfo->worldId);
    ResumeSoundTrack();
    RefreshInvites();
    Start(ActivateComplete());
}

void MPWorldState::ReturnToRoom(SceneObject& container, Transition transInInfo) {
    TransitionSetUp(transInInfo);  // covers what isn't there yet until the server has answered
    // There is no way on without a running room, so a failure of either request ends the session.
    const auto fail = [] { App::net->session->Disconnect(eNetSessionDisconnectType::FAILED_TO_UNPAUSE_ROOM); };
    // The transition is copied because the answer comes after this method has returned. The
    // container is held by reference and must still exist by then.
    const auto enter = [=, this, &container](eUnpauseRoomError error) {
        error == eUnpauseRoomError::NONE ? Activate(container, transInInfo) : fail();
    };
    // The requests run one after the other: the player's details first, and only if they arrive is
    // the room unpaused. Activate is reached only when both report NONE.
    App::net->player->GetDetails(ePlayerDataParams::POST_BATTLE, {this, [=, this](eGetPlayerDataError error) {
        error == eGetPlayerDataError::NONE ? App::net->room->Unpause({this, enter}) : fail();
    }});
}

void MPWorldState::Create() {
    StateBase::Create();
    // The base class has to create the UI first; ui() is read only after that.
    _worldUI = dynamic_cast<MPWorldUI*>(ui());
    // The prompts and the FTUE controller are added to this same object, so destroying it in
    // Destroy removes them all together.
    _worldController = &SceneObject::New("WorldController").Add<MPWorldController>();
    _worldController->SetUp(MPSharedStateInfo::worldInfo->worldId);
    _ftueController = &_worldController->object().Add<MPWorldFtueController>();
    _ftueController->SetUp(*this);
    const auto add = [this](auto& prompts) {
        // The type to add is read off the Ref that is passed: for _arena, *prompts is an
        // ArenaPrompts&, and without the reference this becomes Add<ArenaPrompts>(). A further
        // kind of prompts needs only a field and a call.
        prompts = &_worldController->object().Add<std::remove_reference_t<decltype(*prompts)>>();
        prompts->SetUp(*this);
    };
    add(_arena);
    add(_raid);
    add(_sale);
    add(_roaming);
    add(_pace);
    // By now everything that ShowNextHint asks has been added and set up.
    _pace->NextHintDueEvent.Add(this, &MPWorldState::ShowNextHint);
    _worldUI->SetUp();
    Surroundings::Get().LogUserAttribute("multiplayer_unlocked", true);
}

Steps MPWorldState::ActivateComplete() {
    co_await StateBase::ActivateComplete();
    MPWorldInfo& world = *MPSharedStateInfo::worldInfo;
    auto& saved = SaveDataController::Get();
    // Both are read and reset before the chain below, so a battle is followed up once, whichever
    // branch is taken.
    const bool isFromArena = std::exchange(world.foughtInArena, false);
    const bool isFromRaid = std::exchange(world.foughtRaidBoss, false);
    // Only the first case that fits is carried out, so two dialogues or screens don't start
    // together. The order is the priority: a player coming from the campaign for the arena sees
    // that even if a revive is waiting.
    if (_arena->IsOpeningFromCampaign()) {
        co_await Start(_arena->OpenFromCampaign());
    } else if (world.isRevive && !isFromArena) {
        // Activate has just moved the player to a spawn cell, so the placement has to be sent out
        // anew.
        _worldController->SendPlayerPlacementData(true);
        _worldController->ShowWorld(false);
        // A lost raid leads to the raid's own screen, another defeat to the blackout. The world
        // was hidden before either of them opens, and Uncache shows it again.
        world.lostToRaidBoss ? _raid->OpenAfterBattle() : App::states->OpenAbove("MPBlackedOutState");
    } else if (std::exchange(world.blackedOutAnimationPlayed, false)) {
        // The exchange in this condition runs only if the earlier cases didn't fit. After a revive
        // handled above, blackedOutAnimationPlayed therefore keeps its value for the next arrival.
        HealingCenterRevive();
    } else if (std::exchange(App::net->room->hasLostBattle, false)) {
        // hasLostBattle works the same way: it is reset only when the chain gets as far as asking
        // for it.
        SayLineBroke();
    } else if (!saved.multiplayer.seenModeSwitchIntro) {
        Say(TextDefs::SWITCH_MODE_TUTORIAL_02(), TextDefs::PLAYER_NAME(), "CharacterZorvDefault");
        saved.multiplayer.seenModeSwitchIntro = true;
        saved.Save(eSaveDataType::MULTIPLAYER);
    } else if (isFromRaid) {
        // Reached when the raid didn't end in a revive; that case was dealt with further up.
        _raid->OpenAfterBattle();
    } else if (isFromArena) {
        _arena->OpenAfterBattle();
    } else {
        _arena->ResetUnfinishedIntroduction();
        // The reward for moving Kibbos is checked only if the sale had nothing to show.
        if (!_sale->AttemptToShowLTEFTUE()) _roaming->CheckIfMovingKibbosRewardHasBeenClaimed();
    }
    // Reset last, because Activate and the chain above both depend on it. Left set, the next
    // arrival would again move the player to a spawn cell.
    world.isRevive = false;
    // Stands outside the chain, so a shiny that was won is explained after whichever case applied.
    MPWorldFtueController::TryShowShinyFtue();
}

void MPWorldState::TransitionInComplete() {
    StateBase::TransitionInComplete();
    _raid->TrySendBrazeRaidUpdateEvent();
    // ActivateComplete may have opened another screen above this one, and then no reward or hint
    // may come on top of it.
    if (App::states->currentState() != this) return;
    _pace->Arrive();
    // Each call is made only if the one before answered false, so raid and arena rewards aren't
    // both pushed on one arrival.
    if (_arena->IsOpeningFromCampaign() || _raid->TryPushRaidRewardsState() || _arena->TryPushArenaRewardsState()) return;
    // Without player data the session is over. It counts as talking here, which keeps the potion's
    // explanation from being tried.
    const bool isTalking = !App::net->player->data || _worldUI->IsDialogueActive();
    if (!isTalking && _ftueController->TryShowShinyPotionFTUE()) return _pace->Rest();
    // May be reached while a dialogue is active; ShowNextHint tests for that itself.
    if (_pace->IsTimeForHints()) ShowNextHint();
}

void MPWorldState::ShowNextHint() {
    const bool isSessionOver = !App::net->player->data;
    if (isSessionOver || _worldUI->IsDialogueActive()) return;
    // The || stops at the first prompt that answers true, so one call gives at most one hint and
    // the order is its urgency. Only then does the pace rest; if none had anything to say, it is
    // left as it was.
    if (_arena->ShowCompass() || _roaming->AttemptToShowMovingKibbosFTUE() || _sale->AttemptToOpenZoraSalePopup() ||
        App::promotionController->AttemptToShowLTP() || _ftueController->AttemptToShowOnWorldEnteredFTUEs())
        _pace->Rest();
}

// ---- Below other screens, and leaving

void MPWorldState::Cache(Transition transOutInfo) {
    StateBase::Cache(std::move(transOutInfo));
    App::net->player->SetState(eMPOpponentState::OCCUPIED);
    // Uncache calls ResumeSoundTrack, which picks up a paused track or else chooses another.
    if (!leaveMusicPlayingOnCache) _music.Pause();
}

void MPWorldState::DestroyCache() {
    StateBase::DestroyCache();
    _worldController->RefreshIntoCache();
    // Effects are left to ring out when only a popup covers the world.
    if (!_transitionedIntoPopup) App::sound->StopAllSFX();
}

void MPWorldState::Uncache(Transition transInInfo) {
    StateBase::Uncache(std::move(transInInfo));
    isInteractingWithKiosk = false;
    App::net->player->SetState(eMPOpponentState::WORLD);
    // The world may have been hidden on arrival, before the screen above was opened, so it is
    // shown before it is refreshed.
    _worldController->ShowWorld(true);
    _worldController->RefreshFromCache();
    // Coming back starts a rest, so a hint doesn't follow straight on the closing of another
    // screen.
    _pace->Rest();
    ResumeSoundTrack();
    _worldUI->RefreshFromCache();
    RefreshInvites();
    if (!_sale->AttemptToShowLTEFTUE()) _roaming->CheckIfMovingKibbosRewardHasBeenClaimed();
}

void MPWorldState::Deactivate(Transition transOutInfo) {
    // Read before transOutInfo is moved into the base call below, after which it may no longer be
    // used. Without a transition the music fades for half a second.
    const float fade = transOutInfo ? transOutInfo->duration : .5f;
    _music.Pause();
    StateBase::Deactivate(std::move(transOutInfo));
    App::net->player->SetState(eMPOpponentState::OCCUPIED);
    App::sound->StopSoundtrack(fade);
}

void MPWorldState::Destroy() {
    App::net->battle->SetActiveAvailableHandlers(false);
    if (_worldController) {
        // Needs the controller's nodes, so it comes before the object that carries them is
        // destroyed.
        _worldController->RefreshPlayerNode();
        _worldController->object().Destroy();
    }
    StateBase::Destroy();
    // ShowWorld, PlayerChangedHandler and InviteSentHandler can still be called after this; they
    // tell by these null values that the world is gone.
    _worldUI = nullptr;
    _worldController = nullptr;
}

// It is also heard after a battle, before the player is back.
void MPWorldState::ResumeSoundTrack() {
    // Resume answers false if there was nothing to pick up, and then the next track is chosen as
    // if one had just finished.
    if ((IsActive() || App::net->room->isPaused) && !_music.Resume()) SoundTrackFinishedHandler();
}

void MPWorldState::SoundTrackFinishedHandler() {
    if (_music.HasPlayedAll()) {
        // The world's own tune, then all that are heard everywhere.
        std::vector<std::string> tracks = AudioDefs::ST_WORLD_ARR;
        // Works on a copy of the shared list. With two common tunes the result has three: the
        // world's own first, then those two in their order.
        tracks.insert(tracks.begin(), Format(AudioDefs::ST_DIMENSION, MPSharedStateInfo::worldInfo->worldId));
        _music.SetTracks(std::move(tracks));
    }
    // Runs with an old list as well as a new one; the list is replaced only after all of it has
    // been heard.
    _music.PlayNext();
}

// ---- Who tells what

void MPWorldState::AddEvents() {
    if (_worldUI) {
        MPWorldUI& ui = *_worldUI;
        Listen(ui.WorldTouchEvent, &MPWorldState::UIWorldTouchHandler);
        Listen(ui.InputDPadChangedEvent, &MPWorldState::UIInputDPadChangedHandler);
        Listen(ui.InputFaceBtnAPressedEvent, &MPWorldState::UIInputFaceBtnAPressedHandler);
        Listen(ui.PausePressedEvent, &MPWorldState::UIPausePressedHandler);
        Listen(ui.MapPressedEvent, &MPWorldState::UIMapPressedHandler);
        Listen(ui.RaidBossAlertPressedEvent, &MPWorldState::UIRaidBossAlertPressedHandler);
        Listen(ui.DialogueStartedEvent, &MPWorldState::UIDialogueStartedHandler);
        Listen(ui.DialogueFinishedEvent, &MPWorldState::UIDialogueFinishedHandler);
        Listen(ui.EmoteBarBtnPressedEvent, &MPWorldState::UIEmoteBarBtnPressedHandler);
        Listen(ui.UserBoxStartedEvent, &MPWorldState::UIUserBoxStartedHandler);
        Listen(ui.UserBoxFinishedEvent, &MPWorldState::UIUserBoxFinishedHandler);
        Listen(ui.UserBoxClosedEvent, &MPWorldState::UIUserBoxClosedHandler);
        Listen(ui.UserBoxAcceptInviteEvent, &MPWorldState::UIUserBoxAcceptInviteHandler);
        Listen(ui.InviteResponseEvent, &MPWorldState::UIInviteResponseHandler);
        Listen(ui.InviteInfoEvent, &MPWorldState::UIInviteInfoHandler);
        Listen(ui.UserBoxBattleInviteEvent, &MPWorldState::UIUserBoxBattleInviteHandler);
        Listen(ui.UserBoxAddFriendEvent, &MPWorldState::UIUserBoxAddFriendHandler);
        Listen(ui.ReportProfanityEvent, &MPWorldState::UIReportProfanityHandler);
    }
    // UI and controller are tested one by one, as either can be missing. Most room handlers below
    // use both without a test, so one that may come without a world needs its own, like
    // PlayerChangedHandler.
    if (_worldController) {
        MPWorldController& world = *_worldController;
        Listen(world.PlayerInteractStartRequestEvent, &MPWorldState::WorldPlayerInteractStartRequestHandler);
        Listen(world.PlayerInteractEndRequestEvent, &MPWorldState::WorldPlayerInteractEndRequestHandler);
    }
    Listen(App::net->session->EmoteEvent, &MPWorldState::SessionEmoteHandler);
    Listen(App::net->battle->StartEvent, &MPWorldState::NetBattleStartHandler);
    NetworkBattleInviteAPI& invites = *App::net->battleInvite;
    Listen(invites.InviteQueueChangeEvent, &MPWorldState::InviteQueueChangeHandler);
    Listen(invites.SentInviteExpiredEvent, &MPWorldState::SentInviteExpiredHandler);
    Listen(invites.SentInviteDeclinedEvent, &MPWorldState::SentInviteDeclinedHandler);
    NetworkRoomAPI& room = *App::net->room;
    Listen(room.UserAddedEvent, &MPWorldState::RoomUserAddedHandler);
    Listen(room.UserRemovedEvent, &MPWorldState::RoomUserRemovedHandler);
    Listen(room.UserStateChangedEvent, &MPWorldState::RoomUserStateChangedHandler);
    Listen(room.UserModifiedEvent, &MPWorldState::RoomUserModifiedHandler);
    Listen(room.BotAddedEvent, &MPWorldState::RoomBotAddedHandler);
    Listen(room.BotRemovedEvent, &MPWorldState::RoomBotRemovedHandler);
    Listen(room.BotStateChangedEvent, &MPWorldState::RoomBotStateChangedHandler);
    Listen(room.WildKibboAddedEvent, &MPWorldState::RoomWildKibboAddedHandler);
    Listen(room.WildKibboRemovedEvent, &MPWorldState::RoomWildKibboRemovedHandler);
    Listen(room.WildKibboStateChangedEvent, &MPWorldState::RoomWildKibboStateChangedHandler);
    Listen(room.PickupAddedEvent, &MPWorldState::RoomPickupAddedHandler);
    Listen(room.PickupRemovedEvent, &MPWorldState::RoomPickupRemovedHandler);
    Listen(room.PickupCollectEvent, &MPWorldState::RoomPickupCollectHandler);
    Listen(room.nodeReceiver->NodePlacementReceivedEvent, &MPWorldState::NodePlacementReceivedHandler);
    // Kibboies and avatar share a handler, since it passes on the player's whole data in either
    // case.
    Listen(App::net->player->KibboiesChangedEvent, &MPWorldState::PlayerChangedHandler);
    Listen(App::net->player->AvatarChangedEvent, &MPWorldState::PlayerChangedHandler);
}

void MPWorldState::RoomUserAddedHandler(const User& user) {
    _worldController->CreateUserNode(user);
    _worldController->SendPlayerPlacementData(false);  // they don't know yet where the player is
}

void MPWorldState::RoomUserRemovedHandler(const User& user) {
    // Nodes are found by netId alone, so users, bots, wild Kibbos and pickups are all removed by
    // the same call. The UI is told separately, as it may still show something about whoever left.
    _worldController->RemoveNetNode(user->netId);
    _worldUI->RefreshForOpponentsRemoved(user);
}

void MPWorldState::RoomUserStateChangedHandler(const User& user) {
    _worldController->RefreshOpponentNodeStateWithData(*user);
    _worldUI->RefreshUserBoxForOpponentStateChanges(user);
}

void MPWorldState::RoomUserModifiedHandler(const User& user) { _worldController->RefreshOpponentWithModifiedData(*user); }

void MPWorldState::RoomBotAddedHandler(const Bot& bot) { _worldController->CreateBotNode(bot, true); }

void MPWorldState::RoomBotRemovedHandler(const Bot& bot) {
    _worldController->RemoveNetNode(bot->netId);
    _worldUI->RefreshForOpponentsRemoved(bot);
}

void MPWorldState::RoomBotStateChangedHandler(const Bot& bot) {
    _worldController->RefreshOpponentNodeStateWithData(*bot);
    _worldUI->RefreshUserBoxForOpponentStateChanges(bot);
}

void MPWorldState::RoomWildKibboAddedHandler(const Kibbo& kibbo) { _worldController->CreateWildKibboNode(kibbo); }
void MPWorldState::RoomWildKibboRemovedHandler(const Kibbo& kibbo) { _worldController->RemoveNetNode(kibbo->netId); }
void MPWorldState::RoomWildKibboStateChangedHandler(const Kibbo& kibbo) {
    _worldController->RefreshOpponentNodeStateWithData(*kibbo);
}

void MPWorldState::RoomPickupAddedHandler(const Pickup& pickup) { _worldController->CreatePickupNode(pickup); }
void MPWorldState::RoomPickupRemovedHandler(const Pickup& pickup) { _worldController->RemoveNetNode(pickup->netId); }

void MPWorldState::NodePlacementReceivedHandler(std::string netId, MPNodePlacementData placement, bool isNew) {
    _worldController->UpdateNetNodeWithUdpPlacementData(netId, placement);
    // Only a new sender gets an answer. Replying to each placement could have two players prompt
    // each other without end.
    if (isNew) _worldController->SendPlayerPlacementData(false);
}

void MPWorldState::SessionEmoteHandler(std::string emote, std::string userId) {
    _worldController->DisplayEmoteOnUser(emote, userId);
}

void MPWorldState::NetBattleStartHandler(std::string battleType, std::shared_ptr<MPOpponentData> enemy) {
    OpenBattle(battleType, std::move(enemy));
}

void MPWorldState::PlayerChangedHandler() {
    // The player's own node is refreshed by the same method as those of others. Without a
    // controller or player data there is nothing to refresh, so the call is dropped.
    if (_worldController && App::net->player->data)
        _worldController->RefreshOpponentWithModifiedData(*App::net->player->data);
}
