/*
 * Keeps the top of a machine turning and lets what lies on a table float up and down.
 */
#include "campaign/world/nodes/MachineNodes.h"

#include "engine/core/Tween.h"
#include "engine/templates/ComponentType.h"
#include "world/walking/WorldPlaces.h"

REGISTER_COMPONENT(GachaMachineNode);
REGISTER_COMPONENT(CraftTableNode);

void GachaMachineNode::OnUpdate() { WorldPlaces::Spin(_top, _kRotationSpeed); }

void CraftTableNode::OnCreate() {
    SceneObject* top = object().Find("Mesh/Top");
    if (!top) return;
    const auto rise = [top](float height) {
        return MoveLocalTo(*top, {0, height, 0}, 1).SetRelative().SetEase(Ease::InOutSine);
    };
    // One round takes 3.2 seconds. The two moves cancel out (.2 up, .2 down), so endless repeats
    // don't make it drift.
    TweenSequence(top).Interval(.6f).Append(rise(.2f)).Interval(.6f).Append(rise(-.2f)).SetLoops(-1);
}
