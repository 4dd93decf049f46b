#pragma once

#include "content/MPOpponentKibboData.h"

// What happened in a turn of an online battle, as the server tells it: one act after the other, an attack's effects one
// by one. Each carries what is another now about the Kibbos of both sides, so that whoever shows it computes nothing.

enum class eMPBattleActType {
    NONE = 0,
    ATTACK = 1,
    ITEM = 2,
    SWITCH = 3,
    POISONED = 4,   // poison hurts the defender
    PARALYSED = 5,  // holds the attacker back
    DISOBEY = 6,
    ABANDON = 7,
    RUN = 8,
};
// All of eAttackEffectType, by its numbers. PERCENTHIT is a hit, too.
enum class eMPBattleActAttackEffectType {
    NONE = 0,
    HIT = 1,
    STAT = 2,
    POISON = 3,
    PARALYSE = 4,
    ABSORB = 5,
    PERCENTHIT = 6,
};

struct MPBattleActData {
    eMPBattleActType type = eMPBattleActType::NONE;
    std::string attackerNetId, defenderNetId;  // the two sides
    // Partial Kibbos, to be merged when the act is shown.
    Wire::Value attackerKibboDataDicts = Wire::Value::array(), defenderKibboDataDicts = Wire::Value::array();

    MPBattleActData() = default;
    explicit MPBattleActData(eMPBattleActType type) : type(type) {}
    virtual ~MPBattleActData() = default;

    template <class Self, class Visit>
    static void Fields(Self& self, Visit&& visit) {
        visit("type", Wire::AnyCase(self.type));
        visit("attacker_player_id", self.attackerNetId);
        visit("defender_player_id", self.defenderNetId);
        visit("attacker_kibbo_datas", self.attackerKibboDataDicts);
        visit("defender_kibbo_datas", self.defenderKibboDataDicts);
    }
    virtual void SetFromDict(const Wire::Value& dict);
    virtual Wire::Value Told() const;
};

struct MPBattleActAttackEffectData {
    eMPBattleActAttackEffectType type = eMPBattleActAttackEffectType::NONE;
    bool toSelf = false;
    bool isAccurate = false;
    bool isCritical = false;
    int damage = 0;
    std::string stat;  // the one that changed
    float amount = 0;  // its steps, or the hit points absorbed
    bool isAtLimit = false;  // the stat couldn't go any further
    Wire::Value attackerKibboDataDicts = Wire::Value::array(), defenderKibboDataDicts = Wire::Value::array();

    template <class Self, class Visit>
    static void Fields(Self& self, Visit&& visit) {
        visit("type", Wire::AnyCase(self.type));
        visit("to_self", self.toSelf);
        visit("is_accurate", self.isAccurate);
        visit("is_critical", self.isCritical);
        visit("damage", self.damage);
        visit("stat", self.stat);
        visit("amount", self.amount);
        visit("is_at_limit", self.isAtLimit);
        visit("attacker_kibbo_datas", self.attackerKibboDataDicts);
        visit("defender_kibbo_datas", self.defenderKibboDataDicts);
    }
};

struct MPBattleActAttackData : MPBattleActData {
    std::string id;             // the attack
    float elementModifier = 1;  // above 1: strong
    std::vector<MPBattleActAttackEffectData> effectDatas;

    MPBattleActAttackData() : MPBattleActData(eMPBattleActType::ATTACK) {}
    template <class Self, class Visit>
    static void Fields(Self& self, Visit&& visit) {
        MPBattleActData::Fields(self, visit);
        visit("attack_id", self.id);
        visit("element_modifier", self.elementModifier);
        visit("effect_datas", self.effectDatas);
    }
    void SetFromDict(const Wire::Value& dict) override;
    Wire::Value Told() const override;
};

struct MPBattleActItemData : MPBattleActData {
    std::string id;          // the item
    std::string kibboNetId;  // whom it is for
    bool isSuccess = false;
    int effectValue = 0;     // what the message tells: points healed, percent, new level

    MPBattleActItemData() : MPBattleActData(eMPBattleActType::ITEM) {}
    template <class Self, class Visit>
    static void Fields(Self& self, Visit&& visit) {
        MPBattleActData::Fields(self, visit);
        visit("item_id", self.id);
        visit("owned_kibbo_id", self.kibboNetId);
        visit("success", self.isSuccess);
        visit("effect_value", self.effectValue);
    }
    void SetFromDict(const Wire::Value& dict) override;
    Wire::Value Told() const override;
};

struct MPBattleActSwitchData : MPBattleActData {
    std::string kibboNetId;  // who comes out

    MPBattleActSwitchData() : MPBattleActData(eMPBattleActType::SWITCH) {}
    template <class Self, class Visit>
    static void Fields(Self& self, Visit&& visit) {
        MPBattleActData::Fields(self, visit);
        visit("owned_kibbo_id", self.kibboNetId);
    }
    void SetFromDict(const Wire::Value& dict) override;
    Wire::Value Told() const override;
};

struct MPBattleActParalysedData : MPBattleActData {
    std::string attackId;  // the attack that didn't happen

    MPBattleActParalysedData() : MPBattleActData(eMPBattleActType::PARALYSED) {}
    template <class Self, class Visit>
    static void Fields(Self& self, Visit&& visit) {
        MPBattleActData::Fields(self, visit);
        visit("attack_id", self.attackId);
    }
    void SetFromDict(const Wire::Value& dict) override;
    Wire::Value Told() const override;
};

// The acts of a turn in their order, each of the class that its type has.
struct MPBattleActList : std::vector<std::shared_ptr<MPBattleActData>> {
    using vector::vector;
    void Take(const Wire::Value& acts);
    Wire::Value Give() const;
};
