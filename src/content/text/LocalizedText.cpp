#include "content/text/LocalizedText.h"

#include <map>

std::optional<std::string> LocalizedText::Varied() const {
    static std::map<std::string, int, std::less<>> turns;
    int& turn = turns.try_emplace(std::string(id), 0).first->second;
    if (++turn > 1) {
        if (auto variant = LocalizationDefs::GetLocalizedString(page, id, std::string(column) + std::to_string(turn))) {
            return variant;
        }
        turn = 1;
    }
    return (*this)();
}
