#pragma once

#include <memory>
#include <string>

#include "engine/core/Component.h"
#include "engine/core/Event.h"
#include "engine/render/Sprite.h"

class ComponentType;

// A world among those that one can choose: a marble that turns, its name, and from which level it lets one in. One that
// is locked can be pressed, too.
class DimensionOverviewButton : public Component {
public:
    static void Describe(ComponentType& type);

    Event<std::string> PressedEvent;  // the world's id

    const std::string& worldId() const { return _worldId; }

    void SetUp(std::shared_ptr<const Sprite> iconSprite, const std::string& name, int minimumLevel,
               bool isPurchaseLocked, bool isLevelLocked);

    // Nobody gets there from this server: it can't be pressed, and shows that somebody is still looking for it.
    void SetUpOutOfReach();

    void OnUpdate() override;

private:
    void Pressed() { PressedEvent(_worldId); }

    std::string _worldId;
    float _iconRotateSpeed = 9;  // degrees a second
    Ref<SceneObject> _icon;
};
