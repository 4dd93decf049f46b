/*
 * Decides in each update whether keys serve the buttons around the world or walking, and keeps the
 * answer in a static flag that the A button and the D-pad read. The flag is settled before the
 * base class runs, since Choices offers nothing while it is off and the player can walk. _isLeft
 * carries a wish to leave over to the next update.
 */
#include "world/hud/HudKeys.h"

#include "engine/core/SceneObject.h"
#include "engine/input/Input.h"
#include "engine/templates/ComponentType.h"
#include "ui/KeyPlaces.h"
#include "ui/Taps.h"
#include "ui/dialogue/DialogueUI.h"
#include "ui/multiplayer/MPNotificaionLayer.h"
#include "world/WorldScreen.h"
#include "world/hud/WorldInputDPadUI.h"
#include "world/hud/WorldInputUI.h"

REGISTER_COMPONENT(HudKeys);

static bool areForButtons = false;

bool HudKeys::AreForButtons() { return areForButtons; }

bool HudKeys::PlayerPressesA() {
    if (!Input::WentDown("Return")) return Input::WentDown("Space");
    const WorldScreen* world = WorldScreen::Current();
    return WorldInputDPadUI::IsAKeyHeld() || (world && world->IsAButtonDue());
}

bool HudKeys::CanWalk() const { return object().GetInChildren<WorldInputDPadUI>()->isEnabled(); }

void HudKeys::OnUpdate() {
    const bool isOver = _isLeft || !IsOnTopScreen(*this) || !CanWalk() || !Input::touches().empty();
    const bool isEntered = Input::WentDown("Return") && !PlayerPressesA();
    // The old value is kept because the Enter that turns to the buttons must not count below as a
    // press that leads nowhere.
    const bool wereForButtons = std::exchange(areForButtons, !isOver && (areForButtons || isEntered));
    const SceneObject* before = chosen();
    KeyChoices::OnUpdate();
    const bool isPressed = PlayerPressesEnter() || PressedWay() != glm::vec2();
    // Leaves if nothing is chosen, or if a press among the buttons has not changed the choice.
    _isLeft = areForButtons && (!chosen() || (wereForButtons && isPressed && chosen() == before));
}

void HudKeys::OnDisable() {
    // The flag is static and outlives this component; left on, it would keep the arrow keys from
    // walking.
    areForButtons = false;
    KeyChoices::OnDisable();
}

std::vector<SceneObject*> HudKeys::Choices() const {
    if (CanWalk() && !areForButtons) return {};
    if (object().GetInChildren<DialogueUI>()->inUse()) return {};  // which hears keys by itself
    auto choices = KeyChoices::Choices();
    std::erase_if(choices, [screen = KeyPlaces::PlaceOf(object())](const SceneObject* choice) {
        return choice->GetInParents<WorldInputUI>() ||
               !screen.Contains(KeyPlaces::PlaceOf(*choice).center());  // or has slid away
    });
    SceneObject* friendBattle = areForButtons ? MPNotificaionLayer::FriendBattleButton() : nullptr;
    if (friendBattle) choices.insert(choices.begin(), friendBattle);
    return choices;
}
