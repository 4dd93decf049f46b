#pragma once

#include <memory>
#include <string>
#include <vector>

#include "content/AttackDisplayInfo.h"
#include "engine/core/Component.h"
#include "engine/core/Range.h"

class ComponentType;
class Sprite;

// A creature that a promotion features, as it will be for this player.
struct FeaturedKibbo {
    std::string assetID, element;
    std::optional<std::string> name, description;
    int division = 1;
    Range<int> level, hp, attack, defence, speed;
    std::vector<AttackDisplayInfo> attacks;
};

class GachaPromotionPopupKibboInfoBox : public Component {
public:
    static void Describe(ComponentType& type);

    void SetUp(const FeaturedKibbo& kibbo);

private:
    std::vector<std::shared_ptr<const Sprite>> backgroundSprs;  // one for each division
};
