#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/core/Component.h"

class ComponentType;
class Sprite;

// What a featured creature will be like for this player: its levels, stats and attacks, and its description.
class GachaPromotionPopupKibboInfoBox : public Component {
public:
    static void Describe(ComponentType& type);

    void SetUp(const std::string& kibboID);

private:
    std::vector<std::shared_ptr<const Sprite>> backgroundSprs;  // one for each division
};
