/*
 * Runs the screen of the training camps: it turns the events of StorageBootcampUI into questions,
 * changes of the saved data and ways to other screens. The number of the chosen camp is kept in
 * storageBootcampInfo, where the coroutines and the results screen read it. Beginning a camp and
 * viewing results first ask the time server behind a waiting popup. What should follow such a
 * popup is noted in two members, which SetAsCurrentComplete uses up once this state is current
 * again.
 */
#include "campaign/storage/StorageBootcampState.h"

#include "app/App.h"
#include "app/AudioController.h"
#include "app/GenericPopupState.h"
#include "app/NotificationDefs.h"
#include "app/SharedStatInfo.h"
#include "app/StateController.h"
#include "app/TimeServer.h"
#include "campaign/storage/StorageBootcampUI.h"
#include "content/AudioDefs.h"
#include "content/KillSwitchDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "profile/BootcampDefs.h"
#include "profile/SaveDataController.h"

REGISTER_COMPONENT(StorageBootcampState);

static constexpr LocalizedText kHours{"KIBBO_STORAGE_BOOTCAMP_HOURS"};
static constexpr LocalizedText kHoursAndMinutes{"KIBBO_STORAGE_BOOTCAMP_HOURS_AND_MINUTES"};

void StorageBootcampState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Campaign/StorageBootcamp/StorageBootcamp";
}

StorageBootcampUI* StorageBootcampState::bootcampUI() const { return static_cast<StorageBootcampUI*>(ui()); }

void StorageBootcampState::Activate(SceneObject& container, Transition transInInfo) {
    auto& info = SharedStatInfo::storageBootcampInfo;
    // CreateUI and the handlers use this info without a check, so it has to exist before the base
    // class activates the state. An existing one is kept, and with it the last selection.
    if (!info) info = std::make_shared<StorageBootcampInfo>();
    // A wish left over from an earlier visit must not lead straight to the results.
    _gotoResultsOnActivate = false;
    PlainState::Activate(container, std::move(transInInfo));
    App::sound->PlaySoundtrack(AudioDefs::ST_STORAGE, AudioDefs::ST_STORAGE_V);
}

void StorageBootcampState::CreateUI(SceneObject& container) {
    PlainState::CreateUI(container);
    bootcampUI()->SetUp(SharedStatInfo::storageBootcampInfo->selectedBootcampIndex);
    // Runs beside the screen, which is usable before the server has answered.
    Start(RefreshTime());
}

// What the list counts down goes by the answer.
Steps StorageBootcampState::RefreshTime() {
    Reply<double> time;
    co_await TimeServer::Ask(time);
    // An answer of -1 or less means that no time was received; the starts then stay as they are.
    if (*time > -1) BootcampDefs::CorrectStarts(*time);
}

void StorageBootcampState::AddEvents() {
    Listen(bootcampUI()->BeginEvent, &StorageBootcampState::UIBeginHandler);
    Listen(bootcampUI()->EditEvent, &StorageBootcampState::UIEditHandler);
    Listen(bootcampUI()->ExpediteEvent, &StorageBootcampState::UIExpediteHandler);
    Listen(bootcampUI()->ResultsEvent, &StorageBootcampState::UIResultsHandler);
    Listen(bootcampUI()->BackEvent, &StorageBootcampState::UIBackHandler);
}

static std::string DurationText(std::int64_t seconds) {
    // Seconds that don't fill a minute are dropped. 9000 gives 2 hours and, from the remaining
    // 1800 seconds, 30 minutes; 7200 leaves no minutes and takes the shorter text.
    const auto hours = seconds / 3600, minutes = seconds % 3600 / 60;
    return minutes > 0 ? Format(kHoursAndMinutes(), hours, minutes) : Format(kHours(), hours);
}

void StorageBootcampState::UIBeginHandler(int index) {
    // Stored before the question, because BeginConfirmHandler learns only which button was
    // pressed, not which camp was meant.
    SharedStatInfo::storageBootcampInfo->selectedBootcampIndex = index;
    // A refusal is told in the dialogue of the screen itself, and no popup opens.
    if (const auto refusal = BootcampDefs::CanBootcampBegin(index)) return bootcampUI()->ShowMessage(*refusal);
    // The popup stays open after the answer, so the handler has to deal with it: Begin goes on
    // using it for the waiting text, and the other answer closes it.
    App::states->Get<GenericPopupState>()->AskAndStay(Format(TextDefs::KIBBO_STORAGE_BOOTCAMP_BEGIN_CONFIRM(),
                                                             DurationText(BootcampDefs::GetBootcampDuration(index))),
                                                      {ToText(TextDefs::KIBBO_STORAGE_BOOTCAMP_BTN_BEGIN())}, true,
                                                      {this, &StorageBootcampState::BeginConfirmHandler});
}

void StorageBootcampState::BeginConfirmHandler(int buttonIndex) {
    if (buttonIndex == 1) Start(Begin());
    else App::states->ClosePopup();
}

Steps StorageBootcampState::Begin() {
    auto* popup = App::states->Get<GenericPopupState>();
    co_await popup->Wait(ToText(TextDefs::KIBBO_STORAGE_BOOTCAMP_BEGIN_WAIT_POPUP()));
    Reply<double> time;
    co_await TimeServer::Ask(time);
    // Without a time from the server nothing is begun and nothing saved.
    if (*time <= -1) {
        popup->Tell(ToText(TextDefs::KIBBO_STORAGE_BOOTCAMP_BEGIN_CANNOT_CONNECT()));
        co_return;
    }
    // The start is the server's time, not the device's. It is saved before the player is told that
    // the camp has begun.
    BootcampDefs::BeginBootcamp(SharedStatInfo::storageBootcampInfo->selectedBootcampIndex, *time);
    SaveDataController::Get().Save(eSaveDataType::PLAYER);
    // Remembered for AskForNotifications, which runs when this state is current again.
    _lastBootcampStartTimestamp = *time;
    popup->Tell(ToText(TextDefs::KIBBO_STORAGE_BOOTCAMP_BEGUN_POPUP()));
}

void StorageBootcampState::UIResultsHandler(int index) {
    SharedStatInfo::storageBootcampInfo->selectedBootcampIndex = index;
    Start(CheckResults());
}

Steps StorageBootcampState::CheckResults() {
    auto* popup = App::states->Get<GenericPopupState>();
    co_await popup->Wait(ToText(TextDefs::KIBBO_STORAGE_BOOTCAMP_VIEW_RESULTS_WAIT_POPUP()));
    Reply<double> time;
    co_await TimeServer::Ask(time);
    // Read from the shared info, since the number isn't handed to this coroutine.
    const int index = SharedStatInfo::storageBootcampInfo->selectedBootcampIndex;
    if (*time <= -1) {
        popup->Tell(ToText(TextDefs::KIBBO_STORAGE_BOOTCAMP_BEGIN_CANNOT_CONNECT()));
    } else if (BootcampDefs::GetBootcampState(index) != eBootcampState::RESULT_AVAILABLE) {
        popup->Tell(ToText(TextDefs::KIBBO_STORAGE_BOOTCAMP_NOT_COMPLETE_POPUP()));
    } else {
        // The change of screen waits until the popup has gone. Closing it makes this state current
        // again, and SetAsCurrentComplete then finds the flag.
        _gotoResultsOnActivate = true;
        App::states->ClosePopup();
    }
}

void StorageBootcampState::SetAsCurrentComplete() {
    // The flag is reset in the same step as it is read, so coming back from the results doesn't
    // lead there again. On this way the question about notifications is left out.
    if (std::exchange(_gotoResultsOnActivate, false)) return App::states->GoTo("StorageBootcampResultsState");
    AskForNotifications();
}

void StorageBootcampState::AskForNotifications() {
    // Taken out at once, so one start leads to one question at most, even if the feature is
    // switched off. The usual value of -1 ends the method in the next line.
    const double start = std::exchange(_lastBootcampStartTimestamp, -1);
    if (start <= 0 || !KillSwitchDefs::IsFeatureActive("notification_prompt_bootcamp")) return;
    // Set before the prompt, so that the source is already known when it appears.
    SharedStatInfo::telemetryInfo->notificationPopupSource = "bootcamp";
    NotificationDefs::TryDisplayNotificationPrompt(SaveDataController::Get().player.notificationsLastPromptedBootCamp,
                                                   start, ToText(TextDefs::NOTIFICATION_PROMPT_BOOTCAMP()));
}

void StorageBootcampState::UIExpediteHandler(int index) {
    SharedStatInfo::storageBootcampInfo->selectedBootcampIndex = index;
    BootcampDefs::SetBootcampComplete(index);
    SaveDataController::Get().Save(eSaveDataType::PLAYER);
}

void StorageBootcampState::UIEditHandler(int index) {
    SharedStatInfo::storageBootcampInfo->selectedBootcampIndex = index;
    App::states->GoTo("StorageEditBootcampState");
}

void StorageBootcampState::UIBackHandler() {
    // Forgets the selection, so the next visit begins with new info. StorageBootcampResultsState
    // also takes the missing info as a sign that no camp is to be paid out.
    SharedStatInfo::storageBootcampInfo = nullptr;
    App::states->GoBack();
}
