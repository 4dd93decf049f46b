#pragma once

#include "multiplayer/world/nodes/MPClientNode.h"

// The way to the other dimensions.
class MPPortalNode : public MPClientNode {
public:
    // It trembles as somebody goes through.
    void ShakePortal();
};
