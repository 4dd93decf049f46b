#pragma once

#include <memory>
#include <string>
#include <vector>

#include "content/ItemCounts.h"
#include "content/MPOpponentKibboData.h"
#include "content/multiplayer/MPNodePlacementData.h"

enum class eMPOpponentType {
    NONE,
    WILD_KIBBO,
    USER,
    BOT,
    PLAYER,
    RAID_BOSS,
    ZORA_SALE_QUENNA,
    MOVING_KIBBO,
    CUSTOM_BATTLE,
};
enum class eMPOpponentState { NONE, WORLD, BATTLE, OCCUPIED };

// A bag as it travels: what is listed is set to its number, and gone where that is below 1.
struct MPItemCounts : ItemCounts {
    using ItemCounts::ItemCounts;
    void Take(const Wire::Value& items);
    Wire::Value Give() const;
    void AppendTo(std::string& text) const;
};

// What everybody may know of a player. This is its only list: rooms, battles, lists of friends and one's own details tell
// all of it, and add what else belongs there.
struct MPPersonData {
    std::string username;
    std::string avatarId;
    int level = 0;
    int xpMultiplier = 0;  // won battles in a row

    template <class Self, class Visit>
    static void Fields(Self& self, Visit&& visit) {
        visit("username", self.username);
        visit("player_avatar_id", self.avatarId);
        visit("level", self.level);
        visit("streak", self.xpMultiplier);
    }
    bool operator==(const MPPersonData&) const = default;

    static std::vector<std::string_view> KeysWith(std::vector<std::string_view> more) {
        MPPersonData nobody;
        Fields(nobody, [&](std::string_view key, const auto&) { more.push_back(key); });
        return more;
    }
};

// Anybody met online, in a world or a battle. Creatures have no more of a person than a name.
struct MPOpponentData : MPPersonData {
    static constexpr int kMaxKibboiesInParty = 5;

    std::string netId;
    eMPOpponentType type = eMPOpponentType::NONE;
    eMPOpponentState state = eMPOpponentState::NONE;
    MPKibboList kibboies;
    MPItemCounts items;
    MPNodePlacementData placementData;
    std::string battleStartKibboId;  // of the Kibbo that comes out first
    std::string assetId;             // how it looks
    std::string wildKibboId;         // the species of a wild Kibbo
    KibboVariant variant = KibboVariant::Normal;
    bool isLocked = false;
    bool isShinyIfShinyPotionActive = false;

    MPOpponentData() = default;
    explicit MPOpponentData(const Wire::Value& dict) { MPOpponentData::SetFromDict(dict, true, true); }
    MPOpponentData(const MPOpponentData&) = default;
    MPOpponentData& operator=(const MPOpponentData&) = default;
    virtual ~MPOpponentData() = default;

    template <class Self, class Visit>
    static void Fields(Self& self, Visit&& visit) {
        visit("player_id", self.netId);
        visit("bot_id", self.netId);
        visit("wild_kibbo_id", self.netId);
        MPPersonData::Fields(self, visit);
        visit("type", self.type);
        visit("state", self.state);
        visit("owned_kibboies", self.kibboies);
        visit("owned_items", self.items);
        visit("placement", self.placementData);
        visit("active_owned_kibbo", self.battleStartKibboId);
        visit("kibbo_id", self.wildKibboId);
        visit("variant", self.variant);
        visit("is_locked", self.isLocked);
        visit("shiny_if_potion", self.isShinyIfShinyPotionActive);
    }
    // Takes what the server tells. With a flag, the Kibbos or items that come replace the known ones instead of being
    // merged with them.
    virtual void SetFromDict(const Wire::Value& dict, bool clearKibboies, bool clearItems);

    // In the party's order; null for a Kibbo that isn't known.
    virtual std::shared_ptr<MPOpponentKibboData> GetPartyKibboData(int index) const;
    virtual MPKibboList GetAllPartyKibboDatas() const { return kibboies; }
    std::shared_ptr<MPOpponentKibboData> GetPartyFirstAliveKibboData() const;

    std::shared_ptr<MPOpponentKibboData> GetKibboData(std::string_view id) const { return kibboies.Find(id); }
    // The Kibbo that the other sends out first.
    std::shared_ptr<MPOpponentKibboData> GetKibboData(const MPOpponentData& other) const;
    // Who comes out first in a battle: the one named, or else the first that can. Null if nobody can.
    std::shared_ptr<MPOpponentKibboData> GetFirstToFight() const;
    MPKibboList GetAllKibboDatasOfId(std::string_view speciesId) const;
    // Answers with one entry for each id, null where there was none.
    MPKibboList RemoveKibbos(const std::vector<std::string>& netIds);
    // Poison and paralysis end with the battle.
    void ResetPartyBattleValues();

protected:
    // What SetFromDict of each class does, with the class's own members.
    template <class Self>
    static void ReadInto(Self& self, const Wire::Value& dict, bool clearKibboies, bool clearItems) {
        const bool areAllTold = clearKibboies && dict.contains("owned_kibboies");
        const MPKibboList known = areAllTold ? std::exchange(self.kibboies, {}) : MPKibboList();
        if (clearItems && dict.contains("owned_items")) self.items.clear();
        try {
            Wire::Read(dict, self);
        } catch (const std::exception&) {
            if (areAllTold) self.kibboies = known;
            throw;
        }
        self.kibboies.KeepRecords(known);
        self.FindLook(dict);
    }

private:
    void FindLook(const Wire::Value& dict);
};

// Another player.
struct MPUserData : MPOpponentData {
    MPUserData() = default;
    explicit MPUserData(const Wire::Value& dict) { MPUserData::SetFromDict(dict, true, true); }

    void SetFromDict(const Wire::Value& dict, bool clearKibboies, bool clearItems) override;

    // What the server tells of a player in a room, and of a bot.
    static inline const auto kRoomKeys = KeysWith({"player_id", "state", "placement", "owned_kibboies"});
    static inline const auto kBotKeys = KeysWith({"bot_id", "state", "placement", "owned_kibboies"});
};

// A friend, or somebody who hasn't answered yet.
struct MPFriendData : MPUserData {
    bool isOnline = false;
    int winCount = 0;
    int lossCount = 0;
    bool isPending = false;

    MPFriendData() = default;
    explicit MPFriendData(const Wire::Value& dict) { MPFriendData::SetFromDict(dict, false, false); }

    template <class Self, class Visit>
    static void Fields(Self& self, Visit&& visit) {
        MPUserData::Fields(self, visit);
        visit("online", self.isOnline);
        visit("wins", self.winCount);
        visit("losses", self.lossCount);
    }
    void SetFromDict(const Wire::Value& dict, bool clearKibboies, bool clearItems) override;
    bool IsAvailableForBattle() const { return isOnline && !isPending; }
};
