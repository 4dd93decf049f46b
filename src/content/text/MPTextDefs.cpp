/*
 * Looks up a name given as page, column and id in one string, such as "Kibbo | label | SOME_ID".
 */
#include "content/text/MPTextDefs.h"

std::optional<std::string> MPTextDefs::GetCustomKibboNameFromLocalisationId(std::optional<std::string_view> nameId) {
    static constexpr std::string_view kSeparator = " | ";
    if (!nameId) return {};
    std::vector<std::string_view> parts;
    for (size_t begin = 0, end = 0; end != std::string_view::npos; begin = end + kSeparator.size()) {
        end = nameId->find(kSeparator, begin);
        parts.push_back(nameId->substr(begin, end - begin));
    }
    // Anything but three parts gives nothing, as does an unknown page.
    if (parts.size() != 3) return {};
    const auto page = LocalizationDefs::GetPage(parts[0]);
    return page ? LocalizationDefs::GetLocalizedString(*page, parts[2], parts[1]) : std::nullopt;
}
