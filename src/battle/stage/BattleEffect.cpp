/*
 * Moves, turns, scales and fades one picture by the Animator's clock. OnCreate() gathers the
 * parts, SetAsset() loads the pictures, and Show() works out the whole look anew from the current
 * time, so it doesn't depend on the frame before.
 */
#include "battle/stage/BattleEffect.h"

#include <cmath>

#include "app/App.h"
#include "app/AssetBundleController.h"
#include "engine/core/SceneObject.h"
#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(BattleEffect);

void BattleEffect::Describe(ComponentType& type) {
    type.Field("asset", &BattleEffect::asset);
    type.Field("isThrown", &BattleEffect::isThrown);
    type.Field("at", &BattleEffect::at);
    type.Field("lasts", &BattleEffect::lasts);
    type.Field("from", &BattleEffect::from);
    type.Field("to", &BattleEffect::to);
    type.Field("scale", &BattleEffect::scale);
    type.Field("turn", &BattleEffect::turn);
    type.Field("fade", &BattleEffect::fade);
    type.Field("arc", &BattleEffect::arc);
    type.Field("repeats", &BattleEffect::repeats);
    type.Field("color", &BattleEffect::color);
    type.Field("ease", &BattleEffect::ease);
}

void BattleEffect::OnCreate() {
    // Has to come before SetAsset(), whose Show() reads the Animator's time.
    _animator = object().GetInParents<Animator>();
    _image = object().Get<Image>();
    if (!_image) _image = &object().Add<Image>();
    _image->touchable = false;
    SetAsset(asset);
}

void BattleEffect::SetAsset(const std::string& value) {
    asset = value;
    _pictures = App::assetBundle->LoadSprites(asset, eSpriteAssetType::NONE);
    // Without numbered pictures the list holds the single one, so front() has something to take.
    if (_pictures.empty()) _pictures.push_back(App::assetBundle->LoadSprite(asset, eSpriteAssetType::NONE));
    _image->SetSprite(_pictures.front());
    _image->SetNativeSize();
    Show();
}

void BattleEffect::Show() {
    const float part = (_animator->time() - at) / lasts;
    _image->SetEnabled(part >= 0 && part < 1);
    if (!_image->isEnabled()) return;

    const auto count = static_cast<float>(_pictures.size());
    // Four pictures, repeats 2, part 0.7: 1.4 leaves 0.4, times 4 is 1.6, so the picture at index
    // 1 shows.
    _image->SetSprite(_pictures[static_cast<std::size_t>(std::fmod(part * repeats, 1.0f) * count)]);
    _image->color = color;
    // With a fade of .1 and .3, alpha is halved at part .05 and again at .85.
    const float in = fade.x > 0 ? part / fade.x : 1, out = fade.y > 0 ? (1 - part) / fade.y : 1;
    _image->color.a *= std::clamp(std::min(in, out), 0.0f, 1.0f);

    const float way = Eased(ease, part);
    Transform& transform = object().transform();
    glm::vec2 place = from + (to - from) * way;
    // A parabola over the uneased time: an arc of 80 adds 60 after a quarter, 80 halfway and
    // nothing at either end.
    place.y += arc * 4 * part * (1 - part);
    transform.SetAnchoredPosition(place);
    const float size = scale.x + (scale.y - scale.x) * way;
    transform.SetLocalScale({size, size, 1});
    transform.SetLocalEuler({0, 0, turn.x + (turn.y - turn.x) * way});
}
