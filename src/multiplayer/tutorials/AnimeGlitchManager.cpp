/*
 * Switches between two city meshes under cover of a glitch clip, with a softer flicker for the
 * triggers near the passage. MainTriggerPoint starts the clip and turns the triggers round at
 * once; the clip itself later calls ShowCity and EndMainGlitch.
 */
#include "multiplayer/tutorials/AnimeGlitchManager.h"

#include "engine/animation/Animator.h"
#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(AnimeGlitchManager);

void AnimeGlitchManager::Describe(ComponentType& type) {
    type.Field("animeCityMesh", &AnimeGlitchManager::_animeCityMesh);
    type.Field("destroyedCityMesh", &AnimeGlitchManager::_destroyedCityMesh);
    type.Field("animeToDestroyedColliders", &AnimeGlitchManager::_animeToDestroyedColliders);
    type.Field("destroyedToAnimeColliders", &AnimeGlitchManager::_destroyedToAnimeColliders);
    type.Field("softGlitch", &AnimeGlitchManager::_softGlitch);
    type.Field("mainGlitch", &AnimeGlitchManager::_mainGlitch);
    // Triggers and clips reach the methods by these names, some of them private.
    type.Handler("SoftTriggerPoint", &AnimeGlitchManager::SoftTriggerPoint);
    type.Handler("SoftTriggerPointExit", &AnimeGlitchManager::SoftTriggerPointExit);
    type.Handler("SoftTriggerPointStay", &AnimeGlitchManager::SoftTriggerPointStay);
    type.Handler("MainTriggerPoint", &AnimeGlitchManager::MainTriggerPoint);
    type.Handler("ShowCity", &AnimeGlitchManager::ShowCity);
    type.Handler("EndMainGlitch", &AnimeGlitchManager::EndMainGlitch);
}

void AnimeGlitchManager::ShowCity(bool isDestroyed) {
    _animeCityMesh->SetActive(!isDestroyed);
    _destroyedCityMesh->SetActive(isDestroyed);
}

void AnimeGlitchManager::SetTriggerStates(bool isInDestroyedCity) {
    // One set is on at a time, so a crossing can't be triggered twice in the same direction.
    _animeToDestroyedColliders->SetActive(!isInDestroyedCity);
    _destroyedToAnimeColliders->SetActive(isInDestroyedCity);
}

void AnimeGlitchManager::MainTriggerPoint(bool isTransitioningToDestroyedCity) {
    // EndMainGlitch leaves this object off, so it is turned on before the clip is played.
    _mainGlitch->object().SetActive(true);
    _mainGlitch->Play(isTransitioningToDestroyedCity ? "AnimeToDestroyed" : "DestroyedToAnime");
    SetSoftGlitchState(false);
    SetTriggerStates(isTransitioningToDestroyedCity);
}

void AnimeGlitchManager::EndMainGlitch() { _mainGlitch->object().SetActive(false); }
