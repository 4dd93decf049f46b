/*
 * Lists all species by number and shows the picture of the selected one, which slides in from the
 * right. Cell presses go through ItemCellSelectedHandler to SwapKibbo, which sends the old picture
 * out, changes it there and brings it back in. LateAwake has to run before SetUp, because it finds
 * the parts and notes where the picture rests.
 */
#include "campaign/screens/KibbodexUI.h"

#include <cmath>

#include "app/App.h"
#include "app/AssetBundleController.h"
#include "app/StateController.h"
#include "content/KibboDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Image.h"
#include "profile/PlayerDefs.h"
#include "ui/Child.h"
#include "ui/MenuBase.h"
#include "ui/MenuDialogue.h"
#include "ui/cells/KibbodexCell.h"
#include "ui/lists/ScrollMenu.h"

REGISTER_COMPONENT(KibbodexUI);

void KibbodexUI::LateAwake() {
    _kibbo = &Part("Kibbo");
    _kibboMenu = &Part<ScrollMenu>("ItemMenu");
    _mainMenu = &Part<MenuBase>("MenuBar/MainMenu");
    // Noted before SetUp moves the picture out, since SwapKibbo needs it as the place to come back
    // to.
    _kibboStartPosX = _kibbo->transform().anchoredPosition().x;
}

void KibbodexUI::AddEvents() {
    _kibboMenu->SelectedEvent.Add(this, &KibbodexUI::ItemCellSelectedHandler);
    _mainMenu->BtnPressedEvent.Add(this, &KibbodexUI::MainMenuBtnPressedHandler);
}

void KibbodexUI::SetUp(const std::string& kibboID) {
    _kibboMenu->SetUp(1, false, _kItemMenuPaddingTop, _kItemMenuPaddingBottom, _kItemMenuCellGap, false);
    AddCells();
    _mainMenu->SetPositionIn();
    // Nothing is selected yet, so there is nothing to tell about. This comes before the selection
    // below, as ItemCellSelectedHandler enables the button again.
    _mainMenu->SetBtnEnabled(0, false);
    _kibbo->transform().SetAnchoredPosition({outPositionX(), _kibbo->transform().anchoredPosition().y});
    SetChildText(*this, "DiscoveredBar/Seen/Label", std::to_string(PlayerDefs::KibboSeenCount()));
    SetChildText(*this, "DiscoveredBar/Caught/Label", std::to_string(PlayerDefs::KibboCaughtCount()));
    _kibboMenu->TryCenterAndSelectCellWithID(kibboID);
    // Replaces a swap that the selection may have started, so that the picture comes in after a
    // short delay.
    SwapKibbo(kibboID, .3f);
}

void KibbodexUI::AddCells() {
    // The map sorts by number: species found as 3, 1, 2 are listed as 1, 2, 3. If two had the same
    // number, emplace would keep the first.
    std::map<int, std::string> species;
    for (int i = 0; i < KibboDefs::idCount(); ++i) {
        const std::string id = ToText(KibboDefs::GetId(i));
        species.emplace(KibboDefs::Number(id), id);
    }
    for (const auto& [number, id] : species) {
        auto& cell = _kibboMenu->AddNewCell<KibbodexCell>("UI/Campaign/Menu/Cells/KibbodexCell");
        cell.SetUp(id, KibboDefs::AssetID(id), KibboDefs::Name(id), KibboDefs::GetKibboNumberText(id),
                   PlayerDefs::HasSeenKibbo(id), PlayerDefs::HasCaughtKibbo(id),
                   PlayerDefs::DoesPlayerOwnKibboOfID(id));
    }
}

void KibbodexUI::SetLabels() {
    SetChildText(*this, "DiscoveredBar/Seen/Title", TextDefs::KIBBODEX_SEEN_TITLE());
    SetChildText(*this, "DiscoveredBar/Caught/Title", TextDefs::KIBBODEX_CAUGHT_TITLE());
    _mainMenu->SetBtnTitle(0, ToText(TextDefs::KIBBODEX_SELECTED_MENU_BTN_1()));
    Part<MenuDialogue>("MenuBar/Dialogue").SetText(ToText(TextDefs::KIBBODEX_DIAL()));
}

void KibbodexUI::ItemCellSelectedHandler(CellBase& cell, int) {
    _selectedKibboID = cell.id();
    SwapKibbo(_selectedKibboID, 0);
    _mainMenu->SetBtnEnabled(0, true);
}

void KibbodexUI::MainMenuBtnPressedHandler(int index) {
    if (index == 0) {
        SwapKibbo("", 0);
        AboutEvent(_selectedKibboID);
    }
    if (index == 1) BackEvent();
}

// Measured from the canvas width, so the place moves with it: a canvas 1920 wide gives 960 plus
// the constant.
float KibbodexUI::outPositionX() const { return App::states->mainCanvasWidth() / 2 + _kKibboOutRelativePosX; }

void KibbodexUI::SwapKibbo(const std::string& id, float delay) {
    // A swap that is still running has to end first, or two tweens would move the same picture.
    _kibboTween.Kill();
    Part("Album/Picture").SetActive(id.empty());
    const float out = outPositionX();
    // The time follows from the distance, so the speed stays the same even if the picture is
    // caught halfway. At a speed of 1200, a distance of 600 would take half a second.
    const float seconds = std::abs(_kibbo->transform().anchoredPosition().x - out) / _kKibboTweenOutSpeed;
    TweenSequence swap(_kibbo.get());
    swap.Interval(delay);
    // A picture that is already out needs no way out, and the step is skipped.
    if (seconds > 0) swap.Append(MoveAnchoredTo(*_kibbo, Axis::X, out, seconds).SetEase(Ease::Linear));
    if (!id.empty()) {
        // The sprite changes once the picture is out. The ID is captured by value because this
        // runs after SwapKibbo has returned. Without an ID, the picture just stays out.
        swap.Call([this, id] { SetKibbo(id); });
        swap.Append(MoveAnchoredTo(*_kibbo, Axis::X, _kibboStartPosX, _kKibboTweenInDuration).SetEase(Ease::Linear));
    }
    // Kept so that the next swap can kill this one.
    _kibboTween = swap;
}

void KibbodexUI::SetKibbo(const std::string& id) {
    Part<Image>("Kibbo/Picture")
        .SetSprite(App::assetBundle->LoadSprite(KibboDefs::AssetID(id), eSpriteAssetType::FRONT));
}
