/*
 * Loads a sprite into a child's image, and does nothing when that child is missing.
 */
#include "ui/AssetIcon.h"

#include "app/AssetBundleController.h"
#include "engine/ui/Image.h"
#include "ui/Child.h"

void SetChildIcon(const Component& widget, std::string_view path, std::string_view assetId,
                  eSpriteAssetType type, eMood mood) {
    auto* icon = FindChild<Image>(widget, path);
    if (!icon) return;
    icon->SetSprite(App::assetBundle->LoadSprite(assetId, type, mood));
    // Without a sprite the image is switched off, and a later success enables it again.
    icon->SetEnabled(icon->sprite != nullptr);
    if (icon->sprite) icon->SetNativeSize();
}
