#pragma once

#include "content/RewardData.h"
#include "engine/core/Component.h"
#include "engine/ui/Image.h"

// Shows a Kibbo's variant on its icon.
class KibboIconMaterialHandler : public Component {
public:
    static void Describe(ComponentType& type);

    KibboVariant Variant() const { return mod; }
    void SetVariant(KibboVariant variant) { SwitchMaterial(variant, _icon.get()); }
    // On another image than its own. Without one it only remembers the variant.
    void SwitchMaterial(KibboVariant variant, Image* kibboIcon);
    static void ShowVariant(KibboVariant variant, Image& kibboIcon);
    // Gives a material to the image and to all sprites below it.
    static void HandleSwitchMaterial(const std::shared_ptr<Material>& material, Image* kibboIcon);

    void OnCreate() override;

private:
    Ref<Image> _icon;  // the one beside it, if the template names none
    KibboVariant mod = KibboVariant::Normal;
};
