#pragma once

#include <memory>

#include "content/multiplayer/MPPlayerData.h"
#include "engine/core/Component.h"
#include "engine/core/Event.h"

// The player who is signed in.
class NetworkPlayerAPI : public Component {
public:
    std::shared_ptr<MPPlayerData> data;  // null before the server has told it
    Event<> KibboiesChangedEvent;
};
