/*
 * Shows one part of a sale pack with its picture, name and quantity. LookOf chooses the asset and
 * the name, and SetUp works out the quantity on its own and loads the sprite.
 */
#include "ui/multiplayer/MPZoraSaleIAPCell.h"

#include "app/App.h"
#include "app/AssetBundleController.h"
#include "content/multiplayer/MPItemDefs.h"
#include "content/multiplayer/MPKibboDefs.h"
#include "content/multiplayer/MPPlayerAvatarDefs.h"
#include "content/text/MPTextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Image.h"
#include "ui/Child.h"

REGISTER_COMPONENT(MPZoraSaleIAPCell);

static constexpr const char* kQuantityFormat = "x{0}";

struct ContentLook {
    std::string assetId;
    std::optional<std::string> text;
};
// The first kind present wins, in the order avatar, Kibbo, item, coupons, coins. Content with none
// of them gives an empty asset ID and no text.
static ContentLook LookOf(const MPZoraSaleData::ZoraSalePackContent& data) {
    if (!data.avatarId.empty())
        return {MPPlayerAvatarDefs::AssetID(data.avatarId), MPPlayerAvatarDefs::Name(data.avatarId)};
    if (!data.kibboId.empty()) return {MPKibboDefs::AssetID(data.kibboId), MPKibboDefs::Name(data.kibboId)};
    if (data.itemData) {
        return {MPItemDefs::AssetID(data.itemData->itemAssetID), MPItemDefs::Name(data.itemData->itemAssetID)};
    }
    if (data.numCoupons > 0) return {std::string(MPItemDefs::kCouponAssetID), MPTextDefs::MP_COUPONS_TITLE()};
    if (data.numCoins > 0) return {std::string(MPItemDefs::kCoinAssetID), MPTextDefs::MP_COINS_TITLE()};
    return {};
}

void MPZoraSaleIAPCell::SetUp(const MPZoraSaleData::ZoraSalePackContent& data) {
    // An item's count goes before coupons, and coupons before coins: 50 coupons without an item
    // give "x50". An avatar or a Kibbo alone comes to 0, which hides the panel.
    const int quantity = data.itemData         ? data.itemData->numItems
                         : data.numCoupons > 0 ? data.numCoupons
                                               : data.numCoins;
    ShowChild(*this, "QuantityPanel", quantity != 0);
    SetChildText(*this, "QuantityPanel/Label", Format(kQuantityFormat, quantity));

    const ContentLook look = LookOf(data);
    SetChildText(*this, "Label", look.text);
    auto* icon = FindChild<Image>(*this, "Icon");
    // Content with coins tries the front picture first and falls back to the icon if there is
    // none.
    const auto front =
        data.numCoins > 0 ? App::assetBundle->LoadSprite(look.assetId, eSpriteAssetType::FRONT) : nullptr;
    icon->SetSprite(front ? front : App::assetBundle->LoadSprite(look.assetId, eSpriteAssetType::ICON));
    // With no sprite at all the image is turned off, and a later SetUp that finds one turns it on
    // again.
    icon->SetEnabled(icon->sprite != nullptr);
}
