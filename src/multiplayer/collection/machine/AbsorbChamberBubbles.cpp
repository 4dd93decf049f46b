/*
 * Lifts a bubble in each frame and sends it back down once it has passed its parent's height.
 */
#include "multiplayer/collection/machine/AbsorbChamberBubbles.h"

#include "engine/core/Engine.h"
#include "engine/core/SceneObject.h"
#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(AbsorbChamberBubbles);

void AbsorbChamberBubbles::Describe(ComponentType& type) { type.Field("speed", &AbsorbChamberBubbles::speed); }

void AbsorbChamberBubbles::OnUpdate() {
    Transform& bubble = object().transform();
    glm::vec2 place = bubble.anchoredPosition();
    place.y += speed * speedMult * Engine::Get().clock.delta;
    // It restarts its own height below zero, so it slides in rather than popping up.
    if (place.y > object().parent()->transform().size().y) place.y = -bubble.size().y;
    bubble.SetAnchoredPosition(place);
}
