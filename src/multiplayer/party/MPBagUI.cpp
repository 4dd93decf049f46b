/*
 * Fills the online bag's list and judges each item for the current situation. SetUp() keeps a
 * pointer to the bag info, builds rows for coupons, items and parts, and counts the kinds for the
 * opening line. Judge() takes an item through general rules, then battle rules where they apply,
 * then JudgeUse(), and each verdict carries the sentence that explains it. Greying is worked out
 * separately by IsGreyed() when the rows are built.
 */
#include "multiplayer/party/MPBagUI.h"

#include "app/App.h"
#include "content/ItemDefs.h"
#include "content/multiplayer/MPBattleOpponent.h"
#include "content/multiplayer/MPKibboDefs.h"
#include "content/text/MPTextDefs.h"
#include "content/text/LocalNumbers.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Label.h"
#include "net/NetworkBattleAPI.h"
#include "net/NetworkController.h"
#include "net/NetworkPlayerAPI.h"
#include "ui/MenuBase.h"
#include "ui/MenuDialogue.h"
#include "ui/lists/ScrollMenu.h"

REGISTER_COMPONENT(MPBagUI);

// Needs battleInfo, so callers check for the BATTLE origin first.
static eMPOpponentType OpponentType() { return MPSharedStateInfo::battleInfo->enemy->opponentData->type; }

void MPBagUI::SetUp(const MPBagInfo& info) {
    // Only the address is kept: the info must outlive this screen's use of it.
    _info = &info;
    SetUpList();
    std::vector<Row> items = Items(eMPItemType::ITEM);
    // Counted before the coupons join the list. With 3 coupons, no items, two kinds of parts and
    // no Kibbo chosen, it is 0 and the opening line is the one for a bag without items.
    _itemTypeCellCount = items.size();
    if (const int coupons = App::net->player->data->coupons; coupons > 0) {
        const std::string id(MPItemDefs::kCouponAssetID);
        items.insert(items.begin(),
                     {id, MPTextDefs::MP_COUPON_TITLE_FULL(), MPTextDefs::MP_COUPON_DESCRIPTION(), id, coupons});
    }
    AddCategory(ToText(TextDefs::BAG_SCROLL_MENU_ITEM_HEADER()), items);
    // In battle there is no parts category and its count stays 0, so a bag without items is
    // greeted as empty.
    if (!info.IfOrigin(eStateOrigin::BATTLE)) {
        const std::vector<Row> parts = Items(eMPItemType::PART);
        _partTypeCellCount = parts.size();
        AddCategory(ToText(TextDefs::BAG_SCROLL_MENU_PART_HEADER()), parts);
    }
    _scrollMenu->TryCenterAndSelectCellWithID(info.selectedItemId);
    SetLabels();
}

std::vector<MPBagUI::Row> MPBagUI::Items(eMPItemType type) const {
    std::vector<Row> rows;
    for (const auto& [order, id] : MPItemDefs::GetOrderedListOfItems(_info->items, type)) {
        rows.push_back({id, MPItemDefs::Name(id), MPItemDefs::Description(id), MPItemDefs::AssetID(id),
                        _info->items.at(id), IsGreyed(id)});
    }
    return rows;
}

void MPBagUI::SetLabels() {
    if (!_info) return;
    Part<Label>("Ribbon/Label").SetText(TextDefs::PAUSE_MENU_BTN_BAG());
    _mainMenu->SetBtnTitle(0, ToText(TextDefs::BAG_MAIN_MENU_SELECTED_BTN()));
    _dialogue->SetText(OpeningLine());
}

std::string MPBagUI::OpeningLine() const {
    if (const auto& kibbo = _info->selectedKibboData)
        return Format(TextDefs::BAG_DIAL_SET_UP_PARTY(), MPKibboDefs::Name(kibbo->id));
    if (_itemTypeCellCount > 0) return ToText(TextDefs::BAG_DIAL_SET_UP());
    return ToText(_partTypeCellCount > 0 ? TextDefs::BAG_DIAL_SET_UP_NO_ITEMS() : TextDefs::BAG_DIAL_SET_UP_EMPTY());
}

// ---- What an item is good for

bool MPBagUI::IsGreyed(const std::string& id) const {
    if (!_info->IfOrigin(eStateOrigin::BATTLE)) return false;
    const eMPOpponentType opponent = OpponentType();
    const std::string effect = MPItemDefs::EffectType(id);
    if (opponent != eMPOpponentType::CUSTOM_BATTLE && opponent != eMPOpponentType::RAID_BOSS) return false;
    // CUSTOM_BATTLE greys three effects; RAID_BOSS greys those and damage as well.
    return effect == ItemDefs::kEffectTypeCapture || effect == ItemDefs::kEffectFDA ||
           effect == ItemDefs::kEffectTypeLifestealHP ||
           (effect == ItemDefs::kEffectTypeDamageHP && opponent == eMPOpponentType::RAID_BOSS);
}

static BagUIBase::Verdict No(const std::optional<std::string>& why) { return {false, ToText(why)}; }

// The first rule that applies decides.
BagUIBase::Verdict MPBagUI::Judge(const std::string& id) const {
    // The coupon is a row added by SetUp(), not one of the bag's items, so it is settled before
    // the item rules are asked.
    if (id == MPItemDefs::kCouponAssetID) return No(MPTextDefs::MP_BAG_DIAL_ITEM_COUPON());
    if (_info->IfOrigin(eStateOrigin::WORLD) && !MPItemDefs::UsableInWorld(id)) {
        // The refusal names where the item does work, battle before craft if both apply.
        if (MPItemDefs::UsableInBattle(id)) return No(TextDefs::BAG_DIAL_ITEM_NOT_IN_WORLD_IN_BATTLE());
        if (MPItemDefs::UsableInCraft(id)) return No(TextDefs::BAG_DIAL_ITEM_NOT_IN_WORLD_IN_CRAFT());
        return No(TextDefs::BAG_DIAL_ITEM_NOT_IN_WORLD());
    }
    return _info->IfOrigin(eStateOrigin::BATTLE) ? JudgeInBattle(id) : JudgeUse(id);
}

std::string MPBagUI::EffectType(const std::string& id) const { return MPItemDefs::EffectType(id); }

bool MPBagUI::IsForSomebody(const std::string& id) const {
    // With a Kibbo chosen already, nobody needs to be picked.
    return !_info->selectedKibboData && MPItemDefs::UseOnSelf(id);
}

BagUIBase::Verdict MPBagUI::JudgeInBattle(const std::string& id) const {
    const eMPOpponentType opponent = OpponentType();
    const std::string effect = MPItemDefs::EffectType(id);
    if (!MPItemDefs::UsableInBattle(id)) return No(TextDefs::BAG_DIAL_ITEM_NOT_IN_BATTLE());
    // A capture needs a WILD_KIBBO and a free slot: with kKibboSlots Kibbos owned it is refused.
    // One that passes still goes through the rules below.
    if (effect == ItemDefs::kEffectTypeCapture) {
        if (opponent != eMPOpponentType::WILD_KIBBO) return No(TextDefs::BAG_DIAL_ITEM_NOT_IN_BATTLE_TRAINER());
        if (std::ssize(App::net->player->data->kibboies) >= MPPlayerData::kKibboSlots)
            return No(MPTextDefs::MP_BAG_DIAL_ITEM_NOT_IN_BATTLE_MAX_KIBBOIES());
    }
    const bool isHarm = effect == ItemDefs::kEffectTypeDamageHP || effect == ItemDefs::kEffectFDA;
    if (isHarm && (opponent == eMPOpponentType::RAID_BOSS || opponent == eMPOpponentType::MOVING_KIBBO))
        return No(Format(TextDefs::RAID_BOSS_ITEM_NOT_ALLOWED_INFO(), MPItemDefs::Name(id)));
    return JudgeUse(id);
}

BagUIBase::Verdict MPBagUI::JudgeUse(const std::string& id) const {
    const auto name = MPItemDefs::Name(id);
    if (const auto& kibbo = _info->selectedKibboData) {
        // Filled in by the check when it refuses, and shown as the reason.
        std::optional<std::string> refusal;
        if (!MPItemDefs::CanItemBeApplyedToKibbo(id, *kibbo, refusal)) return No(refusal);
        return {true, Format(TextDefs::BAG_DIAL_ITEM_USE_ON_KIBBO(), name, MPKibboDefs::Name(kibbo->id))};
    }
    MoveCooldowns& cooldowns = App::net->battle->moveCooldowns;
    // From battle, a cooldown of at least 1 is announced: a count of 1 and a future of 3 put
    // Ordinal(2) and 3 into the sentence. The verdict is still yes, as the message only informs.
    if (_info->IfOrigin(eStateOrigin::BATTLE) && cooldowns.future[eMPBattleMoveType::ITEM] >= 1) {
        return {true, Format(MPTextDefs::MP_BAG_USE_ITEM_IN_BATTLE(),
                             Ordinal(cooldowns.counts[eMPBattleMoveType::ITEM] + 1),
                             cooldowns.future[eMPBattleMoveType::ITEM])};
    }
    return {true, Format(TextDefs::BAG_DIAL_ITEM_USE(), name)};
}
