/*
 * Compares the two Kibbos that the opener has put into kibboCompareInfo. Both must be set before
 * the state is entered, because CreateUI dereferences them at once. The facts are taken a single
 * time, while the UI is built, and the page works on those.
 */
#include "multiplayer/collection/MPKibboCompareState.h"

#include "app/App.h"
#include "app/MPSharedStateInfo.h"
#include "app/StateController.h"
#include "engine/templates/ComponentType.h"
#include "multiplayer/collection/FactsOf.h"
#include "ui/screens/KibboCompareUI.h"

REGISTER_COMPONENT(MPKibboCompareState);

void MPKibboCompareState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Multiplayer/MPKibboComparison/MPKibboCompare";
}

void MPKibboCompareState::CreateUI(SceneObject& container) {
    PlainState::CreateUI(container);
    auto& compare = static_cast<KibboCompareUI&>(*ui());
    KibboFacts kibboA = FactsOf(*MPSharedStateInfo::kibboCompareInfo->kibboA);
    KibboFacts kibboB = FactsOf(*MPSharedStateInfo::kibboCompareInfo->kibboB);
    kibboA.dimension = kibboB.dimension = 1;  // the server doesn't tell where they were caught
    compare.SetUp(kibboA, kibboB);
    Listen(compare.BackEvent, &MPKibboCompareState::UIBackHandler);
}

void MPKibboCompareState::UIBackHandler() { App::states->GoBack(); }
