/*
 * Goes through the UI layers from index 0 until one is empty and returns the first cached
 * WorldScreen.
 */
#include "campaign/world/WorldScreen.h"

#include "app/App.h"
#include "app/StateController.h"

WorldScreen* WorldScreen::Cached() {
    for (int layer = 0; StateBase* state = App::states->GetStateAtUILayerIndex(layer); ++layer) {
        auto* world = dynamic_cast<WorldScreen*>(state);
        if (world && world->status == eStateStatus::CACHED) return world;
    }
    return nullptr;
}
