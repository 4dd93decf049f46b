/*
 * Shows an item with its icon and the number held, or an empty cell. SetUp stores all values
 * before it calls SetUsed, which does the drawing from them. SetUsed is virtual, so a derived cell
 * can add parts of its own to the same call.
 */
#include "ui/cells/ItemCell.h"

#include "app/App.h"
#include "content/ItemDefs.h"
#include "content/multiplayer/MPItemDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "ui/AssetIcon.h"
#include "ui/Child.h"

REGISTER_COMPONENT(ItemCell);

void ItemCell::SetUp(const std::string& id, const std::optional<std::string>& name,
                     const std::optional<std::string>& description, const std::string& assetId, int holdingValue,
                     bool greyOutCell) {
    CellBase::SetUp(id);
    _name = name;
    _description = description;
    _assetId = assetId;
    _holdingValue = holdingValue;
    _shouldGreyOutFromRestrictions = greyOutCell;
    SetUsed(name.has_value());
}

static int BagLimit(const std::string& id) {
    // Every mode but the campaign takes its limits from the multiplayer items.
    if (App::currentMode == eGameMode::CAMPAIGN) return ItemDefs::BagLimit(id);
    return MPItemDefs::GetBagLimit(id);
}

void ItemCell::SetUsed(bool value) {
    CellBase::SetUsed(value);
    for (const char* part : {"NameLabel", "HoldingBar", "Icon"}) ShowChild(*this, part, value);
    // An empty cell has its parts hidden, so their old contents can stay.
    if (!value) return;
    SetChildText(*this, "NameLabel", _name);
    const int limit = BagLimit(id());
    // A limit below 1 isn't shown: 3 items read "3 / 10" with a limit of 10, but "3" with a limit
    // of 0.
    SetChildText(*this, "HoldingBar/Label",
                 limit < 1 ? ToText(_holdingValue) : Format("{0} / {1}", _holdingValue, limit));
    SetChildIcon(*this, "Icon", _assetId);
}
