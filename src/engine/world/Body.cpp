/*
 * Finds the colliders that each running body touches and compares them with those of the last
 * time. MeetAll goes through the bodies, FindContacts asks the grid, and Meet turns the difference
 * into events, first for what was left, then for what was entered or stayed.
 */
#include "engine/world/Body.h"

#include "engine/templates/ComponentType.h"
#include "engine/world/BoxCollider.h"
#include "engine/world/ColliderGrid.h"

REGISTER_COMPONENT(Body);

std::vector<Body*> Body::_bodies;

void Body::OnEnable() { _bodies.push_back(this); }

void Body::OnDisable() {
    std::erase(_bodies, this);
    // Without memory of the old contacts, a body switched on again reports what it touches as
    // entered.
    _contacts.clear();
}

void Body::MeetAll() {
    // Goes through a copy, because an event handler may switch bodies on or off and so change
    // _bodies during the loop.
    for (const auto& body : std::vector<Ref<Body>>(_bodies.begin(), _bodies.end())) {
        if (body && body->isRunning()) body->Meet();
    }
}

std::vector<Body::Contact> Body::FindContacts() const {
    std::vector<Contact> found;
    const ColliderGrid& grid = ColliderGrid::Get();
    for (const BoxCollider* own : object().GetAllInChildren<BoxCollider>()) {
        if (!own->isRunning()) continue;
        grid.Visit(own->_low, own->_high, [&](BoxCollider& other) {
            if (!own->isTrigger && !other.isTrigger) return;
            if (!ColliderGrid::Overlap(*own, other) || other.object().isDestroyed()) return;
            // Colliders on the body's own object or anywhere below it don't count.
            for (const SceneObject* above = &other.object(); above; above = above->parent()) {
                if (above == &object()) return;
            }
            // The number of times enabled is part of the contact, so a collider switched off and
            // on between two calls counts as entered, not stayed.
            const Contact contact{&other, other._timesEnabled};
            // Several of the body's colliders may touch the same other one, which still makes one
            // contact.
            if (std::ranges::find(found, contact) == found.end()) found.push_back(contact);
        });
    }
    return found;
}

void Body::Meet() {
    ColliderGrid::Get().Refresh();
    const auto before = std::exchange(_contacts, FindContacts());
    // A handler may switch this body off, which clears _contacts, so the loop needs its own copy.
    // For the same reason lives is asked again before each event.
    const auto now = _contacts;
    const auto lives = [](const Contact& contact) {
        return contact.collider && contact.collider->isRunning() && !contact.collider->object().isDestroyed() &&
               contact.collider->_timesEnabled == contact.timesEnabled;
    };
    const auto isIn = [](const std::vector<Contact>& contacts, const Contact& contact) {
        return std::ranges::find(contacts, contact) != contacts.end();
    };
    for (const Contact& contact : before) {
        if (lives(contact) && !isIn(now, contact)) LeftEvent(*contact.collider);
    }
    for (const Contact& contact : now) {
        if (lives(contact)) (isIn(before, contact) ? StayedEvent : EnteredEvent)(*contact.collider);
    }
}
