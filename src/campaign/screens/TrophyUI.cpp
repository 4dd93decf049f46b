/*
 * Shows the picture of one trophy and, when pressed, gives a short punch and reports its id to
 * whoever listens.
 */
#include "campaign/screens/TrophyUI.h"

#include "engine/core/Tween.h"
#include "engine/resources/Resources.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Image.h"

REGISTER_COMPONENT(TrophyUI);

void TrophyUI::Describe(ComponentType& type) { type.Handler("PressedHandler", &TrophyUI::PressedHandler); }

void TrophyUI::SetUp(const std::string& id) {
    _id = id;
    Image& image = *object().Find("Image")->Get<Image>();
    image.SetSprite(Resources::GetSprite("UI/Campaign/TrophyCollection/Sprites/Trophies/" + id));
    image.SetNativeSize();
}

void TrophyUI::PressedHandler() {
    // Ends a punch that is still running, so quick presses don't add up their changes of scale.
    KillTweens(&object(), true);
    PunchScale(object(), {-.06f, .09f, 0}, .4f, 3);
    PressedEvent(_id);
}
