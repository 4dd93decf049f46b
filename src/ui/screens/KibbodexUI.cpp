/*
 * Lists the species of the Kibbodex and moves a portrait in and out beside the list. Selecting a
 * cell stores its id in _selectedKibboID, swaps the portrait and enables the button that raises
 * AboutEvent with that id. Portrait changes go through SwapKibbo, which ends the running tween
 * before it builds a new one, so quick selections don't pull the portrait two ways.
 */
#include "ui/screens/KibbodexUI.h"

#include <cmath>

#include "app/App.h"
#include "app/StateController.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/resources/Resources.h"
#include "engine/templates/ComponentType.h"
#include "ui/Child.h"
#include "ui/MenuBase.h"
#include "ui/MenuDialogue.h"
#include "ui/cells/KibbodexCell.h"
#include "ui/kibbo/KibboImage.h"
#include "ui/lists/ScrollMenu.h"

REGISTER_COMPONENT(KibbodexUI);

void KibbodexUI::LateAwake() {
    _kibbo = &Part("Kibbo");
    _kibboMenu = &Part<ScrollMenu>("ItemMenu");
    _mainMenu = &Part<MenuBase>("MenuBar/MainMenu");
    // This is where the portrait comes to rest, so it has to be read before SetUp moves the
    // portrait out.
    _kibboStartPosX = _kibbo->transform().anchoredPosition().x;
}

void KibbodexUI::AddEvents() {
    Listen(_kibboMenu->SelectedEvent, &KibbodexUI::ItemCellSelectedHandler);
    Listen(_mainMenu->BtnPressedEvent, &KibbodexUI::MainMenuBtnPressedHandler);
}

void KibbodexUI::SetUp(std::vector<KibbodexRow> rows, int seenCount, int caughtCount, const std::string& kibboID) {
    _rows = std::move(rows);
    // _rows has to be in place by now, since SetLabels works out from it whether the Kibbodex is
    // full.
    SetLabels();
    _kibboMenu->SetUp(1, false, _kItemMenuPaddingTop, _kItemMenuPaddingBottom, _kItemMenuCellGap, false);
    for (const auto& [species, isSeen, isCaught, isOwned] : _rows) {
        _kibboMenu->AddNewCell<KibbodexCell>("UI/Campaign/Menu/Cells/KibbodexCell")
            .SetUp(species.id, species.assetID, species.Name(), species.NumberText(), isSeen, isCaught, isOwned);
    }
    _mainMenu->SetPositionIn();
    // There is no selection to tell about yet. This comes before the selection below, so that
    // handling it can enable the button again.
    _mainMenu->SetBtnEnabled(0, false);
    _kibbo->transform().SetAnchoredPosition({outPositionX(), _kibbo->transform().anchoredPosition().y});
    _kibbo->SetActive(false);
    SetChildText(*this, "DiscoveredBar/Seen/Label", std::to_string(seenCount));
    SetChildText(*this, "DiscoveredBar/Caught/Label", std::to_string(caughtCount));
    _kibboMenu->TryCenterAndSelectCellWithID(kibboID);
    SwapKibbo(kibboID, .3f);
}

void KibbodexUI::SetLabels() {
    SetChildText(*this, "DiscoveredBar/Seen/Title", TextDefs::KIBBODEX_SEEN_TITLE());
    SetChildText(*this, "DiscoveredBar/Caught/Title", TextDefs::KIBBODEX_CAUGHT_TITLE());
    _mainMenu->SetBtnTitle(0, ToText(TextDefs::KIBBODEX_SELECTED_MENU_BTN_1()));
    // all_of is true for an empty list, so without the first check a Kibbodex with no rows would
    // count as full.
    const bool isFull = !_rows.empty() && std::ranges::all_of(_rows, &KibbodexRow::isCaught);
    if (isFull) Part<Image>("Album/Picture").SetSprite(Resources::GetSprite("UI/Scenery/AlbumFull"));
    Part<MenuDialogue>("MenuBar/Dialogue")
        .SetText(ToText(isFull ? TextDefs::KIBBODEX_DIAL_FULL() : TextDefs::KIBBODEX_DIAL()));
}

void KibbodexUI::ItemCellSelectedHandler(CellBase& cell, int) {
    _selectedKibboID = cell.id();
    SwapKibbo(_selectedKibboID, 0);
    _mainMenu->SetBtnEnabled(0, true);
}

void KibbodexUI::MainMenuBtnPressedHandler(int index) {
    if (index == 0) {
        // With an empty id the portrait only leaves, and the album picture takes its place.
        SwapKibbo("", 0);
        AboutEvent(_selectedKibboID);
    }
    if (index == 1) BackEvent();
}

// Worked out anew on each call, from the canvas width of that moment: a width of 1920 gives 1920 /
// 2 + 400 = 1360.
float KibbodexUI::outPositionX() const { return App::states->mainCanvasWidth() / 2 + _kKibboOutRelativePosX; }

void KibbodexUI::SwapKibbo(const std::string& id, float delay) {
    _kibboTween.Kill();
    Part("Album/Picture").SetActive(id.empty());
    const float out = outPositionX();
    // The way out has a fixed speed, not a fixed duration: from x = 560 to 1360 it is 800 / 1600 =
    // half a second. A portrait that is already out gives 0, and the step is left out.
    const float seconds = std::abs(_kibbo->transform().anchoredPosition().x - out) / _kKibboTweenOutSpeed;
    TweenSequence swap(_kibbo.get());
    swap.Interval(delay);
    if (seconds > 0) swap.Append(MoveAnchoredTo(*_kibbo, Axis::X, out, seconds).SetEase(Ease::Linear));
    swap.Call([this] { _kibbo->SetActive(false); });  // a window that grows would show it
    if (!id.empty()) {
        // The id is captured as a copy, because this runs after the delay and the way out, when
        // the caller's string may be gone.
        swap.Call([this, id] { SetKibbo(id); });
        swap.Append(MoveAnchoredTo(*_kibbo, Axis::X, _kibboStartPosX, _kKibboTweenInDuration).SetEase(Ease::Linear));
    }
    _kibboTween = swap;
}

void KibbodexUI::SetKibbo(const std::string& id) {
    const auto row = std::ranges::find(_rows, id, [](const KibbodexRow& known) { return known.species.id; });
    // An id that is in no row leaves the portrait inactive, as the step before has set it.
    if (row == _rows.end()) return;
    _kibbo->SetActive(true);
    Part<KibboImage>("Kibbo/Picture").SetKibbo(row->species.assetID);
}
