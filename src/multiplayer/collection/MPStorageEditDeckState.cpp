/*
 * Takes the events of the deck editor to the server and to other screens. The editor changes its
 * own copy of the deck, so stats, compare and back each go through SaveDeck, which gets the next
 * step as a callback and runs it once the deck is unchanged or accepted by the server. Releasing
 * takes another path: Releasing asks player and server in a popup, and this state closes that
 * popup on success. _isSaving is set between request and answer and keeps the list from refreshing
 * in that time.
 */
#include "multiplayer/collection/MPStorageEditDeckState.h"

#include "app/App.h"
#include "app/MPSharedStateInfo.h"
#include "app/StateController.h"
#include "content/text/MPTextDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "multiplayer/collection/MPStorageEditDeckUI.h"
#include "multiplayer/collection/Releasing.h"
#include "net/NetworkController.h"

REGISTER_COMPONENT(MPStorageEditDeckState);

void MPStorageEditDeckState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Multiplayer/MPStorageEditDeck/MPStorageEditDeck";
    showLoadingScreen = true;
}

MPStorageEditDeckUI* MPStorageEditDeckState::editDeckUI() const { return static_cast<MPStorageEditDeckUI*>(ui()); }

void MPStorageEditDeckState::CreateUI(SceneObject& container) {
    PlainState::CreateUI(container);
    // storageDecksInfo has to be filled before this screen opens. SaveDeck reads the same index
    // again, so it must not change while the editor is up.
    editDeckUI()->SetUp(MPSharedStateInfo::storageDecksInfo->editDeckIndex);
    _isSaving = false;
}

void MPStorageEditDeckState::AddEvents() {
    Listen(editDeckUI()->ReleaseEvent, &MPStorageEditDeckState::UIReleaseHandler);
    Listen(editDeckUI()->StatsEvent, &MPStorageEditDeckState::UIStatsHandler);
    Listen(editDeckUI()->CompareEvent, &MPStorageEditDeckState::UICompareHandler);
    Listen(editDeckUI()->BackEvent, &MPStorageEditDeckState::UIBackHandler);
    Listen(App::net->player->KibboiesChangedEvent, &MPStorageEditDeckState::KibboiesChangedHandler);
}

void MPStorageEditDeckState::KibboiesChangedHandler() {
    // News about the collection can come before the UI exists or while a save is running. In both
    // cases it is passed over here.
    if (editDeckUI() && !_isSaving) editDeckUI()->FollowChanges();
}

// ---- Letting go

void MPStorageEditDeckState::UIReleaseHandler(const std::vector<Kibbo>& kibboies) {
    const MPKibboList toRelease(kibboies.begin(), kibboies.end());
    // This check comes before the popup, so a release that would leave the party empty or fainted
    // ends with a message alone.
    if (const auto refusal = Releasing::Refusal(toRelease)) return editDeckUI()->ShowMessage(*refusal);
    Start(Release(toRelease));
}

Steps MPStorageEditDeckState::Release(MPKibboList kibboies) {
    const Reply<bool> areGone;
    co_await Releasing::Ask(std::move(kibboies), areGone);
    // No answer means that the popup went away by itself. After a false one, the popup is already
    // closed or shows the failure. It is left open for this method to close only after true.
    if (!areGone.HasCome() || !*areGone) co_return;
    editDeckUI()->ShowMessage(ToText(TextDefs::KIBBO_STORAGE_EDIT_DECK_DIAL()));
    App::states->ClosePopup();
}

// ---- The way out

void MPStorageEditDeckState::SaveDeck(Callback<> leave) {
    const MPPlayerData& player = *App::net->player->data;
    const int deckIndex = MPSharedStateInfo::storageDecksInfo->editDeckIndex;
    const std::vector<std::string> deck = editDeckUI()->DeckNetIds();
    // The order counts too: the same ids in another order are a change and are sent. An unchanged
    // deck costs no request.
    if (deck == player.decks.at(static_cast<std::size_t>(deckIndex))) return leave();
    // Other decks may be saved empty or with fainted Kibbos only. An empty active deck is refused
    // here as well, since nobody in it stands.
    if (deckIndex == player.activeDeckIndex && !editDeckUI()->IsAnyoneStanding())
        return editDeckUI()->ShowMessage(ToText(TextDefs::KIBBO_STORAGE_DECKS_DIAL_EDIT_FAIL_FAINTED()));
    editDeckUI()->ShowMessage(ToText(MPTextDefs::MP_KIBBO_STORAGE_EDIT_DECK_WAIT_DIAL()));
    editDeckUI()->ShowWaiting(true);
    _isSaving = true;
    App::net->player->EditDeck(deckIndex, deck, {this, [this, leave](eEditDeckError error) {
        _isSaving = false;
        // After an error the wanted step is dropped, even if it was stats or compare, and the
        // player goes back instead.
        if (error != eEditDeckError::NONE) Start(ShowErrorAndGoBack());
        else if (IsActiveAndNotTransitioning()) leave();
        else editDeckUI()->ShowWaiting(false);  // something else has opened above
    }});
}

Steps MPStorageEditDeckState::ShowErrorAndGoBack() {
    co_await editDeckUI()->ShowError(ToText(MPTextDefs::MP_KIBBO_STORAGE_EDIT_DECK_ERROR_DIAL()));
    // Seconds have passed since the message came up, so another screen may be on top by now.
    // GoBack would then act on the wrong one.
    if (IsActiveAndNotTransitioning()) App::states->GoBack();
}

void MPStorageEditDeckState::UIStatsHandler(const Kibbo& kibbo) {
    // The pointer is copied into the callback, because the reference points into the editor's
    // list, which can be rebuilt before the server answers.
    SaveDeck({this, [kibbo] {
        auto info = std::make_shared<MPKibboStatsInfo>(eStateOrigin::EDIT_DECK);
        info->kibboData = kibbo;
        info->allowRelease = info->allowLock = true;
        MPSharedStateInfo::kibboStatsInfo = std::move(info);
        App::states->GoTo("MPKibboStatsState");
    }});
}

void MPStorageEditDeckState::UICompareHandler(const Kibbo& kibboA, const Kibbo& kibboB) {
    SaveDeck({this, [kibboA, kibboB] {
        MPSharedStateInfo::kibboCompareInfo = std::make_shared<MPKibboCompareInfo>(MPKibboCompareInfo{kibboA, kibboB});
        App::states->GoTo("MPKibboCompareState");
    }});
}

void MPStorageEditDeckState::UIBackHandler() {
    SaveDeck({this, [] {
        // The way back is the one that drops the filters. Stats and compare leave them in the
        // shared info.
        MPSharedStateInfo::storageDecksInfo->filterStates = nullptr;
        App::states->GoBack();
    }});
}
