#pragma once

#include "content/multiplayer/MPZoraSaleData.h"
#include "engine/core/Component.h"

// One of the things in Zora's pack. Children: "Icon", "Label", "QuantityPanel/Label".
class MPZoraSaleIAPCell : public Component {
public:
    void SetUp(const MPZoraSaleData::ZoraSalePackContent& data);
};
