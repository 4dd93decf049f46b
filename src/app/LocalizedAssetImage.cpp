/*
 * Looks the picture up by name at creation, after a language change and when another picture is
 * set. If the lookup finds nothing, the English sprite is shown, so that one is kept apart from
 * what the widget shows.
 */
#include "app/LocalizedAssetImage.h"

#include "content/text/LocalizationDefs.h"
#include "engine/resources/Resources.h"
#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(LocalizedAssetImage);

void LocalizedAssetImage::Describe(ComponentType& type) {
    type.Field("picture", &LocalizedAssetImage::_name);
    type.Field("setNativeSize", &LocalizedAssetImage::setNativeSize);
}

void LocalizedAssetImage::OnCreate() {
    BaseLocalizationUI::OnCreate();
    _image = object().Get<Image>();
    // A sprite given through ResetEnglishAsset before creation goes before the widget's own.
    if (!_enSprite) _enSprite = _image->sprite;
    Localize();
}

void LocalizedAssetImage::LanguageChangeHandle() {
    BaseLocalizationUI::LanguageChangeHandle();
    Localize();
}

void LocalizedAssetImage::ResetEnglishAsset(std::string name, std::shared_ptr<const Sprite> newSprite) {
    _name = std::move(name);
    _enSprite = std::move(newSprite);
    // Before OnCreate there is no image yet; OnCreate then localizes with the values stored here.
    if (_image) Localize();
}

void LocalizedAssetImage::Localize() {
    auto localized = Resources::GetSprite(LocalizationDefs::GetAssetSpriteResource(_name));
    _image->sprite = localized ? std::move(localized) : _enSprite;
    if (setNativeSize) _image->SetNativeSize();
}
