/*
 * Looks a name up in a table of enumeration members and answers its index.
 */
#include "engine/core/EnumName.h"

#include <strings.h>

int FindMember(std::span<const std::string_view> names, std::string_view name, bool ignoreCase) {
    // Values without a member have empty names in the table, and an empty name would match the
    // first of them.
    if (name.empty()) return -1;
    for (std::size_t index = 0; index < names.size(); ++index) {
        const std::string_view known = names[index];
        const bool same = ignoreCase
                              ? known.size() == name.size() && strncasecmp(known.data(), name.data(), name.size()) == 0
                              : known == name;
        if (same) return static_cast<int>(index);
    }
    return -1;
}
