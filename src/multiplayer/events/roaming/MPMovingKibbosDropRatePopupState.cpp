/*
 * Shows one pass's reward Kibbo, the variant it may come in and the chance of that variant, as a
 * popup above the state that opened it. The opener fills mmData and modeData before it opens the
 * popup, because CreateUI hands them straight to the widgets' SetUp. Leaving runs from BackHandler
 * through BackEvent to Close. A player whose saved data lacks the pre-purchase flag also gets an
 * arrow to the close button.
 */
#include "multiplayer/events/roaming/MPMovingKibbosDropRatePopupState.h"

#include "app/App.h"
#include "app/AssetBundleController.h"
#include "app/Sounds.h"
#include "app/StateController.h"
#include "content/multiplayer/MPKibboDefs.h"
#include "content/text/MPTextDefs.h"
#include "content/text/TextDefs.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "multiplayer/events/roaming/Percent.h"
#include "profile/SaveDataController.h"
#include "ui/FTUE.h"
#include "ui/kibbo/KibboIconMaterialHandler.h"

REGISTER_COMPONENT(MPMovingKibbosDropRatePopupState);
REGISTER_COMPONENT(MPMovingKibbosDropRatePopupUI);

void MPMovingKibbosDropRatePopupState::OnCreate() {
    StateBase::OnCreate();
    hideStateBellow = false;
    _useBackgroundFade = true;
    _uiResourcePath = "UI/Multiplayer/MPMovingKibbos/MPMovingKibbosDropRatePopup";
}

void MPMovingKibbosDropRatePopupState::CreateUI(SceneObject& container) {
    PlainState::CreateUI(container);
    auto& popup = static_cast<MPMovingKibbosDropRatePopupUI&>(*ui());
    popup.SetUp(mmData.rewardKibboID, modeData);
    // MPMovingKibbosPopupState::HasExplainedPrices sets this flag, which happens after this popup
    // was visited, so a newcomer sees the arrow on each opening until then.
    if (!SaveDataController::Get().multiplayer.hasPlayerSeenPrePurchaseMovingKibbosFTUE)
        popup.Start(popup.PointAtBack());
}

void MPMovingKibbosDropRatePopupState::AddEvents() {
    Listen(static_cast<MPMovingKibbosDropRatePopupUI&>(*ui()).BackEvent, &MPMovingKibbosDropRatePopupState::Close);
}

void MPMovingKibbosDropRatePopupState::Close() { App::states->ClosePopup(); }

void MPMovingKibbosDropRatePopupUI::Describe(ComponentType& type) {
    type.Handler("BackHandler", &MPMovingKibbosDropRatePopupUI::BackHandler);
}

void MPMovingKibbosDropRatePopupUI::SetUp(const std::string& rewardKibbo, const MPMovingKibbosModeData& mode) {
    const KibboVariant variant = mode.ShinyChance > 0     ? KibboVariant::Shiny
                                 : mode.PulsingChance > 0 ? KibboVariant::Pulsing
                                                          : KibboVariant::Normal;
    // Follows the variant chosen above, so the number and the icon belong together. With
    // ShinyChance 0 and PulsingChance 0.025 the variant is Pulsing and Percent gets 0.025, shown
    // as 2.5 percent; with both at 0 it is Normal at 1, or 100 percent.
    const float chance = variant == KibboVariant::Shiny     ? mode.ShinyChance
                         : variant == KibboVariant::Pulsing ? mode.PulsingChance
                                                            : 1;
    Part<Image>("Box/Kibbo").SetSprite(App::assetBundle->LoadSprite(MPKibboDefs::AssetID(rewardKibbo), eSpriteAssetType::ICON));
    Part<KibboIconMaterialHandler>("Box/Kibbo").SetVariant(variant);
    Part<Label>("Box/Name").SetText(MPKibboDefs::Name(rewardKibbo));
    Part<Label>("Box/Chance").SetText(Percent(chance));
    // SetLabels writes the general title into this same label, so whichever runs last wins; for a
    // Normal variant the general title is left alone.
    if (variant != KibboVariant::Normal)
        Part<Label>("Box/ChanceTitle").SetText(variant == KibboVariant::Shiny ? TextDefs::VARIANT_SHINY()
                                                                              : TextDefs::VARIANT_PULSING());
}

void MPMovingKibbosDropRatePopupUI::SetLabels() {
    Part<Label>("Box/Title/Label").SetText(MPTextDefs::MOVING_KIBBOS_DROP_CHANCE_POPUP_TITLE());
    Part<Label>("Box/ChanceTitle").SetText(MPTextDefs::MOVING_KIBBOS_DROP_CHANCE_TITLE());
}

Steps MPMovingKibbosDropRatePopupUI::PointAtBack() {
    Button& back = Part<Button>("Box/Close");
    // The button stays off for half a second, until the arrow stands beside it, so that a hasty
    // tap can't close the popup before the player has seen it.
    back.SetInteractable(false);
    co_await Seconds(.5f);
    FTUE::SetUpFTUEArrow(Part("Box"), back.object());
    back.SetInteractable(true);
}

void MPMovingKibbosDropRatePopupUI::BackHandler() {
    // Keeps a back action from getting past the pause in PointAtBack, whatever triggers this
    // handler.
    if (!Part<Button>("Box/Close").interactable) return;
    PlayButtonSound();
    BackEvent();
}
