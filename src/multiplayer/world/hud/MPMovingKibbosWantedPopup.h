#pragma once

#include "engine/core/SceneObject.h"
#include "engine/core/Tween.h"

class ComponentType;
struct MPMovingKibbosData;

// The poster that shows whom the zoo has lost. It comes in from the side while the keeper talks.
class MPMovingKibbosWantedPopup : public Component {
public:
    static void Describe(ComponentType& type);

    // With a stamp on it once the player has found the Kibbo.
    void SetUp(const MPMovingKibbosData& event, bool isFound);
    void TweenIn();
    void TweenOut();
    void SetPositionIn();
    void SetPositionOut();

    void OnCreate() override;

private:
    glm::vec2 _inPosition{0}, _outOffset{0};
    float _kTweenDuration = .4f;
    Tween _tween;
};
