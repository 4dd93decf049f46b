#pragma once

#include "engine/core/SceneObject.h"

class Animator;
class ComponentType;

// The passage between Panel City and its old town: the picture flickers near the edge, and comes apart when the player
// crosses it. Only the triggers that lead out of where the player is are there.
class AnimeGlitchManager : public Component {
public:
    static void Describe(ComponentType& type);

    void ShowCity(bool isDestroyed);
    void SetTriggerStates(bool isInDestroyedCity);

private:
    // What the template's triggers call.
    void SoftTriggerPoint() { SetSoftGlitchState(!_softGlitch->isActiveSelf()); }
    void SoftTriggerPointExit() { SetSoftGlitchState(false); }
    void SoftTriggerPointStay() { SetSoftGlitchState(true); }
    void MainTriggerPoint(bool isTransitioningToDestroyedCity);

    void SetSoftGlitchState(bool isShown) { _softGlitch->SetActive(isShown); }
    void EndMainGlitch();  // called by its clips, as ShowCity is

    Ref<SceneObject> _animeCityMesh, _destroyedCityMesh;
    Ref<SceneObject> _animeToDestroyedColliders, _destroyedToAnimeColliders;
    Ref<SceneObject> _softGlitch;
    Ref<Animator> _mainGlitch;
};
