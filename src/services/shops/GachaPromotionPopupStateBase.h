#pragma once

#include "app/PlainState.h"
#include "content/GachaData.h"

class GachaPromotionPopupUI;
struct FeaturedKibbo;

// The Kibbos that a promotion features, one a page, in either game mode. The mode knows them.
class GachaPromotionPopupStateBase : public PlainState {
public:
    // Above the capsule machines.
    void Open(const GachaPromotionData& promotion);
    GachaPromotionData promotionData;

    void OnCreate() override;
    void CreateUI(SceneObject& container) override;
    void TransitionInComplete() override;
    void Deactivate(Transition transOutInfo) override;

protected:
    virtual FeaturedKibbo Featured(const GachaPromotionContentData& content) const = 0;

private:
    GachaPromotionPopupUI& popup() const;
    void UIBackHandler();
};
