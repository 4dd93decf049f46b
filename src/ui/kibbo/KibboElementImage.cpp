/*
 * Loads an element's sign by its name and shows or hides it. SetUp stores the size and the gap
 * rule before it calls SetElement, which needs both.
 */
#include "ui/kibbo/KibboElementImage.h"

#include "engine/core/SceneObject.h"
#include "engine/resources/Resources.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Image.h"

REGISTER_COMPONENT(KibboElementImage);

void KibboElementImage::SetUp(const std::string& elementType, eElementImageSize size, bool retainGapOnDeactivate) {
    _size = size;
    _retainGapOnDeactivate = retainGapOnDeactivate;
    SetElement(elementType);
}

void KibboElementImage::SetElement(const std::string& elementType) {
    SetActive(!elementType.empty());
    auto* image = object().Get<Image>();
    if (elementType.empty() || !image) return;
    const char* size = _size == eElementImageSize::LARGE ? "Large" : "";
    image->SetSprite(Resources::GetSprite("Sprites/Shared/ElementType/" + elementType + size));
    image->SetNativeSize();
}

void KibboElementImage::SetActive(bool isActive) {
    // To keep the gap the object stays active and only its image is switched off; otherwise the
    // whole object goes.
    object().SetActive(isActive || _retainGapOnDeactivate);
    if (auto* image = object().Get<Image>()) image->SetEnabled(isActive);
}
