/*
 * Finds the open world by going through the UI layers from 0 until one has no state, and times the
 * healing flash.
 */
#include "world/WorldScreen.h"

#include "app/App.h"
#include "app/AudioController.h"
#include "app/StateController.h"
#include "content/AudioDefs.h"

WorldScreen* WorldScreen::Current() {
    if (!App::states) return nullptr;
    for (int layer = 0; StateBase* state = App::states->GetStateAtUILayerIndex(layer); ++layer) {
        if (auto* world = dynamic_cast<WorldScreen*>(state)) return world;
    }
    return nullptr;
}

Steps WorldScreen::FlashForHealing() {
    App::sound->PauseSoundtrack();
    // One second matches the two waits of .5 below, but the delay runs apart from this coroutine.
    App::sound->Delay(1, [] { App::sound->UnPauseSoundtrack(); });  // also for those who leave meanwhile
    App::sound->PlaySFX(AudioDefs::SFX_HEALING_PRE_FLASH, AudioDefs::SFX_HEALING_PRE_FLASH_V);
    co_await Seconds(.5);
    App::sound->PlaySFX(AudioDefs::SFX_HEALING_COMPLETE_FLASH, AudioDefs::SFX_HEALING_COMPLETE_FLASH_V);
    App::states->FlashCurrentState(1);
    co_await Seconds(.5);
}
