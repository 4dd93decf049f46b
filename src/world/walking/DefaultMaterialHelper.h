#pragma once

#include "engine/core/SceneObject.h"
#include "engine/render/Material.h"

class ComponentType;

// What pictures are printed with that hang in a world. There is one for all worlds.
class DefaultMaterialHelper : public Component {
public:
    static void Describe(ComponentType& type);

    static inline Ref<DefaultMaterialHelper> Instance;
    std::shared_ptr<Material> spriteMaterial;

    // Everything that shows on the object and below it.
    void ForceSpriteRenderMaterial(const SceneObject& obj) const;

    void OnCreate() override;
    void OnStart() override;

private:
    void SetSpriteMaterial(Material::Kind kind) { spriteMaterial = std::make_shared<Material>(kind); }
};
