/*
 * Translates events of the game into deeds and passes them to the listeners. Fought, Caught, Used
 * and Collected split one event into several deeds, from the general to the particular, and send
 * them through Did. Nothing is counted or stored here; that is left to the listeners.
 */
#include "server/accounts/Deeds.h"

#include "content/multiplayer/MPKibboDefs.h"
#include "net/wire/BattleTypes.h"

using enum eChallengeTagType;

static const Service<Deeds> deedsService;

void Deeds::Did(const std::string& playerId, eChallengeTagType deed, int amount, const std::string& which) {
    // Amounts of zero or less never reach a listener.
    if (amount < 1) return;
    // Listeners run at once, in the order they were added. None may call OnDeed from here, as
    // growing the vector would break this loop.
    for (const auto& listener : _listeners) listener(playerId, deed, amount, which);
}

static std::string DivisionOf(const std::string& species) { return std::to_string(MPKibboDefs::Division(species)); }

void Deeds::Fought(const std::string& playerId, std::string_view battleType, bool hasWon, const std::string& species) {
    struct Kind {
        std::string_view battleType;
        eChallengeTagType fought;
        std::optional<eChallengeTagType> won;
    };
    using Types = BattleTypes;
    if (battleType == Types::kBattleTypePvMK) battleType = Types::kBattleTypePVWM;  // as wild as any
    // A battle type may have several rows, and all that match are reported. A won PVF battle gives
    // four deeds: BattleCompletePvP, BattleWinPvP, BattleCompletePvF and BattleWinPvF. A row with
    // an empty last field has no deed for winning.
    static constexpr Kind kKinds[] = {
        {Types::kBattleTypePVWM, BattleCompletePvWK, BattleWinPvWK},
        {Types::kBattleTypePVWM, WildKibbo, {}},
        {Types::kBattleTypePVP, BattleCompletePvP, BattleWinPvP},
        {Types::kBattleTypePVB, BattleCompletePvP, BattleWinPvP},  // bots play as players do, also in the arena
        {Types::kBattleTypePVF, BattleCompletePvP, BattleWinPvP},
        {Types::kBattleTypePVF, BattleCompletePvF, BattleWinPvF},
        {Types::kBattleTypePVA, BattleCompletePvP, BattleWinPvP},
        {Types::kBattleTypePVA, BattleCompleteArena, BattleWinArena},
        {Types::kBattleTypePVRB, BattleCompleteRaidBoss, {}},
    };
    for (const Kind& kind : kKinds) {
        if (kind.battleType != battleType) continue;
        Did(playerId, kind.fought);
        if (hasWon && kind.won) Did(playerId, *kind.won);
    }
    // The species matters from here on, so other battles may leave it empty.
    if (battleType != Types::kBattleTypePVWM) return;
    Did(playerId, WildKibboBattleRarity, 1, DivisionOf(species));
    if (hasWon) Did(playerId, BattleWinPvWKR, 1, DivisionOf(species));
}

void Deeds::Caught(const std::string& playerId, const std::string& species) {
    Did(playerId, BattleCatchPvWK);
    Did(playerId, BattleCatchPvWKR, 1, DivisionOf(species));
    Did(playerId, BattleCatchPvWKName, 1, species);
    Did(playerId, BattleCatchPvWKElement, 1, MPKibboDefs::ElementType(species));
}

void Deeds::Used(const std::string& playerId, const std::string& itemId, int amount) {
    Did(playerId, UseItemNumber, amount);
    Did(playerId, UseItemName, amount, itemId);
}

void Deeds::Collected(const std::string& playerId, const RewardList& contents) {
    // A single reward doesn't count as a crate.
    if (contents.size() > 1) Did(playerId, CollectCrate);
    for (const auto& reward : contents) {
        if (reward->type != eRewardType::ITEM) continue;
        Did(playerId, CollectItemAny, reward->amountOffered);
        // The same amount goes out under three tags: 3 of an item give CollectItemAny 3 without
        // its id, then CollectItem 3 and CollectItemName 3 with it.
        for (const auto named : {CollectItem, CollectItemName})
            Did(playerId, named, reward->amountOffered, reward->id.value_or(""));
    }
}
