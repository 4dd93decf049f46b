#pragma once

#include "content/RewardData.h"
#include "engine/core/Component.h"

// Shows a Kibbo's variant on its figure in the world, on the same object.
class KibboMaterialHandler : public Component {
public:
    void SetVariant(KibboVariant variant);

private:
    static constexpr const char* SHINY_ANIMATION_FLAG = "bIsShiny";
    static constexpr const char* PULSING_ANIMATION_FLAG = "bIsPulsing";

    void SwitchMaterial(KibboVariant variant);
    void SwitchAnimation(KibboVariant variant);
};
