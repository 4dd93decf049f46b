/*
 * Decides whether the next uncompleted event can be entered and hands the choice on as a
 * TournamentSetUpInfo. The screen opens with a lock worked out from the local countdown, and a
 * reply from the time server then corrects it. A first attempt asks the server again before it
 * counts, while a repeated attempt goes straight in. A coupon in hand lifts the lock; without one
 * the player can go to the store, and the event is unlocked on the way back if a coupon was
 * bought.
 */
#include "campaign/tournament/TournamentEventSelectState.h"

#include <cmath>

#include "app/App.h"
#include "app/AudioController.h"
#include "app/GenericPopupState.h"
#include "app/NotificationDefs.h"
#include "app/SharedStatInfo.h"
#include "app/StateController.h"
#include "app/TimeServer.h"
#include "campaign/tournament/TournamentEventSelectUI.h"
#include "campaign/tournament/TournamentLobby.h"
#include "content/AudioDefs.h"
#include "content/KillSwitchDefs.h"
#include "content/text/TextDefs.h"
#include "engine/templates/ComponentType.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"
#include "services/BrazeController.h"
#include "services/BrazeDefs.h"
#include "services/store/IAPPurchasePopupState.h"

REGISTER_COMPONENT(TournamentEventSelectState);

static constexpr float kOrganiserDelay = 1;

static GenericPopupState& Popup() { return *App::states->Get<GenericPopupState>(); }

void TournamentEventSelectState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Campaign/TournamentEventSelect/TournamentEventSelect";
}

TournamentEventSelectUI* TournamentEventSelectState::eventSelectUI() const {
    return dynamic_cast<TournamentEventSelectUI*>(ui());
}

// The result is dereferenced at once, with true as the last argument. The UI passes false for its
// cells and takes a null as a locked event.
TournamentEventData& TournamentEventSelectState::eventData() const {
    return *TournamentDefs::GetEventData(_tournamentAndEventID.tournamentID, _tournamentAndEventID.eventID, true);
}

void TournamentEventSelectState::Activate(SceneObject& container, Transition transInInfo) {
    _inBuyCouponFlow = false;
    PlainState::Activate(container, std::move(transInInfo));
    App::sound->PlaySoundtrack(AudioDefs::ST_TOURNAMENT_EVENT_SELECT, AudioDefs::ST_TOURNAMENT_EVENT_SELECT_V);
}

void TournamentEventSelectState::Deactivate(Transition transOutInfo) {
    App::sound->StopSoundtrack(transOutInfo ? transOutInfo->duration : 0);
    PlainState::Deactivate(std::move(transOutInfo));
}

void TournamentEventSelectState::CreateUI(SceneObject& container) {
    PlainState::CreateUI(container);
    // The event has to be chosen before IsLockedFor is called, since that reads its data through
    // these IDs.
    _tournamentAndEventID = TournamentDefs::GetNextUncompleteEvent().value_or(TournamentDefs::EventID{});
    _countdown = TournamentDefs::GetTimestampCountdownLocal();
    eventSelectUI()->SetUp(_tournamentAndEventID.tournamentID, IsLockedFor(_countdown), _countdown);
    // Runs on after the screen is shown, so the player sees the local values without waiting for
    // the server.
    Start(SetUpCheckServerTime());
}

void TournamentEventSelectState::AddEvents() {
    Listen(eventSelectUI()->EnterEvent, &TournamentEventSelectState::UIEnterHandler);
    Listen(eventSelectUI()->UnlockEvent, &TournamentEventSelectState::UIUnlockHandler);
    Listen(eventSelectUI()->BackEvent, &TournamentEventSelectState::UIBackHandler);
}

// ---- The lock

bool TournamentEventSelectState::IsLockedFor(double countdown) const {
    return countdown > 0 && !eventData().isOpenWithCoupon && eventData().attempts == 0;
}

// Stops asking once the countdown has reached zero. The call that brings it there still passes the
// value on, and that one makes the UI lift its lock.
void TournamentEventSelectState::ManualUpdate(float deltaTime) {
    PlainState::ManualUpdate(deltaTime);
    if (_countdown > 0 && eventSelectUI()) ShowCountdown();
}

void TournamentEventSelectState::ShowCountdown() {
    _countdown = TournamentDefs::GetTimestampCountdownLocal();
    // Rounded up so that the last part of a second still counts as waiting: .4 is shown as 1, and
    // the UI unlocks only when the real value is 0 or less.
    eventSelectUI()->SetCountdown(std::ceil(_countdown));
}

Steps TournamentEventSelectState::SetUpCheckServerTime() {
    const Reply<double> time;
    co_await TimeServer::Ask(time);
    _lastServerTimeStamp = *time;
    // A negative time means that there is no usable answer, and the screen may have been closed
    // during the wait. In both cases the local lock and countdown stay as they are.
    if (_lastServerTimeStamp < 0 || !eventSelectUI()) co_return;
    TournamentDefs::CorrectTimestamp(_lastServerTimeStamp);
    const double countdown = TournamentDefs::GetTimestampCountdown(_lastServerTimeStamp);
    eventSelectUI()->SetTimestampLocked(IsLockedFor(countdown));
    eventSelectUI()->SetCountdown(countdown);
    // The prompt is offered only while the event still has to wait and the feature is switched on.
    // An event that can be entered now leaves the player nothing to be notified of.
    if (!IsLockedFor(countdown) ||
        !KillSwitchDefs::IsFeatureActive(KillSwitchDefs::kFeatureNotificationPromptTournament)) {
        co_return;
    }
    SharedStatInfo::telemetryInfo->notificationPopupSource = "kibbogames";
    NotificationDefs::TryDisplayNotificationPrompt(SaveDataController::Get().player.notificationsLastPromptedKibboGames,
                                                   _lastServerTimeStamp,
                                                   TextDefs::NOTIFICATION_PROMPT_KIBBO_GAMES().value_or(""));
}

// ---- Entering: a new event only by the server's clock

void TournamentEventSelectState::UIEnterHandler() {
    if (eventData().attempts > 0) return EnterNextEvent(false);
    Start(EnterCheckServerTime());
}

// The waiting popup is opened first and is still there when the answer comes, so each result deals
// with it: a failure or a lock replaces its text, and a success leaves by way of the popup. The
// countdown is worked out from the server's time, not from the one on the screen.
Steps TournamentEventSelectState::EnterCheckServerTime() {
    co_await Popup().Wait(TextDefs::TOURNAMENT_EVENT_SELECT_WAIT_POPUP().value_or(""));
    const Reply<double> time;
    co_await TimeServer::Ask(time);
    _lastServerTimeStamp = *time;
    if (_lastServerTimeStamp < 0) {
        Popup().Tell(TextDefs::TOURNAMENT_EVENT_SELECT_CANT_CONNECT_POPUP().value_or(""));
    } else if (!IsLockedFor(TournamentDefs::GetTimestampCountdown(_lastServerTimeStamp))) {
        EnterNextEvent(true);
    } else {
        Popup().Tell(TextDefs::TOURNAMENT_EVENT_SELECT_NOT_OPEN_POPUP().value_or(""));
        eventSelectUI()->SetTimestampLocked(true);
        ShowCountdown();
    }
}

void TournamentEventSelectState::EnterNextEvent(bool fromPopup) {
    // Has to be tested before the attempts are raised. Only a first attempt sets the timestamp
    // from which the next lock is counted, so trying the same event again does not prolong the
    // wait. The time is the one that EnterCheckServerTime has just received.
    if (eventData().attempts == 0) {
        TournamentDefs::SetTimestamp(_lastServerTimeStamp);
        App::braze->LogCustomEvent(BrazeDefs::kKibboGamesStartEvent,
                                   {{BrazeDefs::kGameModeKey, App::currentModeStr()}});
    }
    ++eventData().attempts;
    SaveDataController::Get().Save(eSaveDataType::TOURNAMENT);
    const auto info =
        std::make_shared<TournamentSetUpInfo>(_tournamentAndEventID.tournamentID, _tournamentAndEventID.eventID);
    SharedStatInfo::tournamentSetUpInfo = info;
    if (fromPopup) {
        App::states->Start(App::states->SetBackFromPopup(Fade(), Fade()));
        return;
    }
    // The callback holds its own share of the info, so the object stays alive until the delay is
    // over even if SharedStatInfo has let go of it by then.
    App::states->Delay(kOrganiserDelay, [info] { info->unlockSecondaryTournamentOrganiserDialogue = true; });
    App::states->GoBack();
}

// ---- Unlocking: takes a coupon to be had, not to be spent

void TournamentEventSelectState::UIUnlockHandler() {
    if (PlayerDefs::CouponCount() > 0) return Unlock();
    Popup().AskAndStay(TextDefs::TOURNAMENT_EVENT_SELECT_BUY_COUPONS_POPUP().value_or(""),
                       {TextDefs::TOURNAMENT_EVENT_SELECT_POPUP_BUY_BTN().value_or("")}, true,
                       {this, &TournamentEventSelectState::BuyPopupHandler});
}

// Sets the flag that makes IsLockedFor false for any countdown. It is saved, so the event stays
// open on a later visit, and the screen is told at once.
void TournamentEventSelectState::Unlock() {
    eventData().isOpenWithCoupon = true;
    SaveDataController::Get().Save(eSaveDataType::PLAYER | eSaveDataType::TOURNAMENT);
    eventSelectUI()->SetTimestampLocked(false);
}

void TournamentEventSelectState::BuyPopupHandler(int buttonIndex) {
    // Only index 1 leads to the store; any other button just closes the popup.
    if (buttonIndex != 1) return App::states->ClosePopup();
    _inBuyCouponFlow = true;
    App::states->Get<IAPPurchasePopupState>()->source = eAmplitudeIAPStoreOpenSource::GACHA;
    App::states->Set("IAPPurchasePopupState", Pop(), Pop(), false, eStateAction::DEACTIVATE_CURRENT);
}

void TournamentEventSelectState::SetAsCurrentComplete() {
    // The flag is taken and cleared in one step, so a visit to the store can unlock once at most.
    // Coming back without a coupon leaves the event locked, and the player has to ask again.
    if (std::exchange(_inBuyCouponFlow, false) && PlayerDefs::CouponCount() > 0) Unlock();
}

void TournamentEventSelectState::UIBackHandler() {
    // Drops any event chosen earlier, so that the lobby does not find one after the player has
    // backed out.
    SharedStatInfo::tournamentSetUpInfo = nullptr;
    TournamentLobby::GoToOrganiser();
}
