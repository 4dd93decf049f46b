#pragma once

#include "profile/TournamentDefs.h"
#include "ui/dialogue/DialogueData.h"

// What somebody says about a tournament, as a conversation. There is at least one page.
inline DialogueData TournamentSpeech(const std::vector<TournamentDefs::Page>& pages) {
    std::vector<DialogueDataEntry> entries;
    for (const auto& page : pages) entries.emplace_back(page.text, page.name, page.assetID, page.side);
    return DialogueData(std::move(entries));
}
