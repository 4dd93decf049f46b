#pragma once

#include "app/UIBase.h"
#include "engine/core/Range.h"

class ComponentType;
class TutorialTipArrowUI;
struct GachaProductData;

// What a capsule of one machine holds, and the lever.
class GachaProductPopupUI : public UIBase {
public:
    static void Describe(ComponentType& type);

    Event<> BuyEvent, BackEvent;

    void SetUp(int division, const GachaProductData& product, Range<int> kibboLevel);
    // Online: which of the worlds whose Kibbos it may hold the player has reached.
    void SetWorlds(const std::vector<bool>& isUnlocked);
    // While the purchase is under way, there is no way back.
    void EnableBuyBtn(bool isEnabled);
    // Points at the lever.
    void ShowHint(bool isShown);

private:
    void BuyButtonPressedHandler();
    void BackButtonPressedHandler();
};
