/*
 * Runs the storage's hub: it fills the widgets, plays the music and turns each press into a change
 * of state. The widgets know nothing of the states behind their buttons, whose names appear only
 * in the handlers here. The soundtrack starts in Activate and is stopped in UIBackHandler alone,
 * so the ways forward leave it playing.
 */
#include "campaign/storage/StorageState.h"

#include "app/App.h"
#include "app/AudioController.h"
#include "app/StateController.h"
#include "campaign/storage/StorageUI.h"
#include "content/AudioDefs.h"
#include "engine/templates/ComponentType.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"

REGISTER_COMPONENT(StorageState);

void StorageState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Campaign/Storage/Storage";
}

StorageUI* StorageState::storageUI() const { return static_cast<StorageUI*>(ui()); }

void StorageState::Activate(SceneObject& container, Transition transInInfo) {
    // transInInfo is moved from here and mustn't be read after this line.
    PlainState::Activate(container, std::move(transInInfo));
    App::sound->PlaySoundtrack(AudioDefs::ST_STORAGE, AudioDefs::ST_STORAGE_V);
}

void StorageState::CreateUI(SceneObject& container) {
    PlainState::CreateUI(container);
    // Counted once, when the UI is created; the badge doesn't follow later changes by itself.
    storageUI()->SetUp(PlayerDefs::GetKibboCombineCount());
}

void StorageState::AddEvents() {
    Listen(storageUI()->StorageShopEvent, &StorageState::UIStorageShopHandler);
    Listen(storageUI()->DecksEvent, &StorageState::UIDecksHandler);
    Listen(storageUI()->BootcampEvent, &StorageState::UIBootcampHandler);
    Listen(storageUI()->CombineEvent, &StorageState::UICombineHandler);
    Listen(storageUI()->BackEvent, &StorageState::UIBackHandler);
}

void StorageState::UIStorageShopHandler() { App::states->GoTo("StorageShopState"); }
void StorageState::UIDecksHandler() { App::states->GoTo("StorageDecksState"); }
void StorageState::UIBootcampHandler() { App::states->GoTo("StorageBootcampState"); }
void StorageState::UICombineHandler() { App::states->GoTo("StorageCombineState"); }

void StorageState::UIBackHandler() {
    // Leaving the hub saves the profile; the handlers that lead further in don't.
    SaveDataController::Get().Save(eSaveDataType::PLAYER);
    App::sound->StopSoundtrack(.5f);
    App::states->GoBack();
}
