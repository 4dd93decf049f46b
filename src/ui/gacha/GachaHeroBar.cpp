/*
 * Switches the banner between its loading, default and loaded states, fills it from a promotion
 * and counts down to the end of that. SetLoadedState starts the countdown, OnUpdate carries it on,
 * and a switch to another state stops it.
 */
#include "ui/gacha/GachaHeroBar.h"

#include "app/App.h"
#include "app/AssetBundleController.h"
#include "content/GachaData.h"
#include "content/Surroundings.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/core/SceneObject.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Image.h"
#include "ui/Child.h"
#include "ui/gacha/GachaPromoKibboElement.h"

REGISTER_COMPONENT(GachaHeroBar);

void GachaHeroBar::Describe(ComponentType& type) {
    type.Handler("MoreInfoButtonPressed", &GachaHeroBar::MoreInfoButtonPressed);
}

void GachaHeroBar::ShowOnly(const char* state) {
    for (const char* child : {"Loading", "Default", "Loaded"})
        ShowChild(*this, child, child == std::string_view(state));
    _countToEndTime = false;
}

void GachaHeroBar::SetLoadedState(const GachaPromotionData& promotion, std::shared_ptr<const Sprite> picture) {
    ShowOnly("Loaded");
    if (!picture) picture = App::assetBundle->LoadSprite(GachaData::DEFAULT_BACKGROUND_IMAGE, eSpriteAssetType::NONE);
    FindChild<Image>(*this, "Loaded/mask/Background")->SetSprite(std::move(picture));
    SetChildText(*this, "Loaded/NewThisWeek/label", TextDefs::GP_BANNER_TITLE());
    SetChildText(*this, "Loaded/Chance/Background/Text", Format(TextDefs::GP_CHANCE(), promotion.dropRate * 100));
    std::size_t place = 0;
    // With two featured creatures the first two elements are filled and the others hidden;
    // creatures beyond the last element are left out.
    for (auto* element : object().GetAllInChildren<GachaPromoKibboElement>(true)) {
        const bool isFeatured = place < promotion.kibboies.size();
        element->object().SetActive(isFeatured);
        if (isFeatured) element->SetUp(promotion.kibboies[place++]);
    }
    _endDate = promotion.endDate;
    // Has to come after ShowOnly, which turns the countdown off.
    _countToEndTime = true;
}

void GachaHeroBar::OnUpdate() {
    if (!_countToEndTime) return;
    const double left = _endDate - Surroundings::Get().ServerTime();
    // Times are in seconds, so 1.5 left become 1500 ms. Past the end the text shows zero instead
    // of a negative span.
    const std::chrono::milliseconds span(static_cast<std::int64_t>(std::max(0.0, left) * 1000));
    SetChildText(*this, "Loaded/Countdown/Background/Text",
                 Format(TextDefs::GP_ENDS_IN(), TextDefs::AbbreviateTimeSpan(span)));
    if (left > 0) return;
    // Turned off before the event: a listener may load the next promotion, whose countdown must
    // stay on.
    _countToEndTime = false;
    CountdownExpiredEvent();
}
