#pragma once

#include "engine/core/Component.h"
#include "ui/kibbo/KibboMaterialAnimators.h"

// The looks of Kibbo variants. All icons of a variant share one material, and so shimmer or pulse in step.
class KibboVariantMaterialsController : public Component {
public:
    std::shared_ptr<Material> OverworldShiny = std::make_shared<Material>(Material::Kind::Shiny);
    std::shared_ptr<Material> ShinyUI = std::make_shared<Material>(Material::Kind::Shiny);
    std::shared_ptr<Material> OverworldPulsing = std::make_shared<Material>(Material::Kind::Pulsing);
    std::shared_ptr<Material> PulsingUI = std::make_shared<Material>(Material::Kind::Pulsing);

    const std::shared_ptr<Material>& DefaultKibboOverworld() const { return _normal; }
    const std::shared_ptr<Material>& DefaultKibboUI() const { return _normalUI; }

    void OnCreate() override;
    void OnUpdate() override;

private:
    std::shared_ptr<Material> _normal = std::make_shared<Material>();
    std::shared_ptr<Material> _normalUI = std::make_shared<Material>();
    ShinyAnimator _shinyUIAnimator;
    PulsingAnimator _pulsingUIAnimator;
};
