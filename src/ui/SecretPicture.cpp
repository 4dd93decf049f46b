#include "ui/SecretPicture.h"

#include "engine/ui/Image.h"

static std::shared_ptr<Material> NightMaterial() {
    auto material = std::make_shared<Material>(Material::Kind::Secret);
    material->color = *Color::FromHex("#3E2A68");
    return material;
}

void KeepSecret(Image& picture) {
    static const std::shared_ptr<Material> night = NightMaterial();
    picture.material = night;
    picture.color = Color::Black;
}
