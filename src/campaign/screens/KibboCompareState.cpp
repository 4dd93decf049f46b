/*
 * Puts two Kibbos side by side: it turns the pair in SharedStatInfo::kibboCompareInfo into facts
 * for the UI and goes back when the UI asks. Both Kibbos have to be set there before this state
 * opens, as CreateUI reads them at once.
 */
#include "campaign/screens/KibboCompareState.h"

#include "app/App.h"
#include "app/SharedStatInfo.h"
#include "app/StateController.h"
#include "campaign/screens/FactsOf.h"
#include "engine/templates/ComponentType.h"
#include "ui/screens/KibboCompareUI.h"

REGISTER_COMPONENT(KibboCompareState);

void KibboCompareState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Campaign/KibboComparison/KibboCompare";
}

void KibboCompareState::CreateUI(SceneObject& container) {
    PlainState::CreateUI(container);
    auto& compare = static_cast<KibboCompareUI&>(*ui());
    compare.SetUp(FactsOf(SharedStatInfo::kibboCompareInfo->kibboA), FactsOf(SharedStatInfo::kibboCompareInfo->kibboB));
    Listen(compare.BackEvent, &KibboCompareState::UIBackHandler);
}

void KibboCompareState::UIBackHandler() { App::states->GoBack(); }
