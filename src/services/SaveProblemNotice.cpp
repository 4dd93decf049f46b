/*
 * Turns the save problems held by App::saveData into texts and shows them one at a time as popups.
 * Collect fills the queue _notices, once on creation and again at each SaveProblemEvent. OnUpdate
 * takes at most one text a frame from its front, and leaves it queued while the current screen is
 * not a calm one.
 */
#include "services/SaveProblemNotice.h"

#include "app/App.h"
#include "app/GenericPopupState.h"
#include "app/StateController.h"
#include "content/text/LocalizedText.h"
#include "profile/SaveDataController.h"

static constexpr LocalizedText kRestored{"SAVE_PROBLEM_RESTORED"}, kLost{"SAVE_PROBLEM_LOST"},
    kNotWritten{"SAVE_PROBLEM_NOT_WRITTEN"}, kOk{"LANGUAGE_SELECT_BTN_OK"};

void SaveProblemNotice::OnCreate() {
    App::saveData->SaveProblemEvent.Add(this, &SaveProblemNotice::Collect);
    // Fetches the problems found before this component subscribed, whose event it has missed.
    Collect();
}

void SaveProblemNotice::Collect() {
    for (const eSaveProblem problem : App::saveData->TakeSaveProblems()) {
        const auto& text = problem == eSaveProblem::RESTORED ? kRestored
                           : problem == eSaveProblem::LOST   ? kLost
                                                             : kNotWritten;
        _notices.push_back(text().value_or(""));
    }
}

void SaveProblemNotice::OnUpdate() {
    if (_notices.empty()) return;
    const StateBase* screen = App::states->currentState();
    static constexpr std::string_view kCalmScreens[] = {"MainMenuState", "WorldState", "MPWorldState"};
    // A screen that is in transition or takes no input doesn't count as calm, even when its name
    // is listed.
    const bool isCalm = screen && screen->IsActiveAndNotTransitioning() && screen->isInputActive &&
                        std::ranges::find(kCalmScreens, screen->name()) != std::end(kCalmScreens);
    if (!isCalm) return;
    App::states->Get<GenericPopupState>()->Ask(_notices.front(), {kOk().value_or("OK")}, false, {});
    _notices.pop_front();
}
