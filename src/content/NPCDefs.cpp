/*
 * Looks up the campaign's talking characters by id in one static table, whose life SetUp and
 * Remove control. Plain columns come from that table, while names and dialogue come from the
 * localisation page for NPCs. The world list builds on the column getters, and a new record is
 * made only for an id that the table contains.
 */
#include "content/NPCDefs.h"

#include "content/DefinitionTable.h"
#include "content/text/LocalizedText.h"

static DefinitionTable npcs("NPCInfo");

void NPCDefs::SetUp() { npcs.SetUp(); }
void NPCDefs::Remove() { npcs.Remove(); }

int NPCDefs::Count() { return npcs.Count(); }
bool NPCDefs::IsIDActive(std::string_view id) { return npcs.Contains(id); }
std::optional<std::string> NPCDefs::GetID(int index) { return npcs.Id(index); }
std::string NPCDefs::AssetID(std::string_view id) { return npcs.Text(id, "assetid"); }
std::string NPCDefs::RandomWorldID(std::string_view id) { return npcs.Text(id, "randomworldid"); }
bool NPCDefs::IsWanderer(std::string_view id) { return npcs.Bool(id, "wanderer"); }

std::optional<std::string> NPCDefs::Name(std::string_view id) {
    return LocalizationDefs::GetLocalizedString(eGooglePage::NPC, id, "name");
}

std::optional<std::string> NPCDefs::Dialogue(std::string_view id) {
    return LocalizedText{id, eGooglePage::NPC, "dialogue"}.Varied();
}

std::vector<std::string> NPCDefs::GetListOfRandomNPCsForWorld(
    std::string_view worldID, const std::vector<std::string>& excludeQuestGiverAssetIDs) {
    const auto& excluded = excludeQuestGiverAssetIDs;
    auto ids = npcs.Ids();
    // An id goes if its world differs or its asset is excluded. The list is a copy, so the table
    // stays whole.
    std::erase_if(ids, [&](const std::string& id) {
        return RandomWorldID(id) != worldID ||
               std::find(excluded.begin(), excluded.end(), AssetID(id)) != excluded.end();
    });
    return ids;
}

std::shared_ptr<NPCData> NPCDefs::GetNewNPCData(std::string_view id) {
    return IsIDActive(id) ? std::make_shared<NPCData>(std::string(id)) : nullptr;
}
