#include "campaign/party/PartyUI.h"

#include <cmath>

#include "app/App.h"
#include "app/AssetBundleController.h"
#include "app/AudioController.h"
#include "content/AudioDefs.h"
#include "content/ItemDefs.h"
#include "content/KibboDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/core/Tween.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "ui/MenuDialogue.h"
#include "ui/attacks/AttackLearning.h"
#include "ui/attacks/BattleAttackMenu.h"
#include "ui/cells/KibboCell.h"
#include "ui/lists/ScrollMenu.h"

REGISTER_COMPONENT(PartyUI);

static constexpr LocalizedText kTitle{"PARTY_TITLE"};

void PartyUI::LateAwake() {
    _kibboMenu = &Part<ScrollMenu>("KibboMenu");
    _mainMenu = &Part<MenuBase>("MenuBar/MainMenu");
    _mainMenuItem = &Part<MenuBase>("MenuBar/MainMenuItem");
    _mainMenuSwitch = &Part<MenuBase>("MenuBar/MainMenuSwitch");
    _mainMenuBattleSwitch = &Part<MenuBase>("MenuBar/MainMenuBattleSwitch");
    _mainMenuBattleForceSwitch = &Part<MenuBase>("MenuBar/MainMenuBattleForceSwitch");
    _attackMenu = &Part<BattleAttackMenu>("MenuBar/AttackMenu");
    _dialogue = &Part<MenuDialogue>("MenuBar/Dialogue");
    _portrait = &Part("Portrait");
    _attackLearning = &object().Add<AttackLearning>(*_dialogue, *_attackMenu, Part("AttackLearnContainer"));
}

void PartyUI::AddEvents() {
    _kibboMenu->SelectedEvent.Add(this, &PartyUI::CellSelectedHandler);
    _mainMenu->BtnPressedEvent.Add(this, &PartyUI::MainMenuBtnPressedHandler);
    _mainMenuItem->BtnPressedEvent.Add(this, &PartyUI::MainMenuItemBtnPressedHandler);
    _mainMenuSwitch->BtnPressedEvent.Add(this, &PartyUI::MainMenuSwitchBtnPressedHandler);
    _mainMenuBattleSwitch->BtnPressedEvent.Add(this, &PartyUI::MainMenuBattleSwitchBtnPressedHandler);
    _mainMenuBattleForceSwitch->BtnPressedEvent.Add(this, &PartyUI::MainMenuBattleSwitchBtnPressedHandler);
}

void PartyUI::SetUp(const KibboList& kibboDatas, std::shared_ptr<KibboData> startingKibboData,
                    std::shared_ptr<KibboData> currentBattleKibbo, ItemCounts* items, std::string selectedItemID,
                    bool isBattleForceSwitch) {
    _items = items;
    _selectedItemID = std::move(selectedItemID);
    _isBattle = currentBattleKibbo != nullptr;
    _isForceSwitch = isBattleForceSwitch;
    for (const auto& [menu, button] : {std::pair(_mainMenu, 0), {_mainMenu, 1}, {_mainMenu, 2}, {_mainMenuItem, 0},
                                       {_mainMenuBattleSwitch, 0}, {_mainMenuBattleSwitch, 1},
                                       {_mainMenuBattleForceSwitch, 0}, {_mainMenuBattleForceSwitch, 1}}) {
        menu->SetBtnEnabled(button, false);
    }
    _kibboMenu->SetUp(1, false, _kKibboMenuPaddingTop, _kKibboMenuPaddingBottom, _kKibboMenuCellGap, false);
    AddRows(kibboDatas, currentBattleKibbo.get());
    SetLabels();
    if (!kibboDatas.empty()) ShowPortrait(*kibboDatas.front());
    const auto start = std::ranges::find(kibboDatas, startingKibboData);
    if (startingKibboData && start != kibboDatas.end()) {
        _kibboMenu->TrySetCellSelected(_kibboMenu->GetCellAtIndex(static_cast<int>(start - kibboDatas.begin())));
    }

    for (MenuBase* menu : {_mainMenu.get(), _mainMenuItem.get(), _mainMenuSwitch.get(), _mainMenuBattleSwitch.get(),
                           _mainMenuBattleForceSwitch.get(), static_cast<MenuBase*>(_attackMenu.get())}) {
        menu->SetPositionOut();
    }
    if (!_selectedItemID.empty() && _selectedCell && !_isBattle) {
        Start(UseItemCo(_selectedCell, std::exchange(_selectedItemID, {})));
    } else {
        menuForNow().SetPositionIn();
    }
}

void PartyUI::SelectFirst() {
    if (!_selectedCell) SelectForNow();
}

// From the selected row on, the first one that the player may want.
void PartyUI::SelectForNow() {
    const int start = _selectedCell ? _kibboMenu->GetIndexFromCell(*_selectedCell) : 0;
    for (int i = 0; i < _kKibboCellMax; ++i) {
        auto& cell = static_cast<KibboCell&>(*_kibboMenu->GetCellAtIndex((start + i) % _kKibboCellMax));
        if (!cell.data()) continue;
        std::optional<std::string> refusal;
        if (_selectedItemID.empty() ? !CanSwitchTo(cell) : !CanUseItemOn(*cell.data(), refusal)) continue;
        if (&cell == _selectedCell.get()) return RefreshButtons(*cell.data());
        _kibboMenu->TrySetCellSelected(&cell);
        return;
    }
    if (_selectedCell) RefreshButtons(*_selectedCell->data());
}

bool PartyUI::CanSwitchTo(const KibboCell& cell) const {
    return !_isBattle || (&cell != _currentBattleCell.get() && !cell.data()->isFainted());
}

bool PartyUI::CanUseItemOn(const KibboData& kibboData, std::optional<std::string>& refusal) const {
    const auto held = _items->find(_selectedItemID);
    if (held != _items->end() && held->second > 0) {
        return ItemDefs::CheckCanApplyItemToKibbo(_selectedItemID, kibboData, refusal);
    }
    refusal = Format(TextDefs::PARTY_DIAL_ITEM_GONE(), ItemDefs::Name(_selectedItemID));
    return false;
}

void PartyUI::AddRows(const KibboList& kibboDatas, const KibboData* currentBattleKibbo) {
    for (std::size_t row = 0; row < _kKibboCellMax; ++row) {
        auto& cell = _kibboMenu->AddNewCell<KibboCell>("UI/Campaign/Menu/Cells/KibboCell");
        const auto kibboData = row < kibboDatas.size() ? kibboDatas[row] : nullptr;
        KibboCellDisplayParams params;
        if (kibboData && kibboData.get() == currentBattleKibbo) {
            params.tag = eKibboCellTagType::OUT;
            _currentBattleCell = &cell;
        }
        cell.SetUp(kibboData, params);
    }
}

MenuBase& PartyUI::menuForNow() const {
    if (!_selectedItemID.empty()) return *_mainMenuItem;
    if (_isForceSwitch) return *_mainMenuBattleForceSwitch;
    return _isBattle ? *_mainMenuBattleSwitch : *_mainMenu;
}

void PartyUI::SetLabels() {
    const std::string switchTitle = ToText(TextDefs::PARTY_BTN_SWITCH()), stats = ToText(TextDefs::PARTY_BTN_STATS());
    const std::string item = ToText(TextDefs::PARTY_BTN_ITEM());
    Part<Label>("Ribbon/Label").SetText(kTitle());
    _mainMenu->SetBtnTitle(0, switchTitle);
    _mainMenu->SetBtnTitle(1, item);
    _mainMenu->SetBtnTitle(2, stats);
    _mainMenuItem->SetBtnTitle(0, item);
    for (const auto& menu : {_mainMenuBattleSwitch, _mainMenuBattleForceSwitch}) {
        menu->SetBtnTitle(0, switchTitle);
        menu->SetBtnTitle(1, stats);
    }
    if (_selectedCell) return;
    _dialogue->SetText(_selectedItemID.empty()
                           ? ToText(TextDefs::PARTY_DIAL_SET_UP())
                           : Format(TextDefs::PARTY_DIAL_SET_UP_BAG(), ItemDefs::Name(_selectedItemID)));
}

// --- selecting -------------------------------------------------------------------------------------------------------

void PartyUI::CellSelectedHandler(CellBase& cell, int) {
    auto& selected = static_cast<KibboCell&>(cell);
    if (_isSortMode) {
        if (_selectedCell && _selectedCell != &selected) Start(Sort(_selectedCell, &selected));
        return;
    }
    _selectedCell = &selected;
    RefreshButtons(*selected.data());
    ShowPortrait(*selected.data());
    KibboSelectedEvent(selected.data());
}

void PartyUI::RefreshButtons(const KibboData& kibboData) {
    const bool canSwitch = CanSwitchTo(*_selectedCell);
    for (const auto& menu : {_mainMenu, _mainMenuBattleSwitch, _mainMenuBattleForceSwitch}) {
        menu->SetBtnEnabled(0, canSwitch);
    }
    _mainMenu->SetBtnEnabled(2, true);
    _mainMenuBattleSwitch->SetBtnEnabled(1, true);
    _mainMenuBattleForceSwitch->SetBtnEnabled(1, true);

    std::optional<std::string> refusal;
    bool canUseItem = true;
    std::string line = ToText(canSwitch ? TextDefs::PARTY_DIAL_SELECTED() : TextDefs::PARTY_DIAL_SORT());
    if (!_selectedItemID.empty()) {
        canUseItem = CanUseItemOn(kibboData, refusal);
        line = canUseItem ? Format(TextDefs::PARTY_DIAL_USE_BAG(), ItemDefs::Name(_selectedItemID),
                                   KibboDefs::Name(kibboData.id))
                          : ToText(refusal);
    }
    _mainMenu->SetBtnEnabled(1, canUseItem);
    _mainMenuItem->SetBtnEnabled(0, canUseItem);
    _dialogue->TweenText(line);
}

void PartyUI::ShowPortrait(const KibboData& kibboData) {
    SceneObject& kibbo = *_portrait->Find("Window/Kibbo");
    kibbo.Get<Image>()->SetSprite(
        App::assetBundle->LoadSprite(KibboDefs::AssetID(kibboData.id), eSpriteAssetType::FRONT));
    _portrait->Find("Label")->Get<Label>()->SetText(KibboDefs::Description(kibboData.id));
    KillTweens(&kibbo, true);
    PunchScale(kibbo, {-.06f, .09f, 0}, .4f, 3);
}

// --- menus -----------------------------------------------------------------------------------------------------------

Steps PartyUI::ShowMenuCo(Ref<MenuBase> menu) {
    _kibboMenu->SetInteractable(false);
    for (const auto& other :
         {_mainMenu, _mainMenuItem, _mainMenuSwitch, _mainMenuBattleSwitch, _mainMenuBattleForceSwitch}) {
        if (other != menu) Start(other->TweenOut());
    }
    if (!menu) co_return;
    co_await menu->TweenIn();
    _kibboMenu->SetInteractable(true);
}

void PartyUI::MainMenuBtnPressedHandler(int index) {
    switch (index) {
        case 0: return StartSorting();
        case 1: return ItemPressed();
        case 2: return StatsEvent();
        case 3: return BackEvent();
    }
}

void PartyUI::MainMenuItemBtnPressedHandler(int index) {
    if (index == 0) ItemPressed();
    if (index == 1) BackEvent();
}

void PartyUI::MainMenuSwitchBtnPressedHandler(int) { EndSorting(); }

void PartyUI::MainMenuBattleSwitchBtnPressedHandler(int index) {
    if (index == 0) SwitchInBattleEvent();
    if (index == 1) StatsEvent();
    if (index == 2) BackEvent();
}

// --- putting the party in order --------------------------------------------------------------------------------------

void PartyUI::StartSorting() {
    _isSortMode = true;
    _kibboMenu->SetUpSelectMax(2);
    ShowMenu(_mainMenuSwitch);
    _dialogue->TweenText(ToText(TextDefs::PARTY_DIAL_SORT()));
}

void PartyUI::EndSorting() {
    _isSortMode = false;
    _kibboMenu->SetUpSelectMax(1);
    ShowMenu(_mainMenu);
    _dialogue->TweenText(ToText(TextDefs::PARTY_DIAL_SELECTED()));
}

Steps PartyUI::Sort(Ref<KibboCell> first, Ref<KibboCell> second) {
    ActivateInput(false);
    SwitchEvent(_kibboMenu->GetIndexFromCell(*first), _kibboMenu->GetIndexFromCell(*second));
    _kibboMenu->SwapCellsIndex(*first, *second);
    _kibboMenu->SetUpSelectMax(1);
    KibboSelectedEvent(first->data());

    SceneObject &a = first->object(), &b = second->object();
    b.SetSiblingIndex(-1);
    a.SetSiblingIndex(-1);
    const float from = a.transform().anchoredPosition().y, to = b.transform().anchoredPosition().y;
    const float seconds = std::abs(to - from) / _kSortTweenSpeed;
    MoveAnchoredTo(b, Axis::Y, from, seconds);
    co_await MoveAnchoredTo(a, Axis::Y, to, seconds).Done();
    EndSorting();
    ActivateInput(true);
}

// --- items -----------------------------------------------------------------------------------------------------------

void PartyUI::ItemPressed() {
    if (_selectedItemID.empty()) return UseItemNotYetSetEvent();
    if (_isBattle) return UseItemInBattleEvent();
    Start(UseItemCo(_selectedCell, _selectedItemID));
}

// An item from the bag stays chosen, for the next one who needs it.
Steps PartyUI::UseItemCo(Ref<KibboCell> cell, std::string itemID) {
    ShowMenu(nullptr);
    const std::shared_ptr<KibboData> kibboData = cell->data();
    _dialogue->TweenText(Format(TextDefs::PARTY_DIAL_USE(), ItemDefs::Name(itemID), KibboDefs::Name(kibboData->id)));

    std::optional<std::string> resultText;
    const bool isSuccess = ItemDefs::ApplyItemToKibbo(itemID, *_items, *kibboData, nullptr,
                                                      ToText(TextDefs::PRONOUN_PLAYERS()), resultText);
    if (isSuccess) {
        ItemUsedEvent();
        co_await ShowItemEffect(cell, itemID);
    }
    cell->Refresh(kibboData, true);
    if (resultText) co_await _dialogue->TweenTextCo(*resultText, kReadDelay, true);
    const bool isLevelUp = ItemDefs::EffectType(itemID) == ItemDefs::kEffectTypeStatIncrease &&
                           ItemDefs::EffectStatType(itemID) == KibboDefs::kStatIDLevel;
    if (isSuccess && isLevelUp) co_await LevelUpItem(cell);
    UseItemFinishedEvent(isSuccess, !_selectedItemID.empty());
    SelectForNow();
    ShowMenu(&menuForNow());
}

Steps PartyUI::ShowItemEffect(Ref<KibboCell> cell, std::string itemID) {
    App::sound->PlaySFX(AudioDefs::SFX_USE_ITEM, AudioDefs::SFX_USE_ITEM_V);
    const std::string effect = ItemDefs::EffectType(itemID);
    if (effect == ItemDefs::kEffectTypeStatIncrease && ItemDefs::EffectStatType(itemID) == KibboDefs::kStatIDLevel) {
        cell->PulseLevelBar();
        App::sound->PlaySFX(AudioDefs::SFX_LEVEL_UP, AudioDefs::SFX_LEVEL_UP_V);
    }
    if (effect == ItemDefs::kEffectTypeRestoreHP || effect == ItemDefs::kEffectTypeRevive) {
        co_await cell->TweenToHP(static_cast<float>(cell->data()->hp));
    }
}

Steps PartyUI::LevelUpItem(Ref<KibboCell> cell) {
    const std::shared_ptr<KibboData> kibboData = cell->data();
    if (kibboData->id != KibboDefs::kKibboEggID || kibboData->level < KibboDefs::kEggHatchAtLevel) {
        co_await _attackLearning->LearnForLevel(kibboData, kibboData->level);
        co_return;
    }
    const std::shared_ptr<KibboData> hatched = HatchEgg(kibboData);
    if (!hatched) co_return;
    cell->Refresh(hatched, false);
    ShowPortrait(*hatched);
    co_await _dialogue->TweenTextCo(
        Format(TextDefs::KIBBO_EGG_HATCHED(), KibboDefs::Name(kibboData->id), KibboDefs::Name(hatched->id)), kReadDelay,
        true);
}
