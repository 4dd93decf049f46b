#include "multiplayer/events/sale/MPZoraSalePopupItemCell.h"

#include "content/multiplayer/MPItemDefs.h"
#include "content/multiplayer/MPKibboDefs.h"
#include "content/multiplayer/MPPlayerAvatarDefs.h"
#include "engine/templates/ComponentType.h"
#include "ui/AssetIcon.h"

REGISTER_COMPONENT(MPZoraSalePopupItemCell);

void MPZoraSalePopupItemCell::SetupItem(const std::string& itemID) {
    SetChildIcon(*this, "Icon", MPItemDefs::AssetID(itemID));
}

void MPZoraSalePopupItemCell::SetupIAPItem(const MPZoraSaleData::ZoraSalePackContent& content) {
    if (!content.avatarId.empty()) SetChildIcon(*this, "Icon", MPPlayerAvatarDefs::AssetID(content.avatarId));
    else if (!content.kibboId.empty()) SetChildIcon(*this, "Icon", MPKibboDefs::AssetID(content.kibboId));
    else if (content.numCoupons > 0) SetChildIcon(*this, "Icon", MPItemDefs::kCouponAssetID);
    else if (content.numCoins > 0) SetChildIcon(*this, "Icon", MPItemDefs::kCoinAssetID, eSpriteAssetType::FRONT);
    else if (content.itemData) SetupItem(content.itemData->itemAssetID);
}
