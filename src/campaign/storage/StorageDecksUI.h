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

// The widgets of the list of decks. Whatever the player tries with a locked deck leads to the offer to buy one.
class StorageDecksUI : public UIBase {
public:
    Event<int> WithdrawEvent, EditEvent;
    Event<> PurchaseEvent, BackEvent;

    void SetUp(int selectedDeckIndex);
    void ShowText(const std::string& text);
    // The party has changed.
    void ShowCurrentDeck();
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
    static constexpr float _kDeckMenuPaddingTop = 0;
    static constexpr float _kDeckMenuPaddingBottom = 70;
    static constexpr float _kDeckMenuCellGap = 14;

    Ref<MenuBase> _mainMenu;
    Ref<MenuDialogue> _dialogue;
    Ref<ScrollMenu> _decksMenu;
    Ref<DialogueUI> _dialoguePopup;
    Ref<DeckCell> _selectedCell;
    bool _isPurchaseAccepted = false;
};
