/*
 * Moves the camera's object by a linear tween that a caller can wait for; the one-axis versions
 * fill in the other two coordinates and use the same path.
 */
#include "campaign/story/StoryCamera.h"

#include "engine/core/SceneObject.h"
#include "engine/core/Tween.h"
#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(StoryCamera);

Steps StoryCamera::MoveTo(glm::vec3 newPosition, float duration) {
    // The leading colons pick the tween function; without them the name would find this member.
    co_await ::MoveTo(object(), newPosition, duration).SetEase(Ease::Linear).Done();
}

Steps StoryCamera::MoveToX(float x, float duration) {
    // Read when the call is made, so the other axes keep the values of that moment.
    const glm::vec3 from = object().transform().position();
    return MoveTo({x, from.y, from.z}, duration);
}

Steps StoryCamera::MoveToY(float y, float duration) {
    const glm::vec3 from = object().transform().position();
    return MoveTo({from.x, y, from.z}, duration);
}

Steps StoryCamera::MoveToZ(float z, float duration) {
    const glm::vec3 from = object().transform().position();
    return MoveTo({from.x, from.y, z}, duration);
}
