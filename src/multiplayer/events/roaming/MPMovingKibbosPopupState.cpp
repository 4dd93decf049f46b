/*
 * Sells passes for the running event and leads newcomers through a short tour first. CreateUI
 * copies the active event into _mkData, and the later steps work on that copy. A purchase runs
 * from ModeSelectedHandler through AskToBuy and Buy to BoughtHandler, then CelebratePurchase,
 * which closes the popup. Meanwhile ManualUpdate compares the copy with the live event and closes
 * the popup once the event no longer sells, unless _isBusy holds it open.
 */
#include "multiplayer/events/roaming/MPMovingKibbosPopupState.h"

#include "app/App.h"
#include "app/AudioController.h"
#include "app/MPSharedStateInfo.h"
#include "app/StateController.h"
#include "content/AudioDefs.h"
#include "content/multiplayer/MPRewardData.h"
#include "content/text/MPTextDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "multiplayer/events/roaming/MPMovingKibbosDropRatePopupState.h"
#include "multiplayer/events/roaming/MPMovingKibbosPopupUI.h"
#include "multiplayer/hints/MovingKibbosFTUE.h"
#include "net/NetworkController.h"
#include "net/NetworkMovingKibbosAPI.h"
#include "net/NetworkPlayerAPI.h"
#include "net/NetworkRoomAPI.h"
#include "profile/SaveDataController.h"
#include "services/Telemetry.h"
#include "services/store/MPIAPPurchasePopupState.h"

REGISTER_COMPONENT(MPMovingKibbosPopupState);

using FTUEPhase = MovingKibbosFTUE::FTUEPhase;

static void Save() { SaveDataController::Get().Save(eSaveDataType::MULTIPLAYER); }

void MPMovingKibbosPopupState::OnCreate() {
    StateBase::OnCreate();
    hideStateBellow = false;
    _useBackgroundFade = true;
    _uiResourcePath = "UI/Multiplayer/MPMovingKibbos/MPMovingKibbosPopup";
}

MPMovingKibbosPopupUI& MPMovingKibbosPopupState::popup() const { return static_cast<MPMovingKibbosPopupUI&>(*ui()); }

void MPMovingKibbosPopupState::CreateUI(SceneObject& container) {
    PlainState::CreateUI(container);
    App::sound->PlaySoundtrack(AudioDefs::ST_ROAMING_KIBBO, AudioDefs::ST_BATTLE_V);
    // A successful purchase leaves this true up to the closing, so it has to be reset before the
    // popup is used again.
    _isBusy = false;
    const MPMovingKibbosData* active = App::net->movingKibbos->activeEvent();
    _mkData = active ? std::optional(*active) : std::nullopt;
    // With no event even the close button is off; ManualUpdate then finds nothing sold and closes
    // the popup.
    if (!_mkData) return popup().SetInteractables(false);
    popup().SetUp(*_mkData);
    if (SavedOnline().hasPlayerSeenPrePurchaseMovingKibbosFTUE) return;
    // First half of the tour: everything is off while the keeper speaks, then PointAtChances turns
    // on the two chance buttons alone. The newcomer can go on only by opening the chance popup.
    popup().SetInteractables(false);
    popup().Say(MovingKibbosFTUE::GetDialogueDataForFTUE(FTUEPhase::PrePurchaseInitial),
                {&popup(), &MPMovingKibbosPopupUI::PointAtChances});
}

void MPMovingKibbosPopupState::AddEvents() {
    Listen(popup().BackEvent, &MPMovingKibbosPopupState::Close);
    Listen(popup().ChanceSelected, &MPMovingKibbosPopupState::ChanceSelectedHandler);
    Listen(popup().ModeSelected, &MPMovingKibbosPopupState::ModeSelectedHandler);
}

void MPMovingKibbosPopupState::Uncache(Transition transInInfo) {
    PlainState::Uncache(std::move(transInInfo));
    popup().ShowMoney();
    // Second half of the tour, for a newcomer who comes back to this popup. With the flag already
    // set, only the money is refreshed.
    if (!_mkData || SavedOnline().hasPlayerSeenPrePurchaseMovingKibbosFTUE) return;
    popup().SetInteractables(false);
    // The speech gets the cycle length divided by 60, so a cycleDuration of 600 goes in as 10.
    popup().Say(MovingKibbosFTUE::GetDialogueDataForFTUE(FTUEPhase::PrePurchase, _mkData->cycleDuration / 60),
                {this, &MPMovingKibbosPopupState::HasExplainedPrices});
}

void MPMovingKibbosPopupState::HasExplainedPrices() {
    // Both flags are set once the speech is over, not when it starts, so a tour broken off earlier
    // begins again at the next opening.
    SavedOnline().hasPlayerSeenMovingKibbosMPBPopup = SavedOnline().hasPlayerSeenPrePurchaseMovingKibbosFTUE = true;
    Save();
    popup().SetInteractables(true);
}

void MPMovingKibbosPopupState::ManualUpdate(float deltaTime) {
    PlainState::ManualUpdate(deltaTime);
    // While a purchase is under way the event may end without closing the popup, so that the
    // answer and the closing speech still find it open.
    if (!IsActiveAndNotTransitioning() || _isBusy) return;
    const MPMovingKibbosData* active = App::net->movingKibbos->activeEvent();
    // The ID is compared as well as the phase: a following event may be active too, but the prices
    // on display belong to the old one.
    const bool isSold = _mkData && active && active->eventID == _mkData->eventID &&
                        active->phase == eMovingKibbosPhase::ACTIVE && !active->maintenance;
    if (!isSold) Close();
}

void MPMovingKibbosPopupState::Close() { App::states->ClosePopup(); }

void MPMovingKibbosPopupState::ChanceSelectedHandler(const MPMovingKibbosModeData& mode) {
    // Both fields must be set before OpenPopup, as the popup's CreateUI reads them. There is an
    // event to copy here, because without one the chance buttons are off.
    auto* rates = App::states->Get<MPMovingKibbosDropRatePopupState>();
    rates->mmData = *_mkData;
    rates->modeData = mode;
    App::states->OpenPopup(rates->name());
}

// ---- Buying a pass

void MPMovingKibbosPopupState::ModeSelectedHandler(const MPMovingKibbosModeData& mode) {
    const MPPlayerData& player = *App::net->player->data;
    const eCurrencyType currency = mode.Currency.currency;
    // Only a smaller balance is turned away: with an EntryCost of 10, 10 coupons go on to the
    // purchase and 9 open the store. The buttons are still on at this point, so the player can try
    // again afterwards.
    if (currency == eCurrencyType::COUPON && player.coupons < mode.EntryCost)
        return MPIAPPurchasePopupState::Open(eAmplitudeIAPStoreOpenSource::MOVING_KIBBOS);
    if (currency == eCurrencyType::COIN && player.coins < mode.EntryCost) return OfferAdvert();
    // Off from here until the player declines or the purchase fails; after a success they stay off
    // until the popup closes.
    popup().SetInteractables(false);
    if (mode.ModeID == _mkData->hardMode.ModeID) return AskToBuy(mode);
    // A pass other than the hard one comes with a warning before the question. The lambda holds
    // its own copy of the mode, because it runs after this call has returned and the reference may
    // no longer be good.
    popup().Say(MovingKibbosFTUE::Speech(MPTextDefs::MOVING_KIBBOS_MODE_WARNING()), {this, [this, mode] { AskToBuy(mode); }});
}

// For coins: the offer of the world's own Glimmet, or else the television.
void MPMovingKibbosPopupState::OfferAdvert() {
    const auto& offer = App::net->room->videoRewardGlimmetsData;
    if (!offer) return App::states->OpenAbove("MPVideoRewardState");
    // The shared info is filled before the state opens, with a copy of the room's offer, so later
    // changes to that offer don't reach it.
    MPSharedStateInfo::videoRewardGlimmetInfo = std::make_shared<MPVideoRewardGlimmetInfo>(eStateOrigin::WORLD);
    MPSharedStateInfo::videoRewardGlimmetInfo->data = std::make_shared<MPVideoRewardData>(*offer);
    App::states->OpenAbove("MPVideoRewardGlimmetState");
}

void MPMovingKibbosPopupState::AskToBuy(const MPMovingKibbosModeData& mode) {
    const bool isHard = mode.ModeID == _mkData->hardMode.ModeID;
    // The first answer buys; the second only turns the buttons back on, undoing what
    // ModeSelectedHandler switched off.
    const DecisionData decision(
        {ToText(TextDefs::DECK_SLOT_PURCHASE_BTN())}, {this, [this, mode](auto&, auto&) { Buy(mode); }},
        {this, [this](auto&, auto&) { popup().SetInteractables(true); }},
        PurchaseData(mode.Currency.currency, mode.EntryCost));
    popup().Say(MovingKibbosFTUE::Speech(
        isHard ? MPTextDefs::MOVING_KIBBOS_PURCHASE_HARD() : MPTextDefs::MOVING_KIBBOS_PURCHASE_EASY(), decision));
}

void MPMovingKibbosPopupState::Buy(const MPMovingKibbosModeData& mode) {
    // Set before the request goes out, so that ManualUpdate can't close the popup while the answer
    // is awaited.
    _isBusy = true;
    App::net->movingKibbos->RequestPurchasePass(_mkData->eventID, mode, {this, &MPMovingKibbosPopupState::BoughtHandler});
}

void MPMovingKibbosPopupState::BoughtHandler(eMovingKibbosError error, MPMovingKibbosModeData mode) {
    if (error == eMovingKibbosError::NONE) {
        Telemetry::Log("gameplay.moving_kibbos_purchase", {{"mode", mode.ModeID},
                                                           {"dimension_id", App::net->room->currentWorldId},
                                                           {"event_id", _mkData->eventID},
                                                           {"shard_id", SavedOnline().MovingKibbosShardId}});
        popup().ShowMoney();
        // _isBusy stays true and the buttons stay off on purpose: CelebratePurchase ends by
        // closing the popup.
        return void(popup().Start(CelebratePurchase(mode.ModeID == _mkData->hardMode.ModeID)));
    }
    // After an error the popup is for sale again, and ManualUpdate may close it from the next
    // update on.
    _isBusy = false;
    popup().SetInteractables(true);
}

Steps MPMovingKibbosPopupState::CelebratePurchase(bool isHard) {
    // The answer can arrive while the purchase speech is still on display, and there is just one
    // dialogue to speak through.
    co_await Until([this] { return !popup().IsTalking(); });
    const Callback<> close{this, &MPMovingKibbosPopupState::Close};
    // Marks the long explanation as seen and tells whether it already was. The first purchase gets
    // the explanation, later ones a single line; isHard picks the wording in both cases.
    if (std::exchange(SavedOnline().hasPlayerSeenPostPurchaseMovingKibbosFTUE, true)) {
        popup().Say(MovingKibbosFTUE::Speech(isHard ? MPTextDefs::MOVING_KIBBOS_POST_PURCHASE_HARD()
                                                    : MPTextDefs::MOVING_KIBBOS_POST_PURCHASE_EASY()),
                    close);
        co_return;
    }
    popup().Say(MovingKibbosFTUE::GetDialogueDataForFTUE(isHard ? FTUEPhase::PostPurchaseHardMode
                                                                : FTUEPhase::PostPurchaseEasyMode),
                {this, [this] {
                    // The flag changed above only in memory; it is saved when the explanation has
                    // been heard to the end.
                    Save();
                    Close();
                }});
}
