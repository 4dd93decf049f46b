#include "content/text/LocalizedText.h"

#include <algorithm>
#include <map>
#include <nlohmann/json.hpp>

// By text: the variant that was read last, or the turn that NextOf gave it.
static std::map<std::string, unsigned, std::less<>> _turns;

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

std::string LocalizedText::NextOf(const std::vector<std::string>& ids) {
    if (ids.empty()) return {};
    const auto turn = [](const std::string& id) -> unsigned& { return _turns[id]; };
    const auto [next, last] = std::ranges::minmax_element(ids, {}, turn);
    turn(*next) = turn(*last) + 1;
    return *next;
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
