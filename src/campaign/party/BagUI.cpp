/*
 * Fills the bag's list, picks the menu for the occasion and judges each item against the place the
 * bag was opened from. SetUp must come first: it stores the BagInfo and the Kibbo that the labels
 * and Judge depend on, and counts the rows from which OpeningLine picks its text. The buttons only
 * raise events; nothing here uses up an item or changes the state.
 */
#include "campaign/party/BagUI.h"

#include "battle/rules/BattleOpponentAI.h"
#include "campaign/world/nodes/CharacterNodes.h"
#include "content/ItemDefs.h"
#include "content/KibboDefs.h"
#include "content/QuestDefs.h"
#include "content/WorldDefs.h"
#include "content/text/MPTextDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Label.h"
#include "profile/PlayerDefs.h"
#include "profile/TournamentDefs.h"
#include "ui/KeyChoices.h"
#include "ui/MenuBase.h"
#include "ui/MenuDialogue.h"
#include "ui/lists/ScrollMenu.h"

REGISTER_COMPONENT(BagUI);

static constexpr LocalizedText kPostwickWarning{"BAG_DIAL_ITEM_POSTWICK"};

static bool IsInArena() { return PlayerDefs::GetCurrentLocation() == eCampaignLocationType::TOURNAMENT_ARENA; }

void BagUI::LateAwake() {
    BagUIBase::LateAwake();
    _giveMenu = &Part<MenuBase>("MenuBar/GiveMenu");
}

void BagUI::AddEvents() {
    BagUIBase::AddEvents();
    Listen(_giveMenu->BtnPressedEvent, &BagUI::GiveMenuBtnPressedHandler);
}

void BagUI::SetUp(const BagInfo& info, std::shared_ptr<KibboData> selectedKibbo) {
    // Only the address is kept, so the BagInfo must live as long as this screen reads it.
    _info = &info;
    _selectedKibbo = std::move(selectedKibbo);
    // One of the two menus is moved in and the other out, and _menu remembers which one is in
    // play.
    _menu = info.questGiverNode ? _giveMenu : _mainMenu;
    (info.questGiverNode ? _mainMenu : _giveMenu)->SetPositionOut();
    _menu->SetPositionIn();

    SetUpList();
    std::vector<Row> items = IsInArena() ? std::vector<Row>{} : Money();
    std::ranges::move(Items(eItemType::ITEM), std::back_inserter(items));
    // Coupons and tickets count as items here. With 5 coupons, no tickets and no items, Money
    // gives one row, the count is 1, and the bag does not pass for empty.
    _itemTypeCellCount = items.size();
    AddCategory(ToText(TextDefs::BAG_SCROLL_MENU_ITEM_HEADER()), items);
    // In battle and in the arena parts are left out altogether, so their count stays as it was, 0
    // on a new screen.
    if (info.fromState != eBagFromState::BATTLE && !IsInArena()) {
        const std::vector<Row> parts = Items(eItemType::PART);
        _partTypeCellCount = parts.size();
        AddCategory(ToText(TextDefs::BAG_SCROLL_MENU_PART_HEADER()), parts);
    }
    // Must follow both counts, because OpeningLine reads them.
    SetLabels();
    _scrollMenu->TryCenterAndSelectCellWithID(info.selectedID.value_or(""));
    if (!info.questGiverNode) return;
    const auto cells = _scrollMenu->GetCellListCopy();  // coupons come first, and nobody takes them
    // Rows from Money are passed over, since their IDs are looked up in the item counts. If
    // nothing matches, the key choices stay untouched.
    const auto gift = std::ranges::find_if(cells, [&](const auto& cell) { return info.items->contains(cell->id()); });
    if (gift != cells.end()) object().Get<KeyChoices>()->first = &(*gift)->object();
}

std::vector<BagUI::Row> BagUI::Items(eItemType type) const {
    std::vector<std::string> ids = ItemDefs::GetItemsOfType(type, *_info->items);
    // A stable sort, so items with an equal display order keep the order in which GetItemsOfType
    // returned them.
    std::ranges::stable_sort(ids, {}, [](const std::string& id) { return ItemDefs::DisplayOrder(id); });
    std::vector<Row> rows;
    for (const std::string& id : ids) {
        rows.push_back(
            {id, ItemDefs::Name(id), ItemDefs::Description(id), ItemDefs::AssetID(id), _info->items->at(id)});
    }
    return rows;
}

std::vector<BagUI::Row> BagUI::Money() const {
    const int coupons = PlayerDefs::CouponCount(), tickets = TournamentDefs::currentTicketCount();
    // The asset IDs double as row IDs, which is why Judge compares an item's ID with
    // kCouponAssetID.
    const std::string coupon(ItemDefs::kCouponAssetID), ticket(ItemDefs::kTournamentTicketAssetID);
    std::vector<Row> rows;
    if (coupons > 0)
        rows.push_back({coupon, TextDefs::COUPON_TITLE_FULL(), TextDefs::COUPON_DESCRIPTION(), coupon, coupons});
    if (tickets > 0)
        rows.push_back({ticket, TextDefs::TOURNAMENT_TICKET_TITLE(), TextDefs::TOURNAMENT_TICKET_DESCRIPTION(), ticket,
                        tickets});
    return rows;
}

void BagUI::SetLabels() {
    // Before SetUp there is no BagInfo, and OpeningLine would dereference null.
    if (!_info) return;
    Part<Label>("Ribbon/Label").SetText(TextDefs::PAUSE_MENU_BTN_BAG());
    _mainMenu->SetBtnTitle(0, ToText(TextDefs::BAG_MAIN_MENU_SELECTED_BTN()));
    _giveMenu->SetBtnTitle(0, ToText(TextDefs::BAG_GIVE_MENU_SELECTED_BTN()));
    _dialogue->SetText(OpeningLine());
}

// Needs a quest giver in `info`. OpeningLine checks for one; Judge relies on the bag having been
// opened from a quest.
static std::optional<std::string> GiverName(const BagInfo& info) {
    return QuestDefs::GiverName(info.questGiverNode->questData()->id);
}

std::string BagUI::OpeningLine() const {
    // An empty bag outranks the quest and the Kibbo. With no items but 3 parts the sum is 3, so
    // without quest or Kibbo the last line is chosen.
    if (_itemTypeCellCount + _partTypeCellCount == 0) return ToText(TextDefs::BAG_DIAL_SET_UP_EMPTY());
    if (_info->questGiverNode) return Format(TextDefs::BAG_DIAL_SET_UP_QUEST(), GiverName(*_info));
    if (_selectedKibbo) return Format(TextDefs::BAG_DIAL_SET_UP_PARTY(), KibboDefs::Name(_selectedKibbo->id));
    if (_itemTypeCellCount > 0) return ToText(TextDefs::BAG_DIAL_SET_UP());
    return ToText(TextDefs::BAG_DIAL_SET_UP_NO_ITEMS());
}

void BagUI::FocusOnItemCell(const std::string& itemID) {
    // Scrolls without selecting; an ID that is not in the list changes nothing.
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
        // Capturing is refused against an enemy that is not wild, and then when there is no room
        // for another Kibbo. An item that passes goes on to the general rules below.
        if (ItemDefs::EffectType(id) == ItemDefs::kEffectTypeCapture) {
            const auto& battle = SharedStatInfo::battleInfo;
            if (battle && !battle->enemy->isWild()) {
                return {false, ToText(TextDefs::BAG_DIAL_ITEM_NOT_IN_BATTLE_TRAINER())};
            }
            if (!PlayerDefs::HasRoomForKibbo()) {
                return {false, ToText(MPTextDefs::MP_BAG_DIAL_ITEM_NOT_IN_BATTLE_MAX_KIBBOIES())};
            }
        }
    }
    if (from == eBagFromState::WORLD && !ItemDefs::UsableInWorld(id)) {
        // Battle is asked before craft, so an item usable in both gets the battle line.
        if (ItemDefs::UsableInBattle(id)) return {false, ToText(TextDefs::BAG_DIAL_ITEM_NOT_IN_WORLD_IN_BATTLE())};
        if (ItemDefs::UsableInCraft(id)) return {false, ToText(TextDefs::BAG_DIAL_ITEM_NOT_IN_WORLD_IN_CRAFT())};
        return {false, ToText(TextDefs::BAG_DIAL_ITEM_NOT_IN_WORLD())};
    }
    if (from == eBagFromState::CRAFT && !ItemDefs::UsableInCraft(id)) {
        return {false, ToText(TextDefs::BAG_DIAL_ITEM_NOT_IN_CRAFT())};
    }
    // Ahead of the Kibbo rule, so a quest giver is offered the item whether or not a Kibbo is
    // selected.
    if (from == eBagFromState::QUEST) {
        return {true, Format(TextDefs::BAG_DIAL_ITEM_IN_QUEST(), name, GiverName(*_info))};
    }
    if (_selectedKibbo) {
        std::optional<std::string> refusal;
        // The check fills in the reason, which becomes the line shown.
        if (!ItemDefs::CheckCanApplyItemToKibbo(id, *_selectedKibbo, refusal)) return {false, ToText(refusal)};
        return {true, Format(TextDefs::BAG_DIAL_ITEM_USE_ON_KIBBO(), name, KibboDefs::Name(_selectedKibbo->id))};
    }
    if (id == ItemDefs::kPostwickID && from == eBagFromState::WORLD) {
        // Usable only while the current world is a dimension portal, and then the line is a
        // warning. Elsewhere the item is refused. worldInfo must be set by now.
        const bool isAway = WorldDefs::IsDimensionPortal(SharedStatInfo::worldInfo->worldID);
        return {isAway, ToText(isAway ? kPostwickWarning() : TextDefs::BAG_DIAL_ITEM_POSTWICK_ZENHOLD())};
    }
    return {true, Format(TextDefs::BAG_DIAL_ITEM_USE(), name)};
}

std::string BagUI::EffectType(const std::string& id) const { return ItemDefs::EffectType(id); }

// Once a Kibbo is settled there is nobody left to pick. Otherwise these are the items for which
// BagState::UIUseHandler opens the party.
bool BagUI::IsForSomebody(const std::string& id) const { return !_selectedKibbo && ItemDefs::UseOnSelf(id); }

void BagUI::GiveMenuBtnPressedHandler(int index) {
    if (index == 0) GiveEvent();
    if (index == 1) BackEvent();
}
