#pragma once

#include "app/UILayer.h"
#include "engine/audio/AudioListener.h"
#include "engine/core/SceneObject.h"
#include "engine/world/Camera.h"

// Follows somebody through a world from behind and above, and hears from where they stand.
class WorldCamera : public Component {
public:
    // A field of view of 0 takes the usual one.
    void SetUp(SceneObject& followTransform, glm::vec3 followOffset, glm::vec3 followRotation, float FOV = 0);
    void UpdateCameraPosition();
    void SetFollowEnabled(bool enabled) { _isFollowEnabled = enabled; }
    // From now on the camera stays between two corners.
    void SetLocked(glm::vec3 min, glm::vec3 max);
    // Something heavy has hit the ground there: the nearer, the more one notices.
    void ShakeFrom(glm::vec3 place);
    // Whether the world is heard, or the rest of the game.
    void SetAudioListenerEnabled(bool enabled);

    void OnCreate() override;
    void OnEnable() override { SetAudioListenerEnabled(true); }
    void OnDisable() override { SetAudioListenerEnabled(false); }
    void OnLateUpdate() override;

private:
    static constexpr float _kDefaultFOV = 18;
    static constexpr float kShakeReach = 14, kShakeHeight = .16f;  // cells
    static constexpr float kShakeSeconds = .5f, kShakesASecond = 9;

    Ref<Camera> _camera;
    Ref<SceneObject> _followTransform;
    glm::vec3 _followOffset{0};
    bool _isFollowEnabled = false;
    bool isLock = false;
    float _shake = 0, _shakeLeft = 0;  // cells, seconds
    glm::vec3 _lockCameraMin{0}, _lockCameraMax{0};
    Ref<AudioListener> _audioListener, _appAudioListener;
    Ref<UILayer> _uiLayer;
};
