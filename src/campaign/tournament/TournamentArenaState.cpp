/*
 * Leads the player through the meeting with one trainer as a chain of coroutines and callbacks:
 * the way in, an opening speech if there is one, free walking, the trainer's words, the battle,
 * and then the next trainer or the way out. Battle and rewards are screens of their own, so the
 * chain breaks off there and TransitionInComplete takes it up again, telling from battleInfo and
 * _eventRewardsActive what has just ended. _isShowRunning keeps interaction and pause shut while
 * the player is led. The trainer comes from TournamentDefs::currentTrainerID, and moving on means
 * changing that and opening the arena afresh.
 */
#include "campaign/tournament/TournamentArenaState.h"

#include "app/App.h"
#include "app/AudioController.h"
#include "app/GameDefs.h"
#include "app/GenericPopupState.h"
#include "app/SharedStatInfo.h"
#include "app/StateController.h"
#include "campaign/battle/Opponents.h"
#include "campaign/tournament/TournamentLobby.h"
#include "campaign/world/TournamentSpeech.h"
#include "campaign/world/WorldUI.h"
#include "content/AudioDefs.h"
#include "content/RewardsDefs.h"
#include "content/text/TextDefs.h"
#include "engine/templates/ComponentType.h"
#include "engine/templates/Templates.h"
#include "world/walking/WorldPlaces.h"

REGISTER_COMPONENT(TournamentArenaState);

// Both ways in, with and without an opening speech, take the same 4 steps up. The 3 steps to the
// trainer count from where the player stands when the talk begins.
static constexpr int kStepsIn = 4, kStepsToTrainer = 3;
// Where the camera shows who speaks, and where it waits for the player.
static constexpr glm::vec3 kCameraBeforeStage{10.5f, 20, 2.5f}, kCameraAtStage{10.5f, 20, 9.5f};
static constexpr glm::vec3 kCameraAtGate{10.5f, 20, -7.5f};

void TournamentArenaState::OnCreate() {
    WorldScreen::OnCreate();
    _uiResourcePath = "UI/Campaign/World/World";
}

// ---- Life

void TournamentArenaState::Activate(SceneObject& container, Transition transInInfo) {
    // The crowd comes before the base call, because that call is given the transition by move and
    // the duration would be gone afterwards.
    PlayCrowd(transInInfo);
    WorldScreen::Activate(container, std::move(transInInfo));
    Start(ActivateComplete());
}

void TournamentArenaState::Create() {
    WorldScreen::Create();
    _worldUI = dynamic_cast<WorldUI*>(ui());
    _worldUI->SetUp(false, false, false, false, false);
    // The arena gets no parent, so it doesn't belong to the screen's container, and Destroy has to
    // remove it itself.
    _arenaController =
        Templates::Instantiate("World/Campaign/Tournament/TournamentArena", nullptr)->Get<TournamentArenaController>();
    _arenaController->SetUp(*TournamentDefs::currentTrainerID);
    _eventRewardsActive = false;
    // Nothing can be touched until ShowControls(true) ends the way in.
    _isShowRunning = true;
    // A trainer with an opening speech has to wait until the arena can be seen, so
    // TransitionInComplete starts that show. Without a speech the player walks in at once, during
    // the transition.
    _startWaitingForTransitionIn = !TournamentDefs::DialogueAntag(*TournamentDefs::currentTrainerID).empty();
    if (!_startWaitingForTransitionIn) Start(WalkIn());
    else _arenaController->Start(_arenaController->MoveStoryCameraTo(kCameraBeforeStage, 0));
}

void TournamentArenaState::Cache(Transition transOutInfo) {
    // BattleFinished sets the flag before the announcer's table replaces the arena, so that the
    // crowd goes on there. Deactivate makes the same test.
    if (!leaveMusicPlayingOnCache) StopCrowd(transOutInfo);
    WorldScreen::Cache(std::move(transOutInfo));
}

void TournamentArenaState::DestroyCache() {
    WorldScreen::DestroyCache();
    _arenaController->RefreshIntoCache();
    // Under a popup the arena stays visible and its sounds go on. Only the camera's audio listener
    // has been switched off by then, and Uncache switches it on again in either case.
    if (_transitionedIntoPopup) return;
    ShowWorld(false);
    App::sound->StopAllSFX();
}

void TournamentArenaState::Uncache(Transition transInInfo) {
    ShowWorld(true);
    PlayCrowd(transInInfo);
    _arenaController->RefreshFromCache();
    WorldScreen::Uncache(std::move(transInInfo));
}

void TournamentArenaState::Deactivate(Transition transOutInfo) {
    if (!leaveMusicPlayingOnCache) StopCrowd(transOutInfo);
    WorldScreen::Deactivate(std::move(transOutInfo));
}

void TournamentArenaState::Destroy() {
    WorldScreen::Destroy();
    // Clearing the references afterwards makes ShowWorld and both refresh methods do nothing until
    // Create has built another arena.
    if (_arenaController) _arenaController->object().Destroy();
    _arenaController = nullptr;
    _worldUI = nullptr;
}

// Goes on if it plays already.
void TournamentArenaState::PlayCrowd(const Transition& transInInfo) {
    // Without a transition, as when ResumeSoundTrack calls, the duration is 0.
    App::sound->PlaySoundtrack(AudioDefs::ST_TOURNAMENT_CROWD, AudioDefs::ST_TOURNAMENT_CROWD_V,
                               transInInfo ? transInInfo->duration : 0);
}

void TournamentArenaState::StopCrowd(const Transition& transOutInfo) {
    App::sound->StopSoundtrack(transOutInfo ? transOutInfo->duration : 0);
}

void TournamentArenaState::AddEvents() {
    // Needs the arena and the widgets that Create fetches, so it can only run after Create.
    TournamentArenaController& arena = *_arenaController;
    Listen(arena.PlayerInteractAvailableEvent, &TournamentArenaState::WorldPlayerInteractAvailableHandler);
    Listen(arena.PlayerInteractUnavailableEvent, &TournamentArenaState::WorldPlayerInteractUnavailableHandler);
    Listen(arena.PlayerInteractStartEvent, &TournamentArenaState::WorldPlayerInteractStartHandler);
    Listen(arena.PlayerInteractEndEvent, &TournamentArenaState::WorldPlayerInteractEndHandler);
    Listen(_worldUI->PausePressedEvent, &TournamentArenaState::UIPausePressedHandler);
    Listen(_worldUI->InputDPadChangedEvent, &TournamentArenaState::UIInputDPadChangedHandler);
    Listen(_worldUI->InputFaceBtnAPressedEvent, &TournamentArenaState::UIInputFaceBtnAPressedHandler);
}

void TournamentArenaState::ShowWorld(bool value) {
    if (_arenaController) _arenaController->ShowWorld(value);
}
void TournamentArenaState::RefreshPlayerKibboies() {
    if (_arenaController) _arenaController->RefreshPlayerKibboies();
}
void TournamentArenaState::RefreshPlayerAsset() {
    if (_arenaController) _arenaController->player().RefreshAsset();
}

// Decides what the arena comes back from. Each sign is cleared as it is read, so it counts once:
// after a battle the trainer's closing words follow, and after the event's rewards the way out.
// Coming back from the pause screen or the crate's rewards finds none of the signs set, and the
// player simply goes on.
void TournamentArenaState::TransitionInComplete() {
    WorldScreen::TransitionInComplete();
    if (std::exchange(_startWaitingForTransitionIn, false)) {
        Start(InteractAntagonistPreBattle());
    } else if (std::exchange(SharedStatInfo::battleInfo, nullptr)) {
        _arenaController->trainer().RefreshStatus();
        Speak(TournamentDefs::DialogueTrainerPost(*TournamentDefs::currentTrainerID),
              &TournamentArenaState::BattleFinished, .5f);
    } else if (std::exchange(_eventRewardsActive, false)) {
        EventWon();
    }
}

// ---- The show

void TournamentArenaState::Speak(const std::vector<TournamentDefs::Page>& pages, Next next, float delayWithoutWords) {
    // Both branches end in next, so the chain goes on with or without words. A trainer with
    // nothing to say before the battle, for example, leads to InteractTrainerPreBattleComplete
    // after half a second.
    if (pages.empty()) Delay(delayWithoutWords, [this, next] { (this->*next)(); });
    else _worldUI->DisplayDialogueSpeech(TournamentSpeech(pages), {}, {this, next});
}

// The widgets then also come and go with the screen's input.
void TournamentArenaState::ShowControls(bool isShown) {
    // This flag is the opposite of isShown and is what the interaction and pause handlers test, so
    // widgets and handlers are opened and shut together.
    _isShowRunning = !isShown;
    _worldUI->tweenInputOnActivate = isShown;
    _worldUI->Show(isShown);
}

Steps TournamentArenaState::WalkIn() {
    co_await _arenaController->ForceWalkPlayer(eDirection::UP, kStepsIn);
    ShowControls(true);
}

Steps TournamentArenaState::InteractAntagonistPreBattle() {
    co_await _arenaController->MoveStoryCameraTo(kCameraAtStage, 1);
    Speak(TournamentDefs::DialogueAntag(*TournamentDefs::currentTrainerID), &TournamentArenaState::AntagonistSpoken, 0);
}

Steps TournamentArenaState::InteractAntagonistPreBattleComplete() {
    // The camera takes 3 seconds and is not awaited. The player sets off after 2.8 seconds, so the
    // walk begins just before the camera arrives.
    _arenaController->Start(_arenaController->MoveStoryCameraTo(kCameraAtGate, 3));
    co_await Seconds(2.8f);
    co_await _arenaController->ForceWalkPlayer(eDirection::UP, kStepsIn);
    // MoveStoryCameraTo has switched following off, and without this line the camera would stay at
    // the gate while the player walks on.
    _arenaController->FollowCameraEnabled(true);
    ShowControls(true);
}

Steps TournamentArenaState::InteractTrainerPreBattle() {
    TournamentTrainerNode& trainer = _arenaController->trainer();
    trainer.ActivateInteractionPoint(false);
    // Shuts interaction and pause until the battle is over, since the steps below assume that
    // nobody else moves the player.
    ShowControls(false);
    trainer.Start(trainer.TweenAttackIcon());
    co_await Seconds(.1f);
    // Lines the player up with the trainer by one step at most. With the trainer at x 10 and the
    // player at x 9 the difference is 1, which means one step right; at x 11 it is -1, one step
    // left; at 0 the step is left out.
    const int toRight = trainer.moveModule->coord.x - _arenaController->player().moveModule->coord.x;
    if (toRight != 0) co_await _arenaController->ForceWalkPlayer(toRight > 0 ? eDirection::RIGHT : eDirection::LEFT, 1);
    co_await _arenaController->ForceWalkPlayer(eDirection::UP, kStepsToTrainer);
    Speak(TournamentDefs::DialogueTrainerPre(*TournamentDefs::currentTrainerID),
          &TournamentArenaState::InteractTrainerPreBattleComplete, .5f);
}

void TournamentArenaState::InteractTrainerPreBattleComplete() {
    TournamentTrainerNode& trainer = _arenaController->trainer();
    auto enemy = Opponents::TournamentTrainer(std::dynamic_pointer_cast<TrainerData>(trainer.data()));
    // Has to be set before the battle opens, and is also the sign by which TransitionInComplete
    // knows that a battle lies behind the player.
    SharedStatInfo::battleInfo =
        std::make_shared<BattleInfo>(Opponents::Player(), std::move(enemy), Ref<Node>(&trainer), false);
    SharedStatInfo::battleInfo->isLevelingActive = false;
    App::states->OpenAbove("BattleState");
}

// Follows the trainer's closing words. With another trainer to come, the arena opens again for
// them, either directly or by way of the announcer's table. After the last one the event is
// completed and its rewards are shown.
void TournamentArenaState::BattleFinished() {
    // These are copies, because SetNextTrainer and CompleteEvent may change the current values.
    const std::string event = *TournamentDefs::currentEventID, trainer = *TournamentDefs::currentTrainerID;
    if (const auto next = TournamentDefs::GetNextTrainerID(event, trainer)) {
        if (TournamentDefs::DialogueAnnouncer(trainer).empty()) {
            TournamentDefs::SetNextTrainer(next);
            return App::states->ChangeTo(name());
        }
        // SetNextTrainer is not called on this way: the table still needs the beaten trainer to
        // find the announcer's words, and moves the event on itself when they are read.
        leaveMusicPlayingOnCache = true;
        return App::states->Replace("TournamentAnnouncerTableState");
    }
    auto rewards = RewardsDefs::GetProductRewardDatas(eRewardSource::TOURNAMENT,
                                                      TournamentDefs::EventRewardProducts(event), nullptr);
    auto info = std::make_shared<RewardInfo>(std::move(rewards), true, eStateOrigin::ARENA_INFO, "",
                                             eCampaignLocationType::DEFAULT);
    TournamentDefs::CompleteEvent();
    // With nothing to show, the way out starts here. Otherwise _eventRewardsActive has to be set
    // before the rewards open, so that TransitionInComplete starts it on return.
    if (info->rewards.empty()) return EventWon();
    _eventRewardsActive = true;
    GameDefs::ShowRewards(std::move(info), eStateAction::ADD_CURRENT_TO_CACHE);
}

Steps TournamentArenaState::EventFinished(bool success) {
    // The walk is started but not awaited, so the event is left after one second, however far the
    // player has come. Success also decides the path: a winner takes one step left before going
    // down, and whoever gives up goes straight down.
    _arenaController->Start(_arenaController->ForceWalkPlayerOut(success));
    co_await Seconds(1);
    TournamentLobby::LeaveEvent(success, WorldDefs::kTournamentLobbyOrganiserPortalEntranceID);
}

// ---- Things in the arena

void TournamentArenaState::WorldPlayerInteractStartHandler(PlayerNode* playerNode, AdvancedNode* node, bool isTrigger) {
    // Drops the interaction while the player is led or the screen takes no input. The node then
    // doesn't even learn that it was touched.
    if (_isShowRunning || !isInputActive) return;
    // The direction runs from the node to the player, so the node is told on which side the player
    // stands.
    node->InteractionStarted(
        WorldPlaces::DirectionTo(node->object().transform().position(), playerNode->object().transform().position()),
        isTrigger);
    if (node->type == eNodeType::ITEM_CRATE) InteractWithItemCrateNode(*node);
    else if (node->type == eNodeType::TOURNAMENT_TRAINER) Start(InteractTrainerPreBattle());
    else if (node->data() && node->data()->id == TournamentArenaController::kExitID) InteractExit();
}

void TournamentArenaState::InteractWithItemCrateNode(AdvancedNode& crate) {
    crate.InteractionFinished();
    crate.object().Destroy();
    // Remembered outside the arena, so that SetUp leaves the crate out for the trainers that
    // follow. _eventRewardsActive stays false here, which keeps these rewards from being taken for
    // the end of the event.
    TournamentDefs::isItemStashOpened = true;
    GameDefs::ShowRewards(
        std::make_shared<RewardInfo>(TournamentDefs::EventStashedItems(*TournamentDefs::currentEventID), false,
                                     eStateOrigin::ARENA_INFO),
        eStateAction::ADD_CURRENT_TO_CACHE);
}

void TournamentArenaState::InteractExit() {
    App::states->Get<GenericPopupState>()->Ask(TextDefs::TOURNAMENT_ARENA_EXIT_DESC().value_or(""),
                                               {TextDefs::TOURNAMENT_ARENA_EXIT_BTN().value_or("")}, true,
                                               {this, &TournamentArenaState::ExitPopupHandler});
    App::states->Get<GenericPopupState>()->MarkDangerous(1);
}

void TournamentArenaState::ExitPopupHandler(int buttonIndex) {
    // Button 1, the one marked as dangerous, gives the event up. Any other answer changes nothing.
    if (buttonIndex != 1) return;
    ShowControls(false);
    // The camera stays where it is while the player walks out.
    _arenaController->FollowCameraEnabled(false);
    Start(EventFinished(false));
}

// ---- The widgets

void TournamentArenaState::WorldPlayerInteractAvailableHandler() { _worldUI->SetInputForPlayerInteract(true); }
void TournamentArenaState::WorldPlayerInteractUnavailableHandler() { _worldUI->SetInputForPlayerInteract(false); }

void TournamentArenaState::UIInputDPadChangedHandler(eDirection direction) {
    _arenaController->player().DPadChanged(direction);
}

// Holding the button runs and a short tap interacts. The press can't tell which it will be, so
// running starts at once and ends on release, and only a release within kPlayerInteractThreshold
// also counts as an interaction.
void TournamentArenaState::UIInputFaceBtnAPressedHandler(eAButtonTouchType touchType, float duration) {
    PlayerNode& player = _arenaController->player();
    if (touchType == eAButtonTouchType::PRESSED) player.FaceBtnRun(true);
    if (touchType != eAButtonTouchType::RELEASED) return;
    player.FaceBtnRun(false);
    if (duration <= GameDefs::kPlayerInteractThreshold) player.FaceBtnInteract();
}

void TournamentArenaState::UIPausePressedHandler() {
    if (_isShowRunning) return;
    App::states->Set("PauseState", nullptr, Slide(eDirection::DOWN), true, eStateAction::ADD_CURRENT_TO_CACHE);
}
