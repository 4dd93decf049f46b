/*
 * Offers an avatar for sale and empties the cell if the player already owns it. SetUp stores the
 * ID before SetUsed, which reads it back for the icon and name. The price comes separately through
 * SetCost.
 */
#include "ui/multiplayer/MPZoraSaleAvatarCell.h"

#include "content/multiplayer/MPPlayerAvatarDefs.h"
#include "engine/templates/ComponentType.h"
#include "profile/PlayerDefs.h"
#include "ui/AssetIcon.h"
#include "ui/Child.h"

REGISTER_COMPONENT(MPZoraSaleAvatarCell);

void MPZoraSaleAvatarCell::SetUp(const std::string& id) {
    CellBase::SetUp(id);
    // An empty ID is ruled out first, so ownership is never looked up for it.
    SetUsed(!id.empty() && !PlayerDefs::IsAvatarOwned(id));
}

void MPZoraSaleAvatarCell::SetUsed(bool value) {
    CellBase::SetUsed(value);
    for (const char* part : {"Icon", "NameLabel", "CostBar"}) ShowChild(*this, part, value);
    ShowChild(*this, "DescriptionLabel", false);
    if (!value) return;
    SetChildIcon(*this, "Icon", MPPlayerAvatarDefs::AssetID(id()));
    SetChildText(*this, "NameLabel", MPPlayerAvatarDefs::Name(id()));
}

void MPZoraSaleAvatarCell::SetCost(int cost) { SetChildText(*this, "CostBar/Label", std::to_string(cost)); }
