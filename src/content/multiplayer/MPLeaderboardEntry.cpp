/*
 * Reads ranking rows, whose Kibbos come in an older and a newer form, into the same entries.
 */
#include "content/multiplayer/MPLeaderboardEntry.h"

void ArenaLeaderboardKibbo::Take(const Wire::Value& told) {
    Wire::Take(told.is_object() ? told.value("id", Wire::Value()) : told, id);
    if (told.is_object() && told.contains("variant")) Wire::Take(told["variant"], variant);
}

Wire::Value ArenaLeaderboardKibbo::Give() const { return {{"id", id}, {"variant", NameOf(variant)}}; }

void MPArenaLeaderboardEntry::SetFromDict(const Wire::Value& dict) {
    // The team must be read first, because the flags below overwrite its variants by position.
    // With three flags and two Kibbos, the third flag is ignored.
    Wire::Read(dict, *this);
    std::vector<bool> shiny;  // the older form has it beside the team
    if (dict.contains("shiny_team"))
        for (const Wire::Value& is : dict["shiny_team"]) shiny.push_back(is == true);
    for (std::size_t i = 0; i < std::min(shiny.size(), team.size()); ++i)
        team[i].variant = shiny[i] ? KibboVariant::Shiny : KibboVariant::Normal;
}

std::vector<MPRaidBossLeaderboardEntry> MPRaidBossLeaderboardEntry::Read(const std::string& eventId,
                                                                         const Wire::Value& rows) {
    std::vector<MPRaidBossLeaderboardEntry> entries;
    Wire::Take(rows, entries);
    // The event id isn't among the fields of a row, so each entry gets the caller's.
    for (MPRaidBossLeaderboardEntry& entry : entries) entry.eventId = eventId;
    return entries;
}
