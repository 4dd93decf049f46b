/*
 * Puts the picture, name and material variant of one Kibbo into the children of the component.
 */
#include "multiplayer/events/sale/MPZoraSaleRewards.h"

#include "engine/templates/ComponentType.h"
#include "ui/Child.h"
#include "ui/kibbo/KibboIconMaterialHandler.h"

REGISTER_COMPONENT(MPZoraSaleRewards);

void MPZoraSaleRewards::SetRewardDetails(std::shared_ptr<const Sprite> picture, const std::string& name,
                                         KibboVariant variant) {
    auto& image = *FindChild<Image>(*this, "Kibbo");
    // The size is read before the pointer is moved into the image, since it is null afterwards.
    // Without a picture the image keeps the size it had.
    if (picture) image.object().transform().SetSize(picture->size());
    image.SetSprite(std::move(picture));
    SetChildText(*this, "Name", name);
    FindChild<KibboIconMaterialHandler>(*this, "Kibbo")->SetVariant(variant);
}
