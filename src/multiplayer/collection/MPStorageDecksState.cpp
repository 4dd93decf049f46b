/*
 * Shows the player's decks and lets one be made the party, edited, or added by purchase. Requests
 * to the server share one pattern: a message, ShowWaiting(true), the call, then a handler that
 * ends the waiting and shows the outcome. storageDecksInfo holds the index of the deck last sent
 * for editing, which CreateUI hands to the page.
 */
#include "multiplayer/collection/MPStorageDecksState.h"

#include "app/App.h"
#include "app/AudioController.h"
#include "app/MPSharedStateInfo.h"
#include "app/StateController.h"
#include "content/AudioDefs.h"
#include "content/text/MPTextDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "net/NetworkController.h"
#include "services/store/MPIAPPurchasePopupState.h"
#include "ui/screens/StorageDecksUI.h"

REGISTER_COMPONENT(MPStorageDecksState);

void MPStorageDecksState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Multiplayer/MPStorageDecks/MPStorageDecks";
}

StorageDecksUI* MPStorageDecksState::decksUI() const { return static_cast<StorageDecksUI*>(ui()); }

void MPStorageDecksState::Activate(SceneObject& container, Transition transInInfo) {
    auto& info = MPSharedStateInfo::storageDecksInfo;
    // Made ahead of the base call, so that it exists by the time CreateUI reads editDeckIndex. One
    // that is already there is kept, and with it the deck that was being edited.
    if (!info) info = std::make_shared<MPStorageDecksInfo>();
    PlainState::Activate(container, std::move(transInInfo));
    App::sound->PlaySoundtrack(AudioDefs::ST_STORAGE, AudioDefs::ST_STORAGE_V);
}

void MPStorageDecksState::CreateUI(SceneObject& container) {
    PlainState::CreateUI(container);
    const MPPlayerData& player = *App::net->player->data;
    const DeckSlots& slots = App::net->player->deckSlotData;
    decksUI()->SetUp({"UI/Multiplayer/Menu/Cells/MPDeckCell", player.ownedDeckSlots, slots.maxDeckSlots,
                      player.activeDeckIndex, slots.costOfSlotBundle, &MPTextDefs::MP_KIBBO_STORAGE_DECKS_OFFER_DIAL},
                     MPSharedStateInfo::storageDecksInfo->editDeckIndex);
}

void MPStorageDecksState::AddEvents() {
    decksUI()->WithdrawEvent.Add(this, &MPStorageDecksState::UIWithdrawHandler);
    decksUI()->EditEvent.Add(this, &MPStorageDecksState::UIEditHandler);
    decksUI()->PurchaseEvent.Add(this, &MPStorageDecksState::UIPurchaseHandler);
    decksUI()->BackEvent.Add(this, &MPStorageDecksState::UIBackHandler);
}

// ---- The party

void MPStorageDecksState::UIWithdrawHandler(int deckIndex) {
    const MPPlayerData& player = *App::net->player->data;
    // This check has to come first: an empty deck has no one alive either and would otherwise get
    // the text about fainted Kibbos. A deck of four that have all fainted passes here and stops at
    // the next check.
    if (player.GetDeckCount(deckIndex) == 0)
        return decksUI()->ShowText(ToText(MPTextDefs::MP_KIBBO_STORAGE_DECKS_WITHDRAW_ERROR_EMPTY_DIAL()));
    if (player.GetDeckAliveCount(deckIndex) == 0)
        return decksUI()->ShowText(ToText(TextDefs::KIBBO_STORAGE_DECKS_DIAL_WITHDRAW_FAIL_FAINTED()));
    decksUI()->ShowText(ToText(MPTextDefs::MP_KIBBO_STORAGE_DECKS_WITHDRAW_WAIT_DIAL()));
    // Ended by ActiveDeckHandler, whether the request succeeds or not.
    decksUI()->ShowWaiting(true);
    App::net->player->SetActiveDeck(deckIndex, {this, &MPStorageDecksState::ActiveDeckHandler});
}

void MPStorageDecksState::ActiveDeckHandler(eSetActiveDeckError error) {
    // The answer can come when the page is gone or on its way out, and then there is nothing left
    // to update.
    if (!decksUI() || IsTransitioningOut()) return;
    decksUI()->ShowWaiting(false);
    // Takes the index from the player's data, not from the request.
    if (error == eSetActiveDeckError::NONE) decksUI()->ShowCurrentDeck(App::net->player->data->activeDeckIndex);
    else decksUI()->ShowText(ToText(MPTextDefs::MP_KIBBO_STORAGE_DECKS_WITHDRAW_ERROR_DIAL()));
}

// ---- One more deck

void MPStorageDecksState::UIPurchaseHandler() {
    const MPPlayerData& player = *App::net->player->data;
    const DeckSlots& slots = App::net->player->deckSlotData;
    // Either reason leads to the store. At a cost of 10 coupons, a player with 8 goes there, and
    // so does one with 50 who already owns the maximum; one with 10 and room for a slot buys at
    // once.
    if (player.coupons < slots.costOfSlotBundle || player.ownedDeckSlots >= slots.maxDeckSlots) {
        // Remembered for TransitionInComplete, which runs when the player is back from the store.
        _isAtStore = true;
        return MPIAPPurchasePopupState::Open(eAmplitudeIAPStoreOpenSource::DECK_SELECTION);
    }
    decksUI()->ShowText(ToText(MPTextDefs::MP_ITEM_BUY_WAIT()));
    decksUI()->ShowWaiting(true);
    App::net->player->PurchaseDeckSlot({this, &MPStorageDecksState::PurchaseHandler});
}

void MPStorageDecksState::PurchaseHandler(ePurchaseDeckError error) {
    if (!decksUI() || IsTransitioningOut()) return;
    decksUI()->ShowWaiting(false);
    // The data already counts the new slot, and indices start at 0: going from three slots to four
    // unlocks the deck at index 3.
    if (error == ePurchaseDeckError::NONE) decksUI()->ShowUnlockedDeck(App::net->player->data->ownedDeckSlots - 1);
    else decksUI()->ShowText(ToText(MPTextDefs::FailureOf(error, MPTextDefs::MP_ITEM_BUY_ERROR)()));
}

void MPStorageDecksState::TransitionInComplete() {
    PlainState::TransitionInComplete();
    // Reads and clears the flag in one step, so the offer is repeated once after a visit to the
    // store and not on other arrivals.
    if (std::exchange(_isAtStore, false)) decksUI()->OfferSelectedDeck();
}

// ---- Other ways

void MPStorageDecksState::UIEditHandler(int deckIndex) {
    // A fresh info, so that nothing but the chosen index goes along to the edit page.
    MPSharedStateInfo::storageDecksInfo = std::make_shared<MPStorageDecksInfo>();
    MPSharedStateInfo::storageDecksInfo->editDeckIndex = deckIndex;
    App::states->GoTo("MPStorageEditDeckState");
}

void MPStorageDecksState::UIBackHandler() {
    // The next visit then starts with a new info instead of the deck edited last.
    MPSharedStateInfo::storageDecksInfo = nullptr;
    App::states->GoBack();
}
