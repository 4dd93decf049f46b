#include "content/multiplayer/MPRaidBossDefs.h"

#include "content/DefinitionTable.h"
#include "content/text/LocalizedText.h"
#include "engine/core/Format.h"

static DefinitionTable table("RaidBossInfo", DefinitionTable::kMultiplayer, "boss_id");

void MPRaidBossDefs::SetUp() { table.SetUp(); }
void MPRaidBossDefs::Remove() { table.Remove(); }

std::string MPRaidBossDefs::AssetID(std::string_view id) { return table.Text(id, "asset_id"); }
std::string MPRaidBossDefs::ElementType(std::string_view id) { return table.Text(id, "element"); }

static std::optional<std::string> TextOf(std::string_view id, std::string_view column) {
    return LocalizationDefs::GetLocalizedString(eGooglePage::RaidBoss, table.Text(id, "localization_key"), column);
}
std::optional<std::string> MPRaidBossDefs::Name(std::string_view id) { return TextOf(id, "name"); }
std::optional<std::string> MPRaidBossDefs::Description(std::string_view id) { return TextOf(id, "description"); }

std::optional<std::string> MPRaidBossDefs::Threat(int level) {
    const std::string key = "RAID_THREAT_LEVEL_" + std::to_string(level >= 1 && level <= 17 ? level : 1);
    return LocalizedText{key}();
}

std::string MPRaidBossDefs::GetLocationImagePath(int worldId, int xCoord, int zCoord) {
    return Format("Boss_Loc_{0}_{1}_{2}", worldId, xCoord, zCoord);
}
