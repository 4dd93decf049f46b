#pragma once

#include "content/RewardData.h"
#include "engine/core/Component.h"

// A Kibbo of a team in the arena's ranking. Children: "Portrait/Icon", "InactivePip".
class MPArenaModeKibboCell : public Component {
public:
    // "" for an empty place.
    void SetKibbo(const std::string& id, bool showPipIfEmpty, KibboVariant kibboVariant);
};
