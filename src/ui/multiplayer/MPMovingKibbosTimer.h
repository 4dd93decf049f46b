#pragma once

#include "engine/core/Tween.h"
#include "engine/ui/Image.h"

class ComponentType;
struct TeleportMessage;

// A watch for those who chase the roaming Kibbo: it tells how long the Kibbo stays where it is. In the Kibbo's world the
// watch trembles, the more the nearer the player comes; in others one sees but its shadow. Children: "Body", "Fill",
// "Hand", "QuestionMark".
class MPMovingKibbosTimer : public Component {
public:
    static void Describe(ComponentType& type);

    // Nobody sees it who isn't after the Kibbo.
    void TweenIn();
    void TweenOut();
    void SetPositionIn();
    void SetPositionOut();
    // How many cells there are between the player and the Kibbo; none: nobody knows.
    void SetDistance(std::optional<float> distance) { _distance = distance; }
    void VibrateForSeconds(float duration);

    void OnCreate() override;
    void OnUpdate() override;

private:
    void EventDataUpdateHandler();
    void PreTeleportHandler(const TeleportMessage&);
    void PostTeleportHandler(const TeleportMessage&);
    void RewardClaimedHandler() { SetPositionOut(); }

    static bool IsKibboHere();
    void ShowFace(bool isKibboHere, float seconds);
    void ShowTime();
    float Strength() const;  // of the trembling
    Steps Slide(bool isIn);

    static constexpr float kInOutDuration = .3f, _vibrationSineModifier = 40;
    static constexpr float kAlarmSeconds = 10, kAlarmStrength = 5;  // before it moves on, and when one meets it again
    struct VibrationDistanceRadius {
        float triggerDistance, vibrationStrength;
    };
    static constexpr VibrationDistanceRadius _vibrationDistanceTriggers[] = {{4, 9}, {9, 6}, {18, 3}};

    glm::vec2 _inPosition{0}, _outOffset{0};
    Ref<Image> _background, _fill, _hand;
    Ref<SceneObject> _questionMark;
    std::optional<float> _distance;
    double _vibratesUntil = 0;
    bool _isSliding = false;
    Running _slide;
};
