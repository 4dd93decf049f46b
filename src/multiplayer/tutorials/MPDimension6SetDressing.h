#pragma once

#include "engine/templates/Field.h"
#include "multiplayer/world/MPWorldSetDressing.h"

class ComponentType;
class GutterGladeFTUEManager;

// It is dark under a street: in GutterGlade the player carries a light. Its story begins here.
class MPDimension6SetDressing : public MPWorldSetDressing {
public:
    static void Describe(ComponentType& type);
    void Setup(MPUserNode& playerNode) override;

    Ref<GutterGladeFTUEManager> gutterGladeFtueManager;

private:
    TemplatePath _lighting;
};
