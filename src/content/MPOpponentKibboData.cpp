/*
 * Merges told creatures and their attacks into the ones already known, and writes them out again
 * as a value or as text. A creature is matched by its net id, an attack by its position or else by
 * its id. Objects are updated in place, so whoever shares a pointer to one sees the news.
 */
#include "content/MPOpponentKibboData.h"

#include <numeric>
#include <unordered_map>

#include "content/WireText.h"

namespace {

// The id is only a reference into the attack slots, so such a list must not outlive them; here it
// is made anew for each writing.
struct ToldSlot {
    int position;
    const std::string& attack_id;
    int pp;
    WIRE_FIELDS(attack_id, pp, position)
};

std::vector<ToldSlot> ToldOf(const MPAttackSlots& attacks) {
    std::vector<ToldSlot> told;
    for (const auto& [position, attack] : attacks) told.push_back({position, attack.id, attack.PP});
    return told;
}

}  // namespace

void MPAttackSlots::Take(const Wire::Value& list) {
    for (const Wire::Value& attack : list) {
        if (!attack.is_object()) throw Wire::Mismatch("not an attack");
        if (const auto position = attack.find("position"); position != attack.end()) {
            // A position that is null drops the attack; only one that is absent leads to the
            // search by id below.
            if (position->is_null()) continue;
            int slot = 0;
            Wire::Take(*position, slot);
            // A slot that doesn't exist yet is created by this access.
            Wire::Read(attack, (*this)[slot]);
            continue;
        }
        const std::string id = Wire::As<MPAttackData>(attack).id;
        if (id.empty()) throw Wire::Mismatch("an attack without position and id");
        const auto known = std::ranges::find(*this, id, [](const auto& slot) { return slot.second.id; });
        // An id that no slot holds is passed over, as nothing tells where it belongs.
        if (known != end()) Wire::Read(attack, known->second);
    }
}

Wire::Value MPAttackSlots::Give() const { return Wire::Give(ToldOf(*this), Wire::eAbsent::LEFT_OUT); }
void MPAttackSlots::AppendTo(std::string& text) const { Wire::Append(text, ToldOf(*this)); }

void MPOpponentKibboData::SetFromDict(const Wire::Value& dict) { Wire::Read(dict, *this); }

KibboVariant MPOpponentKibboData::variant() const {
    // The stored variant itself stays untouched, so the answer falls back to it once the potion is
    // no longer active. A variant other than Normal wins over the potion.
    const bool turnsShiny = isShinyPotionActive && isWildKibbo() && isShinyIfShinyPotionActive;
    return storedVariant == KibboVariant::Normal && turnsShiny ? KibboVariant::Shiny : storedVariant;
}

int MPOpponentKibboData::GetTotalRemainingPP() const {
    return std::accumulate(attacks.begin(), attacks.end(), 0,
                           [](int sum, const auto& slot) { return sum + slot.second.PP; });
}

std::shared_ptr<MPOpponentKibboData> MPKibboList::Find(std::string_view netId) const {
    const auto found = std::ranges::find(*this, netId, [](const auto& kibbo) { return std::string_view(kibbo->netId); });
    return found == end() ? nullptr : *found;
}

void MPKibboList::SetFromDicts(const Wire::Value& kibbos, bool clearAttacks) {
    // Null passes as an empty list, since looping over it yields nothing.
    if (!kibbos.is_array() && !kibbos.is_null()) throw Wire::Mismatch("not a list of Kibbos");
    for (const Wire::Value& told : kibbos) {
        if (!told.is_object() || !told.contains("owned_kibbo_id")) throw Wire::Mismatch("a Kibbo without its id");
        std::string netId;
        Wire::Take(told["owned_kibbo_id"], netId);
        if (const auto known = Find(netId)) {
            // Without clearing, attacks that are no longer told would stay beside the new ones.
            if (clearAttacks) known->attacks.clear();
            known->SetFromDict(told);
            continue;
        }
        const auto newcomer = std::make_shared<MPOpponentKibboData>();
        newcomer->SetFromDict(told);
        // Only newcomers are reset; an update to a known creature doesn't restart its battle
        // values.
        newcomer->ResetBattleValues();
        push_back(newcomer);
    }
}

void MPKibboList::KeepRecords(const MPKibboList& known) {
    std::unordered_map<std::string_view, std::shared_ptr<MPOpponentKibboData>> records;
    // Of several creatures with the same id, emplace keeps the first.
    for (const auto& kibbo : known) records.emplace(kibbo->netId, kibbo);
    for (auto& kibbo : *this) {
        const auto found = records.find(kibbo->netId);
        if (found == records.end()) continue;
        const auto record = found->second;
        // Both states go into the fresh copy first, because the whole record is overwritten with
        // it next. A creature known as poisoned stays so, even if the fresh copy says otherwise.
        kibbo->isPoisoned = record->isPoisoned;  // a battle may go on
        kibbo->isParalysed = record->isParalysed;
        *record = *kibbo;
        // The list now holds the older object with the fresh values, and the fresh object is let
        // go.
        kibbo = record;
    }
}

Wire::Value MPKibboList::Give() const {
    Wire::Value list = Wire::Value::array();
    for (const auto& kibbo : *this) list.push_back(Wire::Write(*kibbo));
    return list;
}

void MPKibboList::AppendTo(std::string& text) const { Wire::Append<vector>(text, *this); }
