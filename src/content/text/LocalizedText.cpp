/*
 * Gives texts that are read repeatedly by turns, either as numbered columns of one id or as
 * separate ids. Both ways count in _turns, which Turns writes out as JSON and SetTurns replaces.
 */
#include "content/text/LocalizedText.h"

#include <algorithm>
#include <map>
#include <nlohmann/json.hpp>

// By text: how often it was read, or the turn that NextOf gave it.
static std::map<std::string, unsigned, std::less<>> _turns;

// COLUMN, COLUMN2 ..., as far as there are words in them.
static std::vector<std::string> VariantsOf(const LocalizedText& text, std::string_view column) {
    std::vector<std::string> variants;
    std::string next(column);
    // The first missing or empty column ends the list: without "label2", a "label3" is never
    // reached.
    while (auto words = LocalizedText{text.id, text.page, next}()) {
        if (words->empty()) break;
        variants.push_back(*std::move(words));
        next = std::string(column) + std::to_string(variants.size() + 1);
    }
    return variants;
}

std::optional<std::string> LocalizedText::Varied() const {
    constexpr unsigned kJokeEvery = 4;  // more often they wear out
    const unsigned turn = _turns[std::string(id)]++;
    const auto variants = VariantsOf(*this, column), jokes = VariantsOf(*this, "joke");
    // Jokes told so far are taken off the turn, so no variant is skipped: turns 0 to 2 give
    // variants 0 to 2, turn 3 a joke, turn 4 variant 3, each wrapped around its list.
    const unsigned told = jokes.empty() ? 0 : turn / kJokeEvery;
    if (!jokes.empty() && turn % kJokeEvery == kJokeEvery - 1) return jokes[told % jokes.size()];
    return variants.empty() ? (*this)() : variants[(turn - told) % variants.size()];
}

std::string LocalizedText::NextOf(const std::vector<std::string>& ids) {
    if (ids.empty()) return {};
    const auto turn = [](const std::string& id) -> unsigned& { return _turns[id]; };
    const auto [next, last] = std::ranges::minmax_element(ids, {}, turn);
    // One above the highest turn puts it last in line.
    turn(*next) = turn(*last) + 1;
    return *next;
}

std::string LocalizedText::Turns() { return nlohmann::json(_turns).dump(); }

void LocalizedText::SetTurns(const std::string& kept) {
    _turns.clear();
    // Unreadable JSON doesn't throw here; it isn't an object, so all turns start afresh.
    const auto turns = nlohmann::json::parse(kept, nullptr, false);
    if (!turns.is_object()) return;
    for (const auto& [id, turn] : turns.items()) {
        if (turn.is_number_unsigned()) _turns[id] = turn.get<unsigned>();
    }
}
