/*
 * Shows a reward whose icon is kept secret until the view reaches it. SetUp stores the reward and
 * dresses the icon, distance updates from the list scale it, and an animated FocusGained leads to
 * Reveal with its pop, sound and flash. Reveal reads data, so SetUp must have run before.
 */
#include "ui/rewards/RewardScrollElement.h"

#include "app/App.h"
#include "app/AudioController.h"
#include "app/StateController.h"
#include "content/AudioDefs.h"
#include "engine/core/Tween.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "ui/Child.h"
#include "ui/SecretPicture.h"

REGISTER_COMPONENT(RewardScrollElement);

void RewardScrollElement::OnCreate() {
    ScrollFocusElement::OnCreate();
    _rainbowPop = FindChild<Image>(*this, "RainbowPop");
    _icon = FindChild<Image>(*this, "Icon");
    _quantityAmount = FindChild<Label>(*this, "QuantityBacking/QuantityText");
}

void RewardScrollElement::SetUp(std::shared_ptr<RewardData> reward, std::shared_ptr<const Sprite> iconSprite,
                                float normalizedFocusElementDistance) {
    SetUp(normalizedFocusElementDistance);
    data = std::move(reward);
    SetIcon(std::move(iconSprite));
    // The quantity is an optional child, so the label may be null.
    if (_quantityAmount) _quantityAmount->SetText(std::to_string(data->amountOffered));
    // Transparent until Reveal colours it.
    _rainbowPop->color = {1, 1, 1, 0};
}

void RewardScrollElement::SetIcon(std::shared_ptr<const Sprite> sprite) {
    _icon->SetSprite(std::move(sprite));
    // GetSize takes its width from the icon, so the icon must have the sprite's own size.
    _icon->SetNativeSize();
    KeepSecret(*_icon);
}

glm::vec2 RewardScrollElement::GetSize() const {
    return {_icon->object().transform().size().x, object().transform().size().y};
}

void RewardScrollElement::UpdateNormalizedDistanceFromCenter(float distance) {
    const float reach = normalizedFocusElementDistance();
    // Up to reach the icon keeps its full size, and from twice reach on it has the smallest. With
    // a reach of 100, a distance of 150 gives .5 and a scale of .9. The reach is a divisor and
    // must not be 0.
    const float away = std::clamp((distance - reach) / reach, 0.0f, 1.0f);
    _icon->object().transform().SetLocalScale(glm::vec3(_kIconScaleMax - _kIconScaleDifference * away));
}

void RewardScrollElement::FocusGained(int index, bool isAnimating) {
    ScrollFocusElement::FocusGained(index, isAnimating);
    // Without animation the icon isn't revealed here.
    if (isAnimating) Reveal(index);
}

void RewardScrollElement::Reveal(int index) {
    ::Reveal(*_icon);

    SceneObject& pop = _rainbowPop->object();
    pop.transform().SetLocalScale(glm::vec3(0));
    _rainbowPop->color = Color::White;
    // The growth takes two seconds and the fade fills the second one, so both end together.
    ScaleTo(pop, 2, 2);
    FadeTo(*_rainbowPop, 0, 1).SetDelay(1);

    const bool isSpecial = data->type == eRewardType::KIBBO || data->type == eRewardType::AVATAR;
    if (isSpecial) App::sound->PlaySFX(AudioDefs::SFX_SPECIAL_REWARD, AudioDefs::SFX_SPECIAL_REWARD_V);
    else App::sound->PlaySFX(AudioDefs::SFX_REWARD, AudioDefs::SFX_REWARD_V);
    if (index != 0) App::states->FlashCurrentState(.5f);
}
