/*
 * Shows the species named in kibbodexEntryInfo, which the opener must fill first. Both ways out
 * end in UIBackHandler, which clears the info.
 */
#include "multiplayer/collection/MPKibbodexEntryState.h"

#include "app/App.h"
#include "app/MPSharedStateInfo.h"
#include "app/StateController.h"
#include "content/multiplayer/MPKibboDefs.h"
#include "engine/templates/ComponentType.h"
#include "ui/screens/KibbodexEntryUI.h"

REGISTER_COMPONENT(MPKibbodexEntryState);

void MPKibbodexEntryState::OnCreate() {
    TurnScreen::OnCreate();
    _uiResourcePath = "UI/Multiplayer/MPKibbodexEntry/MPKibbodexEntry";
}

void MPKibbodexEntryState::CreateUI(SceneObject& container) {
    TurnScreen::CreateUI(container);
    const MPKibbodexEntryInfo& info = *MPSharedStateInfo::kibbodexEntryInfo;
    auto& entry = static_cast<KibbodexEntryUI&>(*ui());
    // The stats page sets mod to the variant of its Kibbo, while the Kibbodex leaves it at its
    // default.
    entry.SetUp(MPKibboDefs::GetSpecies(info.selectedKibboId), info.mod);
    Listen(entry.BackEvent, &MPKibbodexEntryState::UIBackHandler);
}

// Past the page about the Kibbo and the party, and the bag if the player came by it.
void MPKibbodexEntryState::LeaveForTurn() {
    // Coming by the bag, that is three states to drop: stats, party and bag. The origin is read
    // here because UIBackHandler clears it.
    const int between = MPSharedStateInfo::kibbodexEntryInfo->IfOrigin(eStateOrigin::BAG) ? 3 : 2;
    for (int i = 0; i < between; ++i) App::states->DropLastFromBackStack();
    UIBackHandler();
}

void MPKibbodexEntryState::UIBackHandler() {
    MPSharedStateInfo::kibbodexEntryInfo = nullptr;
    App::states->GoBack();
}
