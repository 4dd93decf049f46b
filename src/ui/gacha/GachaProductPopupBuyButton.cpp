/*
 * Shows a price on a button, and a wheel in place of icon and price while a purchase is waiting.
 */
#include "ui/gacha/GachaProductPopupBuyButton.h"

#include "engine/templates/ComponentType.h"
#include "engine/ui/Button.h"
#include "ui/Child.h"

REGISTER_COMPONENT(GachaProductPopupBuyButton);

void GachaProductPopupBuyButton::Describe(ComponentType& type) {
    type.Field("backgroundSprs", &GachaProductPopupBuyButton::backgroundSprs);
}

void GachaProductPopupBuyButton::SetUp(int division, int cost) {
    // Divisions count from 1, so 1 takes the first sprite; 0 or a number beyond the list makes
    // `at` throw.
    FindChild<Image>(*this, "Background")->SetSprite(backgroundSprs.at(static_cast<std::size_t>(division - 1)));
    SetChildText(*this, "Title", std::to_string(cost));
    ShowWaiting(false);
}

void GachaProductPopupBuyButton::ShowWaiting(bool isWaiting) {
    // Keeps the button from being pressed again during the wait.
    object().Get<Button>()->SetInteractable(!isWaiting);
    ShowChild(*this, "WaitingWheel", isWaiting);
    ShowChild(*this, "Icon", !isWaiting);
    ShowChild(*this, "Title", !isWaiting);
}
