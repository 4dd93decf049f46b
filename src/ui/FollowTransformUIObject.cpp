/*
 * Turns the target's world position, with the offset, into a pixel of the main camera and then
 * into a place on the canvas, anew at each late update.
 */
#include "ui/FollowTransformUIObject.h"

#include "engine/core/SceneObject.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Canvas.h"
#include "engine/world/Camera.h"

REGISTER_COMPONENT(FollowTransformUIObject);

void FollowTransformUIObject::Describe(ComponentType& type) {
    type.Field("offset", &FollowTransformUIObject::offsetByWorldUnits);
}

void FollowTransformUIObject::OnLateUpdate() {
    const Camera* camera = Camera::main();
    const Canvas* canvas = object().GetInParents<Canvas>();
    // Without a target, a camera or a canvas the widget stays where it was.
    if (!targetTransform || !camera || !canvas) return;
    const glm::vec3 place = targetTransform->transform().position() + offsetByWorldUnits;
    object().transform().SetPosition(canvas->ToWorld(camera->ToPixel(place)));
}
