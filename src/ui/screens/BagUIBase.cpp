/*
 * Runs the list, picture and dialogue of a bag, while a subclass supplies the rows and judges the
 * items. SetUpList comes before AddCategory, which fills the list. A chosen cell goes through
 * Judge to the picture, the first button and the line, and then out by ItemSelectedEvent; the
 * buttons raise UseEvent and BackEvent.
 */
#include "ui/screens/BagUIBase.h"

#include "app/App.h"
#include "app/AssetBundleController.h"
#include "content/ItemDefs.h"
#include "engine/core/Tween.h"
#include "engine/ui/Image.h"
#include "ui/Child.h"
#include "ui/KeyChoices.h"
#include "ui/MenuBase.h"
#include "ui/MenuDialogue.h"
#include "ui/cells/ItemCell.h"
#include "ui/lists/ScrollMenu.h"

void BagUIBase::LateAwake() {
    _scrollMenu = &Part<ScrollMenu>("ItemMenu");
    // Both start as the main menu. A subclass may point _menu at another one, but presses are
    // heard from _mainMenu.
    _menu = _mainMenu = &Part<MenuBase>("MenuBar/MainMenu");
    _dialogue = &Part<MenuDialogue>("MenuBar/Dialogue");
}

void BagUIBase::AddEvents() {
    Listen(_scrollMenu->SelectedEvent, &BagUIBase::CellSelectedHandler);
    Listen(_mainMenu->BtnPressedEvent, &BagUIBase::MainMenuBtnPressedHandler);
}

void BagUIBase::SetUpList() {
    // Nothing is chosen yet, so there is nothing to use.
    _menu->SetBtnEnabled(0, false);
    _scrollMenu->SetUp(1, false, _kItemMenuPaddingTop, _kItemMenuPaddingBottom, _kItemMenuCellGap, false);
}

void BagUIBase::AddCategory(const std::string& header, const std::vector<Row>& rows) {
    _scrollMenu->AddHeaderCell(header);
    // One row gives three cells, two of them empty; five rows give five.
    for (std::size_t i = 0; i < rows.size() || i < _kItemMinimumCellCount; ++i) {
        const Row row = i < rows.size() ? rows[i] : Row{};
        auto& cell = _scrollMenu->AddNewCell<ItemCell>("UI/Campaign/Menu/Cells/ItemDescriptionCell");
        cell.SetUp(row.id, row.name, row.description, row.assetID, row.count, row.isGreyed);
        // Kept by id, because the selection handler gets a cell and not its row. Empty rows share
        // the key "".
        _pictures[row.id] = row.assetID;
    }
}

void BagUIBase::SelectFirst() {
    if (_scrollMenu->selectedCount() > 0) return;
    for (const auto& cell : _scrollMenu->GetCellListCopy()) {
        if (!ItemDefs::IsEveryday(EffectType(cell->id())) || !Judge(cell->id()).canUse) continue;
        _scrollMenu->TrySetCellSelected(cell.get());
        // The list stays at its beginning if the cell can be seen from there.
        const Transform& place = cell->object().transform();
        // Positions go down from the top as negative numbers: a cell 100 high at -300 ends at 400.
        // A list 350 high has to scroll for it, one of 400 doesn't.
        const float bottom = place.size().y - place.anchoredPosition().y;
        if (bottom > _scrollMenu->object().transform().size().y) _scrollMenu->CenterToCell(*cell);
        return;
    }
}

void BagUIBase::CellSelectedHandler(CellBase& cell, int) {
    const std::string id = cell.id();
    const Verdict verdict = Judge(id);
    ShowPicture(_pictures[id]);
    _menu->SetBtnEnabled(0, verdict.canUse);
    // An item for somebody leads to another question before it is used, so OnPurpose is off for
    // it.
    FindChild<OnPurpose>(*_mainMenu, "Use")->SetEnabled(!IsForSomebody(id));
    _dialogue->TweenText(verdict.line);
    // Comes last, so a listener finds the screen already up to date and may still change it.
    ItemSelectedEvent(id);
}

void BagUIBase::ShowPicture(const std::string& assetID) {
    SceneObject& item = Part("Picture/Item");
    item.Get<Image>()->SetSprite(App::assetBundle->LoadSprite(assetID, eSpriteAssetType::FRONT));
    // Ends the punch of the previous choice, so that quick choices don't add up.
    KillTweens(&item, true);
    PunchScale(item, {-.08f, .12f, 0}, .4f, 3);
}

void BagUIBase::MainMenuBtnPressedHandler(int index) {
    if (index == 0) UseEvent();
    if (index == 1) BackEvent();
}
