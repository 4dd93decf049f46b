/*
 * Turns the JSON list of a turn's acts into objects and back. Take learns the type of each act,
 * lets NewAct choose the class for it and has the new object fill itself; Give asks each object
 * for its JSON in the same order. A check at compile time keeps the effect types here in step with
 * those of the attack definitions.
 */
#include "content/multiplayer/MPBattleActData.h"

#include "content/AttackData.h"

static constexpr bool AreAllEffectsTold() {
    // A small letter of the first name matches its capital in the second, not the other way round:
    // "None" fits "NONE", as 'o' - 'a' + 'A' is 'O'.
    const auto isSameLetter = [](char one, char other) { return one == other || one - 'a' + 'A' == other; };
    for (std::size_t i = 0; i < kMemberNames<eAttackEffectType>.size(); ++i) {
        const std::string_view name = kMemberNames<eAttackEffectType>[i];
        if (!name.empty() && !std::ranges::equal(name, kMemberNames<eMPBattleActAttackEffectType>[i], isSameLetter))
            return false;
    }
    return true;
}
static_assert(AreAllEffectsTold(),
              "an effect of attacks needs its name and number in eMPBattleActAttackEffectType, too");

static std::shared_ptr<MPBattleActData> NewAct(eMPBattleActType type) {
    switch (type) {
        case eMPBattleActType::ATTACK: return std::make_shared<MPBattleActAttackData>();
        case eMPBattleActType::ITEM: return std::make_shared<MPBattleActItemData>();
        case eMPBattleActType::SWITCH: return std::make_shared<MPBattleActSwitchData>();
        case eMPBattleActType::PARALYSED: return std::make_shared<MPBattleActParalysedData>();
        // Kinds without fields of their own, such as POISONED or RUN, share the base class and
        // differ only in the type.
        default: return std::make_shared<MPBattleActData>(type);
    }
}

void MPBattleActList::Take(const Wire::Value& acts) {
    if (!acts.is_array()) throw Wire::Mismatch("not a list of acts");
    // The former acts are gone from here on: if a later act throws, the list holds just what was
    // read until then.
    clear();
    for (const Wire::Value& act : acts) {
        if (!act.is_object() || !act.contains("type")) throw Wire::Mismatch("an act without a type");
        // Each act is read twice: here as the base class, only to learn its type, then whole by
        // the object of the right class.
        push_back(NewAct(Wire::As<MPBattleActData>(act).type));
        back()->SetFromDict(act);
    }
}

Wire::Value MPBattleActList::Give() const {
    Wire::Value list = Wire::Value::array();
    for (const auto& act : *this) list.push_back(act->Told());
    return list;
}

// The type of *this decides whose Fields are visited. That is why each class overrides both
// methods with the same words: with the base's version, an attack would lose its id and effects.
void MPBattleActData::SetFromDict(const Wire::Value& dict) { Wire::Read(dict, *this); }
Wire::Value MPBattleActData::Told() const { return Wire::Write(*this); }

void MPBattleActAttackData::SetFromDict(const Wire::Value& dict) { Wire::Read(dict, *this); }
Wire::Value MPBattleActAttackData::Told() const { return Wire::Write(*this); }

void MPBattleActItemData::SetFromDict(const Wire::Value& dict) { Wire::Read(dict, *this); }
Wire::Value MPBattleActItemData::Told() const { return Wire::Write(*this); }

void MPBattleActSwitchData::SetFromDict(const Wire::Value& dict) { Wire::Read(dict, *this); }
Wire::Value MPBattleActSwitchData::Told() const { return Wire::Write(*this); }

void MPBattleActParalysedData::SetFromDict(const Wire::Value& dict) { Wire::Read(dict, *this); }
Wire::Value MPBattleActParalysedData::Told() const { return Wire::Write(*this); }
