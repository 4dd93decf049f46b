/*
 * Hides a picture by its material and tint, and reveals it by taking the material away and turning
 * the tint white.
 */
#include "ui/SecretPicture.h"

#include "engine/core/Tween.h"
#include "engine/ui/Image.h"

static constexpr Color kNight{.24f, .16f, .41f, 1};

// So much light that all colours are white, for the tint to colour.
static std::shared_ptr<Material> Overexposed() {
    auto material = std::make_shared<Material>(Material::Kind::Pulsing);
    material->glow = 1000;
    return material;
}

void KeepSecret(Image& picture) {
    // Made at the first call and shared by the pictures that are kept secret.
    static const std::shared_ptr<Material> overexposed = Overexposed();
    picture.material = overexposed;
    picture.color = kNight;
}

void Reveal(Image& picture) {
    picture.material = nullptr;
    picture.color = Color::White;
}

void Reveal(Image& picture, float seconds) {
    // The material goes at once; only the tint takes time.
    picture.material = nullptr;
    ColorTo(picture, Color::White, seconds);
}
