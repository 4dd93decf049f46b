/*
 * Shows the Kibbos that wait in the jar and plays how they dissolve. Each gets a sprite that rises
 * into one of three fixed places or a random one behind them, and _kibboSprites finds it again by
 * netId. The animation moves two shared numbers, the shake and the bubble speed, and OnUpdate
 * applies them in each frame. StopAbsorbAnim brings everything back to rest and also sets the
 * state at creation.
 */
#include "multiplayer/collection/machine/AbsorbChamber.h"

#include <cmath>

#include "app/UIBase.h"
#include "engine/core/Engine.h"
#include "engine/core/Random.h"
#include "engine/core/Tween.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/CanvasGroup.h"
#include "multiplayer/collection/machine/AbsorbChamberBubbles.h"
#include "multiplayer/collection/machine/MPCombineKibboSprite.h"
#include "ui/Child.h"

REGISTER_COMPONENT(AbsorbChamber);

// Offsets from where the prefab stands: middle, right, left.
static constexpr std::array<glm::vec2, 3> kPlaces{{{0, 0}, {110, 36}, {-110, 36}}};

void AbsorbChamber::OnCreate() { StopAbsorbAnim(); }

CanvasGroup& AbsorbChamber::Group(const char* name) const { return *FindChild<CanvasGroup>(*this, name); }

// ---- Who waits in it

void AbsorbChamber::AddKibbo(const MPOpponentKibboData& kibbo) {
    SceneObject* made = UI::Instantiate("UI/Multiplayer/MPStorageCombine/CombineKibbo", FindChild(*this, "Kibbos"),
                                        eUISibling::FIRST);
    auto& sprite = *made->Get<MPCombineKibboSprite>();
    const glm::vec2 place = made->transform().anchoredPosition() + TakePlace(sprite);
    made->transform().SetAnchoredPosition(place);
    // inY has to be set before SetPositionOut, which counts from it. The sprite then starts 1000
    // units below its place, so the drop in SetKibboCo has no way to go and it simply rises.
    sprite.inY = place.y;
    sprite.netId = kibbo.netId;
    sprite.SetPositionOut();
    sprite.Start(sprite.SetKibboCo(kibbo.id, kibbo.variant()));
    _kibboSprites.emplace_back(&sprite);
}

glm::vec2 AbsorbChamber::TakePlace(MPCombineKibboSprite& sprite) {
    for (std::size_t i = 0; i < _places.size(); ++i) {
        // No method clears a place by hand: it is free again when its Ref tests empty.
        if (_places[i]) continue;
        _places[i] = &sprite;
        return kPlaces[i];
    }
    return {Random::Float(-130, 130), Random::Float(20, 50)};
}

void AbsorbChamber::RemoveKibbo(const MPOpponentKibboData& kibbo) {
    const auto leaving = std::ranges::find_if(
        _kibboSprites, [&](const auto& sprite) { return sprite && sprite->netId == kibbo.netId; });
    if (leaving == _kibboSprites.end()) return;
    (*leaving)->Start((*leaving)->AnimateOutAndDestroyCo());
    // The sprite leaves the list at once while it still drops and destroys itself, so a second
    // call for the same Kibbo doesn't find it.
    _kibboSprites.erase(leaving);
}

void AbsorbChamber::Empty() {
    for (const auto& sprite : std::exchange(_kibboSprites, {}))
        if (sprite) sprite->object().Destroy();
}

// ---- What it does to them

void AbsorbChamber::FadeIn(const char* name, float seconds) {
    CanvasGroup& group = Group(name);
    group.object().SetActive(true);
    group.alpha = 0;
    FadeTo(group, 1, seconds);
}

Steps AbsorbChamber::PlayAbsorbAnimCo() {
    // These tweens belong to this component, which is how KillTweens(this) in StopAbsorbAnim finds
    // them.
    const auto change = [this](float& value, float end, float seconds) {
        To<float>(this, [&value] { return value; }, [&value](float now) { value = now; }, end, seconds);
    };
    change(_shakeAmount, _kMaxShakeAmount, 5);
    change(_bubbleSpeedMult, _kMaxBubbleSpeedMult, 3);
    FadeIn("Slush", 5);
    // The Kibbos stay visible for two seconds while the blends cover them, then fade until second
    // 4, as the blends do. The steps end about then, but slush and shaking still grow until second
    // 5.
    FadeTo(Group("Kibbos"), 0, 2).SetDelay(2);
    FadeIn("Blend1", 2);
    FadeIn("Blend2", 2);
    co_await Seconds(2);
    change(_bubbleSpeedMult, 1, 3);
    FadeTo(Group("Blend1"), 0, 2);
    co_await FadeTo(Group("Blend2"), 0, 2).Done();
}

void AbsorbChamber::Drain(float seconds) {
    CanvasGroup& slush = Group("Slush");
    // The slush may still be fading in when it is to drain, and both tweens would then pull at the
    // same alpha.
    KillTweens(&slush);
    FadeTo(slush, 0, seconds);
}

void AbsorbChamber::StopAbsorbAnim() {
    // The tweens go first, or they would overwrite the values set below in the next frame.
    KillTweens(this);
    _shakeAmount = 0;
    _bubbleSpeedMult = 1;
    for (const char* name : {"Slush", "Blend1", "Blend2", "Kibbos"}) {
        CanvasGroup& group = Group(name);
        KillTweens(&group);
        group.object().SetActive(false);
    }
    // The loop has hidden the Kibbos too, and the animation has faded them to 0, so both are
    // undone here for the next ones.
    Group("Kibbos").object().SetActive(true);
    Group("Kibbos").alpha = 1;
}

void AbsorbChamber::OnUpdate() {
    Transform& kibbos = FindChild(*this, "Kibbos")->transform();
    // The time is wrapped to keep the float precise. As the shake speed is the whole number 40, a
    // wrap falls after exactly 40 swings and causes no jump.
    const auto seconds = static_cast<float>(std::fmod(Engine::Get().clock.time, 2 * M_PI));
    kibbos.SetAnchoredPosition({std::sin(seconds * _kShakeSpeed) * _shakeAmount, kibbos.anchoredPosition().y});
    for (auto* bubbles : object().GetAllInChildren<AbsorbChamberBubbles>()) bubbles->speedMult = _bubbleSpeedMult;
}
