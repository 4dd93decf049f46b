#pragma once

#include "engine/core/Component.h"
#include "engine/ui/Image.h"

// One thing to do in a generated world: an icon, and a tick once it is done.
class WorldHudObjectiveUI : public Component {
public:
    void SetUp(bool isComplete);
    void TweenTicked() { Start(TweenTickedCo()); }

private:
    Steps TweenTickedCo();
    Image& Part(const char* name) const;
};
