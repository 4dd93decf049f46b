#pragma once

#include <memory>

#include "engine/core/Component.h"

class Sprite;

// A button whose picture follows what happens, such as an alert. Without a picture it is away.
class ButtonUIImageSwapper : public Component {
public:
    void SetNewSprites(std::shared_ptr<const Sprite> newImage, std::shared_ptr<const Sprite> newPressedImage);

    void OnCreate() override { SetUp(); }

protected:
    virtual void SetUp() {}
};
