#include "PurseWatch.h"

#include <algorithm>
#include <memory>

#include "engine/core/Engine.h"
#include "engine/core/Log.h"
#include "profile/PlayerDefs.h"
#include "ui/KeyChoices.h"
#include "ui/Taps.h"

namespace {

struct Watch {
    int coins = 0, coupons = 0;
    bool isAgreed = false;  // something that pays was pressed since the last payment
    bool hasPaid = false;
};

bool Pay(const SceneObject* button) {
    const OnPurpose* mark = button ? button->Get<OnPurpose>() : nullptr;
    return mark && mark->isEnabled();
}

bool IsTouched(const OnPurpose* mark) {
    return Pay(&mark->object()) && std::ranges::any_of(Input::touches(), [&](const Touch& touch) {
               return PointerInput::IsOn(touch.id, mark->object());
           });
}

void SeePress(Watch& watch) {
    const auto hasBegun = [](const Touch& touch) { return touch.phase == Touch::Began; };
    const bool isTouch = std::ranges::any_of(Input::touches(), hasBegun);
    if (!isTouch && !PlayerPressesEnter()) return;
    if (std::exchange(watch.hasPaid, false)) watch.isAgreed = false;
    const Engine& engine = Engine::Get();
    watch.isAgreed |= isTouch ? std::ranges::any_of(engine.FindAll<OnPurpose>(), IsTouched)
                              : std::ranges::any_of(engine.FindAll<KeyChoices>(),
                                                    [](const KeyChoices* keys) { return Pay(keys->chosen()); });
}

void Compare(Watch& watch) {
    if (PlayerDefs::PlayerTotalKibboCount() == 0) return;  // the whole campaign was deleted
    if (PlayerDefs::CoinCount() >= watch.coins && PlayerDefs::CouponCount() >= watch.coupons) return;
    if (!watch.isAgreed) Log::Error("something was paid, but the button that was pressed doesn't say that it pays");
    watch.hasPaid = true;
}

}  // namespace

// What is taken between two frames was taken by a command or a test.
void WatchPurse() {
    const auto watch = std::make_shared<Watch>();
    auto& first = Engine::Get().input.calls;
    first.insert(first.begin(), [watch] {
        watch->coins = PlayerDefs::CoinCount();
        watch->coupons = PlayerDefs::CouponCount();
    });
    Engine::Get().input.Add([watch] { SeePress(*watch); });
    Engine::Get().draw.Add([watch] { Compare(*watch); });
}
