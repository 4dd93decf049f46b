#pragma once

#include "engine/core/Component.h"

class BoxCollider;
class ComponentType;

// Calls handlers that its template names when something on certain layers enters or leaves this object's trigger, or
// stays in it. Its object needs a Body.
class CustomCollisionTrigger : public Component {
public:
    static void Describe(ComponentType& type);

    void OnCreate() override;

protected:
    // Whether entering and leaving count for this one, whatever its layer.
    virtual bool CountsFor(const SceneObject& other) const { return true; }

private:
    void Entered(BoxCollider& other);
    void Stayed(BoxCollider& other);
    void Left(BoxCollider& other);
    bool IsOnLayer(const BoxCollider& other) const;

    Callback<> _onTriggerEnterCallback, _onTriggerExitCallback, _onTriggerStayCallback;
    std::vector<int> _triggerForLayers;
};
