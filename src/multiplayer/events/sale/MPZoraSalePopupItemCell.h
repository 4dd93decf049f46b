#pragma once

#include "content/multiplayer/MPZoraSaleData.h"
#include "engine/core/Component.h"

// The icon of something that is on sale. Child: "Icon".
class MPZoraSalePopupItemCell : public Component {
public:
    void SetupItem(const std::string& itemID);
    void SetupIAPItem(const MPZoraSaleData::ZoraSalePackContent& content);
};
