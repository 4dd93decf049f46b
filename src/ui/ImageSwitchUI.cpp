/*
 * Puts the picture at an index on the object's Image, then gives that the picture's own size.
 */
#include "ui/ImageSwitchUI.h"

#include "engine/core/SceneObject.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Image.h"

REGISTER_COMPONENT(ImageSwitchUI);

void ImageSwitchUI::Describe(ComponentType& type) { type.Field("sprites", &ImageSwitchUI::sprites); }

void ImageSwitchUI::SetSprite(int index) {
    auto* image = object().Get<Image>();
    // An index out of range throws, and so does -1, which the cast makes huge.
    image->SetSprite(sprites.at(static_cast<std::size_t>(index)));
    image->SetNativeSize();
}
