/*
 * Builds the server's side of a story battle from its configuration and describes that side to the
 * player's game. The team is made to fit the player's highest level when the battle is
 * constructed, and Told later joins each team member with the configured name at the same
 * position, so both lists must keep one order.
 */
#include "server/battle/CustomBattle.h"

#include "server/core/Secret.h"

static Side SideOf(const BattleRules::Custom& config, const Side& player) {
    KibboList team;
    for (const auto& kibbo : config.kibbos) {
        // The configured level is an offset: -5 against a highest level of 3 gives -2, which is
        // raised to 1.
        const int level = std::clamp(player.HighestLevel() + kibbo.level, 1, KibboDefs::kKibboLevelMax);
        team.push_back(KibboDefs::GetNewKibboData(kibbo.species, level, eIVSetUp::RANDOM, eEVSetUp::NONE));
        team.back()->guid = Secret::NewId();
    }
    return Side::OfServer(config.id, config.username, std::move(team), {}, config.intelligence);
}

CustomBattle::CustomBattle(Battles& battles, const std::string& playerId, const Config& config)
    : RunningBattle(battles, kBattleTypePVCB, battles.SideOf(playerId), ::SideOf(config, battles.SideOf(playerId))),
      _config(config) {}

Wire::Value CustomBattle::Told(const Side& side) const {
    Wire::Value kibbos = Wire::Value::array();
    for (std::size_t i = 0; i < _config.kibbos.size(); ++i) {
        const KibboData& kibbo = *side.team->kibboDatas[i];
        const auto told = OwnedKibbo{.data = kibbo}.Told(kibbo.guid);
        told->custom_kibbo_name_localisation_id = "DimensionFTUEQuests | label | " + _config.kibbos[i].name;
        kibbos.push_back(Wire::Write(*told));
    }
    return {{"player_id", _config.id},
            {"username", _config.username},
            {"kibbo_id", _config.kibbos.front().species},
            {"owned_kibboies", kibbos}};
}
