/*
 * Chooses a division's icon and tells derived bars how wide it is, so that they can arrange
 * themselves around it.
 */
#include "ui/kibbo/KibboDivisionBarSmall.h"

#include "engine/templates/ComponentType.h"
#include "engine/ui/Image.h"
#include "ui/Child.h"

REGISTER_COMPONENT(KibboDivisionBarSmall);

void KibboDivisionBarSmall::Describe(ComponentType& type) {
    type.Field("iconSprites", &KibboDivisionBarSmall::iconSprites);
}

void KibboDivisionBarSmall::SetIcon(int division) {
    auto* icon = FindChild<Image>(*this, "Icon");
    if (!icon) return;
    if (!iconSprites.empty()) {
        // A division outside the list takes the nearest end: with four sprites, 0 shows the first
        // and 6 the fourth.
        icon->SetSprite(iconSprites[static_cast<std::size_t>(
            std::clamp<int>(division, 1, static_cast<int>(iconSprites.size())) - 1)]);
        // iconWidth reads the size that is set here.
        icon->SetNativeSize();
    }
    icon->object().SetActive(division > 1);
}

float KibboDivisionBarSmall::iconWidth() const {
    const auto* icon = FindChild<Image>(*this, "Icon");
    return icon ? icon->object().transform().size().x : 0;
}
