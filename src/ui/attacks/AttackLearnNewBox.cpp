/*
 * Fills in the box of a new attack and slides it between a place in view, a raised one and one
 * above the screen. The slides go through SlideTo, where a new one replaces the one under way, so
 * the last call wins.
 */
#include "ui/attacks/AttackLearnNewBox.h"

#include <algorithm>
#include <cmath>

#include "content/text/TextDefs.h"
#include "engine/core/Tween.h"
#include "engine/templates/ComponentType.h"
#include "ui/Child.h"
#include "ui/OutOfSight.h"
#include "ui/kibbo/KibboElementImage.h"

REGISTER_COMPONENT(AttackLearnNewBox);

void AttackLearnNewBox::SetUp(const AttackDisplayInfo& displayInfo, int positionX) {
    _positionX = positionX;
    SetChildText(*this, "Title", TextDefs::BATTLE_LEARN_NEW());
    SetChildText(*this, "Name", displayInfo.name);
    SetStats(displayInfo);
    auto* element = FindChild<KibboElementImage>(*this, "ElementType");
    // The element is optional; a box without that child is complete here.
    if (!element) return;
    const bool hasElement =
        displayInfo.catagory != eAttackCatagory::Buff && displayInfo.catagory != eAttackCatagory::Debuff;
    element->SetUp(hasElement ? displayInfo.element : "", eElementImageSize::LARGE, true);
}

// At least 700: a screen that needs 820 gets 820, one that needs 600 still gets 700.
float AttackLearnNewBox::outY() const { return std::max(_positionOutY, HeightOutOfSight(object())); }

void AttackLearnNewBox::SetPosition(float y) {
    object().transform().SetLocalPosition({static_cast<float>(_positionX), y, 0});
}

void AttackLearnNewBox::SetPositionIn() {
    SetPosition(_positionInY);
    object().SetActive(true);
}

void AttackLearnNewBox::SetPositionOut() {
    SetPosition(outY());
    object().SetActive(false);
}

Steps AttackLearnNewBox::SlideTo(float y) {
    // An older slide would go on pulling the box to its own goal.
    StopOtherSteps();
    KillTweens(&object());
    // The speed is constant: from 700 down to 154 takes 546 / 1000 = .546 seconds.
    const float seconds = std::abs(object().transform().localPosition().y - y) / _tweenSpeed;
    co_await MoveLocalTo(object(), Axis::Y, y, seconds).SetEase(Ease::Linear).Done();
}

Steps AttackLearnNewBox::TweenIn() {
    object().SetActive(true);
    co_await SlideTo(_positionInY);
}
Steps AttackLearnNewBox::TweenInUp() { co_await SlideTo(_PositionInUpY); }
Steps AttackLearnNewBox::TweenInDown() { co_await SlideTo(_positionInY); }

Steps AttackLearnNewBox::TweenOut(bool destroy) {
    // An inactive box is already away, which leaves only the ending.
    if (object().isActiveSelf()) {
        // Kept for the exact comparison below. Asked again, outY could differ after a change of
        // the screen, and the box would seem to have been called back.
        const float out = outY();
        co_await SlideTo(out);
        if (object().transform().localPosition().y != out) co_return;  // called back meanwhile
    }
    if (destroy) object().Destroy();
    else object().SetActive(false);
}
