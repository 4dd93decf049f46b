/*
 * Paints a Kibbo that moves while its widget stays put. SetKibbo loads the plain, blinking and
 * aside-looking faces, and each Paint works out posture and face from the clock alone, so nothing
 * has to be updated between frames. The chosen face replaces the sprite only while the base class
 * paints.
 */
#include "ui/kibbo/KibboImage.h"

#include <cmath>
#include <numbers>

#include "app/App.h"
#include "app/AssetBundleController.h"
#include "engine/core/Engine.h"
#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(KibboImage);

void KibboImage::SetKibbo(const std::string& assetId, eSpriteAssetType view) {
    const std::string name = assetId + std::string(AssetBundleDefs::GetSpriteAssetSuffix(view));
    SetSprite(App::assetBundle->LoadSprite(assetId, view));
    // Paint compares with this to see whether the sprite is still the one set here.
    _plain = sprite;
    _blinking = App::assetBundle->LoadSprite(name + "Blink", eSpriteAssetType::NONE);
    _lookingAside = App::assetBundle->LoadSprite(name + "Aside", eSpriteAssetType::NONE);
    _ahead = static_cast<double>(std::hash<std::string>()(assetId) % 1000);
}

// People blink as they turn their eyes, and so do Kibbos.
const std::shared_ptr<const Sprite>& KibboImage::FaceAt(double moment) const {
    static constexpr double kRound = 14, kBlink = .13;
    static constexpr double kBlinks[]{1.7, 4.6, 5.9, 8.8, 9.1, 12.4};
    static constexpr double kAsideFrom = 4.7, kAsideTo = 5.9;
    const double now = std::fmod(moment, kRound);
    // Blinks go first because they cover the turn of the eyes: the one at 4.6 lasts until 4.73,
    // past 4.7 where the look aside begins, and the one at 5.9 starts as it ends.
    for (const double blink : kBlinks) {
        if (now >= blink && now < blink + kBlink) return _blinking;
    }
    return now >= kAsideFrom && now < kAsideTo ? _lookingAside : _plain;
}

void KibboImage::Paint(Renderer& renderer, const glm::mat4& matrix, const Rect& rect, const Color& tint) {
    const double moment = Engine::Get().clock.realTime + _ahead;
    const auto wave = [moment](double seconds) {
        return static_cast<float>(std::sin(moment * 2 * std::numbers::pi / seconds));
    };
    const float breath = wave(3.3), sway = wave(7.1) * .014f;
    // Taller means narrower: at the height of a breath the figure is 1.014 times as high and .993
    // times as wide.
    const glm::vec2 grown(1 - .007f * breath, 1 + .014f * breath), feet(rect.center().x, rect.min().y);
    glm::mat4 posture(1);  // the feet stay where they are
    posture[0][0] = grown.x;
    // Columns come first in glm, so this adds a share of y to x and the figure leans.
    posture[1][0] = sway;
    posture[1][1] = grown.y;
    // Takes back what scaling and leaning do to the feet: at y = 100, a growth of 1.014 gives
    // 101.4, less 1.4.
    posture[3] = {feet.x - grown.x * feet.x - sway * feet.y, feet.y - grown.y * feet.y, 0, 1};

    const auto given = sprite;
    if (sprite == _plain) {  // whoever has been given another face keeps it
        const auto& face = FaceAt(moment);
        // The plain face stays until the other one's texture is ready.
        if (face && face->texture()->ready()) sprite = face;
    }
    Image::Paint(renderer, matrix * posture, rect, tint);
    // If another face were left here, the next Paint would take it for one given from outside and
    // keep it.
    sprite = given;
}
