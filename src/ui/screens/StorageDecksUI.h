#pragma once

#include "app/UIBase.h"
#include "content/text/LocalizedText.h"
#include "engine/core/Event.h"

class CellBase;
class DeckCell;
class DialogueUI;
class MenuBase;
class MenuDialogue;
class ScrollMenu;

// The decks that a player can have.
struct DeckList {
    std::string cell;  // the template of a row, a DeckCell
    int owned = 0, most = 0;
    int current = 0;  // the party
    int price = 0;    // of one more, in coupons
    // With the price, once. Null: again by what the player tries with a locked deck.
    const LocalizedText* offer = nullptr;
};

// The widgets of the list of decks. Whoever selects a locked one is asked whether to buy it.
class StorageDecksUI : public UIBase {
public:
    Event<int> WithdrawEvent, EditEvent;
    Event<> PurchaseEvent, BackEvent;

    void SetUp(DeckList decks, int selectedDeckIndex);  // -1: none
    void ShowText(const std::string& text);
    // The player waits for something: no menu until then.
    void ShowWaiting(bool isWaiting);
    // This one is the party now.
    void ShowCurrentDeck(int deckIndex);
    void ShowUnlockedDeck(int deckIndex);
    // Asks whether the player wants the selected deck, if it is locked.
    void OfferSelectedDeck();

    void LateAwake() override;
    void AddEvents() override;
    void SetLabels() override;

private:
    void MainMenuBtnPressedHandler(int index);
    void CellSelectedHandler(CellBase& cell, int index);
    void CellUnselectedHandler(CellBase& cell, int index);
    void DialogueStartedHandler() { ShowRightSide(false); }
    void DialogueFinishedHandler() { ShowRightSide(true); }
    void ShowRightSide(bool isShown);
    void RefreshButtons();
    void ShowPurchaseDialogue(const LocalizedText& text);
    void PurchaseDialogueFinishedHandler();

    static constexpr int _kWithdrawButtonIndex = 0;
    static constexpr int _kEditButtonIndex = 1;
    static constexpr int _kBackButtonIndex = 2;
    static constexpr float _kDeckMenuPaddingTop = 16;
    static constexpr float _kDeckMenuPaddingBottom = 70;
    static constexpr float _kDeckMenuCellGap = 14;

    Ref<MenuBase> _mainMenu;
    Ref<MenuDialogue> _dialogue;
    Ref<ScrollMenu> _decksMenu;
    Ref<DialogueUI> _dialoguePopup;
    Ref<DeckCell> _selectedCell;
    DeckList _decks;
    bool _isPurchaseAccepted = false;
};
