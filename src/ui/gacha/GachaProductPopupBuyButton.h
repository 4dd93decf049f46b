#pragma once

#include <memory>
#include <vector>

#include "engine/core/Component.h"

class ComponentType;
class Sprite;

// Buys a capsule, and shows when that takes a while. Children: "Background", "WaitingWheel", "Icon" and "Title".
class GachaProductPopupBuyButton : public Component {
public:
    static void Describe(ComponentType& type);

    void SetUp(int division, int cost);
    void ShowWaiting(bool isWaiting);

private:
    std::vector<std::shared_ptr<const Sprite>> backgroundSprs;  // one for each division
};
