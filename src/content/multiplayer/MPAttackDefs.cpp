/*
 * Loads the multiplayer rows of the attack table into a map by id, and looks attacks up there.
 * GetData finds nothing until SetUp has run, and Remove ends the life of the pointers that it gave
 * out.
 */
#include "content/multiplayer/MPAttackDefs.h"

#include <nlohmann/json.hpp>

#include "content/DefinitionTable.h"

static std::map<std::string, AttackData, std::less<>> attacks;

static AttackEffectData ReadEffect(const nlohmann::ordered_json& json) {
    AttackEffectData effect;
    // A missing or unknown type becomes None, so the effect keeps its place in the list.
    effect.type = FromName<eAttackEffectType>(json.value("type", "None")).value_or(eAttackEffectType::None);
    effect.power = json.value("power", 0.0f);
    effect.toSelf = json.value("to_self", false);
    effect.accuracy = json.value("accuracy", 0.0f);
    if (json.contains("stat")) effect.stat = json.value("stat", "");
    return effect;
}

void MPAttackDefs::SetUp() {
    // emplace leaves an existing entry as it is, so without this a second SetUp would keep the old
    // data.
    Remove();
    DefinitionTable table("AttackInfo", DefinitionTable::kMultiplayer, "attack_id");
    table.SetUp();
    for (const std::string& id : table.Ids()) {
        AttackData data;
        data.id = id;
        data.element = table.Text(id, "element");
        data.pp = table.Int(id, "pp_stat");
        data.Localize();
        for (const auto& effect : table.Json(id, "effects")) data.effectDatas.push_back(ReadEffect(effect));
        attacks.emplace(id, std::move(data));
    }
}

void MPAttackDefs::Remove() { attacks.clear(); }

const AttackData* MPAttackDefs::GetData(std::string_view id) {
    const auto found = attacks.find(id);
    // Points into the map itself: valid until the next SetUp or Remove.
    return found == attacks.end() ? nullptr : &found->second;
}
