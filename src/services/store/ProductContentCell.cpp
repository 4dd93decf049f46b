/*
 * Shows what a product contains, one cell for each piece of content. Fill hands the contents to
 * the cells that already stand in a row, hides the spare ones and shrinks the row if it is too
 * long. SetUp first swaps content the player already owns for its worth, then looks up the icon
 * and name for the current game mode.
 */
#include "services/store/ProductContentCell.h"

#include "app/App.h"
#include "app/AssetBundleController.h"
#include "content/ItemDefs.h"
#include "content/KibboDefs.h"
#include "content/PlayerAvatarDefs.h"
#include "content/multiplayer/MPItemDefs.h"
#include "content/multiplayer/MPKibboDefs.h"
#include "content/multiplayer/MPPlayerAvatarDefs.h"
#include "content/text/MPTextDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/LayoutGroup.h"
#include "net/NetworkController.h"
#include "net/NetworkPlayerAPI.h"
#include "profile/PlayerDefs.h"
#include "ui/Child.h"

REGISTER_COMPONENT(ProductContentCell);

namespace {

struct Look {
    std::string assetId;
    std::optional<std::string> name;
};

// Coins and coupons have assets and names of their own in each mode. Items and kibbos differ only
// in the asset, and avatars are the same in both. Other reward types give an empty look.
Look LookOf(const ProductContentData& content) {
    const bool isOnline = App::currentMode == eGameMode::MULTIPLAYER;
    const std::string id = content.FirstId().value_or("");
    switch (content.rewardType) {
        case eRewardType::COIN:
            if (isOnline) return {std::string(MPItemDefs::kCoinAssetID), MPTextDefs::MP_COINS_TITLE()};
            return {std::string(ItemDefs::kCoinAssetID), TextDefs::COINS_TITLE()};
        case eRewardType::COUPON:
            if (isOnline) return {std::string(MPItemDefs::kCouponAssetID), MPTextDefs::MP_COUPONS_TITLE()};
            return {std::string(ItemDefs::kCouponAssetID), TextDefs::COUPONS_TITLE()};
        case eRewardType::ITEM: return {isOnline ? MPItemDefs::AssetID(id) : ItemDefs::AssetID(id), ItemDefs::Name(id)};
        case eRewardType::KIBBO:
            return {isOnline ? MPKibboDefs::AssetID(id) : KibboDefs::AssetID(id), KibboDefs::Name(id)};
        case eRewardType::AVATAR: return {PlayerAvatarDefs::AssetID(id), PlayerAvatarDefs::Name(id)};
        default: return {};
    }
}

// Who has an avatar already gets coins for it.
ProductContentData ForThisPlayer(const ProductContentData& content) {
    if (content.rewardType != eRewardType::AVATAR) return content;
    const std::string id = content.FirstId().value_or("");
    const bool isOnline = App::currentMode == eGameMode::MULTIPLAYER;
    const auto& online = App::net->player->data;
    // Online, missing player data counts as not owned, so the avatar itself is shown.
    const bool isOwned = isOnline ? online && online->IsAvatarOwned(id) : PlayerDefs::IsAvatarOwned(id);
    if (!isOwned) return content;
    // The result is ordinary coin content, so SetUp gives it the coin icon and an amount.
    return {.quantity = isOnline ? MPPlayerAvatarDefs::kWorthIfOwned : PlayerAvatarDefs::kWorthIfOwned,
            .rewardType = eRewardType::COIN};
}

}  // namespace

void ProductContentCell::SetUp(const ProductContentData& offered) {
    // Has to come before the look and the amount, which both depend on the reward type after the
    // swap.
    const ProductContentData content = ForThisPlayer(offered);
    const Look look = LookOf(content);
    if (auto* icon = FindChild<Image>(*this, "Icon"))
        icon->SetSprite(App::assetBundle->LoadSprite(look.assetId, eSpriteAssetType::ICON));
    SetChildText(*this, "Name", look.name);
    // Kibbos and avatars show no amount. For the rest, a quantity of 5 reads "x5".
    const bool isCounted = content.rewardType != eRewardType::KIBBO && content.rewardType != eRewardType::AVATAR;
    ShowChild(*this, "Amount", isCounted);
    SetChildText(*this, "Amount/Label", Format("x{0}", content.quantity));
}

void ProductContentCell::Fill(SceneObject& row, const std::vector<ProductContentData>& contents) {
    const auto* layout = row.Get<LayoutGroup>();
    const float gap = layout ? layout->spacing.x : 0;
    // Starts at minus one gap because every cell adds its width and a gap, but there is one gap
    // fewer than cells. Three cells of 100 with a gap of 10 give -10 + 3 * 110 = 320.
    float length = -gap;
    std::size_t next = 0;
    for (const auto& child : row.children()) {
        auto* cell = child->Get<ProductContentCell>();
        // Children that are not cells are neither hidden nor measured.
        if (!cell) continue;
        child->SetActive(next < contents.size());
        // Spare cells were just hidden and add no length. If there are more contents than cells,
        // the surplus is not shown.
        if (next == contents.size()) continue;
        cell->SetUp(contents[next++]);
        length += child->transform().rect().width + gap;
    }
    const bool isRow = layout && layout->direction == LayoutGroup::Direction::Horizontal;
    // Only shrinks, never enlarges: a row 240 wide with a length of 320 is scaled to 0.75, while
    // one 400 wide stays at 1. The inner max avoids dividing by zero or a negative length when
    // there are no contents. Layouts that are not horizontal keep their size.
    const float scale = isRow ? std::min(1.f, row.transform().rect().width / std::max(1.f, length)) : 1;
    row.transform().SetLocalScale({scale, scale, 1});
}
