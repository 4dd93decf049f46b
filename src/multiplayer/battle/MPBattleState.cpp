/*
 * Runs an online battle from its opening to the way out of it. The server's turns wait in a queue
 * and are played one at a time: GoOn starts the next one, and when it has been told, Choose goes
 * by its result and asks for a move, asks for a switch or lets the battle end. _isPlaying keeps
 * anything from starting over what is being shown. _isMoveSent marks a move that awaits its turn,
 * and _isChoiceDue a choice to be offered again as soon as the state is in front.
 */
#include "multiplayer/battle/MPBattleState.h"

#include "app/App.h"
#include "app/AudioController.h"
#include "app/GenericPopupState.h"
#include "app/MPSharedStateInfo.h"
#include "app/StateController.h"
#include "content/AudioDefs.h"
#include "content/text/MPArenaModeDefs.h"
#include "content/text/MPTextDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Choice.h"
#include "engine/templates/ComponentType.h"
#include "multiplayer/battle/RoamingReport.h"
#include "multiplayer/duel/AfterBattle.h"
#include "multiplayer/hints/ArenaFtue.h"
#include "multiplayer/hints/RaidFtue.h"
#include "net/NetworkBattleAPI.h"
#include "net/NetworkController.h"
#include "net/NetworkPlayerAPI.h"
#include "profile/SaveDataController.h"
#include "services/BrazeController.h"
#include "services/BrazeDefs.h"

REGISTER_COMPONENT(MPBattleState);

// battleInfo must be set while the state is at work. UIBattleFinishedHandler clears it at the very
// end, so nothing after that may call this.
static MPBattleInfo& Info() { return *MPSharedStateInfo::battleInfo; }
static auto& Turns() { return App::net->battle->turns; }

void MPBattleState::OnCreate() {
    StateBase::OnCreate();
    _uiResourcePath = "UI/Multiplayer/MPBattle/MPBattle";
}

void MPBattleState::Activate(SceneObject& container, Transition transInInfo) {
    // Cleared of the previous battle, because Choose reads its result after the opening, before
    // any turn has been played.
    _lastTurn = {};
    // The opening counts as playing, so turns that come in early stay in the queue until it is
    // over.
    _isPlaying = true;
    _isMoveSent = _isChoiceDue = _isAsking = _isExplaining = false;
    StateBase::Activate(container, std::move(transInInfo));
    PlayMusic();
    if (Info().enemy->IsRaidBoss()) App::braze->LogCustomEvent(BrazeDefs::kRaidBattleStartedKey);
    if (Info().enemy->IsMovingKibbo()) RoamingReport::BattleBegins(*Info().enemy);
    Start(ActivateComplete());
}

void MPBattleState::PlayMusic() const {
    const auto play = [](const std::string& track, float volume) { App::sound->PlaySoundtrack(track, volume); };
    // The kind of enemy is asked before the type of battle; what is left gets a random track.
    if (Info().enemy->IsRaidBoss()) play(AudioDefs::ST_RAID_BOSS_BATTLE, AudioDefs::ST_BATTLE_V_LOUD);
    else if (Info().enemy->IsMovingKibbo()) play(AudioDefs::ST_ROAMING_KIBBO, AudioDefs::ST_BATTLE_V);
    else if (Info().battleType == NetworkBattleAPI::kBattleTypePVA)
        play(AudioDefs::ST_ARENA_BATTLE, AudioDefs::ST_BATTLE_V_LOUD);
    else play(PickRandom(AudioDefs::ST_BATTLE_ARR), AudioDefs::ST_BATTLE_V);
}

void MPBattleState::CreateUI(SceneObject& container) {
    StateBase::CreateUI(container);
    battleUI()->SetUp(Info().player, Info().enemy);
    battleUI()->SetUpBackground(Info().backgroundId);
    battleUI()->Start(battleUI()->StartBattle());
}

void MPBattleState::AddEvents() {
    // Without a UI only the network's events are heard.
    if (MPBattleUI* ui = battleUI()) {
        Listen(ui->StartFinishedEvent, &MPBattleState::UIStartFinishedHandler);
        Listen(ui->TurnFinishedEvent, &MPBattleState::UITurnFinishedHandler);
        Listen(ui->BattleFinishedEvent, &MPBattleState::UIBattleFinishedHandler);
        Listen(ui->MoveSelectedEvent, &MPBattleState::UIMoveSelectedHandler);
        Listen(ui->ItemBtnEvent, &MPBattleState::UIItemBtnHandler);
        Listen(ui->SwitchBtnEvent, &MPBattleState::UISwitchBtnHandler);
        Listen(ui->RunBtnEvent, &MPBattleState::UIRunBtnHandler);
        Listen(ui->LeaveBtnEvent, &MPBattleState::UILeaveBtnHandler);
        Listen(ui->EmoteSelectedEvent, &MPBattleState::UIEmoteSelectedHandler);
        Listen(ui->ReportProfanityEvent, &MPBattleState::UIReportProfanityHandler);
    }
    Listen(App::net->session->EmoteEvent, &MPBattleState::NetSessionEmoteDirectHandler);
    Listen(App::net->battle->MoveSelectedEvent, &MPBattleState::NetBattleMoveSelectedHandler);
    Listen(App::net->battle->MoveSelectFinishedEvent, &MPBattleState::NetBattleMoveSelectFinishedHandler);
    Listen(App::net->battle->TurnResultEvent, &MPBattleState::NetBattleTurnResultHandler);
}

void MPBattleState::TransitionInComplete() {
    StateBase::TransitionInComplete();
    // After an explanation this stands for the end of the opening, which UIStartFinishedHandler
    // had put off. In all other cases it takes up whatever came in while the state wasn't in
    // front.
    if (std::exchange(_isExplaining, false)) UITurnFinishedHandler();
    else GoOn();
}

// In the first battle of its kind, before the first choice.
bool MPBattleState::Explain() {
    if (Info().battleType == NetworkBattleAPI::kBattleTypePVA && ArenaFtue::CanDisplay(eArenaModeFTUE::FIRST_BATTLE)) {
        ArenaFtue::Display(eArenaModeFTUE::FIRST_BATTLE);
        return true;
    }
    const auto boss = std::dynamic_pointer_cast<MPRaidBossData>(Info().enemy->opponentData);
    // The cast gives null for any enemy that isn't a raid boss.
    if (!boss || !RaidFtue::CanDisplay(eRaidBossFTUE::BATTLE, *boss)) return false;
    RaidFtue::Display(eRaidBossFTUE::BATTLE, *boss);
    return true;
}

void MPBattleState::Uncache(Transition transInInfo) {
    StateBase::Uncache(std::move(transInInfo));
    // The wait for the enemy begins anew, with its full time, when the state returns.
    if (_isMoveSent) BeginToWait();
    // No choice is offered while a move is under way or a turn is waiting. A forced switch can't
    // be dodged: if the party was closed without a move, the choice is due again and GoOn reopens
    // the party.
    if (_isMoveSent || !Turns().empty()) battleUI()->MoveSelected(false);
    else if (!_isPlaying && _lastTurn.result == eMPBattleTurnResult::FORCE_SWITCH) _isChoiceDue = true;
}

void MPBattleState::DestroyCache() {
    StateBase::DestroyCache();
    battleUI()->ResetEmoteBubbles();
}

void MPBattleState::Deactivate(Transition transOutInfo) {
    // Read before transOutInfo is moved from. Without a transition the music gets half a second.
    const float seconds = transOutInfo ? transOutInfo->duration : .5f;
    StateBase::Deactivate(std::move(transOutInfo));
    App::sound->StopSoundtrack(seconds);
    if (const auto& player = App::net->player->data) player->ResetPartyBattleValues();
}

// ---- Turns

void MPBattleState::NetBattleTurnResultHandler() {
    // A result settles the choice, whether or not a move was sent, so the wait for the enemy and
    // any open question end with it.
    _isMoveSent = _isChoiceDue = false;
    _waiting.Stop();
    if (_isAsking) Start(CloseQuestion());
    GoOn();
}

void MPBattleState::GoOn() {
    // It is harmless to call this at any time: what can't start now stays queued or due, and the
    // end of the turn or of the transition calls again.
    if (_isPlaying || !IsActiveAndNotTransitioning()) return;
    if (!Turns().empty()) {
        _isPlaying = true;
        // Kept as a member, because Choose and UIBattleFinishedHandler still need it after it has
        // left the queue.
        _lastTurn = std::move(Turns().front());
        Turns().pop_front();
        battleUI()->Start(battleUI()->StartTurn(_lastTurn.acts, _lastTurn.playerData, _lastTurn.enemyData));
    } else if (std::exchange(_isChoiceDue, false)) {
        Choose(true);
    }
}

void MPBattleState::UIStartFinishedHandler() {
    _isExplaining = Explain();
    if (!_isExplaining) UITurnFinishedHandler();
}

// The server doesn't wait for ever: more turns may have come while this one was told.
void MPBattleState::UITurnFinishedHandler() {
    _isPlaying = false;
    MPSharedStateInfo::lastBattleInfo = MPSharedStateInfo::battleInfo;
    // With more turns waiting, the result of this one asks nothing of the player, and the next is
    // played straight away.
    if (Turns().empty()) Choose(false);
    else GoOn();
}

// Whether anybody else could still fight.
static bool CanSwitch() {
    const auto& current = Info().player->currentKibboData;
    // Empty slots, the fainted and the one on the field don't count. With one fit Kibbo on the
    // field and two fainted ones the answer is no.
    return std::ranges::any_of(Info().player->opponentData->GetAllPartyKibboDatas(), [&](const auto& kibbo) {
        return kibbo && !kibbo->isFainted() && kibbo->netId != current->netId;
    });
}

// isReadyTold is true when a choice is offered again, so that the server isn't told twice that the
// player is choosing.
void MPBattleState::Choose(bool isReadyTold) {
    using enum eMPBattleTurnResult;
    const eMPBattleTurnResult result = _lastTurn.result;
    // Every result but these three ends the battle. _isPlaying is set so that GoOn starts nothing
    // during the finish.
    if (result != CONTINUE && result != ASK_SWITCH && result != FORCE_SWITCH) {
        _isPlaying = true;
        battleUI()->Start(battleUI()->FinishBattle(result));
        return;
    }
    if (!isReadyTold) App::net->battle->SelectingMove();
    if (result == CONTINUE) battleUI()->SelectingMoveRequest();
    else if (result == FORCE_SWITCH) OpenParty(true);
    else if (CanSwitch()) battleUI()->SelectingSwitchMoveRequest();
    else App::net->battle->SelectMove(eMPBattleMoveType::NONE, Info().player->currentKibboData->netId);
}

// ---- The player's move

void MPBattleState::UIMoveSelectedHandler(eMPBattleMoveType type, std::string kibboNetId,
                                          std::optional<std::string> moveId) {
    // Doesn't set _isMoveSent; that waits for the network's own event.
    App::net->battle->SelectMove(type, kibboNetId, std::move(moveId));
}

void MPBattleState::NetBattleMoveSelectedHandler() {
    _isMoveSent = true;
    // If another state is on top, the UI is left alone here, and Uncache catches up on the way
    // back.
    if (status == eStateStatus::ACTIVE) battleUI()->MoveSelected(true);
    BeginToWait();
}

void MPBattleState::BeginToWait() {
    // Stopped first, so that no two waits run side by side. Only a user can keep the player
    // waiting, so no other enemy starts one.
    _waiting.Stop();
    if (Info().enemy->opponentData->type == eMPOpponentType::USER) _waiting = Start(WaitForEnemy());
}

Steps MPBattleState::WaitForEnemy() {
    static constexpr float kPatience = 10;
    co_await RealSeconds(kPatience);
    // The offer is held back until the state is in front. _isMoveSent is asked after both waits,
    // because a failed move clears it without stopping this one.
    co_await Until([this] { return IsActiveAndNotTransitioning(); });
    if (_isMoveSent) battleUI()->OfferToLeave();
}

void MPBattleState::UILeaveBtnHandler() {
    Ask(Format(MPTextDefs::MP_BATTLE_LEAVE_WAITING(), Info().enemy->opponentData->username),
        {TextDefs::BATTLE_POPUP_RUN_BTN_YES().value_or(""), MPTextDefs::MP_BATTLE_POPUP_RUN_BTN_NO().value_or("")},
        false, &MPBattleState::Leave);
}

void MPBattleState::Leave() { App::net->battle->Leave(); }

void MPBattleState::NetBattleMoveSelectFinishedHandler(eBattleMoveSelectError error) {
    // Only an error on a move that was counted as sent gets past here, and the exchange lets it
    // through once. The choice is then due again.
    if (error == eBattleMoveSelectError::NONE || !std::exchange(_isMoveSent, false)) return;
    _isChoiceDue = true;
    GoOn();
}

void MPBattleState::UIItemBtnHandler() {
    MPSharedStateInfo::bagInfo = std::make_shared<MPBagInfo>(eStateOrigin::BATTLE);
    MPSharedStateInfo::bagInfo->items = Info().player->opponentData->items;
    App::states->OpenAbove("MPBagState");
}

void MPBattleState::OpenParty(bool forceSwitch) {
    auto& party = MPSharedStateInfo::partyInfo = std::make_shared<MPPartyInfo>(eStateOrigin::BATTLE);
    party->battleOutKibboData = Info().player->currentKibboData;
    party->forceSwitch = forceSwitch;
    App::states->OpenAbove("MPPartyState");
}

void MPBattleState::UIRunBtnHandler() {
    // Whoever is neither wild nor roaming gets the trainer's question.
    const bool isTrainer = !Info().enemy->IsWildKibbo() && !Info().enemy->IsMovingKibbo();
    const auto* arena = dynamic_cast<const MPArenaBattleMetaData*>(App::net->battle->meta.get());
    const LocalizedText question =
        isTrainer ? MPTextDefs::MP_BATTLE_POPUP_RUN_TRAINER_DESCRIPTION : TextDefs::BATTLE_POPUP_RUN_DESCRIPTION;
    // Outside the arena the cast gives null and the plain question is asked. In it, an
    // eloForRunning of -8 brings the warning, and 0 doesn't.
    Ask(arena && arena->eloForRunning < 0  // nobody loses trophies that they don't have
            ? Format(MPArenaModeDefs::ARENA_RUN_WARNING(), MPArenaModeDefs::ARENA_TROPHIES())
            : question().value_or(""),
        {TextDefs::BATTLE_POPUP_RUN_BTN_YES().value_or(""), MPTextDefs::MP_BATTLE_POPUP_RUN_BTN_NO().value_or("")},
        false, &MPBattleState::Run);
}

void MPBattleState::Run() {
    App::net->battle->SelectMove(eMPBattleMoveType::RUN, Info().player->currentKibboData->netId);
}

void MPBattleState::UIReportProfanityHandler() {
    Ask(MPTextDefs::MP_REPORT_PROFANITY_DESCRIPTION().value_or(""),
        {MPTextDefs::MP_REPORT_PROFANITY_BUTTON().value_or("")}, true, &MPBattleState::Report);
}

void MPBattleState::Report() {
    const MPOpponentData& enemy = *Info().enemy->opponentData;
    App::net->session->ReportProfanity(enemy.netId, enemy.type);
}

void MPBattleState::Ask(std::string text, std::vector<std::string> buttons, bool showCloseBtn,
                        void (MPBattleState::*yes)()) {
    auto* popup = App::states->Get<GenericPopupState>();
    // Stays set until the popup answers, so that NetBattleTurnResultHandler knows that there is a
    // question to close.
    _isAsking = true;
    // Button 1 is the yes. It counts only if the question was still open and no turn has come in
    // since: with a result waiting, running or leaving would answer a choice that is already
    // settled.
    popup->Ask(std::move(text), std::move(buttons), showCloseBtn, {this, [this, yes](int button) {
                   if (std::exchange(_isAsking, false) && button == 1 && Turns().empty()) (this->*yes)();
               }});
    popup->MarkDangerous(1);
    popup->allowBackingOut = true;
}

Steps MPBattleState::CloseQuestion() {
    auto* popup = App::states->Get<GenericPopupState>();
    // The popup may not take input yet, so this waits until it does or until the player has
    // answered.
    co_await Until([this, popup] { return !_isAsking || popup->isInputActive; });
    // Button 0 merely ends the question, since Ask's callback acts on button 1 alone.
    if (_isAsking) popup->ButtonClickedHandler(0);
}

// ---- Emotes

void MPBattleState::UIEmoteSelectedHandler(std::string emoteId) {
    App::net->session->EmoteToUser(emoteId, Info().enemy->opponentData->netId);
}

void MPBattleState::NetSessionEmoteDirectHandler(std::string emoteId, std::string senderId) {
    // An emote from anybody else, or one that arrives while another state is in front, is dropped
    // and not shown later.
    if (status == eStateStatus::ACTIVE && !IsTransitioningOut() && senderId == Info().enemy->opponentData->netId)
        battleUI()->DisplayEnemyEmote(emoteId);
}

// ---- The end

void MPBattleState::UIBattleFinishedHandler(eMPBattleTurnResult result) {
    // All that reads Info() has to be done before battleInfo is cleared below. The last turn is a
    // member of its own and can still be handed on afterwards.
    TellWorld(result);
    Info().lastLine = battleUI()->GetDialogueText();
    if (Info().enemy->IsRaidBoss()) CountRaidDamage();
    if (Info().enemy->IsMovingKibbo()) RoamingReport::BattleEnds(*Info().enemy, result);
    const bool isSale = Info().battleType == NetworkBattleAPI::kBattleTypePVS;
    MPSharedStateInfo::battleInfo = nullptr;
    if (isSale)  // its host has a word to say first
        return App::states->Set("MPZoraSalePostBattleState", WhiteFade(.05f), WhiteFade(.2f), false,
                                eStateAction::DEACTIVATE_CURRENT);
    AfterBattle::GoOn(eStateOrigin::BATTLE, _lastTurn.playerData);
}

void MPBattleState::TellWorld(eMPBattleTurnResult result) const {
    using enum eMPBattleTurnResult;
    const std::string& type = Info().battleType;
    const bool isRaid = type == NetworkBattleAPI::kBattleTypePVRB, isFriend = type == NetworkBattleAPI::kBattleTypePVF;
    const bool isEvent = type == NetworkBattleAPI::kBattleTypePVS || type == NetworkBattleAPI::kBattleTypePvMK;
    // A draw counts as a loss for the revival, but not for lostToRaidBoss, which asks for LOSE
    // itself.
    const bool isLost = result == LOSE || result == DRAW;
    MPWorldInfo& world = *MPSharedStateInfo::worldInfo;
    world.isRevive = isLost && !isFriend;
    // Stricter than the revival: a loss to a wild Kibbo with a multiplier of 2 sets both, a loss
    // to a raid boss only isRevive, and a loss to a friend neither.
    world.multiplierReset = world.isRevive && !isRaid && !isEvent && App::net->player->data->xpMultiplier > 0;
    world.lostToRaidBoss = isRaid && result == LOSE;
    world.foughtRaidBoss = isRaid;
    world.foughtInArena = type == NetworkBattleAPI::kBattleTypePVA;
    world.lastBattleType = type;
    // What isn't named here, such as DRAW or ABANDONED, is reported as PLAYER_RAN.
    world.lastBattleOutcome = result == WIN         ? eBattleOutcomeType::PLAYER_WON
                              : result == LOSE      ? eBattleOutcomeType::PLAYER_LOST
                              : result == CAUGHT    ? eBattleOutcomeType::WILD_KIBBO_CAUGHT
                              : result == FORCE_END ? eBattleOutcomeType::FORCE_END
                                                    : eBattleOutcomeType::PLAYER_RAN;
}

void MPBattleState::CountRaidDamage() const {
    auto& saved = SaveDataController::Get();
    // Added to the saved sum, so the damage mounts up over several battles.
    saved.multiplayer.raidBattleDamage += Info().cumulativeDamageToOpponent;  // others hurt it, too
    saved.Save(eSaveDataType::MULTIPLAYER);
}
