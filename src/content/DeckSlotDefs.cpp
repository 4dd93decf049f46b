/*
 * Copies the deck slot settings from the table's SP entry into slots, which holds default values
 * until SetUp has run and isn't changed by Remove.
 */
#include "content/DeckSlotDefs.h"

#include "content/DefinitionTable.h"

static DefinitionTable deckSlots("DeckSlotsConfigsInfo");

void DeckSlotDefs::SetUp() {
    deckSlots.SetUp();
    slots = {
        .id = deckSlots.Text(kConfigID, "id"),
        .startingDeckSlots = deckSlots.Int(kConfigID, "startingdeckslots"),
        .maxDeckSlots = deckSlots.Int(kConfigID, "maxdeckslots"),
        .costOfSlotBundle = deckSlots.Int(kConfigID, "costadditionalslot"),
    };
}

void DeckSlotDefs::Remove() { deckSlots.Remove(); }
