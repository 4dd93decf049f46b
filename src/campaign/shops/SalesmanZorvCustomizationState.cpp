/*
 * Runs the avatar wardrobe: it turns the player's progress and belongings into a list of offers
 * and carries out what is picked. The screen receives finished offers, with state and spoken line
 * already decided, and answers through events. A successful purchase and a plain change of avatar
 * both end in Wear, which updates the profile, saves it and rebuilds the offers from it.
 */
#include "campaign/shops/SalesmanZorvCustomizationState.h"

#include "app/App.h"
#include "app/Sounds.h"
#include "app/StateController.h"
#include "content/AdvertOffers.h"
#include "ui/screens/SalesmanZorvCustomizationUI.h"
#include "campaign/shops/VideoRewardState.h"
#include "content/PlayerAvatarDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"
#include "profile/VideoRewardDefs.h"
#include "services/store/IAPPurchasePopupState.h"

REGISTER_COMPONENT(SalesmanZorvCustomizationState);

void SalesmanZorvCustomizationState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Campaign/SalesmanZorvCustomization/SalesmanZorvCustomization";
}

// The cast is unchecked: it relies on the resource named in OnCreate carrying this type of screen,
// and on CreateUI having run.
SalesmanZorvCustomizationUI& SalesmanZorvCustomizationState::wardrobe() const {
    return static_cast<SalesmanZorvCustomizationUI&>(*ui());
}

void SalesmanZorvCustomizationState::CreateUI(SceneObject& container) {
    PlainState::CreateUI(container);
    wardrobe().SetUp(Avatars());
    Listen(wardrobe().UseEvent, &SalesmanZorvCustomizationState::Wear);
    Listen(wardrobe().BuyEvent, &SalesmanZorvCustomizationState::UIBuyHandler);
    Listen(wardrobe().BackEvent, &SalesmanZorvCustomizationState::UIBackHandler);
}

// The order of the tests decides the line: a lock comes before everything, and the current avatar
// before the owned line it would otherwise get. A requirement of 1 has its own wording, while 3 is
// formatted into the plural text.
static std::string LineFor(const std::string& id, eAvatarCellState state) {
    if (state == eAvatarCellState::LOCKED) {
        const int members = PlayerAvatarDefs::CouncilRequirement(id);
        return members == 1 ? ToText(TextDefs::SALESMAN_ZORV_CUSTOMIZE_LOCKED_SELECTED_DIAL())
                            : Format(TextDefs::SALESMAN_ZORV_CUSTOMIZE_LOCKED_SELECTED_PLUR_DIAL(), members);
    }
    if (id == PlayerDefs::AvatarID()) return ToText(TextDefs::SALESMAN_ZORV_CUSTOMIZE_CURRENT_SELECTED_DIAL());
    const auto name = PlayerAvatarDefs::Name(id);
    if (state == eAvatarCellState::OWNED) return Format(TextDefs::SALESMAN_ZORV_CUSTOMIZE_OWNED_SELECTED_DIAL(), name);
    return Format(TextDefs::SALESMAN_ZORV_CUSTOMIZE_BUY_SELECTED_COIN_DIAL(), name, 0);
}

// Here they cost nothing.
std::vector<AvatarOffer> SalesmanZorvCustomizationState::Avatars() {
    std::vector<AvatarOffer> avatars;
    for (const auto& id : PlayerAvatarDefs::OrderAvatarsByOwnership(PlayerAvatarDefs::GetIDs({}))) {
        const bool isOwned = PlayerDefs::IsAvatarOwned(id);
        // Ownership beats the lock, so an avatar the player already has stays usable whatever its
        // council requirement.
        const bool isLocked =
            !isOwned && PlayerAvatarDefs::IsAvatarLockedForCouncilLevel(id, PlayerDefs::DefeatedCouncilMembers());
        // A negative cost removes an avatar only when it is neither owned nor locked, so a locked
        // one with a cost of -1 is still listed.
        if (!isLocked && !isOwned && PlayerAvatarDefs::Cost(id) < 0) continue;  // not on offer
        const eAvatarCellState state = isLocked  ? eAvatarCellState::LOCKED
                                       : isOwned ? eAvatarCellState::OWNED
                                                 : eAvatarCellState::UNLOCKED;
        // isWorn compares pictures, not IDs, so two avatars with the same asset would both be
        // marked, while the line goes by ID.
        avatars.push_back({.id = id,
                           .assetID = PlayerAvatarDefs::AssetID(id),
                           .name = PlayerAvatarDefs::Name(id),
                           .state = state,
                           .isWorn = PlayerDefs::AssetID() == PlayerAvatarDefs::AssetID(id),
                           .line = LineFor(id, state)});
    }
    return avatars;
}

void SalesmanZorvCustomizationState::Wear(const std::string& id) {
    // The profile changes first because Avatars reads it afresh. The confirmation is spoken after
    // the refresh, so it is the last line given to the screen.
    PlayerDefs::SetAvatarID(id);
    SaveDataController::Get().Save(eSaveDataType::PLAYER);
    wardrobe().Refresh(Avatars());
    wardrobe().Say(Format(TextDefs::SALESMAN_ZORV_CUSTOMIZE_USED(), PlayerAvatarDefs::Name(id)));
}

void SalesmanZorvCustomizationState::UIBuyHandler(const std::string& id) {
    std::optional<std::string> text;
    // A refused purchase changes nothing that is worn. It leads to a source of the currency
    // instead: videos for coins, the store for coupons.
    if (!PlayerDefs::PurchaseAvatar(id, text)) {
        const eCurrencyType currency = PlayerAvatarDefs::CurrencyType(id);
        if (currency == eCurrencyType::COIN) VideoRewardState::Open(std::string(AdvertOffers::kStore));
        if (currency == eCurrencyType::COUPON)
            IAPPurchasePopupState::Open(eAmplitudeIAPStoreOpenSource::SALEMAN_ZORVS_CUSTOMIZE);
        return;
    }
    PlayCoinSound();
    // Wear writes the player's save, so the purchase needs no save of its own.
    Wear(id);
}

void SalesmanZorvCustomizationState::UIBackHandler() { App::states->GoBack(); }
