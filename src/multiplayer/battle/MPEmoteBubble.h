#pragma once

#include <string>

#include "engine/core/SceneObject.h"

class ComponentType;

// A bubble that slides in from the edge of the screen with what one side of a battle feels. Child: "Emote".
class MPEmoteBubble : public Component {
public:
    static void Describe(ComponentType& type);

    float offX = 0;  // out of sight

    // One that comes while another still shows is lost.
    void AnimateOn(const std::string& emoteId);
    void SnapOff();

    void OnCreate() override;

private:
    Steps Show();
    void Hide();

    static constexpr float _emoteScale = 1.2f;

    float _onX = 0;
    Running _animSequence;
    Ref<SceneObject> _emote;
};
