/*
 * Shows the sale's pack and items in a scrolling list and asks for confirmation before anything is
 * bought. Selecting the pack starts its purchase at once, while an item is first selected and then
 * bought with menu button 0. Both paths check for room, then meet in Ask, which checks the coupons
 * and puts the question. A yes raises BuyItemEvent or BuyPackEvent for MPZoraSaleActiveState,
 * which sends the request.
 */
#include "multiplayer/events/sale/MPZoraSaleActiveUI.h"

#include "app/App.h"
#include "content/multiplayer/MPItemDefs.h"
#include "content/text/MPTextDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Label.h"
#include "multiplayer/events/sale/MPZoraSaleIAPButton.h"
#include "multiplayer/hints/LTEFTUE.h"
#include "net/NetworkController.h"
#include "net/NetworkPlayerAPI.h"
#include "ui/CurrencyBar.h"
#include "ui/MenuBase.h"
#include "ui/MenuDialogue.h"
#include "ui/lists/ScrollMenu.h"
#include "ui/multiplayer/MPZoraSaleItemCell.h"

REGISTER_COMPONENT(MPZoraSaleActiveUI);

static constexpr const char* kCells = "UI/Multiplayer/Menu/Cells/";

MPZoraSaleActiveUI::MPZoraSaleActiveUI() {
    // The two positions differ only in y, 0 against -731.
    _kQuennaIn = {-394, 0};
    _kQuennaOut = {-394, -731};
}

void MPZoraSaleActiveUI::LateAwake() {
    SaleStageUI::LateAwake();
    _scroll = &Part<ScrollMenu>("ItemMenu");
    _couponBar = &Part<CurrencyBar>("MenuBar/CouponBar");
}

void MPZoraSaleActiveUI::AddEvents() {
    Listen(_menu->BtnPressedEvent, &MPZoraSaleActiveUI::MenuBtnPressedHandler);
    Listen(_scroll->SelectedEvent, &MPZoraSaleActiveUI::SelectionHandler);
    Listen(_scroll->UnselectedEvent, &MPZoraSaleActiveUI::UnselectedHandler);
}

void MPZoraSaleActiveUI::SetLabels() {
    _menu->SetBtnTitle(0, ToText(TextDefs::SALESMAN_ZORV_BTN_BUY()));
    _menuDialogue->SetText(ToText(MPTextDefs::ZORA_SALE_ACTIVE_DIAL.Varied()));
}

void MPZoraSaleActiveUI::SetUp(const MPZoraSaleData& sale) {
    _scroll->SetUp(1, false, 30, 40, 14, false);
    // The pack's cell is added ahead of the items and must exist before RefreshPack, which writes
    // to it.
    _pack = &_scroll->AddNewCell<MPZoraSaleIAPButton>(std::string(kCells) + kZoraSaleIAPCell);
    RefreshPack(sale);
    for (const auto& item : sale.items) {
        auto& cell = _scroll->AddNewCell<MPZoraSaleItemCell>(std::string(kCells) + kZoraSaleItemCell);
        cell.SetUp(item.item_id);
        cell.SetData(item);
        // Until the introduction is finished the goods can be seen but not chosen.
        cell.SetEnabled(LTEFTUE::isZoraSaleActiveFTUEFinished());
    }
    // Nothing is selected yet, so there is nothing to buy.
    _menu->SetBtnEnabled(0, false);
}

void MPZoraSaleActiveUI::RefreshPack(const MPZoraSaleData& sale) {
    _packCost = sale.pack_cost;
    // Counts the parts of the pack that are Kibbos, for the room check in TryBuyPack: three parts,
    // two of them with a kibboId, give 2.
    _packKibbos = static_cast<int>(
        std::ranges::count_if(sale.pack_content, [](const auto& part) { return !part.kibboId.empty(); }));
    _pack->SetUp(sale);
    if (!LTEFTUE::isZoraSaleActiveFTUEFinished()) _pack->SetEnabled(false);  // whoever is new here goes back first
}

void MPZoraSaleActiveUI::PointAtBack() {
    static constexpr float kTextBesideArrow = 560;
    Transform& text = _menuDialogue->object().transform();
    // Narrows the text to make room for the arrow and keeps its height.
    text.SetSize({kTextBesideArrow, text.size().y});
    PointAt("Back");
}

void MPZoraSaleActiveUI::SetCoupons(int coupons) { _couponBar->TweenCount(coupons); }

// ---- Choosing

void MPZoraSaleActiveUI::SelectionHandler(CellBase& cell, int) {
    // The pack skips the buy button and goes straight to its checks and the question.
    if (&cell == _pack.get()) return TryBuyPack();
    _menu->SetBtnEnabled(0, true);
    _menuDialogue->TweenText(Format(TextDefs::ITEM_BUY(), MPItemDefs::Name(cell.id())));
}

void MPZoraSaleActiveUI::UnselectedHandler(CellBase&, int) {
    _menu->SetBtnEnabled(0, false);
    _menuDialogue->TweenText(ToText(MPTextDefs::ZORA_SALE_ACTIVE_DIAL.Varied()));
}

void MPZoraSaleActiveUI::MenuBtnPressedHandler(int index) {
    // Index 0 is the buy button; any other index leaves the shop.
    if (index == 0) TryBuyItem();
    else BackEvent();
}

// ---- Buying

void MPZoraSaleActiveUI::TryBuyItem() {
    const auto* cell = static_cast<const MPZoraSaleItemCell*>(_scroll->GetSelectedCell(0));
    const auto& player = App::net->player->data;
    if (!cell || !player) return;
    // A copy, because the selection is cleared before the purchase event is raised and the
    // question may stay open for a while.
    const MPZoraSaleData::ZoraSaleItem item = cell->data();
    if (MPItemDefs::ItemsIndividualCount(player->items, item.item_id) >= MPItemDefs::kMaxIndividualItemCountInBag) {
        // The selection is cleared before the message is written, because UnselectedHandler writes
        // to the same text and would otherwise be able to replace the reason.
        _scroll->SetAllCellsUnselected();
        return _menuDialogue->TweenText(
            Format(TextDefs::CRAFT_RECIPE_DIAL_NOT_ENOUGH_SPACE(), MPItemDefs::Name(item.item_id)));
    }
    Ask(item.cost, {this, [this, item] { BuyItemEvent(item); }});
}

void MPZoraSaleActiveUI::TryBuyPack() {
    const auto& player = App::net->player->data;
    // The whole pack has to fit: with 2 Kibbos in it, two slots must be free, and filling the last
    // one is allowed. Without player data this check is passed over, and Ask sends the player to
    // the coupons instead.
    if (player && std::ssize(player->kibboies) + _packKibbos > MPPlayerData::kKibboSlots) {
        _scroll->SetAllCellsUnselected();
        return _menuDialogue->TweenText(ToText(MPTextDefs::MP_BAG_DIAL_ITEM_NOT_IN_BATTLE_MAX_KIBBOIES()));
    }
    Ask(_packCost, {this, [this] { BuyPackEvent(); }});
}

void MPZoraSaleActiveUI::Ask(int cost, Callback<> buy) {
    const auto& player = App::net->player->data;
    // Checked before the question, so nobody confirms a price they can't pay. Having exactly the
    // cost is enough.
    if (!player || player->coupons < cost) {
        _scroll->SetAllCellsUnselected();
        return GetCouponsEvent();
    }
    // Wraps a callback into an answer that clears the selection first, so the shop is back in its
    // resting state before the purchase begins. Both the yes and the no are made this way.
    const auto answer = [this](Callback<> then) {
        return DecisionData::Answer{this, [this, then = std::move(then)](auto&, auto&) {
                                        _scroll->SetAllCellsUnselected();
                                        then();
                                    }};
    };
    DecisionData choice(
        {TextDefs::SALESMAN_ZORV_BTN_BUY().value_or(""), MPTextDefs::MP_USER_BOX_DECLINED_BTN().value_or("")},
        answer(std::move(buy)), answer({}), eConsent::PAYS);
    const auto question = MPTextDefs::ZORA_SALE_QUENNA_PURCHASE_CONFIRM.Varied();
    Speak(DialogueData({LTEFTUE::CreateZoraSaleFTUEDialogueEntry(question)}, std::move(choice)));
}
