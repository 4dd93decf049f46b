/*
 * Connects the list of decks with the player's data: taking a deck as the party, going to the
 * editor, and unlocking a further slot. SharedStatInfo::storageDecksInfo carries the edited deck's
 * index across the change of screens; it is made on activation and dropped on the way back.
 * Changes to the party or the slots are shown first and then saved.
 */
#include "campaign/storage/StorageDecksState.h"

#include "app/App.h"
#include "app/AudioController.h"
#include "app/SharedStatInfo.h"
#include "app/StateController.h"
#include "content/AudioDefs.h"
#include "content/DeckSlotDefs.h"
#include "engine/templates/ComponentType.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"
#include "services/store/IAPPurchasePopupState.h"
#include "ui/screens/StorageDecksUI.h"

REGISTER_COMPONENT(StorageDecksState);

void StorageDecksState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Campaign/StorageDecks/StorageDecks";
}

StorageDecksUI* StorageDecksState::decksUI() const { return static_cast<StorageDecksUI*>(ui()); }

void StorageDecksState::Activate(SceneObject& container, Transition transInInfo) {
    // Made only if there is none, so an index noted by UIEditHandler isn't overwritten. It comes
    // before the base class call because CreateUI dereferences it.
    if (!SharedStatInfo::storageDecksInfo) SharedStatInfo::storageDecksInfo = std::make_shared<StorageDecksInfo>();
    PlainState::Activate(container, std::move(transInInfo));
    App::sound->PlaySoundtrack(AudioDefs::ST_STORAGE, AudioDefs::ST_STORAGE_V);
}

void StorageDecksState::CreateUI(SceneObject& container) {
    PlainState::CreateUI(container);
    const auto& config = DeckSlotDefs::slots;
    // A negative edited index stands for no deck, and the current one is used: -1 with current 2
    // gives 2, while 4 gives 4.
    const int edited = SharedStatInfo::storageDecksInfo->editDeckIndex, current = PlayerDefs::CurrentDeckIndex();
    decksUI()->SetUp({"UI/Campaign/Menu/Cells/DeckCell", PlayerDefs::DeckCount(), config.maxDeckSlots, current,
                      config.costOfSlotBundle},
                     edited < 0 ? current : edited);
}

void StorageDecksState::AddEvents() {
    Listen(decksUI()->WithdrawEvent, &StorageDecksState::UIWithdrawHandler);
    Listen(decksUI()->EditEvent, &StorageDecksState::UIEditHandler);
    Listen(decksUI()->PurchaseEvent, &StorageDecksState::UIPurchaseHandler);
    Listen(decksUI()->BackEvent, &StorageDecksState::UIBackHandler);
}

void StorageDecksState::UIWithdrawHandler(int deckIndex) {
    // A refusal is shown as text and ends the handler, so nothing is saved.
    if (const auto refusal = PlayerDefs::SetPartyKibboiesFromDeck(deckIndex)) return decksUI()->ShowText(*refusal);
    decksUI()->ShowCurrentDeck(deckIndex);
    SaveDataController::Get().Save(eSaveDataType::PLAYER);
}

void StorageDecksState::UIEditHandler(int deckIndex) {
    SharedStatInfo::storageDecksInfo->editDeckIndex = deckIndex;
    App::states->GoTo("StorageEditDeckState");
}

// One has to be able to pay the price, but it isn't taken.
void StorageDecksState::UIPurchaseHandler() {
    const auto& config = DeckSlotDefs::slots;
    if (PlayerDefs::CouponCount() < config.costOfSlotBundle || PlayerDefs::DeckCount() >= config.maxDeckSlots) {
        // Noted so that TransitionInComplete can make the offer again once this screen is back.
        _isAtStore = true;
        return IAPPurchasePopupState::Open(eAmplitudeIAPStoreOpenSource::DECK_SELECTION);
    }
    PlayerDefs::UnlockNextDeckSlot();
    // The new slot is the last one, and indexes start at zero: with four decks after the
    // unlocking, it is index 3.
    decksUI()->ShowUnlockedDeck(PlayerDefs::DeckCount() - 1);
    SaveDataController::Get().Save(eSaveDataType::PLAYER);
}

void StorageDecksState::TransitionInComplete() {
    PlainState::TransitionInComplete();
    // Reads and clears the flag in one step, so one visit to the store leads to one offer, and
    // other returns to this screen to none.
    if (std::exchange(_isAtStore, false)) decksUI()->OfferSelectedDeck();
}

void StorageDecksState::UIBackHandler() {
    // The next visit then starts at the current deck instead of the one edited last.
    SharedStatInfo::storageDecksInfo = nullptr;
    App::states->GoBack();
}
