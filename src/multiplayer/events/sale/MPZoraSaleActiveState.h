#pragma once

#include "multiplayer/events/sale/SaleScreen.h"

class MPZoraSaleActiveUI;
enum class eZoraSaleError;

// Quenna's goods, for coupons. After each purchase she wants a battle, and asks until she gets it.
class MPZoraSaleActiveState : public SaleScreen {
public:
    MPZoraSaleActiveState() : SaleScreen(eLTEPhase::ACTIVE) {}

    void OnCreate() override;
    void CreateUI(SceneObject& container) override;
    void AddEvents() override;
    void TransitionInComplete() override;

    // Quenna asks for her battle at once.
    void ForceQuennaBattleChoice();

private:
    MPZoraSaleActiveUI& shop() const;
    void Explain();
    // False, and the store opens, for a player who is short of coupons.
    bool CanPay(int coupons);
    void UIGetCouponsHandler();
    void UIBuyItemHandler(const MPZoraSaleData::ZoraSaleItem& item);
    void UIBuyPackHandler();
    void ItemBoughtHandler(eZoraSaleError error);
    void PackBoughtHandler(eZoraSaleError error);
    void SaleChangedHandler(const std::shared_ptr<MPLTEEventData>& event);
    void ShowCoupons();
    void UIBattleHandler();
    void NetBattleStartHandler(std::string battleType, std::shared_ptr<MPOpponentData> enemy);

    bool _isBattleDue = false;  // she asks as soon as nothing else is going on
    bool _isBattleNew = false;  // it comes with a purchase of this visit
};
