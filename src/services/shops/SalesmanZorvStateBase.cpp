/*
 * Leads from the shop to its items or customization screen, or back, by the screen names that the
 * mode gave to the constructor. The shop's music depends on the pause menu: while that is active,
 * this class neither starts nor stops a soundtrack. Leaving by the back button also saves the
 * player's profile.
 */
#include "services/shops/SalesmanZorvStateBase.h"

#include "app/App.h"
#include "app/AudioController.h"
#include "app/StateController.h"
#include "content/AudioDefs.h"
#include "profile/SaveDataController.h"
#include "ui/screens/SalesmanZorvUI.h"

void SalesmanZorvStateBase::Activate(SceneObject& container, Transition transInInfo) {
    PlainState::Activate(container, std::move(transInInfo));
    PlayMusic();
}

bool SalesmanZorvStateBase::playStoreSoundtrack() const { return !App::states->Get(_screens.pauseMenu)->IsActive(); }

void SalesmanZorvStateBase::PlayMusic() const {
    if (playStoreSoundtrack()) App::sound->PlaySoundtrack(AudioDefs::ST_STORE, AudioDefs::ST_STORE_V);
}

void SalesmanZorvStateBase::CreateUI(SceneObject& container) {
    PlainState::CreateUI(container);
    auto& shop = static_cast<SalesmanZorvUI&>(*ui());
    Listen(shop.ItemsEvent, &SalesmanZorvStateBase::UIItemsHandler);
    Listen(shop.CustomizationEvent, &SalesmanZorvStateBase::UICustomizationHandler);
    Listen(shop.BackEvent, &SalesmanZorvStateBase::UIBackHandler);
}

void SalesmanZorvStateBase::UIItemsHandler() { App::states->GoTo(_screens.items); }
void SalesmanZorvStateBase::UICustomizationHandler() { App::states->GoTo(_screens.customization); }

void SalesmanZorvStateBase::UIBackHandler() {
    SaveDataController::Get().Save(eSaveDataType::PLAYER);
    // The same test as in PlayMusic, so that music this shop didn't start plays on. It comes
    // before GoBack, while the shop is still open.
    if (playStoreSoundtrack()) App::sound->StopSoundtrack(.5f);
    App::states->GoBack();
}
