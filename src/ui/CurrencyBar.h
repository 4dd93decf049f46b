#pragma once

#include "app/UIBase.h"
#include "engine/core/Event.h"
#include "engine/core/Tween.h"

class ComponentType;

// What the player has of a currency, at the top of a screen, with a way to more of it. The screen tells it the amount.
// Children, each of which may be missing: "Count/Title", "Count/Label", "GetMoreBtn", "GetMoreBtn/Label".
class CurrencyBar : public BaseLocalizationUI {
public:
    static void Describe(ComponentType& type);

    Event<> GetMoreEvent;

    virtual void SetUp(int count);
    void SetCount(int count);
    // Counts up or down to a new amount.
    void TweenCount(int count);
    void GetMorePressed() { GetMoreEvent(); }
    void SetInteractability(bool isInteractable);

    void OnCreate() override;

private:
    void ShowCount(int count);

    int _count = 0;  // as it shows
    Tween _countTween;
};

// More coins come from a video, so they can be had only while there is one.
class CoinBar : public CurrencyBar {
public:
    void SetUp(int count) override;
    void SetLabels() override;
};

class MPCoinBar : public CoinBar {
public:
    void SetLabels() override;
};

// Shows the campaign's coupons until the screen says otherwise.
class CouponBar : public CurrencyBar {
public:
    void SetLabels() override;
    void OnEnable() override;
};

class MPCouponBar : public CurrencyBar {
public:
    void SetLabels() override;
};
