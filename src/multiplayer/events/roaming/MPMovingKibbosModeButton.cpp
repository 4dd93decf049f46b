/*
 * Fills and runs one pass button: title, price, currency icon and the reward Kibbo in the variant
 * the pass can bring. SetUp draws it from the mode's data, SetInteractable switches it on or off,
 * and a click goes out through OnClick, which MPMovingKibbosPopupUI listens to. The button keeps
 * no copy of the mode, so the listener has to know which pass it stands for.
 */
#include "multiplayer/events/roaming/MPMovingKibbosModeButton.h"

#include "app/App.h"
#include "app/AssetBundleController.h"
#include "app/Sounds.h"
#include "content/multiplayer/MPKibboDefs.h"
#include "content/multiplayer/MPMovingKibbosData.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/CanvasGroup.h"
#include "ui/Child.h"
#include "ui/dialogue/CurrencyHUDElement.h"
#include "ui/kibbo/KibboIconMaterialHandler.h"

REGISTER_COMPONENT(MPMovingKibbosModeButton);

void MPMovingKibbosModeButton::Describe(ComponentType& type) {
    type.Handler("ClickHandler", &MPMovingKibbosModeButton::ClickHandler);
}

void MPMovingKibbosModeButton::SetUp(const std::optional<std::string>& modeName, const std::string& rewardKibbo,
                                     const MPMovingKibbosModeData& modeData) {
    SetChildText(*this, "Face/Title", modeName);
    // An EntryCost of 3 reads "x3".
    SetChildText(*this, "Face/Cost/Label", Format("x{0}", modeData.EntryCost));
    FindChild<Image>(*this, "Face/Cost/Icon")->SetSprite(CurrencyHUDElement::IconFor(modeData.Currency.currency));
    FindChild<Image>(*this, "Face/Kibbo")
        ->SetSprite(App::assetBundle->LoadSprite(MPKibboDefs::AssetID(rewardKibbo), eSpriteAssetType::ICON));
    FindChild<KibboIconMaterialHandler>(*this, "Face/Kibbo")
        ->SetVariant(modeData.PulsingChance > 0 ? KibboVariant::Pulsing
                     : modeData.ShinyChance > 0 ? KibboVariant::Shiny
                                                : KibboVariant::Normal);
}

void MPMovingKibbosModeButton::SetInteractable(bool isInteractable) {
    // Made on the first call and then shared by all buttons of this class, so it must not be
    // changed for a single one.
    static const auto asleep = std::make_shared<Material>(Material::Kind::Greyscale);
    object().Get<Button>()->SetInteractable(isInteractable);
    // A null material takes the greyscale off again.
    object().Get<Image>()->material = isInteractable ? nullptr : asleep;
    FindChild(*this, "Face")->Get<CanvasGroup>()->alpha = isInteractable ? 1 : .45f;
}

void MPMovingKibbosModeButton::ClickHandler() {
    PlayButtonSound();
    OnClick();
}
