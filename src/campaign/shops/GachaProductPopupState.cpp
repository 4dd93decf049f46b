/*
 * Sells one capsule product. Open stores the product and its catalogue and then opens the popup,
 * whose UI is filled from them. A press on buy is checked for coupons first and for storage room
 * second; too little room leads to a question, and the purchase then waits until this popup has
 * come back in. BuyProduct takes the coupons, draws the rewards with the catalogue's rates and
 * hands them to the reward screen.
 */
#include "campaign/shops/GachaProductPopupState.h"

#include "app/App.h"
#include "app/GameDefs.h"
#include "app/GenericPopupState.h"
#include "app/SharedStatInfo.h"
#include "app/StateController.h"
#include "ui/screens/GachaProductPopupUI.h"
#include "content/KibboDefs.h"
#include "content/KibboSlotsDefs.h"
#include "content/RewardsDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"
#include "services/store/IAPPurchasePopupState.h"

REGISTER_COMPONENT(GachaProductPopupState);

// Due from the first defeated council member until the first purchase made after that.
static bool IsFirstPullHintDue() {
    return !SaveDataController::Get().player.hasPlayerPurchasedGatchaMenuFTUE &&
           PlayerDefs::DefeatedCouncilMembers() >= 1;
}

void GachaProductPopupState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Campaign/GachaProductPopup/GachaProductPopup";
    hideStateBellow = false;
    _useBackgroundFade = true;
}

void GachaProductPopupState::Open(int pullDivision, const GachaProductData& product, const GachaData& catalogue) {
    division = pullDivision;
    productData = product;
    _catalogue = catalogue;
    // Clears a yes left over from an earlier opening, which would otherwise buy this product as
    // soon as the popup is in.
    _purchaseOnTransitionIn = false;
    App::states->OpenPopup(name());
}

void GachaProductPopupState::CreateUI(SceneObject& container) {
    PlainState::CreateUI(container);
    auto& popup = static_cast<GachaProductPopupUI&>(*ui());
    const int level = KibboDefs::GetBalancedKibboLevel(eBalanceType::REWARD, false, false);
    popup.SetUp(division, productData, {level, level + 2});
    popup.ShowHint(division == KibboDefs::kDivisionRare && IsFirstPullHintDue());
    Listen(popup.BuyEvent, &GachaProductPopupState::UIBuyHandler);
    Listen(popup.BackEvent, &GachaProductPopupState::UIBackHandler);
}

void GachaProductPopupState::TransitionInComplete() {
    PlainState::TransitionInComplete();
    // The flag is read and cleared in one go, so one yes buys once, however often the popup comes
    // in again.
    if (std::exchange(_purchaseOnTransitionIn, false)) BuyProduct();
}

void GachaProductPopupState::UIBackHandler() { App::states->ClosePopup(); }

void GachaProductPopupState::UIBuyHandler() {
    if (PlayerDefs::CouponCount() < productData.cost) {
        // Too few coupons open the store and end the attempt; the player has to press buy again
        // afterwards.
        return IAPPurchasePopupState::Open(eAmplitudeIAPStoreOpenSource::GACHA);
    }
    const int count = productData.GetGuaranteedKibboCount();
    // Storage can be over its limit: with 103 of 100 places taken the room is 0, not -3, which the
    // question would show. A product that fits exactly is bought without asking.
    const int room = std::max(0, PlayerDefs::MaxKibboies() - PlayerDefs::CurrentTotalKibboCount());
    if (count <= room) return BuyProduct();
    // Only while storage can still grow does the text suggest an upgrade.
    const bool isLargest = SaveDataController::Get().player.maxKibboInStorage == KibboSlotsDefs::slots.maxKibboSlots;
    const auto text = isLargest ? TextDefs::GACHA_PRODUCT_KIBBO_COUNT_WARNING_DESC()
                                : TextDefs::GACHA_PRODUCT_KIBBO_COUNT_BUY_UPGRADE_DESC();
    auto* question = App::states->Get<GenericPopupState>();
    question->Ask(Format(text, count, room), {ToText(TextDefs::GACHA_PRODUCT_KIBBO_COUNT_WARNING_BTN())}, true,
                  {this, &GachaProductPopupState::CountWarningHandler});
    question->MarkDangerous(1);
}

// Only notes the answer, as the question is still closing; TransitionInComplete does the buying.
// Button 1 is the one marked dangerous above, so the two numbers must change together.
void GachaProductPopupState::CountWarningHandler(int button) { _purchaseOnTransitionIn = button == 1; }

// The coupons go when the rewards come: all of it is saved together.
void GachaProductPopupState::BuyProduct() {
    // Neither coupons nor room are checked here; UIBuyHandler must have done it.
    PlayerDefs::RemoveCoupon(productData.cost);
    if (IsFirstPullHintDue()) SaveDataController::Get().player.hasPlayerPurchasedGatchaMenuFTUE = true;
    // The params point into _catalogue instead of owning the promotion, with null for none, so
    // they may be used only while the catalogue stays unchanged.
    const GachaParams params{_catalogue.promotionData ? &*_catalogue.promotionData : nullptr, _catalogue.dropRates,
                             _catalogue.promotionChance};
    auto rewards = RewardsDefs::GetProductRewardDatas(eRewardSource::GACHA, productData.contents, &params);
    GameDefs::ShowRewards(
        std::make_shared<RewardInfo>(std::move(rewards), true, eStateOrigin::IAP, productData.id.value_or("")),
        eStateAction::DEACTIVATE_CURRENT);
}
