/*
 * Lets the player buy and wear avatars at the salesman's online. The list of offers is worked out
 * anew from the definitions, the campaign progress and the online player whenever it is shown or
 * refreshed. Buying and wearing are requests to the server: the wardrobe is set to waiting, and
 * the reply leads to DisplayPurchaseComplete or DisplayFailure, which both make it ready again.
 * Whoever lacks the money is sent to the adverts for coins or to the store for coupons.
 */
#include "multiplayer/shops/MPSalesmanZorvCustomizationState.h"

#include "app/App.h"
#include "app/Sounds.h"
#include "app/StateController.h"
#include "content/PlayerAvatarDefs.h"
#include "content/multiplayer/MPPlayerAvatarDefs.h"
#include "content/text/MPTextDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "net/NetworkController.h"
#include "net/NetworkPlayerAPI.h"
#include "profile/PlayerDefs.h"
#include "services/store/MPIAPPurchasePopupState.h"
#include "ui/Child.h"
#include "ui/CurrencyBar.h"
#include "ui/screens/SalesmanZorvCustomizationUI.h"

REGISTER_COMPONENT(MPSalesmanZorvCustomizationState);

void MPSalesmanZorvCustomizationState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Multiplayer/MPSalesmanZorvCustomization/MPSalesmanZorvCustomization";
}

SalesmanZorvCustomizationUI& MPSalesmanZorvCustomizationState::wardrobe() const {
    return static_cast<SalesmanZorvCustomizationUI&>(*ui());
}

void MPSalesmanZorvCustomizationState::CreateUI(SceneObject& container) {
    PlainState::CreateUI(container);
    wardrobe().SetUp(Avatars());
    ShowMoney();
    Listen(wardrobe().UseEvent, &MPSalesmanZorvCustomizationState::UIUseHandler);
    Listen(wardrobe().BuyEvent, &MPSalesmanZorvCustomizationState::UIBuyHandler);
    Listen(wardrobe().BackEvent, &MPSalesmanZorvCustomizationState::UIBackHandler);
}

void MPSalesmanZorvCustomizationState::Uncache(Transition transInInfo) {
    PlainState::Uncache(std::move(transInInfo));
    // The player may come back from the adverts or the store with more money than before.
    ShowMoney();
}

void MPSalesmanZorvCustomizationState::ShowMoney() {
    const auto& player = App::net->player->data;
    if (!player) return;
    FindChild<CurrencyBar>(wardrobe(), "CoinBar")->TweenCount(player->coins);
    FindChild<CurrencyBar>(wardrobe(), "CouponBar")->TweenCount(player->coupons);
}

// ---- What there is

static eAvatarCellState StateOf(const std::string& id) {
    // Ownership in either the campaign or the online worlds is enough. It is tested before the
    // council lock, so an avatar that the player already has isn't shown as locked.
    if (PlayerDefs::IsAvatarOwned(id) || App::net->player->data->IsAvatarOwned(id)) return eAvatarCellState::OWNED;
    if (PlayerAvatarDefs::IsAvatarLockedForCouncilLevel(id, PlayerDefs::DefeatedCouncilMembers()))
        return eAvatarCellState::LOCKED;
    // A free avatar counts as owned and can be put on without a purchase. If the online player
    // doesn't have it yet, UIUseHandler takes it through MigrateAvatars first.
    return MPPlayerAvatarDefs::Cost(id) == 0 ? eAvatarCellState::OWNED : eAvatarCellState::UNLOCKED;
}

static std::string LineFor(const std::string& id, eAvatarCellState state) {
    const auto name = MPPlayerAvatarDefs::Name(id);
    const int cost = MPPlayerAvatarDefs::Cost(id), members = PlayerAvatarDefs::CouncilRequirement(id);
    // The order of the tests matters from here on. A locked avatar is told apart first, since its
    // line names the council members still required and not a price.
    if (state == eAvatarCellState::LOCKED)
        return members == 1 ? ToText(MPTextDefs::MP_SALESMAN_ZORV_CUSTOMIZE_LOCKED_SELECTED_DIAL())
                            : Format(MPTextDefs::MP_SALESMAN_ZORV_CUSTOMIZE_LOCKED_SELECTED_PLUR_DIAL(), members);
    // Must come before the test for OWNED, or the avatar being worn would get the same line as the
    // others that the player has.
    if (id == App::net->player->data->avatarId)
        return ToText(TextDefs::SALESMAN_ZORV_CUSTOMIZE_CURRENT_SELECTED_DIAL());
    if (state == eAvatarCellState::OWNED) return Format(TextDefs::SALESMAN_ZORV_CUSTOMIZE_OWNED_SELECTED_DIAL(), name);
    if (MPPlayerAvatarDefs::CurrencyType(id) == eCurrencyType::COIN)
        return Format(MPTextDefs::MP_SALESMAN_ZORV_CUSTOMIZE_BUY_SELECTED_COIN_DIAL(), name, cost);
    // Coupons have a separate text for a cost of 1, coins don't.
    return Format(cost == 1 ? MPTextDefs::MP_SALESMAN_ZORV_CUSTOMIZE_BUY_SELECTED_COUPON_DIAL()
                            : MPTextDefs::MP_SALESMAN_ZORV_CUSTOMIZE_BUY_SELECTED_COUPON_PLUR_DIAL(),
                  name, cost);
}

// The one that is worn comes first, then the player's others.
std::vector<AvatarOffer> MPSalesmanZorvCustomizationState::Avatars() {
    std::vector<AvatarOffer> avatars;
    for (const std::string& id : MPPlayerAvatarDefs::GetAvatarIDs()) {
        const eAvatarCellState state = StateOf(id);
        // A negative cost means that the avatar can't be bought. With a cost of -1 it is left out
        // if it would be for sale, but stays in the list if the player owns it or if it is locked.
        if (state == eAvatarCellState::UNLOCKED && MPPlayerAvatarDefs::Cost(id) < 0) continue;  // not on offer
        avatars.push_back({id, MPPlayerAvatarDefs::AssetID(id), MPPlayerAvatarDefs::Name(id), state,
                           MPPlayerAvatarDefs::CurrencyType(id), MPPlayerAvatarDefs::Cost(id),
                           id == App::net->player->data->avatarId, LineFor(id, state)});
    }
    // The sort is stable, so the order of GetAvatarIDs is kept within a group. If A is for sale, B
    // owned, C worn and D owned, the result is C, B, D, A.
    std::ranges::stable_sort(avatars, {}, [](const AvatarOffer& avatar) {
        return avatar.isWorn ? 0 : avatar.state == eAvatarCellState::OWNED ? 1 : 2;
    });
    return avatars;
}

// ---- Buying and wearing

void MPSalesmanZorvCustomizationState::UIBuyHandler(const std::string& id) {
    const auto& player = App::net->player->data;
    if (!player) return;
    const auto name = MPPlayerAvatarDefs::Name(id);
    const int cost = MPPlayerAvatarDefs::Cost(id);
    const bool isForCoins = MPPlayerAvatarDefs::CurrencyType(id) == eCurrencyType::COIN;
    // Having exactly the cost is enough: 200 coins buy an avatar for 200, and 199 lead to the
    // adverts.
    if (isForCoins && player->coins < cost) {
        wardrobe().Say(Format(MPTextDefs::MP_SALESMAN_ZORV_CUSTOMIZE_NO_COIN(), name));
        return App::states->GoTo("MPVideoRewardState");
    }
    if (!isForCoins && player->coupons < cost) {
        wardrobe().Say(Format(MPTextDefs::MP_SALESMAN_ZORV_CUSTOMIZE_NO_COUPON(), name));
        return MPIAPPurchasePopupState::Open(eAmplitudeIAPStoreOpenSource::SALEMAN_ZORVS_CUSTOMIZE);
    }
    // From here on each outcome has to pass through SetReady, or the wardrobe would go on waiting.
    wardrobe().SetWaiting(ToText(MPTextDefs::MP_SALESMAN_ZORV_CUSTOMIZE_WAIT()));
    // The id is copied into the callback, because the reference may no longer be valid when the
    // server replies.
    App::net->player->BuyAvatar(
        id, {&wardrobe(), [this, id](eBuyAvatarError error) {
                 if (error != eBuyAvatarError::NONE)
                     return DisplayFailure(
                         ToText(MPTextDefs::FailureOf(error, MPTextDefs::MP_SALESMAN_ZORV_CUSTOMIZE_BUY_ERROR)()));
                 PlayCoinSound();
                 // The bars are brought up to date after a success, as a failed purchase leads
                 // straight to DisplayFailure.
                 ShowMoney();
                 DisplayPurchaseComplete(id);
             }});
}

// What belongs to the player in the campaign alone is made known to the server first. It costs nothing.
void MPSalesmanZorvCustomizationState::UIUseHandler(const std::string& id) {
    const auto& player = App::net->player->data;
    if (!player) return;
    wardrobe().SetWaiting(ToText(MPTextDefs::MP_SALESMAN_ZORV_CUSTOMIZE_WAIT()));
    // The online player's own list decides here, not StateOf, which also counts campaign avatars
    // and free ones as owned.
    if (player->IsAvatarOwned(id)) return Wear(id);
    App::net->player->MigrateAvatars({id}, {&wardrobe(), [this, id](eMigrateSPAvatarsError error) {
        // Wearing waits for the migration to succeed. If it fails, the player stays in the old
        // avatar and gets the same line as when wearing itself fails.
        if (error == eMigrateSPAvatarsError::NONE) Wear(id);
        else DisplayFailure(ToText(MPTextDefs::MP_SALESMAN_ZORV_CUSTOMIZE_USE_ERROR()));
    }});
}

// Expects the wardrobe to be waiting already, as UIUseHandler sees to, and ends the wait with
// either reply.
void MPSalesmanZorvCustomizationState::Wear(const std::string& id) {
    App::net->player->UseAvatar(id, {&wardrobe(), [this, id](eUseAvatarError error) {
        if (error == eUseAvatarError::NONE) DisplayPurchaseComplete(id);
        else DisplayFailure(ToText(MPTextDefs::MP_SALESMAN_ZORV_CUSTOMIZE_USE_ERROR()));
    }});
}

void MPSalesmanZorvCustomizationState::DisplayPurchaseComplete(const std::string& id) {
    wardrobe().SetReady();
    // The whole list is built again, since the states, the lines and the order all depend on what
    // is owned and worn now.
    wardrobe().Refresh(Avatars());
    wardrobe().Say(Format(TextDefs::SALESMAN_ZORV_CUSTOMIZE_USED(), MPPlayerAvatarDefs::Name(id)));
}

void MPSalesmanZorvCustomizationState::DisplayFailure(const std::string& line) {
    wardrobe().SetReady();
    wardrobe().Say(line);
}

void MPSalesmanZorvCustomizationState::UIBackHandler() { App::states->GoBack(); }
