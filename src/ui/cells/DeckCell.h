#pragma once

#include "engine/core/Color.h"
#include "ui/lists/CellBase.h"

// One of the player's decks with its five places, or one that isn't bought yet.
class DeckCell : public CellBase {
public:
    void SetUp(int deckIndex, bool isDeckOwned);
    // Marks the deck that is the party now.
    void SetActiveTab();

    // How decks are called, from 0 on: A to Z, then AA, as spreadsheets name their columns.
    static std::string IntToLetters(int value);

    int deckIndex() const { return _deckIndex; }
    bool isDeckOwned() const { return _isDeckOwned; }

protected:
    virtual void FillSlots();
    virtual int CurrentDeckIndex() const;

private:
    static constexpr Color _notOwnedColor{.62f, .62f, .62f, 1};

    int _deckIndex = 0;
    bool _isDeckOwned = false;
};
