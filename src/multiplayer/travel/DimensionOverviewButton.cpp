/*
 * Dresses the button of a world in one of two ways and turns its icon. SetUp fills in picture,
 * name, locks and level and keeps the icon in _icon, which OnUpdate needs before it turns
 * anything. SetUpOutOfReach switches the button off and doesn't touch _icon, so without SetUp
 * nothing turns.
 */
#include "multiplayer/travel/DimensionOverviewButton.h"

#include "content/multiplayer/MPDimensionsDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Engine.h"
#include "engine/core/Random.h"
#include "engine/resources/Resources.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "ui/Child.h"

REGISTER_COMPONENT(DimensionOverviewButton);

void DimensionOverviewButton::Describe(ComponentType& type) {
    type.Field("worldId", &DimensionOverviewButton::_worldId);
    type.Field("iconRotateSpeed", &DimensionOverviewButton::_iconRotateSpeed);
    type.Handler("Pressed", &DimensionOverviewButton::Pressed);
}

void DimensionOverviewButton::SetUp(std::shared_ptr<const Sprite> iconSprite, const std::string& name, int minimumLevel,
                                    bool isPurchaseLocked, bool isLevelLocked) {
    auto* icon = FindChild<Image>(*this, "Float/Icon");
    icon->SetSprite(std::move(iconSprite));
    _icon = &icon->object();
    // A random start keeps marbles of the same speed from turning in step.
    _icon->transform().SetLocalEuler({0, 0, static_cast<float>(Random::Int(0, 359))});
    SetChildText(*this, "Float/Name/Label", name);
    // Both kinds of lock show the same picture.
    ShowChild(*this, "Float/Lock", isPurchaseLocked || isLevelLocked);
    // A minimum of 1 keeps nobody out and isn't shown; the plate appears from 2 on. The label is
    // filled in either case.
    ShowChild(*this, "Float/Level", minimumLevel > 1);
    SetChildText(*this, "Float/Level/Label",
                 TextDefs::KIBBO_LEVEL_ABBREV().value_or("") + " " + std::to_string(minimumLevel));
}

void DimensionOverviewButton::SetUpOutOfReach() {
    // SetUp doesn't undo this: it neither makes the button interactable again nor hides the
    // scanning part.
    object().Get<Button>()->interactable = false;
    for (const char* part : {"Float/Glow", "Float/Icon", "Float/Lock", "Float/Level"}) ShowChild(*this, part, false);
    ShowChild(*this, "Float/Scanning", true);
    FindChild<Image>(*this, "Float/Name")->SetSprite(Resources::GetSprite("UI/Kit/NamePlateGrey"));
    SetChildText(*this, "Float/Name/Label", MPDimensionsDefs::GetDimensionLocalisation("MP_WORLD_SELECT_SCANNING"));
}

void DimensionOverviewButton::OnUpdate() {
    if (!_icon) return;
    Transform& transform = _icon->transform();
    // Multiplied by the frame's time, so the speed doesn't depend on the frame rate: 9 degrees a
    // second make a full turn in 40 seconds.
    transform.SetLocalEuler({0, 0, transform.localEuler().z + _iconRotateSpeed * Engine::Get().clock.delta});
}
