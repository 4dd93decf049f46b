#pragma once

#include "app/PlainState.h"
#include "content/Direction.h"
#include "content/GachaData.h"

class GachaPromotionPopupUI;

// The creatures that a promotion features, one a page.
class GachaPromotionPopupState : public PlainState {
public:
    // Above the capsule machines.
    void Open(const GachaPromotionData& promotion);

    void OnCreate() override;
    void CreateUI(SceneObject& container) override;
    void TransitionInComplete() override;
    void Deactivate(Transition transOutInfo) override;

private:
    GachaPromotionPopupUI& popup() const;
    const std::string& KibboID() const { return promotionData.kibboies[_promotionKibboContentIndex].id; }
    void UIArrowPressedHandler(eDirection direction);
    void UIBackHandler();

    GachaPromotionData promotionData;
    std::size_t _promotionKibboContentIndex = 0;  // the page
};
