#pragma once

#include "app/PlainState.h"
#include "content/GachaData.h"

class GachaPromotionPopupUI;

// The Kibbos that the server's promotion features, one a page.
class MPGachaPromotionPopupState : public PlainState {
public:
    // Above the capsule machines.
    void Open(const GachaPromotionData& promotion);
    GachaPromotionData promotionData;

    void OnCreate() override;
    void CreateUI(SceneObject& container) override;
    void TransitionInComplete() override;
    void Deactivate(Transition transOutInfo) override;

private:
    GachaPromotionPopupUI& popup() const;
    void UIBackHandler();
};
