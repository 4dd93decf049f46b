#include "multiplayer/shops/MPSalesmanZorvState.h"

#include "app/App.h"
#include "app/AudioController.h"
#include "app/StateController.h"
#include "content/AudioDefs.h"
#include "engine/templates/ComponentType.h"
#include "profile/SaveDataController.h"
#include "ui/screens/SalesmanZorvUI.h"
#include "world/WorldScreen.h"

REGISTER_COMPONENT(MPSalesmanZorvState);

void MPSalesmanZorvState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Multiplayer/MPSalesmanZorv/MPSalesmanZorv";
}

bool MPSalesmanZorvState::playStoreSoundtrack() { return !App::states->Get("MPPauseState")->IsActive(); }

void MPSalesmanZorvState::Activate(SceneObject& container, Transition transInInfo) {
    PlainState::Activate(container, std::move(transInInfo));
    PlayMusic();
}

void MPSalesmanZorvState::PlayMusic() {
    if (playStoreSoundtrack()) App::sound->PlaySoundtrack(AudioDefs::ST_STORE, AudioDefs::ST_STORE_V);
    else if (WorldScreen* world = WorldScreen::Current()) world->ResumeSoundTrack();
}

void MPSalesmanZorvState::CreateUI(SceneObject& container) {
    PlainState::CreateUI(container);
    auto& shop = static_cast<SalesmanZorvUI&>(*ui());
    Listen(shop.ItemsEvent, &MPSalesmanZorvState::UIItemsHandler);
    Listen(shop.CustomizationEvent, &MPSalesmanZorvState::UICustomizationHandler);
    Listen(shop.BackEvent, &MPSalesmanZorvState::UIBackHandler);
}

void MPSalesmanZorvState::UIItemsHandler() { App::states->GoTo("MPSalesmanZorvItemsState"); }
void MPSalesmanZorvState::UICustomizationHandler() { App::states->GoTo("MPSalesmanZorvCustomizationState"); }

void MPSalesmanZorvState::UIBackHandler() {
    SaveDataController::Get().Save(eSaveDataType::PLAYER);
    if (playStoreSoundtrack()) App::sound->StopSoundtrack(.5f);
    App::states->GoBack();
}
