/*
 * Presents three capsule machines with a promotion bar, a coupon count and a menu, and turns what
 * their widgets report into events for its owner. LateAwake collects the widgets that the other
 * methods rely on. SetLoading puts the bar and the machines into their waiting state, and
 * SetProducts and SetPromotionBar then fill them separately. ShowHint asks the machines whether
 * they have a product, so it has to be called again after SetProducts to take new ones into
 * account.
 */
#include "ui/screens/GachaUI.h"

#include "app/Sounds.h"
#include "content/GachaDefs.h"
#include "content/KibboDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "ui/CurrencyBar.h"
#include "ui/MenuBase.h"
#include "ui/TutorialTipArrowUI.h"
#include "ui/gacha/GachaHeroBar.h"
#include "ui/gacha/GachaPullBtn.h"

REGISTER_COMPONENT(GachaUI);

void GachaUI::LateAwake() {
    _heroBar = &Part<GachaHeroBar>("HeroBar");
    // The order matters: SetProducts derives both the product id and the division from a button's
    // position here.
    _pullBtns = {&Part<GachaPullBtn>("Pulls/PullOne"), &Part<GachaPullBtn>("Pulls/PullTwo"),
                 &Part<GachaPullBtn>("Pulls/PullThree")};
    _couponBar = &Part<CurrencyBar>("CouponBar");
    _mainMenu = &Part<MenuBase>("MainMenu");
    _gachaFTUEArrow = &Part<TutorialTipArrowUI>("Arrow");
}

void GachaUI::AddEvents() {
    Listen(_heroBar->MoreInfoPressedEvent, &GachaUI::MoreInfoHandler);
    Listen(_heroBar->CountdownExpiredEvent, &GachaUI::CountdownExpiredHandler);
    for (const auto& btn : _pullBtns) Listen(btn->PressedEvent, &GachaUI::PullHandler);
    Listen(_mainMenu->BtnPressedEvent, &GachaUI::MainMenuBtnPressedHandler);
    Listen(_couponBar->GetMoreEvent, &GachaUI::GetCouponsHandler);
}

void GachaUI::SetCoupons(int count, bool isCounted) {
    isCounted ? _couponBar->TweenCount(count) : _couponBar->SetCount(count);
}

void GachaUI::SetLabels() {
    Part<Label>("HeroBar/Default/Title/Label").SetText(TextDefs::PAUSE_MENU_BTN_GACHA());
    _mainMenu->SetBtnTitle(1, ToText(TextDefs::GACHA_DROP_RATE_BTN_TITLE()));
}

void GachaUI::SetLoading() {
    _heroBar->SetLoadingState();
    for (const auto& btn : _pullBtns) btn->SetLoading();
}

void GachaUI::SetProducts(const std::vector<GachaProductData>& products) {
    static constexpr std::string_view kIds[]{GachaDefs::kGachaSPProduct1Id, GachaDefs::kGachaSPProduct2Id,
                                             GachaDefs::kGachaSPProduct3Id};
    for (std::size_t machine = 0; machine < _pullBtns.size(); ++machine) {
        // Compares the asset id derived from each product's id, not the id itself. The id is
        // dereferenced, so every product passed in must have one.
        const auto product = std::ranges::find(products, kIds[machine],
                                               [](const auto& offered) { return GachaDefs::GetAssetId(*offered.id); });
        // A machine whose product is no longer offered goes back to waiting. The others get their
        // division from their position: the first is rare, the third two divisions above.
        if (product == products.end()) _pullBtns[machine]->SetLoading();
        else _pullBtns[machine]->SetUp(*product, KibboDefs::kDivisionRare + static_cast<int>(machine));
    }
}

void GachaUI::SetPromotionBar(const std::optional<GachaPromotionData>& promotion,
                              std::shared_ptr<const Sprite> picture) {
    if (promotion) _heroBar->SetLoadedState(*promotion, std::move(picture));
    else _heroBar->SetDefaultState();
}

void GachaUI::ShowHint(bool isWanted) {
    // Without a product on any machine the hint stays off, because it locks the menu and the
    // coupon bar and would leave nothing to press. Passing false unlocks both again.
    const bool isShown = isWanted && std::ranges::any_of(_pullBtns, [](const auto& btn) { return btn->HasProduct(); });
    _gachaFTUEArrow->SetVisible(isShown);
    _mainMenu->SetAllBtnsEnabled(!isShown);
    _couponBar->SetInteractability(!isShown);
}

void GachaUI::MoreInfoHandler() {
    PlayButtonSound();
    HeroMoreInfoEvent();
}

void GachaUI::PullHandler(int division, const GachaProductData& product) {
    PlayButtonSound();
    BuyEvent(division, product);
}

void GachaUI::MainMenuBtnPressedHandler(int index) {
    // Button 1 is the one that SetLabels titles with the drop rates. Other indices do nothing.
    if (index == 0) BackEvent();
    if (index == 1) DropRateEvent();
}
