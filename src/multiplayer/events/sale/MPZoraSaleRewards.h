#pragma once

#include "content/RewardData.h"
#include "engine/core/Component.h"
#include "engine/render/Sprite.h"

// Shows a Kibbo that one gets at the sale. Children: "Kibbo", with its KibboIconMaterialHandler, and "Name".
class MPZoraSaleRewards : public Component {
public:
    void SetRewardDetails(std::shared_ptr<const Sprite> picture, const std::string& name, KibboVariant variant);
};
