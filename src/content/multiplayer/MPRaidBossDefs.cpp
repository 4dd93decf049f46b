/*
 * Looks up raid bosses in one file-wide table keyed by boss_id, and builds the keys of threat
 * texts and location pictures.
 */
#include "content/multiplayer/MPRaidBossDefs.h"

#include "content/DefinitionTable.h"
#include "content/text/LocalizedText.h"
#include "engine/core/Format.h"

static DefinitionTable raidBosses("RaidBossInfo", DefinitionTable::kMultiplayer, "boss_id");

void MPRaidBossDefs::SetUp() { raidBosses.SetUp(); }
void MPRaidBossDefs::Remove() { raidBosses.Remove(); }

std::string MPRaidBossDefs::AssetID(std::string_view id) { return raidBosses.Text(id, "asset_id"); }
std::string MPRaidBossDefs::ElementType(std::string_view id) { return raidBosses.Text(id, "element"); }

// Takes two steps: the table gives the boss's localization_key, and that key finds the text.
// Bosses with the same key therefore share their texts.
static std::optional<std::string> TextOfBoss(std::string_view id, std::string_view column) {
    return LocalizationDefs::GetLocalizedString(eGooglePage::RaidBoss, raidBosses.Text(id, "localization_key"), column);
}
std::optional<std::string> MPRaidBossDefs::Name(std::string_view id) { return TextOfBoss(id, "name"); }
std::optional<std::string> MPRaidBossDefs::Description(std::string_view id) { return TextOfBoss(id, "description"); }

std::optional<std::string> MPRaidBossDefs::Threat(int level) {
    // Levels out of range fall back to 1, so 0 and 18 both give RAID_THREAT_LEVEL_1.
    const std::string key = "RAID_THREAT_LEVEL_" + std::to_string(level >= 1 && level <= 17 ? level : 1);
    return LocalizedText{key}();
}

std::string MPRaidBossDefs::GetLocationImagePath(int worldId, int xCoord, int zCoord) {
    // World 1 with cell 37, 58 gives Boss_Loc_1_37_58, the same name as kLocationImageFallback.
    return Format("Boss_Loc_{0}_{1}_{2}", worldId, xCoord, zCoord);
}
