/*
 * Keeps one sprite material across scenes and puts it on the sprite renderers of a given object.
 */
#include "world/walking/DefaultMaterialHelper.h"

#include "engine/templates/ComponentType.h"
#include "engine/world/SpriteRenderer.h"

REGISTER_COMPONENT(DefaultMaterialHelper);

void DefaultMaterialHelper::Describe(ComponentType& type) {
    type.Field("spriteMaterial", &DefaultMaterialHelper::SetSpriteMaterial);
}

void DefaultMaterialHelper::OnCreate() {
    // The first one stays; a later one removes itself.
    if (Instance) return object().Destroy();
    Instance = this;
}

void DefaultMaterialHelper::OnStart() {
    // Left under a parent, it would go when that parent does.
    object().SetParent(nullptr);
    object().SurviveSceneLoads();
}

void DefaultMaterialHelper::ForceSpriteRenderMaterial(const SceneObject& obj) const {
    for (auto* picture : obj.GetAllInChildren<SpriteRenderer>()) picture->material = spriteMaterial;
}
