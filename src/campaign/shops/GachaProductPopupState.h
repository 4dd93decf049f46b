#pragma once

#include "app/PlainState.h"
#include "content/GachaData.h"

class GachaProductPopupUI;

// What a capsule of one machine holds, and the lever. The reward screen opens the capsule.
class GachaProductPopupState : public PlainState {
public:
    // Above the capsule machines. The catalogue tells how likely each division is.
    void Open(int pullDivision, const GachaProductData& product, const GachaData& catalogue);

    void OnCreate() override;
    void CreateUI(SceneObject& container) override;
    void TransitionInComplete() override;

private:
    void UIBuyHandler();
    void UIBackHandler();
    void CountWarningHandler(int button);
    void BuyProduct();

    int division = 0;
    GachaProductData productData;
    GachaData _catalogue;
    bool _purchaseOnTransitionIn = false;  // the player wants it although there is too little room
};
