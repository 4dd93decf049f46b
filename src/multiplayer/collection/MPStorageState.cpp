/*
 * Runs the hub of the online storage. The UI's three events lead to the decks, to combining or
 * back out; the soundtrack begins when the state is activated, and the way back saves the player's
 * data and fades the music out.
 */
#include "multiplayer/collection/MPStorageState.h"

#include "app/App.h"
#include "app/AudioController.h"
#include "app/StateController.h"
#include "content/AudioDefs.h"
#include "engine/templates/ComponentType.h"
#include "multiplayer/collection/MPStorageUI.h"
#include "net/NetworkController.h"
#include "net/NetworkPlayerAPI.h"
#include "profile/SaveDataController.h"

REGISTER_COMPONENT(MPStorageState);

void MPStorageState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Multiplayer/MPStorage/MPStorage";
}

MPStorageUI* MPStorageState::storageUI() const { return static_cast<MPStorageUI*>(ui()); }

void MPStorageState::Activate(SceneObject& container, Transition transInInfo) {
    PlainState::Activate(container, std::move(transInInfo));
    // Going on to decks or combining doesn't stop this soundtrack; UIBackHandler does.
    App::sound->PlaySoundtrack(AudioDefs::ST_STORAGE, AudioDefs::ST_STORAGE_V);
}

void MPStorageState::CreateUI(SceneObject& container) {
    PlainState::CreateUI(container);
    // The badge is filled once, when the UI is made, and not updated from here afterwards. The
    // player's data must be loaded by then.
    storageUI()->SetCombineCountBar(App::net->player->data->GetCombinableKibboCount());
}

void MPStorageState::AddEvents() {
    Listen(storageUI()->DecksEvent, &MPStorageState::UIDecksHandler);
    Listen(storageUI()->CombineEvent, &MPStorageState::UICombineHandler);
    Listen(storageUI()->BackEvent, &MPStorageState::UIBackHandler);
}

void MPStorageState::UIDecksHandler() { App::states->GoTo("MPStorageDecksState"); }
void MPStorageState::UICombineHandler() { App::states->GoTo("MPStorageCombineState"); }

void MPStorageState::UIBackHandler() {
    SaveDataController::Get().Save(eSaveDataType::PLAYER);
    App::sound->StopSoundtrack(.5f);
    App::states->GoBack();
}
