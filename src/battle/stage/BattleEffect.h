#pragma once

#include <string>

#include "engine/animation/Animator.h"
#include "engine/core/Ease.h"
#include "engine/ui/Image.h"

// A picture that flies through a move animation: a bang, an arrow, a drop. It follows the clock of the Animator above
// it. Pictures that are numbered play one after another.
//
//   <BattleEffect asset="EffectArrowUp" at=".2" lasts=".7" from="-80 -140" to="-80 160" scale=".5 1"/>
class BattleEffect : public Component {
public:
    static void Describe(ComponentType& type);

    void PaintChip(Color value) {
        if (asset.starts_with("EffectChip")) color = value;
    }
    void ThrowFrom(glm::vec2 otherKibbo) {
        if (isThrown) from += otherKibbo;
    }

    void SetAsset(const std::string& value);

    void OnCreate() override;
    void OnLateUpdate() override { Show(); }

private:
    void Show();

    std::string asset;  // in the content packs
    bool isThrown = false;  // `from` begins at the other creature
    float at = 0, lasts = .4f;
    glm::vec2 from{0}, to{0};
    glm::vec2 scale{1};  // at the beginning and at the end
    glm::vec2 turn{0};
    glm::vec2 fade{.1f, .3f};  // the parts of its time in which it appears and vanishes
    float arc = 0;             // how far it rises on its way
    float repeats = 1;         // how often numbered pictures play
    Color color;
    Ease ease = Ease::OutQuad;

    std::vector<std::shared_ptr<const Sprite>> _pictures;
    Ref<Image> _image;
    Ref<Animator> _animator;
};
