/*
 * Picks one sprite for the cell's icon, from an item id or from a content of the pack, and loads
 * it through Show.
 */
#include "multiplayer/events/sale/MPZoraSalePopupItemCell.h"

#include "app/App.h"
#include "app/AssetBundleController.h"
#include "content/multiplayer/MPItemDefs.h"
#include "content/multiplayer/MPKibboDefs.h"
#include "content/multiplayer/MPPlayerAvatarDefs.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Image.h"
#include "ui/Child.h"

REGISTER_COMPONENT(MPZoraSalePopupItemCell);

void MPZoraSalePopupItemCell::Show(std::string_view assetId, eSpriteAssetType type) {
    FindChild<Image>(*this, "Icon")->SetSprite(App::assetBundle->LoadSprite(assetId, type));
}

void MPZoraSalePopupItemCell::SetupItem(const std::string& itemID) { Show(MPItemDefs::AssetID(itemID)); }

// The first field that is filled decides, so a content with 50 coupons and 100 coins shows the
// coupon. Coins ask for the FRONT sprite where the others take ICON. If no field is filled, the
// icon stays as it was.
void MPZoraSalePopupItemCell::SetupIAPItem(const MPZoraSaleData::ZoraSalePackContent& content) {
    if (!content.avatarId.empty()) Show(MPPlayerAvatarDefs::AssetID(content.avatarId));
    else if (!content.kibboId.empty()) Show(MPKibboDefs::AssetID(content.kibboId));
    else if (content.numCoupons > 0) Show(MPItemDefs::kCouponAssetID);
    else if (content.numCoins > 0) Show(MPItemDefs::kCoinAssetID, eSpriteAssetType::FRONT);
    else if (content.itemData) SetupItem(content.itemData->itemAssetID);
}
