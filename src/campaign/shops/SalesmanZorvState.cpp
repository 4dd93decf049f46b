#include "campaign/shops/SalesmanZorvState.h"

#include "app/App.h"
#include "app/AudioController.h"
#include "app/StateController.h"
#include "content/AudioDefs.h"
#include "engine/templates/ComponentType.h"
#include "profile/SaveDataController.h"
#include "ui/screens/SalesmanZorvUI.h"
#include "world/WorldScreen.h"

REGISTER_COMPONENT(SalesmanZorvState);

void SalesmanZorvState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Campaign/SalesmanZorv/SalesmanZorv";
}

bool SalesmanZorvState::playStoreSoundtrack() { return !App::states->Get("PauseState")->IsActive(); }

void SalesmanZorvState::Activate(SceneObject& container, Transition transInInfo) {
    PlainState::Activate(container, std::move(transInInfo));
    PlayMusic();
}

void SalesmanZorvState::PlayMusic() {
    if (playStoreSoundtrack()) App::sound->PlaySoundtrack(AudioDefs::ST_STORE, AudioDefs::ST_STORE_V);
    else if (WorldScreen* world = WorldScreen::Current()) world->ResumeSoundTrack();
}

void SalesmanZorvState::CreateUI(SceneObject& container) {
    PlainState::CreateUI(container);
    auto& shop = static_cast<SalesmanZorvUI&>(*ui());
    Listen(shop.ItemsEvent, &SalesmanZorvState::UIItemsHandler);
    Listen(shop.CustomizationEvent, &SalesmanZorvState::UICustomizationHandler);
    Listen(shop.BackEvent, &SalesmanZorvState::UIBackHandler);
}

void SalesmanZorvState::UIItemsHandler() { App::states->GoTo("SalesmanZorvItemsState"); }
void SalesmanZorvState::UICustomizationHandler() { App::states->GoTo("SalesmanZorvCustomizationState"); }

void SalesmanZorvState::UIBackHandler() {
    SaveDataController::Get().Save(eSaveDataType::PLAYER);
    if (playStoreSoundtrack()) App::sound->StopSoundtrack(.5f);
    App::states->GoBack();
}
