/*
 * Lets the player begin and collect investments, with the time server asked before either. Begin
 * and Collect take the same path: a waiting popup, the question to the server, the change in
 * InvestmentDefs, a save, and then the new coin count in the UI. A time of -1 or less stands for
 * no answer and ends both without any change. The time of a fresh investment is kept until the
 * state completes, when it leads to the question about notifications.
 */
#include "campaign/screens/InvestmentState.h"

#include "app/App.h"
#include "app/AudioController.h"
#include "app/GenericPopupState.h"
#include "app/NotificationDefs.h"
#include "app/SharedStatInfo.h"
#include "app/Sounds.h"
#include "app/StateController.h"
#include "app/TimeServer.h"
#include "campaign/screens/InvestmentUI.h"
#include "campaign/shops/VideoRewardState.h"
#include "content/AudioDefs.h"
#include "content/KillSwitchDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "profile/InvestmentDefs.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"

REGISTER_COMPONENT(InvestmentState);

void InvestmentState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Campaign/Investment/Investment";
}

InvestmentUI* InvestmentState::investmentUI() const { return static_cast<InvestmentUI*>(ui()); }

void InvestmentState::Activate(SceneObject& container, Transition transInInfo) {
    PlainState::Activate(container, std::move(transInInfo));
    App::sound->PlaySoundtrack(AudioDefs::ST_STORAGE, AudioDefs::ST_STORAGE_V);
}

void InvestmentState::CreateUI(SceneObject& container) {
    PlainState::CreateUI(container);
    investmentUI()->SetUp();
    // Runs alongside the UI, which is already set up and does not wait for the server.
    Start(RefreshTime());
}

// What the list counts down goes by the answer.
Steps InvestmentState::RefreshTime() {
    Reply<double> time;
    co_await TimeServer::Ask(time);
    // Without an answer the stored starts stay as they are.
    if (*time > -1) InvestmentDefs::CorrectStarts(*time);
}

void InvestmentState::AddEvents() {
    Listen(investmentUI()->BeginEvent, &InvestmentState::UIBeginHandler);
    Listen(investmentUI()->ResultsEvent, &InvestmentState::UIResultsHandler);
    Listen(investmentUI()->GetMoreCoinEvent, &InvestmentState::UIGetMoreCoinHandler);
    Listen(investmentUI()->BackEvent, &InvestmentState::UIBackHandler);
}

void InvestmentState::UIBeginHandler(int index) {
    // Having exactly the deposit is enough: with 500 asked, 500 coins pass and 499 do not. This is
    // settled before the server is troubled.
    if (PlayerDefs::CoinCount() < InvestmentDefs::GetInvestmentDeposit(index)) {
        return investmentUI()->ShowMessage(ToText(TextDefs::INVESTMENT_NOT_ENOUGH_DIAL()));
    }
    Start(Begin(index));
}

Steps InvestmentState::Begin(int index) {
    auto* popup = App::states->Get<GenericPopupState>();
    // The waiting popup stays up during the question, so each way out of here has to replace its
    // text with Tell.
    co_await popup->Wait(ToText(TextDefs::INVESTMENT_BEGIN_WAIT_POPUP()));
    Reply<double> time;
    co_await TimeServer::Ask(time);
    if (*time <= -1) {
        popup->Tell(ToText(TextDefs::INVESTMENT_BEGIN_CANNOT_CONNECT_POPUP()));
        co_return;
    }
    InvestmentDefs::BeginInvestment(index, *time);
    SaveDataController::Get().Save(eSaveDataType::PLAYER);
    // Only a begun investment leaves its time here, for SetAsCurrentComplete to find.
    _lastInvestmentTimestamp = *time;
    investmentUI()->ShowCoins(PlayerDefs::CoinCount());
    popup->Tell(ToText(TextDefs::INVESTMENT_BEGUN_POPUP()));
}

Steps InvestmentState::Collect(int index) {
    auto* popup = App::states->Get<GenericPopupState>();
    co_await popup->Wait(ToText(TextDefs::INVESTMENT_RESULTS_WAIT_POPUP()));
    Reply<double> time;
    co_await TimeServer::Ask(time);
    if (*time <= -1) {
        popup->Tell(ToText(TextDefs::INVESTMENT_BEGIN_CANNOT_CONNECT_POPUP()));
        co_return;
    }
    const int payout = InvestmentDefs::CollectInvestment(index);
    // A payout of 0 means that the investment is not over yet; nothing is saved or logged then.
    if (payout == 0) {
        popup->Tell(ToText(TextDefs::INVESTMENT_NOT_COMPLETE_POPUP()));
        co_return;
    }
    SaveDataController::Get().Save(eSaveDataType::PLAYER);
    // Tiers are logged from 1, so index 0 appears as tier 1 and clears
    // "campaign_investment_1_active".
    Surroundings::Get().LogTierEvent("investment_collect", "investment_tier", index + 1);
    Surroundings::Get().LogUserAttribute(Format("campaign_investment_{0}_active", index + 1), false);
    PlayCoinSound();
    // ShowCollected reads the player's coin count itself, so it has to follow CollectInvestment.
    // No text replaces the popup on this path, and it is closed instead.
    investmentUI()->ShowCollected(payout);
    App::states->ClosePopup();
}

void InvestmentState::SetAsCurrentComplete() {
    // Taken and reset in one go, so one investment leads here at most once, even if the feature is
    // switched off. A start of -1 means that none was begun since the last time.
    const double start = std::exchange(_lastInvestmentTimestamp, -1);
    if (start <= 0 || !KillSwitchDefs::IsFeatureActive("notification_prompt_invest")) return;
    SharedStatInfo::telemetryInfo->notificationPopupSource = "investment";
    NotificationDefs::TryDisplayNotificationPrompt(SaveDataController::Get().player.notificationsLastPromptedInvestment,
                                                   start, ToText(TextDefs::NOTIFICATION_PROMPT_INVESTMENT()));
}

void InvestmentState::UIGetMoreCoinHandler() { VideoRewardState::Open("InvestmentAd"); }
void InvestmentState::UIBackHandler() { App::states->GoBack(); }
