/*
 * Takes the player from the battle button to the start of a battle, or back to the screen with a
 * reason. UIBattleHandler checks the phase, the price and the team before it starts
 * SearchForMatch, which sends the invitation and waits until it is settled. Failures from the
 * server and a search without a battle both end in FailedToConnectPlayerCallback.
 * BattleStartHandler only reports a battle that has come about.
 */
#include "app/App.h"
#include "app/GenericPopupState.h"
#include "app/StateController.h"
#include "content/text/MPTextDefs.h"
#include "engine/core/Format.h"
#include "multiplayer/events/arena/MPArenaModeInfoState.h"
#include "multiplayer/hints/ArenaFtue.h"
#include "net/NetworkBattleAPI.h"
#include "net/NetworkBattleInviteAPI.h"
#include "net/NetworkController.h"
#include "net/NetworkPlayerAPI.h"
#include "net/NetworkSessionAPI.h"
#include "profile/SaveDataController.h"
#include "services/BrazeController.h"
#include "services/BrazeDefs.h"
#include "services/Telemetry.h"
#include "services/store/MPIAPPurchasePopupState.h"

// The way from the arena's screen into a battle.

static std::string OutOfEnergy() {
    return Format(Say("ARENA_NOT_ENOUGH_PREMIUM_GOTO_SHOP_OR_WAIT_2"), MPTextDefs::MP_COUPONS_TITLE_COLOR(),
                  Say("ARENA_ENERGY"));
}

// Unless the server has said otherwise.
bool MPArenaModeInfoState::HasEnergy() const {
    // Reads the season once the energy is known, so the mode has to be tested first, as
    // UIBattleHandler does.
    return !currentEnergyLevels || currentEnergyLevels->energy_amount >= _eventData->battleEnergyCost;
}

void MPArenaModeInfoState::UIBattleHandler() {
    if (_mode != Mode::SEASON || _eventData->phase != eArenaPhase::ACTIVE) {
        arenaUI().ActivateUI();
        return arenaUI().SetDialogueText(Say("ARENA_BATTLE_REJECTED"));
    }
    // Either currency is enough. With too little energy, 30 coupons and a price of 50, the shop is
    // offered; with 50 coupons the search goes on.
    if (!HasEnergy() && App::net->player->data->coupons < _eventData->battlePremiumEnergyCost)
        return App::states->Get<GenericPopupState>()->Ask(OutOfEnergy(), {Say("GENERIC_BUTTON_STORE")}, true,
                                                          {this, &MPArenaModeInfoState::OpenCouponsShop});
    // Whoever finds the button needs no more of the introduction.
    if (ArenaFtue::CanDisplay(eArenaModeFTUE::START_BATTLE)) {
        auto& saved = SaveDataController::Get();
        saved.multiplayer.hasCompletedAFirstEnterArenaFtue = saved.multiplayer.hasCompletedArenaEditTeamFtue =
            saved.multiplayer.hasCompletedArenaStartBattleFtue = true;
        saved.Save(eSaveDataType::MULTIPLAYER);
    }
    arenaUI().DestoryArrow();
    // Comes after the price and the introduction are dealt with, and ends here without starting
    // the search.
    if (ArenaFtue::CanDisplay(eArenaModeFTUE::NOT_FULL_TEAM)) return TellOfShortTeam();
    _search = Start(SearchForMatch());
}

Steps MPArenaModeInfoState::SearchForMatch() {
    // The screen runs the transition itself, so stopping _search doesn't end it;
    // CancelBattleTransition has to.
    arenaUI().Start(arenaUI().BattleTransition());
    // The invitation goes out only after this wait, so the search is seen for at least 1.5 s
    // however fast the server answers.
    co_await Seconds(kMinimumSearchTimeInSeconds);
    const bool isTutorial = !SaveDataController::Get().multiplayer.hasCompletedTutorialBattleFtue;
    App::net->battle->isArenaBattleTutorialFirstMove = isTutorial;
    NetworkBattleInviteAPI& invites = *App::net->battleInvite;
    invites.SendInviteArenaBot(_eventData->id, HasEnergy(), _eventData->battlePremiumEnergyCost,
                               {this, &MPArenaModeInfoState::FailedToConnectPlayerCallback}, isTutorial);
    // The server has agreed, but nobody came.
    co_await Until([&invites] { return !invites.sentInvitePending; });
    // The invitation is settled, but without a battle id there is nothing to enter, so it is
    // treated as a failure.
    if (App::net->battle->id.empty()) FailedToConnectPlayerCallback(eSendInviteError::FAILED);
}

void MPArenaModeInfoState::FailedToConnectPlayerCallback(eSendInviteError error) {
    // Stopped first, or the waiting search would see the invitation settled without a battle and
    // report a second failure.
    _search.Stop();
    std::string text;
    switch (error) {
        case eSendInviteError::NO_RESPONSE:
            // Without a response there is no popup; the session is disconnected instead.
            return App::net->session->Disconnect(eNetSessionDisconnectType::ARENA_BATTLE);
        case eSendInviteError::NOT_ENOUGH_ENERGY:
        case eSendInviteError::NOT_ENOUGH_COUPONS: text = OutOfEnergy(); break;
        case eSendInviteError::ARENA_NOT_ACTIVE: text = Say("ARENA_GRACE_NOT_REGISTERED_INFO_1"); break;
        case eSendInviteError::ARENA_MAINTENANCE:
            // Noted on the season itself, so that it is still known after the popup has closed.
            _eventData->maintenancePending = true;
            text = Say("MAINTENANCE_WARNING_SOON");
            break;
        default: text = Say("ARENA_FINDING_OPPONENT_WARNING");
    }
    arenaUI().ActivateUI();
    App::states->Get<GenericPopupState>()->Ask(
        text, {}, true, {this, &MPArenaModeInfoState::FailedConnectingPlayerConfirmCallback});
}

// The search stays in view behind the popup and is taken back only when the player has confirmed.
void MPArenaModeInfoState::FailedConnectingPlayerConfirmCallback(int) { arenaUI().CancelBattleTransition(); }

void MPArenaModeInfoState::OpenCouponsShop(int buttonNum) {
    // Done for every answer, because the player returns to this screen if the shop isn't chosen.
    arenaUI().ActivateUI();
    if (buttonNum != 1) return;
    App::states->Get<MPIAPPurchasePopupState>()->closeOnSuccessPurchase = true;
    MPIAPPurchasePopupState::Open(eAmplitudeIAPStoreOpenSource::ARENA);
}

void MPArenaModeInfoState::BattleStartHandler(std::string battleType, std::shared_ptr<MPOpponentData> enemy) {
    // The cast gives null if the battle has no data or belongs to another kind, and such a battle
    // isn't reported as one of the arena.
    const auto* meta = dynamic_cast<const MPArenaBattleMetaData*>(App::net->battle->meta.get());
    if (battleType != NetworkBattleAPI::kBattleTypePVA || !meta || !_eventData) return;
    App::braze->LogCustomEvent(BrazeDefs::kArenaBattleStartedKey);
    // The tutorial's opponent and a missing one are logged with null in place of a name.
    const bool isPlayer = enemy && enemy->netId != FightArenaBot::kTutorialOpponentId;
    Telemetry::Log("arena.battle_start",
                   {{"event_phase", NameOf(_eventData->phase)},
                    {"shard_id", meta->shardId},
                    {"elo_score", meta->attackerScore},
                    {"event_id", meta->eventId},
                    {"currency_type", meta->usedEnergy ? "energy" : "premium"},
                    {"elo_score_opponent", meta->defenderScore},
                    {"balance", meta->attackerEnergy},
                    {"ftue", !SaveDataController::Get().multiplayer.hasCompletedAfterBattleFtue},
                    {"opponent_username", isPlayer ? nlohmann::ordered_json(enemy->username) : nullptr}});
}
