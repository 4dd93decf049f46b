#pragma once

#include "app/AssetBundleDefs.h"
#include "content/multiplayer/MPZoraSaleData.h"
#include "engine/core/Component.h"

// The icon of something that is on sale. Child: "Icon".
class MPZoraSalePopupItemCell : public Component {
public:
    void SetupItem(const std::string& itemID);
    void SetupIAPItem(const MPZoraSaleData::ZoraSalePackContent& content);

private:
    void Show(std::string_view assetId, eSpriteAssetType type = eSpriteAssetType::ICON);
};
