#include "world/WorldScreen.h"

#include "app/App.h"
#include "app/StateController.h"

WorldScreen* WorldScreen::Current() {
    if (!App::states) return nullptr;
    for (int layer = 0; StateBase* state = App::states->GetStateAtUILayerIndex(layer); ++layer) {
        if (auto* world = dynamic_cast<WorldScreen*>(state)) return world;
    }
    return nullptr;
}
