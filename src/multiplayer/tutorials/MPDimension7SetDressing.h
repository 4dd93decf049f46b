/*
 * Gives the world's set-up call a single story manager to hand the player to, which the template
 * fills in.
 */
#pragma once

#include "multiplayer/world/MPWorldSetDressing.h"

class BramblevoxFTUEManager;
class ComponentType;

// Bramblevox: its story begins here.
class MPDimension7SetDressing : public MPWorldSetDressing {
public:
    static void Describe(ComponentType& type);
    void Setup(MPUserNode& playerNode) override;

    Ref<BramblevoxFTUEManager> bramblevoxFtueManager;
};
