/*
 * Sells items one at a time for coins, coupons or both. The UI reports the chosen id, and the
 * handler here checks the money and the space in the bag before it asks the server. While the
 * request runs the menu is put away, and BoughtHandler brings it back with a line about the
 * outcome. A shortage of coins leads to the adverts, one of coupons to the store, and the money is
 * shown afresh on return.
 */
#include "multiplayer/shops/MPSalesmanZorvItemsState.h"

#include "app/App.h"
#include "app/Sounds.h"
#include "app/StateController.h"
#include "content/multiplayer/MPItemDefs.h"
#include "content/text/MPTextDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "multiplayer/shops/MPSalesmanZorvItemsUI.h"
#include "multiplayer/shops/MPSalesmanZorvState.h"
#include "net/NetworkController.h"
#include "net/NetworkPlayerAPI.h"
#include "profile/SaveDataController.h"
#include "services/Telemetry.h"
#include "services/store/MPIAPPurchasePopupState.h"

REGISTER_COMPONENT(MPSalesmanZorvItemsState);

void MPSalesmanZorvItemsState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Multiplayer/MPSalesmanZorvItems/MPSalesmanZorvItems";
}

void MPSalesmanZorvItemsState::Activate(SceneObject& container, Transition transInInfo) {
    PlainState::Activate(container, std::move(transInInfo));
    // The music belongs to the salesman's own state, which is asked to play it when this one is
    // activated.
    App::states->Get<MPSalesmanZorvState>()->PlayMusic();
}

MPSalesmanZorvItemsUI& MPSalesmanZorvItemsState::shop() const { return static_cast<MPSalesmanZorvItemsUI&>(*ui()); }

void MPSalesmanZorvItemsState::CreateUI(SceneObject& container) {
    PlainState::CreateUI(container);
    shop().SetUp(App::net->player->data->level, !SaveDataController::Get().settings.removeAds);
    ShowMoney();
    Listen(shop().GachaSelectedEvent, &MPSalesmanZorvItemsState::UIGachaSelectedHandler);
    Listen(shop().BuyEvent, &MPSalesmanZorvItemsState::UIBagBuyHandler);
    Listen(shop().BackEvent, &MPSalesmanZorvItemsState::UIBagBackHandler);
}

void MPSalesmanZorvItemsState::Uncache(Transition transInInfo) {
    PlainState::Uncache(std::move(transInInfo));
    ShowMoney();
}

void MPSalesmanZorvItemsState::ShowMoney() {
    if (const auto& player = App::net->player->data) shop().SetMoney(player->coins, player->coupons);
}

void MPSalesmanZorvItemsState::UIBagBuyHandler(const std::string& id) {
    const auto& player = App::net->player->data;
    if (!player) return;
    const auto name = MPItemDefs::Name(id);
    // An item can cost both currencies, and both must suffice. Coins are looked at first: for a
    // price of 100 coins and 2 coupons, a player with 50 coins and 1 coupon is sent to the
    // adverts, and one with 100 coins and 1 coupon to the store.
    if (player->coins < MPItemDefs::Cost(id)) {
        shop().Say(Format(MPTextDefs::MP_ITEM_BUY_NO_COIN(), name));
        return App::states->GoTo("MPVideoRewardState");
    }
    if (player->coupons < MPItemDefs::MPPremiumCost(id)) {
        shop().Say(Format(MPTextDefs::MP_SALESMAN_ZORV_CUSTOMIZE_NO_COUPON(), name));
        return MPIAPPurchasePopupState::Open(eAmplitudeIAPStoreOpenSource::SALESMAN_ZORVS_ITEMS);
    }
    // Whoever holds the maximum already is refused here, before a request is sent. One below it,
    // the purchase goes ahead.
    if (MPItemDefs::ItemsIndividualCount(player->items, id) >= MPItemDefs::kMaxIndividualItemCountInBag)
        return shop().Say(Format(TextDefs::REWARD_TYPE_ITEM_MAX(), name));
    shop().SetWaiting(ToText(MPTextDefs::MP_ITEM_BUY_WAIT()));
    // The callback keeps a copy of the id, which has to last until the reply arrives.
    App::net->player->BuyItem(id, {&shop(), [this, id](eBuyItemError error) { BoughtHandler(id, error); }});
}

void MPSalesmanZorvItemsState::BoughtHandler(const std::string& id, eBuyItemError error) {
    // Comes before the test for an error, so the bars show the player's current money after either
    // outcome.
    ShowMoney();
    if (error != eBuyItemError::NONE)
        return shop().SetReady(ToText(MPTextDefs::FailureOf(error, MPTextDefs::MP_ITEM_BUY_ERROR)()));
    PlayCoinSound();
    shop().SetReady(Format(TextDefs::ITEM_BOUGHT.Varied(), MPItemDefs::Name(id)));
    // Reached after a successful purchase alone, so a refused potion isn't logged.
    if (id == MPItemDefs::kShinyPotionID)
        Telemetry::Log("gameplay.shiny_potion_purchase",
                       {{"shiny_potion_purchased_which_pack", "Single Pack"},
                        {"shiny_potion_player_level", App::net->player->data->level}});
}

void MPSalesmanZorvItemsState::UIGachaSelectedHandler() { App::states->GoTo("MPGachaState"); }
void MPSalesmanZorvItemsState::UIBagBackHandler() { App::states->GoBack(); }
