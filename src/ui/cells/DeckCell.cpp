#include "ui/cells/DeckCell.h"

#include "content/text/TextDefs.h"
#include "engine/templates/ComponentType.h"
#include "profile/PlayerDefs.h"
#include "ui/Child.h"
#include "ui/cells/DeckCellKibbo.h"

REGISTER_COMPONENT(DeckCell);

// As spreadsheets name their columns: A to Z, then AA.
static std::string IntToLetters(int value) {
    std::string letters;
    for (; value >= 0; value = value / 26 - 1) letters.insert(letters.begin(), static_cast<char>('A' + value % 26));
    return letters;
}

void DeckCell::SetUp(int deckIndex, bool isDeckOwned) {
    CellBase::SetUp(std::to_string(deckIndex));
    _deckIndex = deckIndex;
    _isDeckOwned = isDeckOwned;
    const Color color = isDeckOwned ? Color::White : _notOwnedColor;

    const KibboList kibboies = PlayerDefs::GetKibboiesForDeck(deckIndex);
    for (std::size_t i = 0; i < 5; ++i) {
        auto* slot = FindChild<DeckCellKibbo>(*this, "Kibbos/Kibbo" + std::to_string(i));
        slot->SetUp(i < kibboies.size() ? kibboies[i] : nullptr);
        slot->SetEmptyImageColor(color);
    }
    SetChildText(*this, "DeckTab/DeckTitleLabel", TextDefs::KIBBO_STORAGE_DECKS_DECK());
    SetChildText(*this, "DeckTab/DeckLabel", IntToLetters(deckIndex));
    SetChildText(*this, "ActiveTab/Label", TextDefs::KIBBO_STORAGE_DECKS_ACTIVE());
    ShowChild(*this, "LockedOverlay", !isDeckOwned);
    Init();
    _backgroundImage->color = FindChild<Image>(*this, "DeckTab")->color = color;
    SetActiveTab();
}

void DeckCell::SetActiveTab() { ShowChild(*this, "ActiveTab", _deckIndex == PlayerDefs::CurrentDeckIndex()); }
