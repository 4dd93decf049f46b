#pragma once

#include <string_view>

#include "app/AssetBundleDefs.h"

class Component;

// Shows the icon of a Kibbo, an item or a person on the image of one of a widget's parts, at its own size.
void SetChildIcon(const Component& widget, std::string_view path, std::string_view assetId,
                  eSpriteAssetType type = eSpriteAssetType::ICON, eMood mood = eMood::NONE);
