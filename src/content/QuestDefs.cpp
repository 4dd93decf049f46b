/*
 * Answers questions about quests by id. Requirements, solutions, rewards and the giver's looks
 * come from a static table that SetUp and Remove control, while every text shown to the player
 * comes from the Quest page of the localisation. Rewards pass through ProductContentData, and a
 * giver's record is made only for a known quest.
 */
#include "content/QuestDefs.h"

#include "content/DefinitionTable.h"
#include "content/Json.h"
#include "content/text/LocalizationDefs.h"

namespace {

DefinitionTable quests("QuestInfo");

// The column names the text within the quest's entry; the result is handed on as it is, so callers
// must be ready for no value.
std::optional<std::string> QuestText(std::string_view id, std::string_view column) {
    return LocalizationDefs::GetLocalizedString(eGooglePage::Quest, id, column);
}

}  // namespace

void QuestDefs::SetUp() { quests.SetUp(); }
void QuestDefs::Remove() { quests.Remove(); }

int QuestDefs::Count() { return quests.Count(); }
std::optional<std::string> QuestDefs::GetID(int index) { return quests.Id(index); }
bool QuestDefs::IsIDActive(std::string_view id) { return quests.Contains(id); }
int QuestDefs::BadgeRequirement(std::string_view id) { return quests.Int(id, "badgereq"); }
std::string QuestDefs::CompleteRequirement(std::string_view id) { return quests.Text(id, "completereq"); }
std::string QuestDefs::GiverAssetID(std::string_view id) { return quests.Text(id, "giverassetid"); }
bool QuestDefs::IsWanderer(std::string_view id) { return quests.Bool(id, "wanderer"); }
// One cell holds all the solutions, parted by commas.
std::vector<std::string> QuestDefs::SolutionIDs(std::string_view id) { return quests.List(id, "solutionids", ","); }

std::vector<ProductContentData> QuestDefs::RewardProducts(std::string_view id) {
    // A column that isn't a JSON array gives an empty list, so the quest then has no rewards.
    return ProductContentData::ReadList(quests.Json(id, "content"));
}

std::optional<std::string> QuestDefs::Name(std::string_view id) { return QuestText(id, "name"); }
std::optional<std::string> QuestDefs::GiverName(std::string_view id) { return QuestText(id, "givername"); }
std::optional<std::string> QuestDefs::Description(std::string_view id) { return QuestText(id, "description"); }
std::optional<std::string> QuestDefs::ActiveDialogue(std::string_view id) { return QuestText(id, "activedialogue"); }
std::optional<std::string> QuestDefs::RejectDialogue(std::string_view id) { return QuestText(id, "rejectdialogue"); }
std::optional<std::string> QuestDefs::AcceptDialogue(std::string_view id) { return QuestText(id, "acceptdialogue"); }
std::optional<std::string> QuestDefs::CompleteDialogue(std::string_view id) {
    return QuestText(id, "completedialogue");
}

std::shared_ptr<QuestGiverData> QuestDefs::GetNewQuestGiverData(std::string_view id) {
    // A new record starts as WAITING, the default of QuestGiverData.
    return IsIDActive(id) ? std::make_shared<QuestGiverData>(std::string(id)) : nullptr;
}

std::vector<std::string> QuestDefs::ConvertGuestIDListToAssetIds(const std::vector<std::string>& questIDs) {
    std::vector<std::string> assetIDs;
    // Gives one asset for each quest in the same order, repeats included.
    // NPCDefs::GetListOfRandomNPCsForWorld takes its exclusions in this form.
    for (const std::string& id : questIDs) assetIDs.push_back(GiverAssetID(id));
    return assetIDs;
}
