/*
 * Links the screen where a world is chosen to the player's data, the music, the shop and the
 * joining. CreateUI hands over the last world, the level and the owned dimensions. A chosen world
 * goes on to Join, a wish to buy opens the shop, and ShowConnecting and ShowFailure bring the
 * course of the joining back to the UI.
 */
#include "multiplayer/travel/MPWorldSelectState.h"

#include "app/App.h"
#include "app/AudioController.h"
#include "app/StateController.h"
#include "content/AudioDefs.h"
#include "engine/templates/ComponentType.h"
#include "multiplayer/travel/MPWorldSelectUI.h"
#include "net/NetworkController.h"
#include "net/NetworkPlayerAPI.h"
#include "profile/SaveDataController.h"
#include "services/store/MPIAPPurchasePopupState.h"

REGISTER_COMPONENT(MPWorldSelectState);

void MPWorldSelectState::OnCreate() {
    MPEntranceState::OnCreate();
    _uiResourcePath = "UI/Multiplayer/MPWorldSelect/MPWorldSelect";
}

void MPWorldSelectState::Activate(SceneObject& container, Transition transInInfo) {
    MPEntranceState::Activate(container, std::move(transInInfo));
    App::sound->PlaySoundtrack(AudioDefs::ST_MP_WORLD_SELECT, AudioDefs::ST_MP_WORLD_SELECT_V, 0, true);
}

void MPWorldSelectState::Deactivate(Transition transOutInfo) {
    // The duration must be read before transOutInfo is moved to the base. Without a transition the
    // music stops with a time of 0.
    App::sound->StopSoundtrack(transOutInfo ? transOutInfo->duration : 0);
    MPEntranceState::Deactivate(std::move(transOutInfo));
}

// The shop may have opened a world meanwhile.
void MPWorldSelectState::Uncache(Transition transInInfo) {
    MPEntranceState::Uncache(std::move(transInInfo));
    _worldSelectUI->SoftRefreshSpecificView();
}

void MPWorldSelectState::CreateUI(SceneObject& container) {
    MPEntranceState::CreateUI(container);
    _worldSelectUI = dynamic_cast<MPWorldSelectUI*>(ui());
    const auto& player = App::net->player->data;
    // Without player data the UI gets level 1 and no owned dimension, so every world counts as not
    // owned.
    _worldSelectUI->SetUp(App::saveData->multiplayer.lastWorldId, player ? player->level : 1,
                          player ? player->ownedDimensionIndices : std::vector<int>{});
}

void MPWorldSelectState::Destroy() {
    MPEntranceState::Destroy();
    _worldSelectUI = nullptr;
}

void MPWorldSelectState::AddEvents() {
    MPEntranceState::AddEvents();
    // The cast in CreateUI gives null for a UI of another type; then there is nothing to listen
    // to.
    if (!_worldSelectUI) return;
    Listen(_worldSelectUI->WorldSelectedEvent, &MPWorldSelectState::UIWorldSelectedHandler);
    Listen(_worldSelectUI->PurchaseAction, &MPWorldSelectState::OpenClubZorvShop);
}

// The reason isn't shown, for the UI has its own words for joining.
void MPWorldSelectState::ShowConnecting(const std::string&) { _worldSelectUI->SetStateJoining(); }
// The text is shown as it comes, and the kind of error makes no difference here.
void MPWorldSelectState::ShowFailure(eNetSessionConnectError, const std::string& text) {
    _worldSelectUI->SetStateError(text);
}

void MPWorldSelectState::OpenClubZorvShop() {
    MPIAPPurchasePopupState::Open(eAmplitudeIAPStoreOpenSource::WORLD_SELECT);
}
