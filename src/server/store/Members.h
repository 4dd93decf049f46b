#pragma once

#include <set>

#include "content/WireText.h"

// All that a record may hold, by the way there: "player.coins", "kibbo.variant=Shiny". A database keeps these names of
// whoever has written it.
template <class T>
void ListMembers(const std::string& way, std::set<std::string>& members) {
    if constexpr (Wire::Record<T>) {
        T record{};
        T::Fields(record, [&](std::string_view key, auto&& member) {
            ListMembers<std::remove_cvref_t<decltype(member)>>(way + "." + std::string(key), members);
        });
    } else if constexpr (Wire::kIsList<T>) {
        ListMembers<typename T::value_type>(way, members);
    } else if constexpr (Wire::kMayBeAbsent<T>) {
        ListMembers<std::remove_cvref_t<decltype(*std::declval<T>())>>(way, members);
    } else {
        members.insert(way);
        if constexpr (std::is_enum_v<T>)
            for (const std::string_view name : kMemberNames<T>)
                if (!name.empty()) members.insert(way + "=" + std::string(name));
    }
}
