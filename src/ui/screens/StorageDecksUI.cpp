/*
 * Lists the deck slots, owned and locked, and lets the player withdraw or edit a deck or buy a
 * locked one. The selected cell is the shared state: the buttons, the dialogue line and the
 * purchase question all depend on it. Choices leave as events, and the owner answers with
 * ShowCurrentDeck or ShowUnlockedDeck. While the question is open, the keeper and the menu bar are
 * hidden.
 */
#include "ui/screens/StorageDecksUI.h"

#include "content/InteractionDefs.h"
#include "content/KibboSlotsDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "ui/MenuBase.h"
#include "ui/MenuDialogue.h"
#include "ui/cells/DeckCell.h"
#include "ui/dialogue/DialogueUI.h"
#include "ui/lists/ScrollMenu.h"

REGISTER_COMPONENT(StorageDecksUI);

void StorageDecksUI::LateAwake() {
    _mainMenu = &Part<MenuBase>("MenuBar/MainMenu");
    _dialogue = &Part<MenuDialogue>("MenuBar/Dialogue");
    _decksMenu = &Part<ScrollMenu>("DecksMenu");
    _dialoguePopup = &Part<DialogueUI>("Dialogue");
}

void StorageDecksUI::AddEvents() {
    Listen(_mainMenu->BtnPressedEvent, &StorageDecksUI::MainMenuBtnPressedHandler);
    Listen(_decksMenu->SelectedEvent, &StorageDecksUI::CellSelectedHandler);
    Listen(_decksMenu->UnselectedEvent, &StorageDecksUI::CellUnselectedHandler);
    Listen(_dialoguePopup->DialogueStartedEvent, &StorageDecksUI::DialogueStartedHandler);
    Listen(_dialoguePopup->DialogueFinishedEvent, &StorageDecksUI::DialogueFinishedHandler);
}

void StorageDecksUI::SetLabels() {
    Part<Label>("Ribbon/Label").SetText(TextDefs::KIBBO_STORAGE_BTN_DECKS());
    _mainMenu->SetBtnTitle(_kWithdrawButtonIndex, ToText(TextDefs::KIBBO_STORAGE_DECKS_BTN_WITHDRAW()));
    _mainMenu->SetBtnTitle(_kEditButtonIndex, ToText(TextDefs::KIBBO_STORAGE_DECKS_BTN_EDIT()));
    _dialogue->SetText(ToText(TextDefs::KIBBO_STORAGE_DECKS_DIAL()));
}

void StorageDecksUI::SetUp(DeckList decks, int selectedDeckIndex) {
    _decks = std::move(decks);
    RefreshButtons();
    _decksMenu->SetUp(1, false, _kDeckMenuPaddingTop, _kDeckMenuPaddingBottom, _kDeckMenuCellGap, false);
    // Owned decks come first. With 2 owned of 5, rows 0 and 1 are open and rows 2 to 4 are locked.
    for (int index = 0; index < _decks.most; ++index)
        _decksMenu->AddNewCell<DeckCell>(_decks.cell).SetUp(index, index < _decks.owned);
    // The row is looked up by its index written as text, so deck 3 has to have the id "3".
    if (selectedDeckIndex >= 0) _decksMenu->TryCenterAndSelectCellWithID(std::to_string(selectedDeckIndex));
}

void StorageDecksUI::ShowText(const std::string& text) { _dialogue->TweenText(text); }

// Calls come in pairs: true takes input and menu away, and only false gives them back.
void StorageDecksUI::ShowWaiting(bool isWaiting) {
    ActivateInput(!isWaiting);
    Start(isWaiting ? _mainMenu->TweenOut() : _mainMenu->TweenIn());
}

void StorageDecksUI::ShowCurrentDeck(int deckIndex) {
    // Set before RefreshButtons, which turns withdrawal off if the selected deck is now the
    // current one.
    _decks.current = deckIndex;
    for (const auto& cell : _decksMenu->GetCellListCopy()) static_cast<DeckCell&>(*cell).SetActiveTab();
    RefreshButtons();
    ShowText(ToText(TextDefs::KIBBO_STORAGE_DECKS_DIAL_WITHDRAWN()));
}

void StorageDecksUI::ShowUnlockedDeck(int deckIndex) {
    // The selection is dropped before the row changes, so that the player chooses the new deck
    // afresh. The index must be that of an existing row.
    _decksMenu->SetAllCellsUnselected();
    auto& cell = static_cast<DeckCell&>(*_decksMenu->GetCellAtIndex(deckIndex));
    // From here on the cell itself answers that it is owned. The count in _decks only served to
    // build the rows.
    cell.SetUp(deckIndex, true);
    _decksMenu->TweenToCell(cell);
}

void StorageDecksUI::OfferSelectedDeck() {
    if (_selectedCell && !_selectedCell->isDeckOwned()) ShowPurchaseDialogue(TextDefs::DECK_SLOT_PURCHASE_DIALOGUE);
}

// The given text is used only if _decks has no offer of its own. Either way it is filled with the
// price and the name of the currency.
void StorageDecksUI::ShowPurchaseDialogue(const LocalizedText& text) {
    const int cost = _decks.price;
    const DecisionData decision({ToText(TextDefs::DECK_SLOT_PURCHASE_BTN())},
                                {this, [this](const std::string&, const std::string&) { _isPurchaseAccepted = true; }},
                                {}, PurchaseData(eCurrencyType::COUPON, cost));
    _dialoguePopup->DisplaySpeech(
        DialogueData(Format(_decks.offer ? (*_decks.offer)() : text(), cost, TextDefs::COUPONS_TITLE()),
                     InteractionDefs::Name(KibboSlotsDefs::_kStorageZorvNameRef),
                     std::string(KibboSlotsDefs::_kStorageZorvAssetID), eDirection::LEFT, decision),
        {}, {this, &StorageDecksUI::PurchaseDialogueFinishedHandler});
}

void StorageDecksUI::PurchaseDialogueFinishedHandler() {
    // The note is cleared as it is read. Otherwise one accepted offer would make a later, declined
    // one count as a purchase.
    if (std::exchange(_isPurchaseAccepted, false)) PurchaseEvent();
}

// --- what the player does --------------------------------------------------------------------------------------------

void StorageDecksUI::RefreshButtons() {
    // A locked deck keeps its buttons only if there is no single offer, because pressing them then
    // asks about buying. With such an offer, selecting the deck is what asks.
    const bool isOfUse = _selectedCell && (_selectedCell->isDeckOwned() || !_decks.offer);
    // The current deck can't be withdrawn again: with deck 1 current and selected, only editing is
    // left.
    _mainMenu->SetBtnEnabled(_kWithdrawButtonIndex, isOfUse && _selectedCell->deckIndex() != _decks.current);
    _mainMenu->SetBtnEnabled(_kEditButtonIndex, isOfUse);
}

// The keeper comes closer to talk.
void StorageDecksUI::ShowRightSide(bool isShown) {
    Part("Keeper").SetActive(isShown);
    // The dialogue line sits inside the menu bar and disappears with it.
    Part("MenuBar").SetActive(isShown);
}

void StorageDecksUI::CellSelectedHandler(CellBase& cell, int) {
    // Stored before anything else, as RefreshButtons and OfferSelectedDeck read it.
    _selectedCell = static_cast<DeckCell*>(&cell);
    RefreshButtons();
    if (!_selectedCell->isDeckOwned()) return OfferSelectedDeck();
    ShowText(ToText(_selectedCell->deckIndex() == _decks.current ? TextDefs::KIBBO_STORAGE_DECKS_DIAL()
                                                                 : TextDefs::KIBBO_STORAGE_DECKS_DIAL_SELECTED()));
}

void StorageDecksUI::CellUnselectedHandler(CellBase&, int) {
    // Without this, the buttons would go on acting on a row that is no longer chosen.
    _selectedCell = nullptr;
    RefreshButtons();
    ShowText(ToText(TextDefs::KIBBO_STORAGE_DECKS_DIAL()));
}

void StorageDecksUI::MainMenuBtnPressedHandler(int index) {
    // Going back works without a selection, so it is handled before the check for one.
    if (index == _kBackButtonIndex) return BackEvent();
    if (!_selectedCell) return;
    const bool isWithdrawal = index == _kWithdrawButtonIndex;
    // The button picks which of the two events is raised, and both carry the deck's index.
    if (_selectedCell->isDeckOwned()) return (isWithdrawal ? WithdrawEvent : EditEvent)(_selectedCell->deckIndex());
    // A locked deck leads to the question instead, worded for what the player was trying to do.
    ShowPurchaseDialogue(isWithdrawal ? TextDefs::DECK_SLOT_WITHDRAW_BTN_MODE : TextDefs::DECK_SLOT_EDIT_BTN_MODE);
}
