#include "ui/cells/KibbodexCell.h"

#include "engine/templates/ComponentType.h"
#include "ui/AssetIcon.h"
#include "ui/Child.h"

REGISTER_COMPONENT(KibbodexCell);

void KibbodexCell::Describe(ComponentType& type) {
    CellBase::Describe(type);
    type.Field("unseenIcon", &KibbodexCell::_unseenIcon);
}

void KibbodexCell::SetUp(const std::string& id, const std::string& assetId, const std::optional<std::string>& name,
                         const std::string& number, bool isSeen, bool isCaught, bool isOwned) {
    CellBase::SetUp(id);
    const bool isKnown = isSeen || isCaught || isOwned;
    SetUsed(isKnown);
    if (isKnown) {
        SetChildIcon(*this, "Icon", assetId);
    } else if (auto* icon = FindChild<Image>(*this, "Icon")) {
        icon->SetSprite(_unseenIcon);
    }
    SetChildText(*this, "Name", isKnown ? name : "???");
    SetChildText(*this, "Number", number);
    // Owned outranks caught: with both flags set, only OwnedIcon shows.
    ShowChild(*this, "CaughtIcon", isCaught && !isOwned);
    ShowChild(*this, "OwnedIcon", isOwned);
}
