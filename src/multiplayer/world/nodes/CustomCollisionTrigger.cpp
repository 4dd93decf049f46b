/*
 * Passes a Body's enter, stay and leave events on to callbacks set in the template. The other
 * collider must be on one of triggerForLayers; entering and leaving must also pass CountsFor,
 * which subclasses can narrow. With no layers listed nothing is called.
 */
#include "multiplayer/world/nodes/CustomCollisionTrigger.h"

#include "engine/templates/ComponentType.h"
#include "engine/world/Body.h"
#include "engine/world/BoxCollider.h"

REGISTER_COMPONENT(CustomCollisionTrigger);

void CustomCollisionTrigger::Describe(ComponentType& type) {
    type.Field("onTriggerEnter", &CustomCollisionTrigger::_onTriggerEnterCallback);
    type.Field("onTriggerExit", &CustomCollisionTrigger::_onTriggerExitCallback);
    type.Field("onTriggerStay", &CustomCollisionTrigger::_onTriggerStayCallback);
    type.Field("triggerForLayers", &CustomCollisionTrigger::_triggerForLayers);
}

void CustomCollisionTrigger::OnCreate() {
    auto* body = object().Get<Body>();
    // Without a Body nothing is subscribed, so the callbacks stay silent.
    if (!body) return;
    body->EnteredEvent.Add(this, &CustomCollisionTrigger::Entered);
    body->StayedEvent.Add(this, &CustomCollisionTrigger::Stayed);
    body->LeftEvent.Add(this, &CustomCollisionTrigger::Left);
}

bool CustomCollisionTrigger::IsOnLayer(const BoxCollider& other) const {
    return std::ranges::find(_triggerForLayers, other.layer) != _triggerForLayers.end();
}

void CustomCollisionTrigger::Entered(BoxCollider& other) {
    if (IsOnLayer(other) && CountsFor(other.object())) _onTriggerEnterCallback();
}

void CustomCollisionTrigger::Stayed(BoxCollider& other) {
    // CountsFor is not asked here, so staying can be told for an object whose entering was not.
    if (IsOnLayer(other)) _onTriggerStayCallback();
}

void CustomCollisionTrigger::Left(BoxCollider& other) {
    if (IsOnLayer(other) && CountsFor(other.object())) _onTriggerExitCallback();
}
