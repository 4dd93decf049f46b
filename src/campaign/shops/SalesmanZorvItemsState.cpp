/*
 * Connects the salesman's shelves to the purchase rules, the save and the neighbouring states. The
 * screen reports what was pressed, and a purchase is settled here at once, with its outcome
 * returned to the screen as text. The other buttons lead on to the capsule machines, to videos for
 * coins, or back.
 */
#include "campaign/shops/SalesmanZorvItemsState.h"

#include "app/App.h"
#include "app/SharedStatInfo.h"
#include "app/Sounds.h"
#include "app/StateController.h"
#include "campaign/shops/SalesmanZorvItemsUI.h"
#include "campaign/shops/SalesmanZorvState.h"
#include "campaign/shops/VideoRewardState.h"
#include "content/AdvertOffers.h"
#include "content/ItemDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "profile/SaveDataController.h"
#include "profile/VideoRewardDefs.h"

REGISTER_COMPONENT(SalesmanZorvItemsState);

void SalesmanZorvItemsState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Campaign/SalesmanZorvItems/SalesmanZorvItems";
}

void SalesmanZorvItemsState::Activate(SceneObject& container, Transition transInInfo) {
    PlainState::Activate(container, std::move(transInInfo));
    App::states->Get<SalesmanZorvState>()->PlayMusic();
}

// Valid only after PlainState::CreateUI, and the cast trusts that the resource named in OnCreate
// carries this screen.
SalesmanZorvItemsUI& SalesmanZorvItemsState::shop() const { return static_cast<SalesmanZorvItemsUI&>(*ui()); }

void SalesmanZorvItemsState::CreateUI(SceneObject& container) {
    PlainState::CreateUI(container);
    shop().SetUp();
    Listen(shop().GachaSelectedEvent, &SalesmanZorvItemsState::UIGachaSelectedHandler);
    Listen(shop().BuyEvent, &SalesmanZorvItemsState::UIBagBuyHandler);
    Listen(shop().BackEvent, &SalesmanZorvItemsState::UIBagBackHandler);
    Listen(shop().GetCoinsEvent, &SalesmanZorvItemsState::UIGetCoinsHandler);
}

void SalesmanZorvItemsState::UIBagBuyHandler(const std::string& id) {
    // A result here is the text of a refusal, and an empty one means the item was bought. Refusals
    // return early, so neither the coin sound nor the save happens for them.
    const auto refusal = ItemDefs::PurchaseItem(id, eCampaignLocationType::NONE);
    if (refusal) return shop().PurchaseComplete(*refusal);
    PlayCoinSound();
    SaveDataController::Get().Save(eSaveDataType::PLAYER);
    shop().PurchaseComplete(Format(TextDefs::ITEM_BOUGHT.Varied(), ItemDefs::Name(id)));
}

void SalesmanZorvItemsState::UIGachaSelectedHandler() {
    // Filled in before the switch, so that the destination is in place when AssetBundleState comes
    // up.
    SharedStatInfo::assetBundleInfo = std::make_shared<AssetBundleInfo>(AssetBundleInfo{"GachaState", "GachaState"});
    App::states->GoTo("AssetBundleState");
}

void SalesmanZorvItemsState::UIBagBackHandler() { App::states->GoBack(); }
void SalesmanZorvItemsState::UIGetCoinsHandler() { VideoRewardState::Open(std::string(AdvertOffers::kStore)); }
