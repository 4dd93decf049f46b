#pragma once

#include "engine/core/SceneObject.h"

class CanvasGroup;
class ComponentType;

// The row of feelings that the player can show everybody in the world. It slides in from below.
class MPWorldEmoteBarUI : public Component {
public:
    static void Describe(ComponentType& type);

    Event<std::string> EmoteBtnPressedEvent;
    Event<> BackBtnPressedEvent;

    void SetPositionOut();
    void TweenIn();
    void TweenOut();

    void OnCreate() override;

private:
    void EmoteBtnPressed(std::string emoteId) { EmoteBtnPressedEvent(std::move(emoteId)); }
    void BackBtnPressed() { BackBtnPressedEvent(); }
    Steps Slide(float y, bool isIn);

    static constexpr float _kInPositionY = 160, _kOutPositionY = -200, _kInOutDuration = .3f;

    Ref<CanvasGroup> _canvasGroup;
};
