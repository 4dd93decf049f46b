#pragma once

#include "content/RewardData.h"
#include "engine/core/Component.h"

class MPCombineKibboSprite;

// Where the Kibbo stands that is to grow, until the machine sprays it with what the others have become. Children:
// "Kibbo", "Tubing", with a CanvasGroup, and "Gas", with puffs that have one each.
class EvolveChamber : public Component {
public:
    // At once. None leaves it empty.
    void SetKibbo(const std::string& kibboId, KibboVariant mod);
    Steps SetKibboCo(std::string kibboId, KibboVariant mod);
    Steps PlaySprayAnimCo();

    void OnCreate() override;

private:
    MPCombineKibboSprite& Kibbo() const;
    Steps SetTubingImagesCo(bool isOn);
};
