#pragma once

#include "content/multiplayer/MPZoraSaleData.h"
#include "multiplayer/events/sale/SaleStageUI.h"

class CellBase;
class CurrencyBar;
class MPZoraSaleIAPButton;
class ScrollMenu;

// The shelf of the sale: its pack, and below it things to be had one at a time. Quenna asks before she sells.
class MPZoraSaleActiveUI : public SaleStageUI {
public:
    Event<> GetCouponsEvent, BuyPackEvent;
    Event<const MPZoraSaleData::ZoraSaleItem&> BuyItemEvent;

    MPZoraSaleActiveUI();

    void SetUp(const MPZoraSaleData& sale);
    void RefreshPack(const MPZoraSaleData& sale);
    void SetCoupons(int coupons);
    void PointAtBack();

    void LateAwake() override;
    void AddEvents() override;
    void SetLabels() override;

private:
    void SelectionHandler(CellBase& cell, int index);
    void UnselectedHandler(CellBase& cell, int index);
    void MenuBtnPressedHandler(int index);
    void TryBuyItem();
    void TryBuyPack();
    // Somebody who can pay is asked once more.
    void Ask(int cost, Callback<> buy);

    static constexpr const char *kZoraSaleItemCell = "MPZoraSaleItemCell", *kZoraSaleIAPCell = "MPZoraSaleIAPCell";

    Ref<ScrollMenu> _scroll;
    Ref<CurrencyBar> _couponBar;
    Ref<MPZoraSaleIAPButton> _pack;
    int _packCost = 0, _packKibbos = 0;
};
