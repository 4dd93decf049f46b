#include "campaign/party/BagUI.h"

#include "app/App.h"
#include "app/AssetBundleController.h"
#include "battle/rules/BattleOpponentAI.h"
#include "campaign/world/nodes/CharacterNodes.h"
#include "content/ItemDefs.h"
#include "content/KibboDefs.h"
#include "content/QuestDefs.h"
#include "content/WorldDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/core/Tween.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "profile/PlayerDefs.h"
#include "profile/TournamentDefs.h"
#include "ui/MenuBase.h"
#include "ui/MenuDialogue.h"
#include "ui/cells/ItemCell.h"
#include "ui/lists/ScrollMenu.h"

REGISTER_COMPONENT(BagUI);

static bool IsInArena() { return PlayerDefs::GetCurrentLocation() == eCampaignLocationType::TOURNAMENT_ARENA; }

void BagUI::LateAwake() {
    _scrollMenu = &Part<ScrollMenu>("ItemMenu");
    _mainMenu = &Part<MenuBase>("MenuBar/MainMenu");
    _giveMenu = &Part<MenuBase>("MenuBar/GiveMenu");
    _dialogue = &Part<MenuDialogue>("MenuBar/Dialogue");
}

void BagUI::AddEvents() {
    _scrollMenu->SelectedEvent.Add(this, &BagUI::CellSelectedHandler);
    _mainMenu->BtnPressedEvent.Add(this, &BagUI::MainMenuBtnPressedHandler);
    _giveMenu->BtnPressedEvent.Add(this, &BagUI::GiveMenuBtnPressedHandler);
}

void BagUI::SetUp(const BagInfo& info, std::shared_ptr<KibboData> selectedKibbo) {
    _info = &info;
    _selectedKibbo = std::move(selectedKibbo);
    const auto& shown = info.questGiverNode ? _giveMenu : _mainMenu;
    (info.questGiverNode ? _mainMenu : _giveMenu)->SetPositionOut();
    shown->SetPositionIn();
    shown->SetBtnEnabled(0, false);

    _scrollMenu->SetUp(1, false, _kItemMenuPaddingTop, _kItemMenuPaddingBottom, _kItemMenuCellGap, false);
    _itemTypeCellCount = AddCategory(eItemType::ITEM, ToText(TextDefs::BAG_SCROLL_MENU_ITEM_HEADER()));
    if (info.fromState != eBagFromState::BATTLE && !IsInArena()) {
        _partTypeCellCount = AddCategory(eItemType::PART, ToText(TextDefs::BAG_SCROLL_MENU_PART_HEADER()));
    }
    SetLabels();
    _scrollMenu->TryCenterAndSelectCellWithID(info.selectedID.value_or(""));
}

void BagUI::SelectFirst() {
    if (_info->questGiverNode || _scrollMenu->GetCellForID(_info->selectedID.value_or(""))) return;
    for (const auto& cell : _scrollMenu->GetCellListCopy()) {
        if (!cell->id().empty() && Judge(cell->id()).canUse) return _scrollMenu->TryCenterAndSelectCellWithID(cell->id());
    }
}

int BagUI::AddCategory(eItemType type, const std::string& header) {
    _scrollMenu->AddHeaderCell(header);
    int cells = type == eItemType::ITEM && !IsInArena() ? AddMoney() : 0;
    std::vector<std::string> ids = ItemDefs::GetItemsOfType(type, *_info->items);
    std::ranges::stable_sort(ids, {}, [](const std::string& id) { return ItemDefs::DisplayOrder(id); });
    for (const std::string& id : ids) {
        AddCell(id, ItemDefs::Name(id), ItemDefs::Description(id), ItemDefs::AssetID(id), _info->items->at(id));
    }
    cells += static_cast<int>(ids.size());
    for (int empty = cells; empty < _kItemMinimumCellCount; ++empty) AddCell("", {}, {}, "", 0);
    return cells;
}

int BagUI::AddMoney() {
    const int coupons = PlayerDefs::CouponCount(), tickets = TournamentDefs::currentTicketCount();
    const std::string coupon(ItemDefs::kCouponAssetID), ticket(ItemDefs::kTournamentTicketAssetID);
    if (coupons > 0) AddCell(coupon, TextDefs::COUPON_TITLE_FULL(), TextDefs::COUPON_DESCRIPTION(), coupon, coupons);
    if (tickets > 0) {
        AddCell(ticket, TextDefs::TOURNAMENT_TICKET_TITLE(), TextDefs::TOURNAMENT_TICKET_DESCRIPTION(), ticket,
                tickets);
    }
    return (coupons > 0) + (tickets > 0);
}

void BagUI::AddCell(const std::string& id, const std::optional<std::string>& name,
                    const std::optional<std::string>& description, const std::string& assetID, int count) {
    auto& cell = _scrollMenu->AddNewCell<ItemCell>("UI/Campaign/Menu/Cells/ItemDescriptionCell");
    cell.SetUp(id, name, description, assetID, count, false);
}

void BagUI::SetLabels() {
    if (!_info) return;
    Part<Label>("Ribbon/Label").SetText(TextDefs::PAUSE_MENU_BTN_BAG());
    _mainMenu->SetBtnTitle(0, ToText(TextDefs::BAG_MAIN_MENU_SELECTED_BTN()));
    _giveMenu->SetBtnTitle(0, ToText(TextDefs::BAG_GIVE_MENU_SELECTED_BTN()));
    _dialogue->SetText(OpeningLine());
}

static std::optional<std::string> GiverName(const BagInfo& info) {
    return QuestDefs::GiverName(info.questGiverNode->questData()->id);
}

std::string BagUI::OpeningLine() const {
    if (_itemTypeCellCount + _partTypeCellCount == 0) return ToText(TextDefs::BAG_DIAL_SET_UP_EMPTY());
    if (_info->questGiverNode) return Format(TextDefs::BAG_DIAL_SET_UP_QUEST(), GiverName(*_info));
    if (_selectedKibbo) return Format(TextDefs::BAG_DIAL_SET_UP_PARTY(), KibboDefs::Name(_selectedKibbo->id));
    if (_itemTypeCellCount > 0) return ToText(TextDefs::BAG_DIAL_SET_UP());
    return ToText(TextDefs::BAG_DIAL_SET_UP_NO_ITEMS());
}

void BagUI::FocusOnItemCell(const std::string& itemID) {
    if (const CellBase* cell = _scrollMenu->GetCellForID(itemID)) _scrollMenu->CenterToCell(*cell);
}

void BagUI::HighlightItemCell(const std::string& itemID) { _scrollMenu->TrySelectCellWithID(itemID); }

// The first rule that applies decides.
BagUI::Verdict BagUI::Judge(const std::string& id) const {
    const eBagFromState from = _info->fromState;
    const auto name = ItemDefs::Name(id);
    if (id == ItemDefs::kCouponAssetID) return {false, ToText(TextDefs::BAG_DIAL_ITEM_COUPON())};

    if (from == eBagFromState::BATTLE) {
        if (!ItemDefs::UsableInBattle(id)) return {false, ToText(TextDefs::BAG_DIAL_ITEM_NOT_IN_BATTLE())};
        const auto& battle = SharedStatInfo::battleInfo;
        if (battle && !battle->enemy->isWild() && ItemDefs::EffectType(id) == ItemDefs::kEffectTypeCapture) {
            return {false, ToText(TextDefs::BAG_DIAL_ITEM_NOT_IN_BATTLE_TRAINER())};
        }
    }
    if (from == eBagFromState::WORLD && !ItemDefs::UsableInWorld(id)) {
        if (ItemDefs::UsableInBattle(id)) return {false, ToText(TextDefs::BAG_DIAL_ITEM_NOT_IN_WORLD_IN_BATTLE())};
        if (ItemDefs::UsableInCraft(id)) return {false, ToText(TextDefs::BAG_DIAL_ITEM_NOT_IN_WORLD_IN_CRAFT())};
        return {false, ToText(TextDefs::BAG_DIAL_ITEM_NOT_IN_WORLD())};
    }
    if (from == eBagFromState::CRAFT && !ItemDefs::UsableInCraft(id)) {
        return {false, ToText(TextDefs::BAG_DIAL_ITEM_NOT_IN_CRAFT())};
    }
    if (from == eBagFromState::QUEST) {
        return {true, Format(TextDefs::BAG_DIAL_ITEM_IN_QUEST(), name, GiverName(*_info))};
    }
    if (_selectedKibbo) {
        std::optional<std::string> refusal;
        if (!ItemDefs::CheckCanApplyItemToKibbo(id, *_selectedKibbo, refusal)) return {false, ToText(refusal)};
        return {true, Format(TextDefs::BAG_DIAL_ITEM_USE_ON_KIBBO(), name, KibboDefs::Name(_selectedKibbo->id))};
    }
    if (id == ItemDefs::kPostwickID && from == eBagFromState::WORLD &&
        !WorldDefs::IsDimensionPortal(SharedStatInfo::worldInfo->worldID)) {
        return {false, ToText(TextDefs::BAG_DIAL_ITEM_POSTWICK_ZENHOLD())};
    }
    return {true, Format(TextDefs::BAG_DIAL_ITEM_USE(), name)};
}

void BagUI::CellSelectedHandler(CellBase& cell, int) {
    const std::string id = cell.id();
    const Verdict verdict = Judge(id);
    ShowPicture(id);
    (_info->questGiverNode ? _giveMenu : _mainMenu)->SetBtnEnabled(0, verdict.canUse);
    _dialogue->TweenText(verdict.line);
    ItemSelectedEvent(id);
}

void BagUI::ShowPicture(const std::string& id) {
    SceneObject& item = Part("Picture/Item");
    const bool isMoney = id == ItemDefs::kCouponAssetID || id == ItemDefs::kTournamentTicketAssetID;
    item.Get<Image>()->SetSprite(
        App::assetBundle->LoadSprite(isMoney ? id : ItemDefs::AssetID(id), eSpriteAssetType::FRONT));
    KillTweens(&item, true);
    PunchScale(item, {-.08f, .12f, 0}, .4f, 3);
}

void BagUI::MainMenuBtnPressedHandler(int index) {
    if (index == 0) UseEvent();
    if (index == 1) BackEvent();
}

void BagUI::GiveMenuBtnPressedHandler(int index) {
    if (index == 0) GiveEvent();
    if (index == 1) BackEvent();
}
