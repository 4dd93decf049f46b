/*
 * Holds the campaign's attacks in one map by id and works out how each is shown. SetUp fills the
 * map from a table, and GetData hands out pointers into it, which stay valid through Localize but
 * not through Remove or another SetUp. The category decides what the two popup values mean, so
 * both getters ask for it first.
 */
#include "content/AttackDefs.h"

#include <cmath>

#include "content/DefinitionTable.h"
#include "content/text/LocalNumbers.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"

// The transparent std::less<> lets GetData search by string_view without building a std::string.
static std::map<std::string, AttackData, std::less<>> attacks;

void AttackDefs::SetUp() {
    Remove();
    DefinitionTable table("AttackInfo");
    table.SetUp();
    for (const std::string& id : table.Ids()) {
        AttackData data;
        data.id = id;
        data.element = table.Text(id, "elementtype");
        data.thing = table.Text(id, "thing");
        data.pp = table.Int(id, "pp");
        // Looks its texts up by data.id, so the id must be set before.
        data.Localize();
        // An attack with unreadable effects is reported but still stored, with whatever could be
        // read.
        if (!data.SetUpEffectDatas(table.Text(id, "effects"))) table.ReportUnreadable(id, "effects");
        attacks.emplace(id, std::move(data));
    }
}

void AttackDefs::Remove() { attacks.clear(); }

void AttackDefs::Localize() {
    for (auto& [id, data] : attacks) data.Localize();
}

const AttackData* AttackDefs::GetData(std::string_view id) {
    const auto found = attacks.find(id);
    return found == attacks.end() ? nullptr : &found->second;
}

eAttackCatagory AttackDefs::GetAttackCatagory(std::string_view id) {
    const AttackData* data = GetData(id);
    // An unknown id counts as Normal.
    return data ? GetAttackCatagory(*data) : eAttackCatagory::Normal;
}

eAttackCatagory AttackDefs::GetAttackCatagory(const AttackData& data) {
    // Comes first, so a description outweighs any stat effect. This also makes the category depend
    // on Localize having filled the description.
    if (data.description && !data.description->empty()) return eAttackCatagory::Golden;
    // Only raising the attacker's own stat or lowering the opponent's counts: a power of -1 to
    // self is neither. An attack that does both is a Buff, as that is asked first.
    const auto changesStat = [&data](bool toSelf) {
        return std::any_of(data.effectDatas.begin(), data.effectDatas.end(), [toSelf](const AttackEffectData& effect) {
            return effect.type == eAttackEffectType::Stat && effect.toSelf == toSelf &&
                   (toSelf ? effect.power > 0 : effect.power < 0);
        });
    };
    if (changesStat(true)) return eAttackCatagory::Buff;
    if (changesStat(false)) return eAttackCatagory::Debuff;
    return eAttackCatagory::Normal;
}

std::optional<std::string> AttackDefs::GetAttackStatEffectTitle(const AttackEffectData& effect) {
    // The sign is dropped, so -2 and 2 both give the medium text, and so does 1.5; anything above
    // 2 is strong.
    const float strength = std::abs(effect.power);
    if (strength <= 1) return TextDefs::ATTACK_STAT_EFFECTIVENESS_WEAK();
    if (strength <= 2) return TextDefs::ATTACK_STAT_EFFECTIVENESS_MEDIUM();
    return TextDefs::ATTACK_STAT_EFFECTIVENESS_STRONG();
}

// What a popup shows belongs to the first effect.
std::optional<std::string> AttackDefs::GetPopUpValue1(const AttackData& data) {
    const eAttackCatagory catagory = GetAttackCatagory(data);
    if (data.effectDatas.empty() || catagory == eAttackCatagory::Golden) return {};
    const AttackEffectData& effect = data.effectDatas.front();
    if (catagory == eAttackCatagory::Normal) return ToText(effect.power);
    return TextDefs::GetKibboStatTextForType(effect.stat.value_or(""));
}

std::optional<std::string> AttackDefs::GetPopUpValue2(const AttackData& data) {
    const eAttackCatagory catagory = GetAttackCatagory(data);
    if (data.effectDatas.empty() || catagory == eAttackCatagory::Golden) return {};
    const AttackEffectData& effect = data.effectDatas.front();
    // An accuracy of -1 always lands and is shown as 100; 0.95 becomes 95.
    if (catagory == eAttackCatagory::Normal) return Percentage(effect.accuracy < 0 ? 100 : effect.accuracy * 100);
    return GetAttackStatEffectTitle(effect);
}
