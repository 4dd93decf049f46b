#pragma once

#include <memory>

#include "content/Direction.h"
#include "content/NodeData.h"
#include "content/NodeType.h"
#include "engine/core/SceneObject.h"

class ComponentType;

// Something that stands on the grid of a campaign world. Whoever makes one places it first and then calls SetUp.
class Node : public Component {
public:
    static void Describe(ComponentType& type);

    eNodeInitialDirection initialDirection = eNodeInitialDirection::FIXED_DOWN;
    bool applyRotation = false;  // false: the object never turns, only its pictures show the facing

    virtual void SetUp(std::shared_ptr<NodeData> data, eNodeInitialDirection initialDirection, bool applyRotation);
    virtual void SetDirection(eDirection value);
    virtual void SetInitialDirection(eNodeInitialDirection value);
    virtual void SetApplyRotation(bool value);

    // Turns an object so that it faces that way in the world, whatever it hangs on. Templates face DOWN.
    static void Face(SceneObject& object, eDirection direction);
};
