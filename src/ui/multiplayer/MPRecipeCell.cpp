/*
 * Shows an online recipe by looking up its result and its three ingredients by ID. The player's
 * record must be loaded before SetUp, which reads the items through it without a check.
 */
#include "ui/multiplayer/MPRecipeCell.h"

#include "app/App.h"
#include "content/multiplayer/MPItemDefs.h"
#include "content/multiplayer/MPRecipeDefs.h"
#include "engine/templates/ComponentType.h"
#include "net/NetworkController.h"
#include "net/NetworkPlayerAPI.h"

REGISTER_COMPONENT(MPRecipeCell);

void MPRecipeCell::SetUp(const std::string& id, int craftableQuantity) {
    CellBase::SetUp(id);
    const std::string result = MPRecipeDefs::ResultID(id);
    ShowResult(MPRecipeDefs::Number(id), MPItemDefs::Name(result), MPItemDefs::Description(result), MPItemDefs::AssetID(result),
               craftableQuantity);
    const ItemCounts& items = App::net->player->data->items;
    // A slot without an ingredient gets an empty asset ID. One of an ingredient is enough to mark
    // its slot as owned; how many can be crafted is the caller's figure.
    const auto show = [&](const char* slot, const std::string& ingredient) {
        ShowSlot(slot, ingredient.empty() ? "" : MPItemDefs::AssetID(ingredient),
                 MPItemDefs::ItemsIndividualCount(items, ingredient) > 0);
    };
    show("Slot1", MPRecipeDefs::Slot1(id));
    show("Slot2", MPRecipeDefs::Slot2(id));
    show("Slot3", MPRecipeDefs::Slot3(id));
}
