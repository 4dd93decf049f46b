/*
 * Declares the view of the capsule popup, which reports the player's wishes as events and leaves
 * checking coupons and room to its state.
 */
#pragma once

#include "app/UIBase.h"

class ComponentType;
class TutorialTipArrowUI;
struct GachaProductData;

class GachaProductPopupUI : public UIBase {
public:
    static void Describe(ComponentType& type);

    Event<> BuyEvent, BackEvent;

    void SetUp(int division, const GachaProductData& product);
    // Points at the lever.
    void ShowHint(bool isShown);

private:
    void BuyButtonPressedHandler();
    void BackButtonPressedHandler();
};
