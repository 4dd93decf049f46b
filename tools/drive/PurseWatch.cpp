/*
 * Logs an error when coins, coupons or Kibbos shrink without a press on something marked
 * OnPurpose. The amounts are noted ahead of the other input calls, SeePress then records whether a
 * marked button was pressed, and Compare looks at the amounts again at the draw stage. The three
 * calls share one Watch, which lives as long as they do.
 */
#include "PurseWatch.h"

#include <algorithm>
#include <array>
#include <memory>

#include "engine/core/Engine.h"
#include "engine/core/Log.h"
#include "profile/PlayerDefs.h"
#include "ui/KeyChoices.h"
#include "ui/Taps.h"

namespace {

std::array<int, 3> Belongings() {
    return {PlayerDefs::CoinCount(), PlayerDefs::CouponCount(), PlayerDefs::PlayerTotalKibboCount()};
}

struct Watch {
    std::array<int, 3> before{};
    bool isAgreed = false;  // something that says so was pressed since the last loss
    bool hasLost = false;
};

bool IsOnPurpose(const SceneObject* button) {
    const OnPurpose* mark = button ? button->Get<OnPurpose>() : nullptr;
    return mark && mark->isEnabled();
}

bool IsTouched(const OnPurpose* mark) {
    return IsOnPurpose(&mark->object()) && std::ranges::any_of(Input::touches(), [&](const Touch& touch) {
               return PointerInput::IsOn(touch.id, mark->object());
           });
}

void SeePress(Watch& watch) {
    const auto hasBegun = [](const Touch& touch) { return touch.phase == Touch::Began; };
    const bool isTouch = std::ranges::any_of(Input::touches(), hasBegun);
    if (!isTouch && !PlayerPressesEnter()) return;
    // Consent lasts over several presses until something has been lost; the first press after that
    // starts afresh. It is cleared before the marks are looked at, so this press can still count
    // for itself.
    if (std::exchange(watch.hasLost, false)) watch.isAgreed = false;
    const Engine& engine = Engine::Get();
    watch.isAgreed |= isTouch ? std::ranges::any_of(engine.FindAll<OnPurpose>(), IsTouched)
                              : std::ranges::any_of(engine.FindAll<KeyChoices>(),
                                                    [](const KeyChoices* keys) { return IsOnPurpose(keys->chosen()); });
}

void Compare(Watch& watch) {
    if (PlayerDefs::PlayerTotalKibboCount() == 0) return;  // the whole campaign was deleted
    // Each amount is compared by itself: from 100, 3, 12 to 40, 3, 13 is a loss, though a Kibbo
    // was gained.
    if (std::ranges::equal(Belongings(), watch.before, std::ranges::greater_equal{})) return;
    if (!watch.isAgreed) Log::Error("the player lost something by a button that isn't marked OnPurpose");
    watch.hasLost = true;
}

}  // namespace

// What is taken between two frames was taken by a command or a test.
void WatchPurse() {
    const auto watch = std::make_shared<Watch>();
    auto& first = Engine::Get().input.calls;
    // At the front, so that whatever the input calls already there spend falls between the two
    // counts.
    first.insert(first.begin(), [watch] { watch->before = Belongings(); });
    Engine::Get().input.Add([watch] { SeePress(*watch); });
    Engine::Get().draw.Add([watch] { Compare(*watch); });
}
