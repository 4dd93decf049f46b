/*
 * Keeps the camera at a fixed offset from a followed object, and the world's audio listener at
 * that object itself. OnCreate gathers camera, listeners and UI layer; SetUp names whom to follow,
 * and until then OnLateUpdate does nothing. While following is enabled, each late update places
 * the camera anew, adds what is left of a shake and fits the volume to the UI layer's transition.
 */
#include "world/WorldCamera.h"

#include <cmath>
#include <glm/gtc/constants.hpp>

#include "app/App.h"
#include "app/StateController.h"
#include "engine/audio/AudioDevice.h"
#include "engine/core/Engine.h"
#include "engine/templates/Templates.h"
#include "world/InSight.h"
#include "world/WorldScreen.h"

void WorldCamera::OnCreate() {
    _camera = object().Get<Camera>();
    SceneObject* listener = Templates::Instantiate("World/Campaign/Utils/WorldAudioListener", &object());
    _audioListener = listener ? listener->Get<AudioListener>() : nullptr;
    if (_audioListener) _audioListener->SetEnabled(false);
    const SceneObject* app = Engine::Get().Find("App");
    _appAudioListener = app ? app->Get<AudioListener>() : nullptr;
    if (const WorldScreen* world = WorldScreen::Current()) _uiLayer = App::states->GetUILayerForState(world);
}

void WorldCamera::SetUp(SceneObject& followTransform, glm::vec3 followOffset, glm::vec3 followRotation, float FOV) {
    _followTransform = &followTransform;
    // A followed object gets its InSight once, even if SetUp is called for it again.
    if (!followTransform.Get<InSight>()) followTransform.Add<InSight>();
    _followOffset = followOffset;
    _isFollowEnabled = true;
    object().transform().SetLocalEuler(followRotation);
    _camera->fieldOfView = FOV > 0 ? FOV : _kDefaultFOV;
    UpdateCameraPosition();
}

void WorldCamera::SetLocked(glm::vec3 min, glm::vec3 max) {
    isLock = true;
    _lockCameraMin = min;
    _lockCameraMax = max;
}

void WorldCamera::UpdateCameraPosition() {
    const glm::vec3 followed = _followTransform->transform().position();
    glm::vec3 place = followed + _followOffset;
    if (isLock) place = glm::clamp(place, _lockCameraMin, _lockCameraMax);
    object().transform().SetPosition(place);
    if (_audioListener) _audioListener->object().transform().SetPosition(followed);
}

// Strength falls off evenly with distance: at 7 of 14 cells it is .16 * .5 = .08, and from 14 on
// it is 0. With nobody followed the distance counts as 0.
void WorldCamera::ShakeFrom(glm::vec3 place) {
    const float distance = _followTransform ? glm::distance(place, _followTransform->transform().position()) : 0;
    _shake = kShakeHeight * std::max(0.0f, 1 - distance / kShakeReach);
    _shakeLeft = kShakeSeconds;
}

void WorldCamera::OnLateUpdate() {
    if (!_followTransform || !_isFollowEnabled) return;
    UpdateCameraPosition();
    if (_shakeLeft > 0) {
        // Fades in a straight line while it swings. At the start .5 * 9 = 4.5 turns make the
        // cosine -1, so the first move is downwards. The position was set afresh above, so the
        // offsets don't add up.
        const float height =
            _shake * _shakeLeft / kShakeSeconds * std::cos(_shakeLeft * kShakesASecond * glm::two_pi<float>());
        object().transform().SetPosition(object().transform().position() + glm::vec3(0, height, 0));
        _shakeLeft -= Engine::Get().clock.delta;
    }
    if (_audioListener && _audioListener->isEnabled() && _uiLayer) {
        AudioDevice::Get().SetVolume(1 - _uiLayer->transitionAlpha());
    }
}

void WorldCamera::SetAudioListenerEnabled(bool enabled) {
    if (_appAudioListener) _appAudioListener->SetEnabled(!enabled);
    if (_audioListener) _audioListener->SetEnabled(enabled);
    // OnLateUpdate may have left the volume lowered in a transition.
    if (!enabled && AudioDevice::Exists()) AudioDevice::Get().SetVolume(1);
}
