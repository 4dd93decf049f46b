/*
 * Runs an endless loop that waits a random time, plays a row of glitch pictures and swaps the mesh
 * beneath them.
 */
#include "multiplayer/tutorials/AnimeGlitchObjectsController.h"

#include "engine/core/Choice.h"
#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(AnimeGlitchObjectsController);

void AnimeGlitchObjectsController::Describe(ComponentType& type) {
    type.Field("delayBetweenGlitchesRange", &AnimeGlitchObjectsController::_delayBetweenGlitchesRange);
    type.Field("glitchAnimationDurationTimeSeconds", &AnimeGlitchObjectsController::_glitchAnimationDurationTimeSeconds);
    type.Field("glitchSprites", &AnimeGlitchObjectsController::_glitchSprites);
    type.Field("meshes", &AnimeGlitchObjectsController::_meshes);
}

static void ShowOnly(const SceneObject& pictures, std::size_t index) {
    for (std::size_t i = 0; i < pictures.children().size(); ++i) pictures.children()[i]->SetActive(i == index);
}

void AnimeGlitchObjectsController::OnEnable() {
    // Ends a loop left from before, so that two never run side by side.
    StopAllSteps();
    _glitchSprites->SetActive(false);
    // Without pictures the loop doesn't start, as the frame time is divided by their number.
    if (!_glitchSprites->children().empty()) Start(Glitch());
}

Steps AnimeGlitchObjectsController::Glitch() {
    const std::size_t frames = _glitchSprites->children().size();
    const float frameSeconds = _glitchAnimationDurationTimeSeconds / static_cast<float>(frames);
    for (std::size_t mesh = 0;; mesh = (mesh + 1) % _meshes->children().size()) {
        co_await Seconds(Random::Float(_delayBetweenGlitchesRange.x, _delayBetweenGlitchesRange.y));
        _glitchSprites->SetActive(true);
        for (std::size_t frame = 0; frame < frames; ++frame) {
            ShowOnly(*_glitchSprites, frame);
            // The mesh changes a third of the way in, hidden by the flicker. With 6 pictures in .5
            // seconds, that is at frame 2, after about .17 seconds.
            if (frame == frames / 3) ShowOnly(*_meshes, mesh);
            co_await Seconds(frameSeconds);
        }
        _glitchSprites->SetActive(false);
    }
}
