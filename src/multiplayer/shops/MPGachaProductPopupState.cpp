/*
 * Shows one capsule offer and carries its purchase through to the rewards. Open stores the offer
 * before the popup is opened, and building the UI reads it from there. A press on the buy button
 * passes the checks for coupons and room, and then either sends the request or asks the player
 * first. The answer to that question is merely noted in a flag, and the purchase starts once this
 * popup has finished coming in again. The server's reply ends in an error message or in the reward
 * display.
 */
#include "multiplayer/shops/MPGachaProductPopupState.h"

#include "app/App.h"
#include "app/GameDefs.h"
#include "app/GenericPopupState.h"
#include "app/MPSharedStateInfo.h"
#include "app/StateController.h"
#include "content/multiplayer/MPWorldDefs.h"
#include "content/text/MPTextDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "net/NetworkController.h"
#include "net/NetworkGeneralAPI.h"
#include "net/NetworkPlayerAPI.h"
#include "services/store/MPIAPPurchasePopupState.h"
#include "ui/screens/GachaProductPopupUI.h"

REGISTER_COMPONENT(MPGachaProductPopupState);

void MPGachaProductPopupState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Multiplayer/MPGachaProductPopup/MPGachaProductPopup";
    hideStateBellow = false;
    _useBackgroundFade = true;
}

GachaProductPopupUI& MPGachaProductPopupState::popup() const { return static_cast<GachaProductPopupUI&>(*ui()); }

void MPGachaProductPopupState::Open(int pullDivision, const GachaProductData& product) {
    // Both must be set before OpenPopup, because CreateUI reads them. The product is copied, so
    // the caller's own may go away afterwards. Clearing the flag keeps an answer given for an
    // earlier offer from buying this one.
    division = pullDivision;
    productData = product;
    _purchaseOnTransitionIn = false;
    App::states->OpenPopup(name());
}

void MPGachaProductPopupState::CreateUI(SceneObject& container) {
    PlainState::CreateUI(container);
    // An offer without a level range is shown as level 1 to 1.
    popup().SetUp(division, productData, productData.kibboLevel.value_or(Range(1, 1)));
    popup().ShowHint(false);
    std::vector<bool> isUnlocked;
    for (const char* world : {"1", "2", "3", "4"}) {
        const auto lock = MPWorldDefs::levelLocks.find(world);
        // A world without an entry in levelLocks counts as locked. The minimum itself is enough:
        // with a minimum of 10, level 10 opens the world and level 9 doesn't.
        isUnlocked.push_back(lock != MPWorldDefs::levelLocks.end() &&
                             App::net->player->data->level >= lock->second.Minimum);
    }
    popup().SetWorlds(isUnlocked);
    Listen(popup().BuyEvent, &MPGachaProductPopupState::UIBuyHandler);
    Listen(popup().BackEvent, &MPGachaProductPopupState::UIBackHandler);
}

void MPGachaProductPopupState::Uncache(Transition transInInfo) {
    PlainState::Uncache(std::move(transInInfo));
    // BuyProduct switches the button off, and this is where it comes on again when the player
    // returns from a message or from the rewards.
    popup().EnableBuyBtn(!_purchaseOnTransitionIn);  // or a second capsule could be bought meanwhile
}

void MPGachaProductPopupState::TransitionInComplete() {
    PlainState::TransitionInComplete();
    // The flag is cleared while it is read, so the next time the popup comes in it doesn't buy
    // once more.
    if (std::exchange(_purchaseOnTransitionIn, false)) BuyProduct();
}

void MPGachaProductPopupState::UIBackHandler() { App::states->ClosePopup(); }

void MPGachaProductPopupState::UIBuyHandler() {
    const auto& player = App::net->player->data;
    if (!player) return;
    if (player->coupons < productData.cost) return MPIAPPurchasePopupState::Open(eAmplitudeIAPStoreOpenSource::GACHA);
    const int count = productData.GetGuaranteedKibboCount();
    const int room = std::max(0, MPPlayerData::kKibboSlots - static_cast<int>(player->kibboies.size()));
    // An exact fit needs no question: 3 guaranteed Kibbos and room for 3 are bought at once, while
    // 5 with room for 3 bring up the question with both numbers in it.
    if (count <= room) return BuyProduct();
    const bool isLargest = player->ownedKibboSlots == MPPlayerData::kKibboSlots;
    const auto text = isLargest ? TextDefs::GACHA_PRODUCT_KIBBO_COUNT_WARNING_DESC()
                                : TextDefs::GACHA_PRODUCT_KIBBO_COUNT_BUY_UPGRADE_DESC();
    auto* question = App::states->Get<GenericPopupState>();
    question->Ask(Format(text, count, room), {ToText(TextDefs::GACHA_PRODUCT_KIBBO_COUNT_WARNING_BTN())}, true,
                  {this, &MPGachaProductPopupState::CountWarningHandler});
    question->MarkDangerous(1);
}

// Button 1 is the one marked as dangerous above. Another answer leaves the flag false, and then
// nothing is bought.
void MPGachaProductPopupState::CountWarningHandler(int button) { _purchaseOnTransitionIn = button == 1; }

void MPGachaProductPopupState::BuyProduct() {
    popup().EnableBuyBtn(false);
    App::net->general->PurchaseMultiplayerGacha(
        productData.id.value_or(""), {&popup(), [this](RewardList rewards, ePullMultiplayerGachaError error) {
                                          BoughtHandler(std::move(rewards), error);
                                      }});
}

void MPGachaProductPopupState::BoughtHandler(RewardList rewards, ePullMultiplayerGachaError error) {
    if (error != ePullMultiplayerGachaError::NONE) {
        return App::states->Get<GenericPopupState>()->Ask(
            ToText(MPTextDefs::FailureOf(error, MPTextDefs::MP_GACHA_PRODUCT_ERROR_DIAL)()), {}, true, {});
    }
    GameDefs::ShowRewards(std::make_shared<MPRewardInfo>(eStateOrigin::COUPON_USE, std::move(rewards),
                                                         productData.id.value_or(""), eMPRewardConfirmation::SUCCESS),
                          false);
}
