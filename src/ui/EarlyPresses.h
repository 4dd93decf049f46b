#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "engine/input/Input.h"

class Image;

// On a layer of the screen stack. Who sees a screen through the last of what covers it, or a popup that still swings,
// touches it already, or presses a key: that counts as soon as the screen listens. Who wants to close a popup needn't
// even have seen it.
class EarlyPresses : public Component {
public:
    // For screens that take touches through the cover.
    void Forget();

    void OnCreate() override;
    void OnUpdate() override;

private:
    bool IsOnTop() const;
    bool IsSwinging() const;

    Ref<Image> _cover;
    float _alpha = 0;
    bool _isSwinging = false;
    bool _isPopupDue = true, _isOpening = false;  // the one for which this layer was made
    std::vector<Touch> _touches, _unseeing;
    std::vector<std::string> _keys;
};
