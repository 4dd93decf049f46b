/*
 * Compares the potion's end with the present on every update and slides the holder in or out when
 * the answer changes. Setup must run first, as it notes the place to slide in to.
 */
#include "multiplayer/world/hud/ShinyPotionUI.h"

#include "app/App.h"
#include "app/FernwickUtils.h"
#include "engine/core/Tween.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Label.h"
#include "net/NetworkController.h"
#include "net/NetworkPlayerAPI.h"
#include "ui/AssetIcon.h"

REGISTER_COMPONENT(ShinyPotionUI);

void ShinyPotionUI::Describe(ComponentType& type) {
    type.Field("holder", &ShinyPotionUI::_holder);
    type.Field("timerText", &ShinyPotionUI::_timerText);
}

void ShinyPotionUI::Setup() {
    Transform& place = _holder->transform();
    // Read before the holder is moved out below; afterwards this would give _kOutPositionY, and
    // sliding in would lead nowhere.
    _startingPositionY = place.anchoredPosition().y;
    SetChildIcon(*this, "Holder/Potion", "ItemShinyPotion");
    place.SetAnchoredPosition({place.anchoredPosition().x, _kOutPositionY});
}

void ShinyPotionUI::OnUpdate() {
    const auto& player = App::net->player->data;
    // Without player data nothing is left, so a shown timer slides out.
    const double left = player ? FernwickUtils::GetTimeSpanRemainingUntilTimestamp(player->shinyPotionEnd) : 0;
    if (_activeOnScreen != left > 0) Slide(left > 0);
    if (left > 0) _timerText->SetText(FernwickUtils::GetPrettyStringTimeLeftUntilTimeSpan(left));
}

void ShinyPotionUI::Slide(bool isIn) {
    _activeOnScreen = isIn;
    KillTweens(_holder.get());
    const float y = isIn ? _startingPositionY : _kOutPositionY;
    MoveAnchoredTo(*_holder, Axis::Y, y, _kInOutDuration).SetEase(Ease::Linear);
}
