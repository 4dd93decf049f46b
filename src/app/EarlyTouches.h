#pragma once

#include <vector>

#include "engine/core/Component.h"
#include "engine/input/Input.h"

class Image;

// On a layer of the screen stack. Who sees a screen through the last of what covers it touches it already: that counts
// as soon as the cover is gone.
class EarlyTouches : public Component {
public:
    // For screens that take touches through the cover.
    void Forget() { _touches.clear(); }

    void OnCreate() override;
    void OnUpdate() override;

private:
    Ref<Image> _cover;
    float _alpha = 1;
    std::vector<Touch> _touches;
};
