#pragma once

#include <string>

#include "engine/core/SceneObject.h"
#include "engine/ui/Image.h"

class ComponentType;

// Where a battle takes place: a picture that covers the whole screen, something that drifts over it, and a stage for
// each side. Where clouds drift, the upper half of what stands on the ground is drawn once more in front of them.
// Children: "Background", "Overlay1", "InFrontOfClouds", "Rain", "StagePlayer", "StageEnemy".
class BattleBackground : public Component {
public:
    void SetBackground(const std::string& worldID, const std::string& nodeSetID);
    void SetBackground(const std::string& worldID) { SetBackground(worldID, worldID); }
    // Of what drifts, in canvas units a second.
    void SetSpeed(float speed);

    void OnUpdate() override;

private:
    Image& Part(const char* name) const { return *object().Find(name)->Get<Image>(); }
};
