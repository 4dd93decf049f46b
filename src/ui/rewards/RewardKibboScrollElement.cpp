/*
 * Puts turning rays behind a Kibbo among the rewards; their sprite and growth follow the division,
 * their material the variant. SetUp prepares them at scale zero, FocusGained lets them grow and
 * FocusLost shrinks them again, while OnUpdate drives the material. Icon, quantity and reveal stay
 * with the base class.
 */
#include "ui/rewards/RewardKibboScrollElement.h"

#include "engine/core/Engine.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Image.h"
#include "ui/Child.h"
#include "ui/kibbo/KibboIconMaterialHandler.h"
#include "ui/kibbo/KibboImage.h"

REGISTER_COMPONENT(RewardKibboScrollElement);

void RewardKibboScrollElement::Describe(ComponentType& type) {
    type.Field("divisionSprites", &RewardKibboScrollElement::divisionSprs);
}

void RewardKibboScrollElement::OnCreate() {
    RewardScrollElement::OnCreate();
    _background = FindChild<Image>(*this, "Background");
}

void RewardKibboScrollElement::SetUp(std::shared_ptr<RewardData> reward, const std::string& assetId,
                                     float normalizedFocusElementDistance, int division) {
    auto& kibbo = *FindChild<KibboImage>(*this, "Icon");
    kibbo.SetKibbo(assetId);
    // SetKibbo has to come first, since its sprite is handed on here. This call also stores the
    // reward in data, which ShowVariantBehind reads below.
    SetUp(std::move(reward), kibbo.sprite, normalizedFocusElementDistance);
    // Held to 1 to 4, the length of scaleDiff, so that div - 1 is a valid index there: 0 becomes 1
    // and 7 becomes 4. The sprite list must reach as far, or at() throws.
    div = static_cast<std::size_t>(std::clamp(division, 1, static_cast<int>(scaleDiff.size())));
    // The lowest division gets no rays.
    _background->SetEnabled(div > 1);
    _background->SetSprite(divisionSprs.at(div - 1));
    SceneObject& rays = _background->object();
    RotateTo(rays, {0, 0, -360}, 6).SetRelative().SetEase(Ease::Linear).SetLoops(-1);
    rays.transform().SetLocalScale(glm::vec3(0));
    ShowVariantBehind(data->variant);
}

// The rays shimmer or pulse like the Kibbo in front of them, but in their own time.
void RewardKibboScrollElement::ShowVariantBehind(KibboVariant variant) {
    if (variant == KibboVariant::Normal) return;
    const bool isShiny = variant == KibboVariant::Shiny;
    _background->material = std::make_shared<Material>(isShiny ? Material::Kind::Shiny : Material::Kind::Pulsing);
    if (isShiny)
        _backgroundAnimator = std::make_unique<ShinyAnimator>(ShinyAnimator::ShinyAnimatorParameters{2.15f, 0});
    else _backgroundAnimator = std::make_unique<PulsingAnimator>();
    _backgroundAnimator->SetMaterial(_background->material);
}

void RewardKibboScrollElement::OnUpdate() {
    // A normal Kibbo has no animator.
    if (_backgroundAnimator) _backgroundAnimator->Update(Engine::Get().clock.delta);
}

void RewardKibboScrollElement::FocusGained(int index, bool isAnimating) {
    RewardScrollElement::FocusGained(index, isAnimating);
    if (isAnimating) FindChild<KibboIconMaterialHandler>(*this, "Icon")->SetVariant(data->variant);
    SceneObject& rays = _background->object();
    // Both tweens scale the same rays, so the old ones must go before a new one starts.
    _shinyScaleTween.Kill();
    _backgroundInOutTween.Kill();
    _backgroundInOutTween = ScaleTo(rays, 1, .5f).SetEase(Ease::OutBack);
    if (data->variant != KibboVariant::Shiny) return;
    const float grown = 1 + scaleDiff[div - 1];
    // The delay is as long as the growth above, so the pulse begins at full size. In division 4 it
    // swings between 1 and 1.25, one second each way.
    _shinyScaleTween = ScaleTo(rays, grown, pulseDuration).SetDelay(.5f).SetLoops(-1, true);
}

void RewardKibboScrollElement::FocusLost(int index, bool isAnimating) {
    RewardScrollElement::FocusLost(index, isAnimating);
    _shinyScaleTween.Kill();
    _backgroundInOutTween.Kill();
    _backgroundInOutTween = ScaleTo(_background->object(), 0, .2f).SetEase(Ease::Linear);
}
