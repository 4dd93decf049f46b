/*
 * Runs the shop of the active sale: the widgets ask to buy, this state checks the coupons, sends
 * the request and reacts to the answer. A successful purchase makes a battle due, and
 * ForceQuennaBattleChoice offers it as soon as the screen is free. _isBattleDue and _isBattleNew
 * carry that debt across moments when the screen is covered or changing; TransitionInComplete
 * picks it up again. Newcomers hear an explanation there instead.
 */
#include "multiplayer/events/sale/MPZoraSaleActiveState.h"

#include "app/App.h"
#include "app/Sounds.h"
#include "app/StateController.h"
#include "content/text/MPTextDefs.h"
#include "engine/templates/ComponentType.h"
#include "multiplayer/events/sale/MPZoraSaleActiveUI.h"
#include "multiplayer/hints/LTEFTUE.h"
#include "net/NetworkBattleAPI.h"
#include "net/NetworkController.h"
#include "net/NetworkPlayerAPI.h"
#include "net/NetworkRoomAPI.h"
#include "net/NetworkZoraSaleAPI.h"
#include "profile/SaveDataController.h"
#include "services/Telemetry.h"
#include "services/store/MPIAPPurchasePopupState.h"

REGISTER_COMPONENT(MPZoraSaleActiveState);

using enum LTEFTUE::eZoraSaleQuennaVariant;

void MPZoraSaleActiveState::OnCreate() {
    SaleScreen::OnCreate();
    _uiResourcePath = "UI/Multiplayer/MPZoraSale/MPZoraSaleActive";
}

MPZoraSaleActiveUI& MPZoraSaleActiveState::shop() const { return static_cast<MPZoraSaleActiveUI&>(*ui()); }

void MPZoraSaleActiveState::CreateUI(SceneObject& container) {
    SaleScreen::CreateUI(container);
    if (sale()) shop().SetUp(*sale());
    // Battles left over from earlier purchases count as due at once, but not as new, which gives
    // them the "owed" wording.
    _isBattleDue = sale() && sale()->battles > 0;
    _isBattleNew = false;
    ShowCoupons();
}

void MPZoraSaleActiveState::AddEvents() {
    SaleScreen::AddEvents();
    Listen(shop().GetCouponsEvent, &MPZoraSaleActiveState::UIGetCouponsHandler);
    Listen(shop().BuyItemEvent, &MPZoraSaleActiveState::UIBuyItemHandler);
    Listen(shop().BuyPackEvent, &MPZoraSaleActiveState::UIBuyPackHandler);
    Listen(App::net->battle->StartEvent, &MPZoraSaleActiveState::NetBattleStartHandler);
    Listen(App::net->room->LTEChangedEvent, &MPZoraSaleActiveState::SaleChangedHandler);
}

void MPZoraSaleActiveState::TransitionInComplete() {
    SaleScreen::TransitionInComplete();
    ShowCoupons();
    // Nothing is said without a running sale or over a speech that is already going on.
    if (!sale() || sale()->phase != eLTEPhase::ACTIVE || shop().IsSpeaking()) return;
    // The explanation goes first. A due battle isn't dropped by it, since _isBattleDue stays as it
    // is.
    if (!App::saveData->multiplayer.hasPlayerCompletedZoraSaleShopBattleFTUE) Explain();
    else if (_isBattleDue) ForceQuennaBattleChoice();
}

void MPZoraSaleActiveState::Explain() {
    shop().Speak(
        DialogueData(
            {LTEFTUE::CreateZoraSaleFTUEDialogueEntry(MPTextDefs::ZORA_SALE_FTUE_ACTIVE_QUENNA_SHOP_1()),
             LTEFTUE::CreateZoraSaleFTUEDialogueEntry(MPTextDefs::ZORA_SALE_FTUE_ACTIVE_QUENNA_SHOP_2(), BATTLE),
             LTEFTUE::CreateZoraSaleFTUEDialogueEntry(MPTextDefs::ZORA_SALE_FTUE_ACTIVE_QUENNA_SHOP_3())}),
        {this, [this] {
             // Runs after the last of the three entries. The flag is saved here and not at the
             // start, so leaving midway brings the explanation back next time.
             shop().PointAtBack();
             App::saveData->multiplayer.hasPlayerCompletedZoraSaleShopBattleFTUE = true;
             App::saveData->Save(eSaveDataType::MULTIPLAYER);
         }});
}

// ---- Buying

void MPZoraSaleActiveState::ShowCoupons() {
    // The player's data may not be there yet; the bar then keeps what it shows.
    if (const auto& player = App::net->player->data) shop().SetCoupons(player->coupons);
}

void MPZoraSaleActiveState::SaleChangedHandler(const std::shared_ptr<MPLTEEventData>& event) {
    // Changes to other events are ignored. Only the pack is redrawn; the item cells stay as SetUp
    // made them.
    if (event == sale()) shop().RefreshPack(*sale());
}

void MPZoraSaleActiveState::UIGetCouponsHandler() {
    MPIAPPurchasePopupState::Open(eAmplitudeIAPStoreOpenSource::ZORA_SALE);
}

bool MPZoraSaleActiveState::CanPay(int coupons) {
    const auto& player = App::net->player->data;
    // Checked against the current balance when the request is about to go out, after the widgets
    // asked their question. A cost of 30 is met by exactly 30 coupons; missing player data counts
    // as being short.
    if (player && player->coupons >= coupons) return true;
    UIGetCouponsHandler();
    return false;
}

void MPZoraSaleActiveState::UIBuyItemHandler(const MPZoraSaleData::ZoraSaleItem& item) {
    if (CanPay(item.cost))
        App::net->zoraSale->RequestPurchaseItem(sale(), item, {this, &MPZoraSaleActiveState::ItemBoughtHandler});
}

void MPZoraSaleActiveState::ItemBoughtHandler(eZoraSaleError error) {
    // On an error no battle becomes due and the shop stays as it was.
    if (error != eZoraSaleError::NONE) return;
    PlayCoinSound();
    // Set before the check below: if the answer comes while the screen is covered or in
    // transition, the flags remain and TransitionInComplete makes the offer later.
    _isBattleDue = _isBattleNew = true;
    if (!IsActiveAndNotTransitioning()) return;
    ShowCoupons();
    ForceQuennaBattleChoice();
}

void MPZoraSaleActiveState::UIBuyPackHandler() {
    if (CanPay(sale()->pack_cost))
        App::net->zoraSale->RequestPurchasePack(sale(), {this, &MPZoraSaleActiveState::PackBoughtHandler});
}

void MPZoraSaleActiveState::PackBoughtHandler(eZoraSaleError error) {
    if (error != eZoraSaleError::NONE) return;
    // The battle isn't offered here, because the reward screen comes first. This state goes to the
    // cache meanwhile, and the flags wait for its next TransitionInComplete.
    _isBattleDue = _isBattleNew = true;
    if (status == eStateStatus::ACTIVE)
        App::states->Set("MPRewardState", WhiteFade(.05f), WhiteFade(.2f), true, eStateAction::ADD_CURRENT_TO_CACHE);
}

// ---- The battle

void MPZoraSaleActiveState::ForceQuennaBattleChoice() {
    // Cleared before she speaks, so one debt isn't brought up twice during a visit. Declining
    // doesn't change sale()->battles here, and CreateUI reads that again.
    _isBattleDue = false;
    // Reads and clears the flag in one step: the first offer after a purchase is a challenge, and
    // one without a fresh purchase is a reminder of what is owed.
    const LocalizedText text = std::exchange(_isBattleNew, false) ? MPTextDefs::ZORA_SALE_QUENNA_BATTLE_CHALLENGE
                                                                  : MPTextDefs::ZORA_SALE_QUENNA_BATTLE_OWED;
    // Accepting sends the request for the battle; declining has no callback.
    DecisionData choice(
        {MPTextDefs::MP_USER_BOX_ACCEPT_BTN().value_or(""), MPTextDefs::MP_USER_BOX_DECLINED_BTN().value_or("")},
        {this, [this](auto&, auto&) { UIBattleHandler(); }}, {}, eConsent::FREE);
    shop().Speak(DialogueData(
        {LTEFTUE::CreateZoraSaleFTUEDialogueEntry(text.Varied(), BATTLE)},
        std::move(choice)));
}

// The world below opens the battle when the server begins it.
void MPZoraSaleActiveState::UIBattleHandler() { App::net->zoraSale->RequestQuennaBattle(sale()); }

void MPZoraSaleActiveState::NetBattleStartHandler(std::string, std::shared_ptr<MPOpponentData>) {
    // Only records the start; neither argument is used.
    Telemetry::Log("zora_sale.battle_start", {{"event_phase", NameOf(sale()->phase)}, {"event_id", sale()->id}});
}
