#include "content/text/LocalizedText.h"

#include <map>
#include <nlohmann/json.hpp>

static std::map<std::string, unsigned, std::less<>> _turns;  // by text, the variant that was read last

std::optional<std::string> LocalizedText::Varied() const {
    unsigned& turn = _turns.try_emplace(std::string(id), 0).first->second;
    if (++turn > 1) {
        if (auto variant = LocalizationDefs::GetLocalizedString(page, id, std::string(column) + std::to_string(turn))) {
            return variant;
        }
        turn = 1;
    }
    return (*this)();
}

std::string LocalizedText::Turns() { return nlohmann::json(_turns).dump(); }

void LocalizedText::SetTurns(const std::string& kept) {
    _turns.clear();
    const auto turns = nlohmann::json::parse(kept, nullptr, false);
    if (!turns.is_object()) return;
    for (const auto& [id, turn] : turns.items()) {
        if (turn.is_number_unsigned()) _turns[id] = turn.get<unsigned>();
    }
}
