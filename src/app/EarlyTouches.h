#pragma once

#include <vector>

#include "engine/core/Component.h"
#include "engine/input/Input.h"

// On what covers a screen while it comes in. Who sees the screen through the last of it touches it already: that counts
// as soon as the cover is gone.
class EarlyTouches : public Component {
public:
    void OnUpdate() override;
    void OnDisable() override;

private:
    float _alpha = 1;
    std::vector<Touch> _touches;
};
