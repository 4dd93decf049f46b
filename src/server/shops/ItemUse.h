#pragma once

#include "net/wire/Shops.h"
#include "server/accounts/Deeds.h"
#include "server/accounts/Rewards.h"
#include "server/battle/Battles.h"

// What players make of the items that they have: they use them on their Kibbos, drink them or craft others.
class ItemUse {
public:
    explicit ItemUse(GameServer& server);

private:
    PlayerUseItemResponse OnUseItem(Session& session, const UseItem& request);
    PlayerUseItemResponse OnUseGeneralItem(Session& session, const UseGeneralItem& request);
    PlayerUseShinyPotionResponse OnUseShinyPotion(Session& session, const UseShinyPotion&);
    PlayerCraftRecipeResponse OnCraft(Session& session, const CraftRecipe& request);

    void TellOfPotionsEnd(const std::string& playerId);

    static constexpr double kPotionLasts = 30 * 60;  // seconds

    GameServer& _server;
    Players& _players;
    Rewards& _rewards;
    Battles& _battles;
    Deeds& _deeds;
    std::unordered_map<std::string, Schedule::Plan> _potionEnds;  // by player
};
