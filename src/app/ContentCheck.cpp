/*
 * Finds the first thing that one archive's text tables lack compared with another's. Each table is
 * streamed through a SAX handler that keeps the outermost keys and no values, and the two sets of
 * names are then compared.
 */
#include "app/ContentCheck.h"

#include <nlohmann/json.hpp>
#include <set>

#include "engine/resources/Archive.h"

namespace {

// Only the names of a table's entries.
struct EntryNames : nlohmann::json_sax<nlohmann::json> {
    std::set<std::string> names;
    int depth = 0;

    // Returning false stops the parser, so a document that is just a bare value, such as 5, counts
    // as unreadable.
    bool null() override { return depth > 0; }
    bool boolean(bool) override { return depth > 0; }
    bool number_integer(number_integer_t) override { return depth > 0; }
    bool number_unsigned(number_unsigned_t) override { return depth > 0; }
    bool number_float(number_float_t, const string_t&) override { return depth > 0; }
    bool string(string_t&) override { return depth > 0; }
    bool binary(binary_t&) override { return false; }
    bool start_object(std::size_t) override { return ++depth > 0; }
    // Compares before it counts down: closing the outermost object sees 1 and leaves 0.
    bool end_object() override { return depth-- > 0; }
    bool start_array(std::size_t) override { return ++depth > 0; }
    bool end_array() override { return depth-- > 0; }
    bool key(string_t& name) override {
        // From {"a": {"b": 1}} only "a" is kept, as "b" comes at depth 2.
        if (depth == 1) names.insert(name);
        return true;
    }
    bool parse_error(std::size_t, const std::string&, const nlohmann::detail::exception&) override { return false; }
};

}  // namespace

std::string MissingIn(const Archive& newer, const Archive& own) {
    for (const std::string& file : own.List("texts/")) {
        EntryNames known, told;
        const auto text = newer.ReadText(file);
        if (!text || !nlohmann::json::sax_parse(*text, &told)) return file;
        nlohmann::json::sax_parse(own.ReadText(file).value_or(""), &known);
        for (const std::string& name : known.names)
            if (!told.names.contains(name)) return file + ": " + name;
    }
    return "";
}
