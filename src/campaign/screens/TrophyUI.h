#pragma once

#include <string>

#include "engine/core/Component.h"
#include "engine/core/Event.h"

class ComponentType;

// One trophy on the shelf, of the tournament with this id.
class TrophyUI : public Component {
public:
    static void Describe(ComponentType& type);

    Event<const std::string&> PressedEvent;

    void SetUp(const std::string& id);
    void PressedHandler();

private:
    std::string _id;
};
