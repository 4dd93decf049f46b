/*
 * Declares the reward element for a Kibbo, which adds rays and a variant's material to what the
 * base class shows.
 */
#pragma once

#include <array>
#include <vector>

#include "engine/core/Tween.h"
#include "ui/kibbo/KibboMaterialAnimators.h"
#include "ui/rewards/RewardScrollElement.h"

class ComponentType;

// A Kibbo among the rewards: the rarer it is, the more goes on behind it. Child: "Background".
class RewardKibboScrollElement : public RewardScrollElement {
public:
    static void Describe(ComponentType& type);

    using RewardScrollElement::SetUp;
    void SetUp(std::shared_ptr<RewardData> reward, const std::string& assetId, float normalizedFocusElementDistance,
               int division);

    void OnCreate() override;
    void OnUpdate() override;
    void FocusGained(int index, bool isAnimating) override;
    void FocusLost(int index, bool isAnimating) override;

private:
    void ShowVariantBehind(KibboVariant variant);

    // What the pulse adds to the full scale of 1. The length is also the highest division that
    // SetUp lets through.
    static constexpr std::array<float, 4> scaleDiff{0, .125f, .175f, .25f};  // by division
    static constexpr float pulseDuration = 1;

    std::vector<std::shared_ptr<const Sprite>> divisionSprs;
    Ref<Image> _background;
    Tween _backgroundInOutTween, _shinyScaleTween;
    // Null for a normal Kibbo, whose rays keep their plain material.
    std::unique_ptr<IKibboMaterialAnimator> _backgroundAnimator;
    // Counts from 1, so lookups use div - 1.
    std::size_t div = 1;
};
