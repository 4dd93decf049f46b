/*
 * Opens the page of the species whose ID is in SharedStatInfo::kibbodexEntryInfo. Whoever goes to
 * this state has to set that info first, as CreateUI reads it without a fallback.
 */
#include "campaign/screens/KibbodexEntryState.h"

#include "app/App.h"
#include "app/SharedStatInfo.h"
#include "app/StateController.h"
#include "content/KibboDefs.h"
#include "engine/templates/ComponentType.h"
#include "ui/screens/KibbodexEntryUI.h"

REGISTER_COMPONENT(KibbodexEntryState);

void KibbodexEntryState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Campaign/KibbodexEntry/KibbodexEntry";
}

void KibbodexEntryState::CreateUI(SceneObject& container) {
    PlainState::CreateUI(container);
    auto& entry = static_cast<KibbodexEntryUI&>(*ui());
    entry.SetUp(KibboDefs::GetSpecies(SharedStatInfo::kibbodexEntryInfo->selectedKibboID));
    Listen(entry.BackEvent, &KibbodexEntryState::UIBackHandler);
}

void KibbodexEntryState::UIBackHandler() {
    // The info belongs to one visit, and the next caller makes its own.
    SharedStatInfo::kibbodexEntryInfo = nullptr;
    App::states->GoBack();
}
