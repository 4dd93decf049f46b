/*
 * Supplies DeckCell with the online player's data: the Kibbos of this cell's deck and the index of
 * the active one.
 */
#include "ui/multiplayer/MPDeckCell.h"

#include "app/App.h"
#include "engine/templates/ComponentType.h"
#include "net/NetworkController.h"
#include "net/NetworkPlayerAPI.h"
#include "ui/Child.h"
#include "ui/multiplayer/MPDeckCellKibbo.h"

REGISTER_COMPONENT(MPDeckCell);

void MPDeckCell::FillSlots() {
    const MPKibboList kibboies = App::net->player->data->GetDeckKibboDatas(deckIndex());
    // All five places are set; those beyond the deck's size get null and so show as empty.
    for (std::size_t i = 0; i < 5; ++i) {
        FindChild<MPDeckCellKibbo>(*this, "Kibbos/Kibbo" + std::to_string(i))
            ->SetUp(i < kibboies.size() ? kibboies[i] : nullptr);
    }
}

int MPDeckCell::CurrentDeckIndex() const { return App::net->player->data->activeDeckIndex; }
