/*
 * Shows a deck with its letter, its Kibbos and whether it is owned or active. SetUp stores the
 * index first, because FillSlots and SetActiveTab read it. Both the Kibbos and the current deck
 * come through virtual methods, so a derived cell can take them from elsewhere than PlayerDefs and
 * keep the rest.
 */
#include "ui/cells/DeckCell.h"

#include "content/text/TextDefs.h"
#include "engine/templates/ComponentType.h"
#include "profile/PlayerDefs.h"
#include "ui/Child.h"
#include "ui/cells/DeckCellKibbo.h"

REGISTER_COMPONENT(DeckCell);

std::string DeckCell::IntToLetters(int value) {
    std::string letters;
    // The -1 is there because no letter stands for zero. 25 gives Z and stops at -1; 26 gives A,
    // goes on with 26 / 26 - 1 = 0 and puts another A in front. A negative value gives an empty
    // string.
    for (; value >= 0; value = value / 26 - 1) letters.insert(letters.begin(), static_cast<char>('A' + value % 26));
    return letters;
}

void DeckCell::SetUp(int deckIndex, bool isDeckOwned) {
    CellBase::SetUp(std::to_string(deckIndex));
    _deckIndex = deckIndex;
    _isDeckOwned = isDeckOwned;
    const Color color = isDeckOwned ? Color::White : _notOwnedColor;

    FillSlots();
    // Each child of "Kibbos" must have an "Empty" child with an Image, as neither is checked.
    for (const auto& slot : FindChild(*this, "Kibbos")->children()) slot->Find("Empty")->Get<Image>()->color = color;
    SetChildText(*this, "DeckTab/DeckTitleLabel", TextDefs::KIBBO_STORAGE_DECKS_DECK());
    SetChildText(*this, "DeckTab/DeckLabel", IntToLetters(deckIndex));
    SetChildText(*this, "ActiveTab/Label", TextDefs::KIBBO_STORAGE_DECKS_ACTIVE());
    ShowChild(*this, "LockedOverlay", !isDeckOwned);
    Init();
    _backgroundImage->color = FindChild<Image>(*this, "DeckTab")->color = color;
    SetActiveTab();
}

// Nothing here watches the current deck, so whoever changes it has to call this again.
void DeckCell::SetActiveTab() { ShowChild(*this, "ActiveTab", _deckIndex == CurrentDeckIndex()); }

int DeckCell::CurrentDeckIndex() const { return PlayerDefs::CurrentDeckIndex(); }

void DeckCell::FillSlots() {
    const KibboList kibboies = PlayerDefs::GetKibboiesForDeck(_deckIndex);
    for (std::size_t i = 0; i < 5; ++i) {
        // A deck of two Kibbos passes null to the last three places, which then look empty.
        FindChild<DeckCellKibbo>(*this, "Kibbos/Kibbo" + std::to_string(i))
            ->SetUp(i < kibboies.size() ? kibboies[i] : nullptr);
    }
}
