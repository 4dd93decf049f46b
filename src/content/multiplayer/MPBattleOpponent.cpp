/*
 * Supplies the words for one side of a battle. The pronouns are chosen once, by the kind of
 * opponent, when the side is made; names and asset ids are looked up at each call, among the raid
 * bosses for a boss and among the other Kibbos otherwise.
 */
#include "content/multiplayer/MPBattleOpponent.h"

#include "content/multiplayer/MPKibboDefs.h"
#include "content/multiplayer/MPRaidBossDefs.h"
#include "content/text/MPTextDefs.h"
#include "content/text/TextDefs.h"

MPBattleOpponent::MPBattleOpponent(std::shared_ptr<MPOpponentData> data, eBattleOpponentSide side)
    : opponentData(std::move(data)), side(side) {
    // Goes through the member, as the parameter has been moved from. The data must not be null.
    // Kinds that no branch below names keep empty pronouns.
    const eMPOpponentType type = opponentData->type;
    const bool isPlayer = type == eMPOpponentType::PLAYER;
    if (type == eMPOpponentType::WILD_KIBBO) {
        pronounYou = pronounYours = TextDefs::PRONOUN_WILD_KIBBO().value_or("");
    } else if (isPlayer || type == eMPOpponentType::USER) {
        pronounYou = (isPlayer ? TextDefs::PRONOUN_PLAYER : TextDefs::PRONOUN_TRAINER)().value_or("");
        pronounYours = (isPlayer ? TextDefs::PRONOUN_PLAYERS : TextDefs::PRONOUN_TRAINERS)().value_or("");
    }
}

std::string MPBattleOpponent::KibboName(const MPOpponentKibboData& kibboData) const {
    if (IsRaidBoss()) return MPRaidBossDefs::Name(kibboData.id).value_or("");
    const auto own = MPTextDefs::GetCustomKibboNameFromLocalisationId(kibboData.custom_kibbo_name_localisation_id);
    // A custom name wins over that of the Kibbo's kind; without either, the name is empty.
    return own ? *own : MPKibboDefs::Name(kibboData.id).value_or("");
}

std::string MPBattleOpponent::KibboAssetID(std::string_view kibboId) const {
    return IsRaidBoss() ? MPRaidBossDefs::AssetID(kibboId) : MPKibboDefs::AssetID(kibboId);
}
