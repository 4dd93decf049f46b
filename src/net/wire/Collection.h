#pragma once

#include "content/multiplayer/MPPlayerData.h"
#include "net/wire/Request.h"

// The player's Kibbos: decks, storage, growing up and the lab.

// ---- How many there can be

struct SlotConfigResponse {
    Wire::Value config_data;  // DeckSlots or KibboSlots
    WIRE_FIELDS(config_data)
};
struct GetDeckSlotConfig {
    static constexpr Request kRequest{.path = "/decks/slots/config", .asks = true};  // answered without a session, too
    using Reply = SlotConfigResponse;
    WIRE_FIELDS()
};
struct GetKibboSlotConfig {
    static constexpr Request kRequest{.path = "/kibbo/slots/config", .asks = true};  // the same
    using Reply = SlotConfigResponse;
    WIRE_FIELDS()
};

struct PlayerPurchaseDeckResponse {
    int deck_slots = 0, coupons = 0;  // owned now, and left
    WIRE_FIELDS(deck_slots, coupons)
};
struct BuyDeckSlot {
    static constexpr Request kRequest{"/session/decks/slots/buy", eSessionKey::FIRST, true};
    using Reply = PlayerPurchaseDeckResponse;
    WIRE_FIELDS()
};
struct PlayerPurchaseKibboSlotsResponse {
    int kibbo_slots = 0, coupons = 0;
    WIRE_FIELDS(kibbo_slots, coupons)
};
struct BuyKibboSlots {
    static constexpr Request kRequest{"/session/kibbo/slots/buy", eSessionKey::FIRST, true};
    using Reply = PlayerPurchaseKibboSlotsResponse;
    WIRE_FIELDS()
};
// The keeper of the storage gets the batteries that he needs for more room.
struct KibboSlotsFTUEResponse {
    int kibbo_slots = 0;
    WIRE_FIELDS(kibbo_slots)
};
struct CompleteKibboSlotFTUE {
    static constexpr Request kRequest{"/session/kibbo/slots/ftue", eSessionKey::FIRST, true};
    using Reply = KibboSlotsFTUEResponse;
    WIRE_FIELDS()
};

// ---- Decks and storage

// Every deck, after whatever could have changed one.
struct DecksResponse {
    int active_deck_id = 0;
    std::vector<MPDeckData> decks;
    WIRE_FIELDS(active_deck_id, decks)
};
struct EditDeck {
    static constexpr Request kRequest{"/session/deck/edit"};
    using Reply = DecksResponse;
    int deck_id = 0;
    std::vector<std::string> owned_kibbo_ids;  // in their order
    WIRE_FIELDS(deck_id, owned_kibbo_ids)
};
struct SetActiveDeck {
    static constexpr Request kRequest{"/session/deck/set-active"};
    using Reply = DecksResponse;
    int deck_id = 0;
    WIRE_FIELDS(deck_id)
};
struct LockKibbo {
    static constexpr Request kRequest{"/session/owned_kibboies/lock"};
    using Reply = DecksResponse;
    std::string owned_kibbo_id;
    bool is_locked = false;
    WIRE_FIELDS(owned_kibbo_id, is_locked)
};
// Asks whether they could go, and changes nothing.
struct AttemptReleaseKibbos {
    static constexpr Request kRequest{.path = "/session/owned_kibboies/attempt-release-multiple", .asks = true};
    using Reply = Nothing;
    std::vector<std::string> owned_kibbo_ids;
    WIRE_FIELDS(owned_kibbo_ids)
};
struct ReleaseKibbos {
    static constexpr Request kRequest{"/session/owned_kibboies/release-multiple", eSessionKey::FIRST, true};
    using Reply = DecksResponse;
    std::vector<std::string> owned_kibbo_ids;
    WIRE_FIELDS(owned_kibbo_ids)
};

// ---- What becomes of them

struct NewAttacks {
    std::string owned_kibbo_id;
    std::vector<std::optional<std::string>> attack_ids;  // one for each position, or null
    WIRE_FIELDS(owned_kibbo_id, attack_ids)
};
struct PlayerEditAttacksResponse {
    int coupons = 0;
    Wire::Value owned_kibboies;
    WIRE_FIELDS(coupons, owned_kibboies)
};
struct EditKibboAttacks {
    static constexpr Request kRequest{"/session/owned_kibboies/learn-attacks"};
    using Reply = PlayerEditAttacksResponse;
    std::vector<NewAttacks> owned_kibboies;
    bool kibbo_labs = false;  // false after a battle
    WIRE_FIELDS(owned_kibboies, kibbo_labs)
};

// Some Kibbos become one with another of their kind. It has gained points, or has grown into a new Kibbo.
struct AbsorbKibboiesResponse {
    std::vector<std::string> removed;
    std::optional<Wire::Value> modified, created;
    std::vector<MPDeckData> decks;
    WIRE_FIELDS(removed, modified, created, decks)
};
struct AbsorbKibboies {
    static constexpr Request kRequest{"/session/owned_kibboies/absorb", eSessionKey::FIRST, true};
    using Reply = AbsorbKibboiesResponse;
    std::string owned_kibbo_id;
    std::vector<std::string> absorb_owned_kibbo_ids;
    WIRE_FIELDS(owned_kibbo_id, absorb_owned_kibbo_ids)
};
