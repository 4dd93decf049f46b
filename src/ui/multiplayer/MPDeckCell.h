#pragma once

#include "ui/cells/DeckCell.h"

// One of the online player's decks.
class MPDeckCell : public DeckCell {
protected:
    void FillSlots() override;
    int CurrentDeckIndex() const override;
};
