#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "engine/input/Input.h"

class Image;

// On a layer of the screen stack. Who sees a screen through the last of what covers it, or a popup that still swings,
// touches it already, or presses a key: that counts as soon as the screen listens, which is soon then. Who wants to
// close a popup needn't even have seen it. What is done on purpose isn't touched early: the second half of a double tap
// would answer the question that the first has opened. What is pressed while a screen goes dark only hurries that on.
// Switched off below screens that take touches through the cover.
class EarlyPresses : public Component {
public:
    void OnCreate() override;
    void OnUpdate() override;

private:
    void Forget();
    bool IsOnTop() const;
    bool IsSwinging() const;
    void HurryOn();
    template <class T>
    bool Touched(const Touch& early) const;
    Steps PressAgain(std::vector<std::string> keys);

    Ref<Image> _cover;
    float _alpha = 0;
    bool _isSwinging = false;
    bool _isPopupDue = true, _isOpening = false;  // the one for which this layer was made
    std::vector<Touch> _touches, _unseeing;
    std::vector<std::string> _keys;
};
