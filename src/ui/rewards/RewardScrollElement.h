#pragma once

#include <glm/vec2.hpp>

#include "content/RewardData.h"
#include "ui/lists/ScrollFocusElement.h"

class Image;
class Label;
class Sprite;

// One reward in the row of a payout: a black shape that shows what it is once the view reaches it. Children: "Icon",
// "RainbowPop", and perhaps "QuantityBacking/QuantityText".
class RewardScrollElement : public ScrollFocusElement {
public:
    using ScrollFocusElement::SetUp;
    void SetUp(std::shared_ptr<RewardData> reward, std::shared_ptr<const Sprite> iconSprite,
               float normalizedFocusElementDistance);
    // The width that the element needs in its row, and its height.
    glm::vec2 GetSize() const;

    // The screen flashes for all but the first.
    void Reveal(int index);

    std::shared_ptr<RewardData> data;

    void OnCreate() override;
    void UpdateNormalizedDistanceFromCenter(float distance) override;
    void FocusGained(int index, bool isAnimating) override;

protected:
    Image& icon() const { return *_icon; }

private:
    void SetIcon(std::shared_ptr<const Sprite> sprite);

    static constexpr float _kIconScaleMax = 1;
    static constexpr float _kIconScaleMin = .8f;
    static constexpr float _kIconScaleDifference = _kIconScaleMax - _kIconScaleMin;

    Ref<Image> _rainbowPop, _icon;
    Ref<Label> _quantityAmount;
};
