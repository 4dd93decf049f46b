/*
 * Takes the player from meeting a trainer or a Kibbo into a battle and back into the world.
 * OpenBattle fills SharedStatInfo::battleInfo and opens the battle state. BattleFinished saves by
 * that record, and UncacheFromBattle then removes it and starts what follows: speeches, walks
 * home, counts and hints; the other way round nothing would be saved. Scenes that take time are
 * coroutines, and the Meeting handed through them binds the player until its last copy is dropped.
 */
#include "campaign/world/encounters/WorldBattles.h"

#include <cmath>

#include "app/App.h"
#include "app/NotificationDefs.h"
#include "app/SharedStatInfo.h"
#include "app/StateController.h"
#include "campaign/battle/BattleState.h"
#include "campaign/battle/Opponents.h"
#include "campaign/world/WorldState.h"
#include "campaign/world/WorldTutorialController.h"
#include "campaign/world/WorldUI.h"
#include "campaign/world/nodes/KibboNode.h"
#include "campaign/world/nodes/PlayerNode.h"
#include "campaign/world/nodes/TrainerNode.h"
#include "content/KillSwitchDefs.h"
#include "content/TrainerDefs.h"
#include "content/text/TextDefs.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"
#include "services/Telemetry.h"

static bool IsWon(eBattleOutcomeType outcome) {
    return outcome == eBattleOutcomeType::PLAYER_WON || outcome == eBattleOutcomeType::WILD_KIBBO_CAUGHT;
}

void WorldBattles::OnCreate() {
    App::states->Get<BattleState>()->BattleFinishedEvent.Add(this, &WorldBattles::BattleFinished);
}

WorldTutorialController* WorldBattles::tutorial() const {
    return dynamic_cast<WorldTutorialController*>(&controller());
}

void WorldBattles::OpenBattle(AdvancedNode& node, std::shared_ptr<BattleOpponentAI> enemy) {
    SharedStatInfo::battleInfo =
        std::make_shared<BattleInfo>(Opponents::Player(), std::move(enemy), Ref<Node>(&node), tutorial() != nullptr);
    // BeginLesson also logs the start of the lesson. The step is written before the battle state
    // opens, so that the battle finds a complete record.
    if (tutorial()) SharedStatInfo::battleInfo->battleTutorialStep = tutorial()->BeginLesson(node.data()->id);
    App::states->OpenAbove("BattleState");
}

void WorldBattles::PlayerInteractWithKibboNode(KibboNode& node, bool isTrigger) {
    if (!isTrigger) OpenBattle(node, std::make_shared<BattleOpponentAI>(node.kibboData()));
}

void WorldBattles::PlayerInteractWithTrainerNode(PlayerNode& playerNode, TrainerNode& trainer,
                                                 eDirection directionToPlayer, bool isTrigger, const Meeting& meeting) {
    if (trainer.trainerData()->isDefeated) PlayerInteractPostBattleWithTrainerNode(trainer, meeting, nullptr);
    else Start(PlayerInteractPreBattleWithTrainerNode(&playerNode, &trainer, directionToPlayer, isTrigger, meeting));
}

// ---- A trainer comes up to the player

void WorldBattles::TrainerSays(const std::optional<std::string>& text, TrainerNode& trainer, AdvancedNode* nodeTrigger,
                               Callback<> callback) {
    const std::string& id = trainer.data()->id;
    const bool isSkippable = !SaveDataController::Get().player.hasPlayerCompletedSPFtue;
    // Without a nodeTrigger nobody is told that the interaction has finished: the speech before a
    // battle passes null, the one after it passes the trainer.
    const Callback<> interactionFinished =
        nodeTrigger ? Callback<>(nodeTrigger, [nodeTrigger] { nodeTrigger->InteractionFinished(); }) : Callback<>();
    ui().DisplayDialogueSpeech(DialogueData(text, TrainerDefs::Name(id), TrainerDefs::AssetID(id), eDirection::LEFT, {},
                                            isSkippable, {}, false),
                               interactionFinished, std::move(callback));
}

// Rounds because positions are floats: 2.9999 has to count as 3, where a plain cast would give 2.
// One cell is taken to be one unit long.
static int CellsBetween(glm::vec3 a, glm::vec3 b) { return static_cast<int>(std::nearbyint(glm::distance(a, b))); }

// Parameters are taken by value because the coroutine outlives the call that starts it. The last
// callback copies the meeting as well, so the player stays bound until the speech is over, not
// just until this coroutine ends.
Steps WorldBattles::PlayerInteractPreBattleWithTrainerNode(Ref<PlayerNode> playerNode, Ref<TrainerNode> trainerNode,
                                                           eDirection directionToPlayer, bool isTrigger,
                                                           Meeting meeting) {
    world().PauseWorldSoundtrack();
    ui().Show(false);
    co_await trainerNode->TweenAttackIcon();
    // Comes before the player is turned below, since TrainerPostBattleRunCo later uses
    // preBattleDirection to step the player back the way they came.
    playerNode->SetPreBattleDirection();
    playerNode->FaceBtnRun(false);
    playerNode->SetDirection(HelperMethods::GetOppositeDirection(directionToPlayer));
    if (isTrigger) {  // whoever is spoken to stays, maybe behind a Kibbo
        // One less than the distance, so that the trainer stops on the cell next to the player: 4
        // cells apart means 3 steps, and direct neighbours mean 0.
        const int steps = CellsBetween(playerNode->object().transform().position(),
                                       trainerNode->object().transform().position()) - 1;
        co_await trainerNode->ForceMoveInDirectionFor(directionToPlayer, steps);
    }
    const std::string& id = trainerNode->data()->id;
    TrainerSays(TrainerDefs::GetPreBattleDialogue(id, PlayerDefs::TimesBeaten(id)), *trainerNode, nullptr,
                {this, [this, trainerNode, meeting] { TrainerPreBattleDialogueComplete(trainerNode); }});
}

void WorldBattles::TrainerPreBattleDialogueComplete(Ref<TrainerNode> node) {
    OpenBattle(*node, std::make_shared<BattleOpponentAI>(node->trainerData()));
}

// ---- How it ended

// Who runs away keeps what the battle brought so far; a lost one is dealt with by the battle.
void WorldBattles::BattleFinished() {
    const auto& battle = SharedStatInfo::battleInfo;
    if (!battle || battle->outcomeType == eBattleOutcomeType::PLAYER_LOST) return;
    if (auto* kibbo = dynamic_cast<KibboNode*>(battle->node.get()); kibbo && IsWon(battle->outcomeType)) {
        // Comes before the save below, so that a beaten or caught Kibbo isn't written back into
        // the world.
        kibbo->object().Destroy();
        if (tutorial()) tutorial()->WildKibboCaught();
    }
    SaveDataController::Get().Save(eSaveDataType::PLAYER);
    world().SaveCurrentSegmentedWorld();
}

// The record goes at once: while a trainer still speaks or walks home, the player may begin another battle.
bool WorldBattles::UncacheFromBattle() {
    const bool isOver =
        SharedStatInfo::battleInfo && SharedStatInfo::battleInfo->outcomeType != eBattleOutcomeType::NONE;
    if (!isOver) return false;
    // The local pointer keeps the record alive only until this method returns. Whatever runs
    // later, such as the callback of the trainer's last speech, has to copy what it needs from it.
    const auto battle = std::exchange(SharedStatInfo::battleInfo, nullptr);
    if (auto* trainer = dynamic_cast<TrainerNode*>(battle->node.get())) {
        // Running away or an attempted ad leaves the trainer's status as it is. The refresh comes
        // before the post-battle step, which branches on isDefeated.
        if (battle->outcomeType != eBattleOutcomeType::PLAYER_RAN && !battle->attemptedToShowAd)
            trainer->RefreshStatus();
        if (IsWon(battle->outcomeType)) CountDefeatedTrainer(*trainer);
        if (tutorial()) {
            const std::string& id = trainer->data()->id;
            if (id == TrainerDefs::kTutorialTrainerID) Telemetry::Log("new_user.tutorial_battle_3_complete");
            if (id == TrainerDefs::kTutorialGymLeaderID) Telemetry::Log("new_user.tutorial_battle_4_complete");
        }
        PlayerInteractPostBattleWithTrainerNode(*trainer, {}, battle.get());
    } else {
        // Kibbo battles end up here, even when BattleFinished has already destroyed the node;
        // hence the test of the node before the exit hint. Only a catch, not a plain win, leads to
        // the question about notifications.
        const bool isLost = battle->outcomeType == eBattleOutcomeType::PLAYER_LOST;
        if (tutorial() && !isLost) tutorial()->WildKibboCaughtShowDialogue();
        if (battle->outcomeType == eBattleOutcomeType::WILD_KIBBO_CAUGHT) Start(TryDisplayNotificationPrompt());
        if (battle->node && !isLost) TryShowExitDimensionFTUE(nullptr);
    }
    return true;
}

// An objective is ticked once its count is used up: going from 2 to 1 shows nothing, going from 1
// to 0 brings the tick. A COUNCIL_MEMBER without one of the tutorial ids counts for neither
// objective.
void WorldBattles::CountDefeatedTrainer(const TrainerNode& trainer) {
    const std::string& id = trainer.data()->id;
    const eTrainerType type = trainer.trainerData()->type;
    if (type == eTrainerType::DEFAULT || id == TrainerDefs::kTutorialTrainerID) {
        if (--controller().trainersRemainingCount <= 0) ui().SetHudTrainersObjectTicked();
    } else if (type == eTrainerType::GYM_LEADER || id == TrainerDefs::kTutorialGymLeaderID) {
        if (--controller().gymLeadersRemainingCount <= 0) ui().SetHudGymLeadersObjectTicked();
        if (tutorial()) tutorial()->GymLeaderDefeated();
    }
}

// ---- The trainer has the last word and walks back

void WorldBattles::PlayerInteractPostBattleWithTrainerNode(TrainerNode& trainer, const Meeting& meeting,
                                                           const BattleInfo* battle) {
    if (trainer.trainerData()->isDefeated) {
        return TrainerSays(TrainerDefs::DialoguePostBattle(trainer.data()->id), trainer, &trainer,
                           {this, [this, node = Ref(&trainer), meeting, isAfterBattle = battle != nullptr] {
                                Start(TrainerPostBattleDialogueCompleteCo(node, meeting, isAfterBattle));
                            }});
    }
    // Three endings send an undefeated trainer home: the player ran, an ad was attempted, or a
    // tutorial battle was lost. After any other loss nothing happens here.
    const bool isLessonLost = battle && battle->isTutorial && battle->outcomeType == eBattleOutcomeType::PLAYER_LOST;
    if (battle &&
        (battle->outcomeType == eBattleOutcomeType::PLAYER_RAN || battle->attemptedToShowAd || isLessonLost)) {
        // Sight stays off until the trainer is back, or it could catch the player again on the
        // way. The flag is cleared before the input, so that ActivateInput(false) leaves the
        // widgets where they are. TrainerPostBattleRunCo restores all of this.
        trainer.EnableSight(false);
        ui().tweenInputOnActivate = false;
        ui().ActivateInput(false);
        Start(TrainerPostBattleRunCo(&trainer));
    }
}

static int StepsFromPost(const TrainerNode& trainer) {
    // Both positions are local ones: set up at (2, 0, 5) and now at (2, 0, 8) gives 3 steps. Zero
    // means that the trainer stands at its post, and callers skip the walk.
    return CellsBetween(trainer.setUpPosition, trainer.object().transform().localPosition());
}

static eDirection Opposite(const AdvancedNode& node) {
    return HelperMethods::GetOppositeDirection(node.GetDirection());
}

// The unnamed Meeting is there only to be held: its copy lives in the coroutine, so the player
// stays bound until the trainer is home.
Steps WorldBattles::TrainerPostBattleDialogueCompleteCo(Ref<TrainerNode> trainer, Meeting, bool isAfterBattle) {
    trainer->ActivateInteractionPoint(false);
    if (trainer->trainerData()->type == eTrainerType::GYM_LEADER) controller().RefreshGymLeaderDefeated();
    if (const int steps = StepsFromPost(*trainer); steps > 0) {
        co_await trainer->ForceMoveInDirectionFor(Opposite(*trainer), steps);
        trainer->SetDirection(Opposite(*trainer));
    }
    trainer->ActivateInteractionPoint(true);
    if (isAfterBattle) TryShowExitDimensionFTUE(trainer.get());
}

Steps WorldBattles::TrainerPostBattleRunCo(Ref<TrainerNode> trainer) {
    co_await Seconds(kPostTrainerBattleRunDelay);
    if (PlayerNode* playerNode = controller().player()) {
        // If the trainer still faces as it was set up, the player steps back one cell against
        // preBattleDirection: facing north before, one cell south now. Otherwise the player only
        // turns round. The step isn't awaited, so both can walk at the same time.
        if (trainer->GetDirection() == trainer->setUpDirection) {
            const eDirection back = HelperMethods::GetOppositeDirection(playerNode->preBattleDirection);
            Start(playerNode->ForceMoveInDirectionFor(back, 1));
        } else {
            playerNode->SetDirection(Opposite(*playerNode));
        }
    }
    if (const int steps = StepsFromPost(*trainer); steps > 0) {
        co_await trainer->ForceMoveInDirectionFor(Opposite(*trainer), steps);
    }
    // The direction is restored before the sight, so that the trainer doesn't start watching the
    // way it walked.
    trainer->SetDirection(trainer->setUpDirection);
    trainer->EnableSight(true);
    ui().tweenInputOnActivate = true;
    // Somebody else may come up already, and the player waits for them.
    if (world().isInputActive && !world().IsBusy()) ui().ActivateInput(true);
    TryShowExitDimensionFTUE(trainer.get());
}

// ---- Afterwards: the hint that one may leave a world, and the question whether to tell about good news

// Whoever is busy again by then hears it after another battle.
void WorldBattles::TryShowExitDimensionFTUE(const TrainerNode* trainer) {
    // No trainer, as after a Kibbo battle, gives NONE and counts as ordinary. Gym leaders and
    // council members never bring up the hint.
    const eTrainerType type = trainer ? trainer->trainerData()->type : eTrainerType::NONE;
    const bool isOrdinary = type != eTrainerType::GYM_LEADER && type != eTrainerType::COUNCIL_MEMBER;
    const bool isHere = world().status == eStateStatus::ACTIVE && !world().IsTransitioningOut() && !world().IsBusy();
    if (isOrdinary && isHere && !controller().IsGymLeaderDefeated() && PlayerDefs::CanShowExitDimensionFtue())
        StartExitDimensionFTUE();
}

void WorldBattles::StartExitDimensionFTUE() {
    ui().SetKibboPadButtonTip(true);
    SharedStatInfo::tutorialInfo = std::make_shared<TutorialInfo>(TutorialInfo{true});
    controller().DisplayDialogue(std::string(PlayerDefs::kExitDimensionFtueDialogue), nullptr, {});
}

bool WorldBattles::IsCatchNotificationPromptActive() {
    return KillSwitchDefs::IsFeatureActive(SaveDataController::Get().player.hasPlayerCompletedSPFtue
                                               ? KillSwitchDefs::kFeatureNotificationPromptCatch
                                               : KillSwitchDefs::kFeatureNotificationPromptFTUE);
}

// Once nobody speaks any more. Without the time from the server nobody is asked: the wait between two questions
// couldn't be kept.
Steps WorldBattles::TryDisplayNotificationPrompt() {
    // If the screen is gone the condition stays false, and nobody is asked. The time is read only
    // after this wait, which can last as long as the player keeps reading.
    co_await Until([screen = Ref(&ui())] { return screen && !screen->IsDialogueActive(); });
    const double now = Surroundings::Get().ServerTime();
    if (now <= 0 || !IsCatchNotificationPromptActive()) co_return;
    SharedStatInfo::telemetryInfo->notificationPopupSource = "capture";
    NotificationDefs::TryDisplayNotificationPrompt(SaveDataController::Get().player.notificationsLastPromptedCapture,
                                                   now, TextDefs::NOTIFICATION_PROMPT_CATCH_KIBBO().value_or(""));
}
