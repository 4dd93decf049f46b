/*
 * Builds the rows of the Kibbodex from the species list and the player's records, and opens the
 * entry page for a chosen species. The last choice is kept in this state, so it outlives the UI
 * that CreateUI fills.
 */
#include "campaign/screens/KibbodexState.h"

#include "app/App.h"
#include "app/SharedStatInfo.h"
#include "app/StateController.h"
#include "content/KibboDefs.h"
#include "engine/templates/ComponentType.h"
#include "profile/PlayerDefs.h"
#include "ui/screens/KibbodexUI.h"

REGISTER_COMPONENT(KibbodexState);

void KibbodexState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Campaign/Kibbodex/Kibbodex";
}

void KibbodexState::CreateUI(SceneObject& container) {
    PlainState::CreateUI(container);
    auto& kibbodex = static_cast<KibbodexUI&>(*ui());
    std::vector<KibbodexRow> rows;
    // The rows keep the order of this list, and unseen species get a row, too.
    for (const std::string& id : KibboDefs::GetListOfOrderedKibboIds()) {
        rows.push_back({KibboDefs::GetSpecies(id), PlayerDefs::HasSeenKibbo(id), PlayerDefs::HasCaughtKibbo(id),
                        PlayerDefs::DoesPlayerOwnKibboOfID(id)});
    }
    kibbodex.SetUp(std::move(rows), PlayerDefs::KibboSeenCount(), PlayerDefs::KibboCaughtCount(), _lastKibboIDSelected);
    Listen(kibbodex.AboutEvent, &KibbodexState::UIAboutHandler);
    Listen(kibbodex.BackEvent, &KibbodexState::UIBackHandler);
}

void KibbodexState::UIAboutHandler(const std::string& id) {
    // Remembered for the next CreateUI, which passes it on to the UI.
    _lastKibboIDSelected = id;
    SharedStatInfo::kibbodexEntryInfo = std::make_shared<KibbodexEntryInfo>(KibbodexEntryInfo{id});
    App::states->GoTo("KibbodexEntryState");
}

void KibbodexState::UIBackHandler() {
    // Leaving the Kibbodex forgets the choice, while a visit to an entry page keeps it.
    _lastKibboIDSelected.clear();
    App::states->GoBack();
}
