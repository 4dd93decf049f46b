/*
 * Sells items and avatars at the prices in the content tables. Both handlers check the request
 * against those tables, take the price through Pay() and answer with the player's coins and
 * coupons. Buying an avatar also puts it on.
 */
#include "server/shops/Shop.h"

#include "content/multiplayer/MPItemDefs.h"
#include "content/multiplayer/MPPlayerAvatarDefs.h"

static const Service<Shop> shopService;

Shop::Shop(GameServer& server) : _players(server.Get<Players>()), _till(server.Get<Till>()) {
    server.Answer(this, &Shop::OnBuyItem);
    server.Answer(this, &Shop::OnBuyAvatar);
}

// The coins are taken first, so whoever is short of both is told about the coins.
void Shop::Pay(const std::string& playerId, int coins, int coupons) {
    _till.Take(playerId, eCurrencyType::COIN, coins, "INSUFFICIENT_COINS");
    _till.Take(playerId, eCurrencyType::COUPON, coupons, "INSUFFICIENT_COUPONS");
}

BuyItemResponse Shop::OnBuyItem(Session& session, const BuyItem& request) {
    const std::string& id = request.item_id;
    const PlayerRecord& player = *_players.records.Find(session.playerId);
    if (!MPItemDefs::Contains(id)) throw Refusal{"ITEM_ID_INVALID"};
    // A negative level has to be caught here: the next comparison would let it pass, as -1 is
    // above nobody's level.
    if (MPItemDefs::Type(id) != eMPItemType::ITEM || MPItemDefs::PlayerLevel(id) < 0) throw Refusal{"ITEM_INVALID"};
    if (MPItemDefs::PlayerLevel(id) > player.Level()) throw Refusal{"PLAYER_LEVEL"};
    const int held = _till.HandOver(session.playerId, id);
    Pay(session.playerId, MPItemDefs::Cost(id), MPItemDefs::MPPremiumCost(id));
    return {player.coins, player.coupons, {id, held}};
}

// Whoever has it already pays nothing and wears it.
BuyAvatarResponse Shop::OnBuyAvatar(Session& session, const BuyAvatar& request) {
    const std::string& id = request.player_avatar_id;
    PlayerRecord& player = _players.records.Change(session.playerId);
    if (!MPPlayerAvatarDefs::Contains(id)) throw Refusal{"PLAYER_AVATAR_ID_INVALID"};
    // The cost is looked at for new avatars alone, so an owner can still wear one whose cost is
    // negative.
    if (std::ranges::find(player.avatars, id) == player.avatars.end()) {
        const int cost = MPPlayerAvatarDefs::Cost(id);
        if (cost < 0) throw Refusal{"INVALID_PLAYER_AVATAR"};
        const bool isForCoins = MPPlayerAvatarDefs::CurrencyType(id) == eCurrencyType::COIN;
        // The whole cost goes to one currency: 300 in coins becomes Pay(playerId, 300, 0).
        Pay(session.playerId, isForCoins ? cost : 0, isForCoins ? 0 : cost);
        _players.AddAvatars(session.playerId, {id});
    }
    player.avatarId = id;
    return {player.coins, player.coupons, {id}};
}
