/*
 * Reads trainers from their definition table and localized texts, and makes new trainer records
 * from them. GetNewTrainerData is where the random picks end: it checks the id and constructs a
 * TrainerData, whose constructor calls back into Type, Kibboies and Items here. An empty result
 * from the last two is no failure, since the constructor then puts in creatures or items that suit
 * the player's progress.
 */
#include "content/TrainerDefs.h"

#include "content/DefinitionTable.h"
#include "content/Json.h"
#include "content/KibboDefs.h"
#include "content/PlayerView.h"
#include "content/text/LocalizedText.h"
#include "engine/core/Choice.h"
#include "engine/core/Parse.h"
#include "engine/core/Split.h"

namespace {

DefinitionTable trainers("TrainerInfo");

std::optional<std::string> TrainerText(std::string_view id, std::string_view column) {
    return LocalizationDefs::GetLocalizedString(eGooglePage::Trainer, id, column);
}

// Filters the whole table anew at each call, so the result follows the table as it is now.
std::vector<std::string> IdsOfType(eTrainerType type) {
    auto ids = trainers.Ids();
    std::erase_if(ids, [type](const std::string& id) { return TrainerDefs::Type(id) != type; });
    return ids;
}

// Those who are left, or anybody if that is nobody.
std::vector<std::string> Without(const std::vector<std::string>& excluding, std::vector<std::string> allowed,
                                 const std::vector<std::string>& anybody) {
    std::erase_if(allowed, [&](const std::string& id) {
        return std::find(excluding.begin(), excluding.end(), id) != excluding.end();
    });
    // Repeating somebody is preferred to having nobody: when the exclusions cover everyone
    // allowed, they are ignored.
    return allowed.empty() ? anybody : allowed;
}

}  // namespace

void TrainerDefs::SetUp() { trainers.SetUp(); }
void TrainerDefs::Remove() { trainers.Remove(); }

bool TrainerDefs::IsIDActive(std::string_view id) { return trainers.Contains(id); }
std::string TrainerDefs::AssetID(std::string_view id) { return trainers.Text(id, "assetid"); }
std::string TrainerDefs::GymAssetID(std::string_view id) { return trainers.Text(id, "gym"); }
eTrainerType TrainerDefs::Type(std::string_view id) { return trainers.Enum<eTrainerType>(id, "type"); }
std::optional<std::string> TrainerDefs::Name(std::string_view id) { return TrainerText(id, "name"); }

std::optional<std::string> TrainerDefs::DialoguePreBattle1(std::string_view id) {
    return TrainerText(id, "dialogueprebattle1");
}
std::optional<std::string> TrainerDefs::DialoguePreBattle2(std::string_view id) {
    return TrainerText(id, "dialogueprebattle2");
}
std::optional<std::string> TrainerDefs::DialoguePreBattle3(std::string_view id) {
    return TrainerText(id, "dialogueprebattle3");
}
std::optional<std::string> TrainerDefs::DialoguePostBattle(std::string_view id) {
    return LocalizedText{id, eGooglePage::Trainer, "dialoguepostbattle"}.Varied();
}

std::optional<std::string> TrainerDefs::GetRandomPreBattleDialogue(std::string_view id) {
    std::vector lines{DialoguePreBattle1(id), DialoguePreBattle2(id), DialoguePreBattle3(id)};
    // A trainer may have fewer than three lines; the missing and empty ones must go, or the pick
    // could come out silent.
    std::erase_if(lines, [](const auto& line) { return !line || line->empty(); });
    return PickRandom(lines);
}

std::optional<std::string> TrainerDefs::GetPreBattleDialogue(std::string_view id, int timesBeaten) {
    // Only the meetings after the first and the second defeat have lines of their own. With 0 or
    // with 3 and more, or when the special line is missing, one of the general lines is picked.
    const auto line = timesBeaten == 1   ? TrainerText(id, "dialoguesecond")
                      : timesBeaten == 2 ? TrainerText(id, "dialoguethird")
                                         : std::nullopt;
    return line ? line : GetRandomPreBattleDialogue(id);
}

std::vector<std::string> TrainerDefs::TrainerIDs() { return IdsOfType(eTrainerType::DEFAULT); }
std::vector<std::string> TrainerDefs::GymLeaderIDs() { return IdsOfType(eTrainerType::GYM_LEADER); }

KibboList TrainerDefs::Kibboies(std::string_view id) {
    KibboList kibboies;
    for (const std::string& piece : trainers.List(id, "kibboies", ", ")) {
        // A piece is an id and a level: "abc:12" gives level 12, "abc:" a level balanced for the
        // trainer's type, and "abc" without a colon is reported as unreadable.
        const auto parts = Split(piece, ":");
        std::optional<int> level = parts.size() < 2 ? std::nullopt : ParseNumber<int>(parts[1]);
        // An empty level is a choice and not a mistake, so it is told apart from text that is no
        // number.
        if (parts.size() >= 2 && parts[1].empty()) {
            level = KibboDefs::GetBalancedKibboLevelForTrainerType(Type(id), false);
        }
        auto kibboData =
            level ? KibboDefs::GetNewKibboData(parts[0], *level, eIVSetUp::RANDOM_RESTRICTED, eEVSetUp::RANDOM)
                  : nullptr;
        if (kibboData) {
            kibboies.push_back(std::move(kibboData));
        } else {
            // A bad piece is reported and skipped; the others still make up the team.
            trainers.ReportUnreadable(id, "kibboies");
        }
    }
    return kibboies;
}

std::vector<std::string> TrainerDefs::Favourites(std::string_view id) { return trainers.List(id, "favourites", ", "); }

ItemCounts TrainerDefs::Items(std::string_view id) {
    ItemCounts items;
    for (const std::string& piece : trainers.List(id, "items", ", ")) {
        const auto parts = Split(piece, ":");
        if (const auto count = parts.size() < 2 ? std::nullopt : ParseNumber<int>(parts[1])) {
            // Adds up, so "abc:1, abc:2" comes to 3 of the item.
            items[std::string(parts[0])] += *count;
        } else {
            trainers.ReportUnreadable(id, "items");
        }
    }
    return items;
}

std::vector<ProductContentData> TrainerDefs::RewardProducts(std::string_view id) {
    // The contents are only read here. Coin contents without a quantity get their amount from
    // RewardsDefs::GetTrainerReward, which knows the defeated level.
    return ProductContentData::ReadList(trainers.Json(id, "content"));
}

std::shared_ptr<TrainerData> TrainerDefs::GetNewTrainerData(std::string_view id) {
    // An id that isn't in the table gives nullptr, so callers must check the result.
    return IsIDActive(id) ? std::make_shared<TrainerData>(std::string(id)) : nullptr;
}

std::shared_ptr<TrainerData> TrainerDefs::GetNewRandomTrainerData(const std::vector<std::string>& excluding) {
    const auto ids = TrainerIDs();
    // The full list is also the fallback, so the result is empty only if the table has no trainers
    // of the default type.
    auto allowed = Without(excluding, ids, ids);
    // Looks for the trainer beaten least often. The smallest element found is the first of equals,
    // so shuffling beforehand is what makes the choice random among them; without it the same
    // trainer would come up each time.
    const auto rarest = std::ranges::min_element(
        Shuffle(allowed), {}, [](const std::string& id) { return PlayerView::Get().TimesBeaten(id); });
    return rarest == allowed.end() ? nullptr : GetNewTrainerData(*rarest);
}

std::shared_ptr<TrainerData> TrainerDefs::GetNewRandomGymLeaderData(const std::vector<std::string>& excluding) {
    const auto ids = GymLeaderIDs();
    auto allowed = ids;
    // One leader is no longer on offer once the council's story is complete.
    if (PlayerView::Get().IsCouncilStoryComplete()) std::erase(allowed, kMysteriousZorvGymLeaderID);
    return GetNewTrainerData(PickRandom(Without(excluding, std::move(allowed), ids)));
}

int TrainerDefs::GetCouncilMemberBadgeRequirement(int councilMember) {
    constexpr int kBadges[] = {2, 6, 11, 20, 30, 42};
    // Members are counted from 1 and the array from 0: member 3 reads index 2 and needs 11 badges.
    // A number outside 1 to 6 asks for none.
    return councilMember >= 1 && councilMember <= 6 ? kBadges[councilMember - 1] : 0;
}

int TrainerDefs::GetRandomGymLeaderBadgeID() {
    constexpr int kGymLeaderBadgeTypesCount = 6;
    // The upper bound is left out of the draw, so the + 1 is needed for badge 6 to come up; the
    // result lies between 1 and 6.
    return Random::Int(1, kGymLeaderBadgeTypesCount + 1);
}
