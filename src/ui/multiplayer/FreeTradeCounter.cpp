/*
 * Shows on each update whether a free trade is ready, by icon, label and tint, all chosen from the
 * seconds that CooldownLeft reads from the friends' network data.
 */
#include "ui/multiplayer/FreeTradeCounter.h"

#include "app/App.h"
#include "app/FernwickUtils.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Image.h"
#include "net/NetworkController.h"
#include "net/NetworkFriendAPI.h"
#include "ui/Child.h"

REGISTER_COMPONENT(FreeTradeCounter);

void FreeTradeCounter::Describe(ComponentType& type) {
    type.Field("timerIcon", &FreeTradeCounter::timerIcon);
    type.Field("swapIcon", &FreeTradeCounter::swapIcon);
}

double FreeTradeCounter::CooldownLeft() {
    const auto& cooldown = App::net->friends->tradeCooldownData;
    // Without cooldown data nothing is being waited for, so 0 makes the trade free. With 90
    // seconds left the label is "0/1".
    return cooldown ? FernwickUtils::GetTimeSpanRemainingUntilTimestamp(cooldown->expiry.seconds) : 0;
}

void FreeTradeCounter::OnUpdate() {
    const bool isFree = CooldownLeft() <= 0;
    FindChild<Image>(*this, "Icon")->SetSprite(isFree ? swapIcon : timerIcon);
    SetChildText(*this, "Label", isFree ? "1/1" : "0/1");
    object().Get<Image>()->color = isFree ? Color::White : kCoolingDownTint;
}
