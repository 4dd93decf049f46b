#pragma once

#include "engine/core/Component.h"

// A line of text that runs through its parent, again and again, if it is too long to stand there.
class RunningText : public Component {
public:
    // Nothing shows for an empty text.
    void SetText(const std::string& text);

    void OnLateUpdate() override;

private:
    static constexpr float kSpeed = 250;  // canvas units a second

    float RoomWidth() const;
    void MoveTo(float x);
};
