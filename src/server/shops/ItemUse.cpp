/*
 * Carries out what players do with their items: use one on a Kibbo, drink a shiny potion or craft.
 * Each of these makes its checks before the bag changes, then reports to Deeds, and answers with
 * counts as they are after the change. The end of a potion is stored in the player's record, while
 * the plan to announce it lives only in memory and is made again when the player's details are
 * asked for.
 */
#include "server/shops/ItemUse.h"

#include "content/ItemDefs.h"
#include "content/multiplayer/MPItemDefs.h"
#include "content/multiplayer/MPRecipeDefs.h"
#include "server/battle/Training.h"

static const Service<ItemUse> itemUseService;

ItemUse::ItemUse(GameServer& server)
    : _server(server),
      _players(server.Get<Players>()),
      _rewards(server.Get<Rewards>()),
      _battles(server.Get<Battles>()),
      _deeds(server.Get<Deeds>()) {
    server.Answer(this, &ItemUse::OnUseItem);
    server.Answer(this, &ItemUse::OnUseGeneralItem);
    server.Answer(this, &ItemUse::OnUseShinyPotion);
    server.Answer(this, &ItemUse::OnCraft);
    // A server that was started anew has forgotten whom it wanted to tell.
    _players.OnDetails([this](const std::string& playerId, MPPlayerData& told) {
        // Details can be asked for repeatedly, and a plan that is already waiting is left alone.
        if (told.shinyPotionEnd > 0 && !_potionEnds.contains(playerId)) TellOfPotionsEnd(playerId);
    });
}

// ---- On a Kibbo

PlayerUseItemResponse ItemUse::OnUseItem(Session& session, const UseItem& request) {
    const std::string &itemId = request.item_id, &kibboId = request.owned_kibbo_id;
    if (_battles.IsFighting(session.playerId)) throw Refusal{"FAILED"};  // battles have moves for that
    // Checked before the Kibbo is fetched for a change, as the id comes from the request.
    if (!_players.Owns(session.playerId, kibboId)) throw Refusal{"FAILED"};
    PlayerRecord& player = _players.records.Change(session.playerId);
    if (MPItemDefs::ItemsIndividualCount(player.items, itemId) < 1) throw Refusal{"FAILED"};
    // Items for the account are refused here even if they can be used in the world.
    if (!MPItemDefs::UsableInWorld(itemId) || MPItemDefs::UseOnAccount(itemId)) throw Refusal{"FAILED"};

    OwnedKibbo& owned = _players.kibbos.Change(kibboId);
    if (owned.isTradeLocked) throw Refusal{"FAILED"};
    KibboData& kibbo = owned.data;
    // The Kibbo is changed in place, so the old level has to be noted now to recognise a rise
    // below.
    const int levelBefore = kibbo.level;
    std::optional<std::string> text;  // the game has its own words
    if (!ItemDefs::CheckCanApplyItemToKibbo(itemId, kibbo, text)) throw Refusal{"FAILED"};
    // Gets the bag as well as the Kibbo. Nothing below takes the item out, so its count afterwards
    // is up to this call.
    const ItemOutcome outcome = ItemDefs::ApplyItemToKibbo(itemId, player.items, kibbo, nullptr);
    // An attempt that fails is no deed, but it is still answered, with isSuccess false.
    if (outcome.isSuccess) _deeds.Used(session.playerId, itemId);
    // One deed, however many levels were gained at once.
    if (kibbo.level > levelBefore) _deeds.Did(session.playerId, eChallengeTagType::KibboLevelUp);

    PlayerUseItemResponse answer{kibboId, itemId, outcome.isSuccess, outcome.value};
    answer.owned_kibboies = Wire::Value::array({Wire::Write(*_players.kibbos.Find(kibboId)->Told(kibboId))});
    answer.owned_items =
        Wire::Value::array({Wire::Write(OwnedItem{itemId, MPItemDefs::ItemsIndividualCount(player.items, itemId)})});
    // Attacks to learn are told only after a rise in level, and only if there are any.
    if (const auto lessons = Training::Lessons(kibbo); kibbo.level > levelBefore && !lessons.empty()) {
        MPAttacksToLearnData due;
        due.kibboies.emplace_back(kibboId, lessons);
        answer.attacks_to_learn = due.Give();
    }
    return answer;
}

// No item works on nobody in particular so far.
PlayerUseItemResponse ItemUse::OnUseGeneralItem(Session&, const UseGeneralItem&) { throw Refusal{"FAILED"}; }

// ---- The shiny potion

PlayerUseShinyPotionResponse ItemUse::OnUseShinyPotion(Session& session, const UseShinyPotion&) {
    const std::string id(MPItemDefs::kShinyPotionID);
    PlayerRecord& player = _players.records.Change(session.playerId);
    const int held = MPItemDefs::ItemsIndividualCount(player.items, id);
    if (held < 1) throw Refusal{"NOT_ENOUGH_SHINY_POTIONS"};
    // Potions do not add up: the next can be drunk from the very second in which the last one
    // ends.
    if (player.shinyPotionEnd > _server.schedule.Now()) throw Refusal{"ALREADY_ACTIVE_SHINY_POTION"};
    // The last one takes its entry along, so no count of 0 stays in the bag. Of three, two are
    // left, and the answer says 2.
    if (held > 1) player.items[id] = held - 1;
    else player.items.erase(id);
    // Has to be set before the call below, which reads the end from the record.
    player.shinyPotionEnd = _server.schedule.Now() + kPotionLasts;
    TellOfPotionsEnd(session.playerId);
    _deeds.Used(session.playerId, id);
    return {held - 1, true, Wire::Moment(player.shinyPotionEnd), id};
}

void ItemUse::TellOfPotionsEnd(const std::string& playerId) {
    // Kept under the player's id, where the details hook looks for it. The entry goes when the
    // time has come, so that the next potion can be planned like the first.
    _potionEnds[playerId] = _server.schedule.At(_players.records.Find(playerId)->shinyPotionEnd, [this, playerId] {
        _potionEnds.erase(playerId);
        _server.Push(playerId, {ES_SHINY_POTION_EXPIRED, Wire::Value::object()});
    });
}

// ---- The craft table

PlayerCraftRecipeResponse ItemUse::OnCraft(Session& session, const CraftRecipe& request) {
    const std::string& recipe = request.recipe_id;
    if (!MPRecipeDefs::Contains(recipe)) throw Refusal{"RECIPE_ID_INVALID"};
    PlayerRecord& player = _players.records.Change(session.playerId);
    if (MPRecipeDefs::GetCraftableQuantity(recipe, player.items) < 1) throw Refusal{"RECIPE_ITEM_NOT_OWNED"};
    const std::string made = MPRecipeDefs::ResultID(recipe);
    // Checked while the parts are still in the bag, so a refusal costs nothing.
    if (MPItemDefs::ItemsIndividualCount(player.items, made) >= MPItemDefs::kMaxIndividualItemCountInBag)
        throw Refusal{"RECIPE_ITEM_RESULT_LIMIT"};

    // A part that is listed twice is taken twice: 5 of it become 3. The list is kept to tell the
    // new counts.
    std::vector<std::string> changed = MPRecipeDefs::GetCombinationForRecipeID(recipe);
    for (const std::string& part : changed)
        if (--player.items[part] < 1) player.items.erase(part);
    PlayerCraftRecipeResponse answer;
    answer.result =
        _rewards.Give(session.playerId, MPRewardData(eRewardSource::CRAFT, eRewardType::ITEM, 1, made)).Give();
    changed.push_back(made);
    // Sorted because unique only drops equal neighbours: parts a, b, a that make c are told as a,
    // b, c, each once. The counts are read after the reward was given, so the new item is
    // included.
    std::ranges::sort(changed);
    changed.erase(std::ranges::unique(changed).begin(), changed.end());
    for (const std::string& id : changed)
        answer.owned_items.push_back({id, MPItemDefs::ItemsIndividualCount(player.items, id)});
    // Two deeds for one craft: the first for crafting whatever it may be, the second naming what
    // was made.
    _deeds.Did(session.playerId, eChallengeTagType::Craft);
    _deeds.Did(session.playerId, eChallengeTagType::CraftSingleItem, 1, made);
    return answer;
}
