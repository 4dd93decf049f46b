#pragma once

#include <string>

#include "app/AssetBundleDefs.h"
#include "engine/ui/Image.h"

// A whole Kibbo that stands in a menu and lives: it breathes, sways a little, blinks and looks about.
class KibboImage : public Image {
public:
    void SetKibbo(const std::string& assetId, eSpriteAssetType view = eSpriteAssetType::FRONT);

    void Paint(Renderer& renderer, const glm::mat4& matrix, const Rect& rect, const Color& tint) override;

private:
    const std::shared_ptr<const Sprite>& FaceAt(double moment) const;

    std::shared_ptr<const Sprite> _plain, _blinking, _lookingAside;
    double _ahead = 0;  // seconds, so that no two species move alike
};
