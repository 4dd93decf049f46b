/*
 * Offers the active deck and hands the chosen Kibbo to the attacks page by way of labsInfo, which
 * must exist already. Going back leaves labsInfo alone, since the lab's front page is still open
 * below and clears it on its own way out.
 */
#include "multiplayer/collection/MPKibboLabPartyState.h"

#include "app/App.h"
#include "app/MPSharedStateInfo.h"
#include "app/StateController.h"
#include "engine/templates/ComponentType.h"
#include "multiplayer/collection/MPKibboLabPartyUI.h"
#include "net/NetworkController.h"
#include "net/NetworkPlayerAPI.h"

REGISTER_COMPONENT(MPKibboLabPartyState);

void MPKibboLabPartyState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Multiplayer/MPKibboLabParty/MPKibboLabParty";
}

void MPKibboLabPartyState::CreateUI(SceneObject& container) {
    PlainState::CreateUI(container);
    auto& party = static_cast<MPKibboLabPartyUI&>(*ui());
    party.SetUp(App::net->player->data->GetActiveDeck());
    Listen(party.KibboSelectedEvent, &MPKibboLabPartyState::UIKibboSelectedHandler);
    Listen(party.BackEvent, &MPKibboLabPartyState::UIBackHandler);
}

void MPKibboLabPartyState::UIKibboSelectedHandler(const std::shared_ptr<MPOpponentKibboData>& kibboData) {
    // Set before GoTo, because the next state reads it as it builds its UI.
    MPSharedStateInfo::labsInfo->selectedKibboData = kibboData;
    App::states->GoTo("MPKibboLabAttacksState");
}

void MPKibboLabPartyState::UIBackHandler() { App::states->GoBack(); }
