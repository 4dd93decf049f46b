/*
 * Shows a trade or an offer while it is put together, and again once it is made. SetUp takes the
 * whole draft and sets text, Kibbos, price and buttons from it; SideSelected then decides whether
 * the chosen side can be changed. A price is put to the player by OfferPurchase, which calls back
 * only after a yes and the end of the dialogue.
 */
#include "multiplayer/trading/TradeDraftUI.h"

#include "content/NPCDefs.h"
#include "content/text/MPTextDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Label.h"
#include "ui/MenuBase.h"
#include "ui/dialogue/DialogueUI.h"

REGISTER_COMPONENT(TradeDraftUI);

void TradeDraftUI::SetLabels() {
    TradePairUI::SetLabels();
    menu().SetBtnTitle(kSelectButton, ToText(MPTextDefs::MP_TRADE_SELECT_BTN()));
    menu().SetBtnTitle(kConfirmButton, ToText(MPTextDefs::MP_TRADE_CONFIRM_BTN()));
    menu().SetBtnTitle(kCancelButton, ToText(MPTextDefs::MP_TRADE_CANCEL_BTN()));
}

void TradeDraftUI::SetUp(const Draft& draft) {
    _draft = draft;
    // A payment comes first in the choice of text, then the hint to choose a wish, which makes
    // sense only while the other side is still open.
    const bool hasWish = draft.canChooseTheirs && !draft.isMade;
    ShowLine(draft.isPaid ? MPTextDefs::MP_TRADE_PAID_MESSAGE
             : hasWish    ? MPTextDefs::MP_TRADE_REQUEST_TICKER_TEXT
                          : MPTextDefs::MP_TRADE_SHOP_MESSAGE);
    ShowKibbos(draft.yours, draft.theirs);
    // Select stays off until a side is chosen. That is why SelectOwnSide comes last, after the
    // buttons have been set.
    menu().SetBtnEnabled(kSelectButton, false);
    menu().SetBtnEnabled(kConfirmButton, draft.yours && draft.theirs);
    // Confirm and Cancel exclude each other: a draft can be confirmed, a made trade can only be
    // taken back.
    menu().SetBtnVisible(kConfirmButton, !draft.isMade);
    menu().SetBtnVisible(kCancelButton, draft.isMade);
    const std::string price = "MenuBar/MainMenu/Confirm/Face/Price";
    Part(price).SetActive(draft.cost > 0);
    Part<Label>(price + "/Label").SetText(std::to_string(draft.cost));
    if (!draft.yours) SelectOwnSide();  // there is nothing else to begin with
}

void TradeDraftUI::SideSelected() {
    // With canChooseTheirs off, only the player's own side can be changed, and once the trade is
    // made neither can.
    menu().SetBtnEnabled(kSelectButton, !_draft.isMade && (IsOwnSideSelected() || _draft.canChooseTheirs));
}

void TradeDraftUI::MenuBtnPressedHandler(int index) {
    switch (index) {
        case kStatsButton: return PressStats();
        case kSelectButton: return SelectEvent(IsOwnSideSelected());
        case kConfirmButton: return ConfirmEvent();
        case kCancelButton: return CancelEvent();
        case kBackButton: return BackEvent();
        default: break;
    }
}

void TradeDraftUI::OfferPurchase(Callback<> pay) {
    // Kept until the dialogue ends, as the answer to the decision and the end of the speech come
    // in separate calls.
    _pay = std::move(pay);
    PlacePair(kAboveOffer, kSmall);
    const DecisionData decision({ToText(TextDefs::DECK_SLOT_PURCHASE_BTN())},
                                {this, [this](const std::string&, const std::string&) { _isPurchaseAccepted = true; }},
                                {}, PurchaseData(eCurrencyType::COUPON, _draft.cost));
    const LocalizedText& text =
        _draft.cost == 1 ? MPTextDefs::MP_TRADE_BUY_ONE_NEW_TRADE : MPTextDefs::MP_TRADE_BUY_PLURAL_NEW_TRADE;
    Part<DialogueUI>("Dialogue").DisplaySpeech(
        DialogueData(Format(text(), _draft.cost), NPCDefs::Name(kNPCNameID), kCharacterAssetID, eDirection::LEFT,
                     decision),
        {}, {this, &TradeDraftUI::PurchaseFinishedHandler});
}

void TradeDraftUI::PlacePair(float height, float scale) {
    Transform& pair = Part("Goods/Pair").transform();
    // Only the height changes; the sideways place is read back and kept.
    pair.SetAnchoredPosition({pair.anchoredPosition().x, height});
    pair.SetLocalScale(glm::vec3(scale));
}

void TradeDraftUI::PurchaseFinishedHandler() {
    PlacePair(kOnCounter, 1);
    // The pair is back in place by now, whatever the answer. Clearing the flag as it is read means
    // that the next offer needs a yes of its own; without one, nothing is called.
    if (std::exchange(_isPurchaseAccepted, false)) _pay();
}
