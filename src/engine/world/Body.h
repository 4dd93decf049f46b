#pragma once

#include <vector>

#include "engine/core/Component.h"

class BoxCollider;

// Makes its object one that notices what it walks into: every frame it is told which triggers its colliders meet, or
// which colliders its triggers meet. What is switched off or destroyed just falls silent; switched on again around the
// body it counts as met anew.
class Body : public Component {
public:
    Event<BoxCollider&> EnteredEvent;
    Event<BoxCollider&> StayedEvent;  // every further frame
    Event<BoxCollider&> LeftEvent;

    void OnEnable() override;
    void OnDisable() override;

private:
    friend class Physics;
    struct Contact {
        Ref<BoxCollider> collider;
        int timesEnabled;
        bool operator==(const Contact&) const = default;
    };
    static void MeetAll();
    void Meet();
    std::vector<Contact> FindContacts() const;

    static std::vector<Body*> _bodies;
    std::vector<Contact> _contacts;
};
