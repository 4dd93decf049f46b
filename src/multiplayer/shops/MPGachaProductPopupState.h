#pragma once

#include "app/PlainState.h"
#include "content/GachaData.h"
#include "content/RewardData.h"

class GachaProductPopupUI;
enum class ePullMultiplayerGachaError;

// What a capsule of one machine holds online, and the lever.
class MPGachaProductPopupState : public PlainState {
public:
    // Above the capsule machines.
    void Open(int pullDivision, const GachaProductData& product);

    void OnCreate() override;
    void Uncache(Transition transInInfo) override;
    void CreateUI(SceneObject& container) override;
    void TransitionInComplete() override;

private:
    GachaProductPopupUI& popup() const;
    void UIBuyHandler();
    void UIBackHandler();
    void CountWarningHandler(int button);
    void BuyProduct();
    void BoughtHandler(RewardList rewards, ePullMultiplayerGachaError error);

    int division = 0;
    GachaProductData productData;
    bool _purchaseOnTransitionIn = false;  // the player wants it although there is too little room
};
