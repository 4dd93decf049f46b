#pragma once

#include <glm/vec3.hpp>

#include "engine/core/Component.h"

// Floats above somebody and tells what they have to say. Where another stands right behind or before them, it would seem
// to be theirs, or cover their face: it moves to the side.
class SpeechBubble : public Component {
public:
    void OnStart() override;
    void OnUpdate() override;

protected:
    virtual bool isSaying() const { return true; }

private:
    float NearPart() const;  // 1: somebody is right behind or before

    glm::vec3 _place{0};
};
