/*
 * Gives the Image and the Button of one object their new pictures together, and switches both
 * components off when there is no normal picture.
 */
#include "ui/ButtonUIImageSwapper.h"

#include "engine/core/SceneObject.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Button.h"

REGISTER_COMPONENT(ButtonUIImageSwapper);

void ButtonUIImageSwapper::SetNewSprites(std::shared_ptr<const Sprite> newImage,
                                         std::shared_ptr<const Sprite> newPressedImage) {
    auto* image = object().Get<Image>();
    auto* button = object().Get<Button>();
    // Asked before the move below, which leaves newImage null.
    const bool isShown = newImage != nullptr;
    image->SetSprite(std::move(newImage));
    button->pressedSprite = std::move(newPressedImage);
    image->SetEnabled(isShown);
    button->SetEnabled(isShown);
}
