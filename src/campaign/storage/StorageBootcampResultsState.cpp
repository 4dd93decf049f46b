/*
 * Pays out a finished camp, or asks about attacks still undecided, and then leaves the screen.
 * TransitionInComplete starts one of two coroutines, depending on whether storageBootcampInfo is
 * set. Both wait for each show on StorageBootcampResultsUI, so the creatures come one at a time,
 * and both save before they move on.
 */
#include "campaign/storage/StorageBootcampResultsState.h"

#include "app/App.h"
#include "app/GameDefs.h"
#include "app/SharedStatInfo.h"
#include "app/StateController.h"
#include "campaign/storage/StorageBootcampResultsUI.h"
#include "content/KibboGrowth.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "profile/BootcampDefs.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"

REGISTER_COMPONENT(StorageBootcampResultsState);

void StorageBootcampResultsState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Campaign/StorageBootcampResults/StorageBootcampResults";
}

StorageBootcampResultsUI* StorageBootcampResultsState::resultUI() const {
    return static_cast<StorageBootcampResultsUI*>(ui());
}

void StorageBootcampResultsState::CreateUI(SceneObject& container) {
    PlainState::CreateUI(container);
    // A newly built screen starts afresh; with the flag still set, TransitionInComplete would
    // return at once and nothing would be shown.
    _hasBegun = false;
    resultUI()->SetUp();
}

void StorageBootcampResultsState::TransitionInComplete() {
    PlainState::TransitionInComplete();
    if (std::exchange(_hasBegun, true)) return;  // a question has closed
    // StorageBootcampState clears this info when the player goes back from it, so without it there
    // is no camp to pay out.
    const auto& camp = SharedStatInfo::storageBootcampInfo;
    Start(camp ? PayOut(camp->selectedBootcampIndex) : AskAgain());
}

Steps StorageBootcampResultsState::AskAgain() {
    for (const PlayerDefs::Lesson& lesson : PlayerDefs::LessonsDue())
        co_await resultUI()->ShowLesson(lesson.kibboData, lesson.attackID);
    // Cleared only after the last question, so whoever leaves in between keeps the list for the
    // next time.
    SaveDataController::Get().player.lessonsDue.clear();
    SaveDataController::Get().Save(eSaveDataType::PLAYER);
    GameDefs::SetStateStartGame();
}

// Paid and saved before anything is shown, so that nobody is paid twice who leaves in between.
Steps StorageBootcampResultsState::PayOut(int bootcampIndex) {
    std::vector<KibboGrowth> growths;
    for (const auto& kibboData : BootcampDefs::GetKibboiesForBootcamp(bootcampIndex)) {
        const int xp = BootcampDefs::GetXPRewardForBootcamp(bootcampIndex, true);
        growths.push_back(KibboGrowth::Book(kibboData, xp, ToText(TextDefs::PRONOUN_PLAYERS())));
        // One call for each level gained: a creature that rises by two levels has two entries
        // here.
        for (const auto& level : growths.back().levels) PlayerDefs::AddLessonsDue(*kibboData, level.after.level);
    }
    // Part of the same save as the reward, so that neither is stored without the other.
    BootcampDefs::SetBootcampIdle(bootcampIndex);
    SaveDataController::Get().Save(eSaveDataType::PLAYER);
    for (const KibboGrowth& growth : growths) co_await resultUI()->ShowGrowth(growth);
    SaveDataController::Get().Save(eSaveDataType::PLAYER);  // the attacks that the player chose
    // Telemetry counts the camps from 1: index 0 is logged as tier 1 and as
    // campaign_bootcamp_1_active.
    Surroundings::Get().LogTierEvent("bootcamp_collect", "bootcamp_tier", bootcampIndex + 1);
    Surroundings::Get().LogUserAttribute(Format("campaign_bootcamp_{0}_active", bootcampIndex + 1), false);
    App::states->GoBack();
}
