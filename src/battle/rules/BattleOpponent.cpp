/*
 * Sets up one side of a battle and finds who can fight next. The pronouns depend on the type alone
 * and are set once, at construction.
 */
#include "battle/rules/BattleOpponent.h"

#include "content/text/TextDefs.h"

BattleOpponent::BattleOpponent(eBattleOpponentType type, eBattleOpponentSide side, std::string assetID,
                               std::string name, KibboList kibboDatas, ItemCounts* items)
    : type(type),
      side(side),
      assetID(std::move(assetID)),
      name(std::move(name)),
      kibboDatas(std::move(kibboDatas)),
      items(items) {
    SetPronoun();
}

void BattleOpponent::SetPronoun() {
    // A raid boss, or NONE, matches no branch and keeps both pronouns empty.
    if (isPlayer()) {
        pronounYou = TextDefs::PRONOUN_PLAYER().value_or("");
        pronounYours = TextDefs::PRONOUN_PLAYERS().value_or("");
    } else if (isTrainer()) {
        pronounYou = TextDefs::PRONOUN_TRAINER().value_or("");
        pronounYours = TextDefs::PRONOUN_TRAINERS().value_or("");
    } else if (isWild()) {
        pronounYou = pronounYours = TextDefs::PRONOUN_WILD_KIBBO().value_or("");
    }
}

std::shared_ptr<KibboData> BattleOpponent::FirstAble(const KibboData* except) const {
    for (const auto& kibboData : kibboDatas) {
        // Goes by the order of the team and compares pointers, so `except` must point to the very
        // record in the list.
        if (!kibboData->isFainted() && kibboData.get() != except) return kibboData;
    }
    return nullptr;
}
