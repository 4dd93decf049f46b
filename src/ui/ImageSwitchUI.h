#pragma once

#include <memory>
#include <vector>

#include "engine/core/Component.h"

class ComponentType;
class Sprite;

// Shows one of several pictures on its image.
class ImageSwitchUI : public Component {
public:
    static void Describe(ComponentType& type);

    void SetSprite(int index);

private:
    std::vector<std::shared_ptr<const Sprite>> sprites;
};
