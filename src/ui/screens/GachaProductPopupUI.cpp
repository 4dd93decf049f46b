/*
 * Fills a popup that describes one capsule product and passes its button presses on as events.
 * SetUp writes the texts, colours, price and guarantee bars straight into child widgets found by
 * their paths, and the class keeps no copy of the product. The other setters each adjust a
 * separate part: the worlds, the waiting state of the purchase and the hint arrow. Whoever listens
 * to BuyEvent and BackEvent decides what happens next.
 */
#include "ui/screens/GachaProductPopupUI.h"

#include "app/Sounds.h"
#include "content/GachaData.h"
#include "content/GachaDefs.h"
#include "content/KibboDefs.h"
#include "content/text/MPTextDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "ui/TutorialTipArrowUI.h"
#include "ui/gacha/GachaProductPopupBuyButton.h"
#include "ui/gacha/GachaProductPopupKibboGuaranteeBar.h"
#include "ui/rewards/GachaBallHolder.h"

REGISTER_COMPONENT(GachaProductPopupUI);

static constexpr float kBallSize = 300;

void GachaProductPopupUI::Describe(ComponentType& type) {
    type.Handler("BuyButtonPressedHandler", &GachaProductPopupUI::BuyButtonPressedHandler);
    type.Handler("BackButtonPressedHandler", &GachaProductPopupUI::BackButtonPressedHandler);
}

void GachaProductPopupUI::SetUp(int division, const GachaProductData& product, Range<int> kibboLevel) {
    // Takes an optional so that plain strings and texts that may be absent can go the same way.
    const auto write = [this](const char* path, const std::optional<std::string>& text) {
        Part<Label>(path).SetText(text);
    };
    Part<Image>("Overlay").color = Part<Image>("Items/Divider").color = KibboDefs::GetDivisionColor(division);
    Part<GachaBallHolder>("Window/BallHolder")
        .SetUp(GachaDefs::GetAssetId(product.id.value_or("")), true, kBallSize, eGachaBallAnimationType::ROTATE);
    const int kibbos = product.GetGuaranteedKibboCount();
    write("KibboCount/Title", TextDefs::GetKibboWord(kibbos));
    write("KibboCount/Count", std::to_string(kibbos));
    write("KibboGuaranteed/Main/Title", TextDefs::GACHA_GUARANTEED_TITLE());
    write("KibboGuaranteed/LevelBar/Title", TextDefs::GACHA_KIBBO_LEVELS_TITLE());
    write("KibboGuaranteed/LevelBar/Levels", Format("{0} - {1}", kibboLevel.Minimum, kibboLevel.Maximum));
    const int items = product.GetGuaranteedItemCount();
    // The plural starts at two, so a count of 0 uses the singular title as well. The count is
    // passed to either text.
    write("Items/Title",
          Format(items > 1 ? TextDefs::GACHA_PRODUCT_ITEMS_TITLE_PLURAL() : TextDefs::GACHA_PRODUCT_ITEMS_TITLE(),
                 items));
    Part<GachaProductPopupBuyButton>("BuyButton").SetUp(division, product.cost);

    // Its own division, then those below it down to the rare ones.
    int shown = division;
    // Each bar stands for one division lower than the bar before it. For a product one division
    // above the rare one, Bar1 shows that division, Bar2 the rare one, and Bar3 is hidden because
    // it would fall below.
    for (const char* bar :
         {"KibboGuaranteed/Main/Bar1", "KibboGuaranteed/Extras/Bar2", "KibboGuaranteed/Extras/Bar3"}) {
        const bool isUsed = shown >= KibboDefs::kDivisionRare;
        // Set either way, so that a bar hidden for one product comes back when the popup is set up
        // for a higher one.
        Part(bar).SetActive(isUsed);
        if (isUsed)
            Part<GachaProductPopupKibboGuaranteeBar>(bar).SetUp(shown,
                                                                product.GetGuaranteedKibboCountForDivision(shown));
        --shown;
    }
}

void GachaProductPopupUI::SetWorlds(const std::vector<bool>& isUnlocked) {
    Part<Label>("Pools/Title").SetText(MPTextDefs::MP_GACHA_PRODUCT_DIMENSION_POOLS_TITLE());
    // The vector counts from 0 but the widgets from 1: isUnlocked[0] switches World1. A locked
    // world loses both its fill and its tick.
    for (std::size_t world = 0; world < isUnlocked.size(); ++world)
        for (const char* mark : {"Fill", "Tick"})
            Part(Format("Pools/World{0}/{1}", world + 1, mark)).SetActive(isUnlocked[world]);
}

void GachaProductPopupUI::EnableBuyBtn(bool isEnabled) {
    // The flag is reversed here: a disabled buy button is one that shows waiting. The close button
    // disappears for as long, so both return together with EnableBuyBtn(true).
    Part<GachaProductPopupBuyButton>("BuyButton").ShowWaiting(!isEnabled);
    Part("Close").SetActive(isEnabled);
}

void GachaProductPopupUI::ShowHint(bool isShown) { Part<TutorialTipArrowUI>("Arrow").SetVisible(isShown); }

void GachaProductPopupUI::BuyButtonPressedHandler() {
    PlayButtonSound();
    BuyEvent();
}

void GachaProductPopupUI::BackButtonPressedHandler() {
    PlayButtonSound();
    BackEvent();
}
