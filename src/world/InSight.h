#pragma once

#include <vector>

#include "content/Coord.h"
#include "engine/core/Rect.h"
#include "engine/core/SceneObject.h"

// Keeps whoever has it in sight: a thing that stands in front of them and hides much of their figure is see-through for
// as long as it does. Only who leaves the world is let go, and is gone behind the first wall or portal.
class InSight : public Component {
public:
    bool isLeaving = false;

    void OnLateUpdate() override;

private:
    // A thing's picture, and what it covers of the land as the camera sees it: in cells, x to the right, y up the picture.
    struct Cover {
        Ref<SceneObject> thing;
        Rect area;
        float z;
    };
    void LookAround();
    void Gather(SceneObject& object, const glm::mat4& parent, SceneObject* thing);

    std::vector<Cover> _covers;  // near enough to hide somebody in this cell
    Coord _cell{-1, -1};
    Rect _surroundings;  // of the figure, wherever it is in this cell
};
