#pragma once

#include <memory>
#include <vector>

#include "engine/core/Component.h"

class ComponentType;
class Sprite;

// "2x Epic": how many creatures of a division a capsule holds at least. Children: "Background", "Icon" and "Title".
class GachaProductPopupKibboGuaranteeBar : public Component {
public:
    static void Describe(ComponentType& type);

    void SetUp(int division, int count);

private:
    std::vector<std::shared_ptr<const Sprite>> iconSprs;  // one for each division
};
