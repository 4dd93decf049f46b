/*
 * Reads a JSON table into entries with cells of text, and converts a cell only when a caller asks
 * for it. SetUp gets the text from Source, has Reader fill the entries while the parser runs, and
 * then builds the index that lookups by id need. A table with shared cells finally loads the
 * campaign's table and copies what it lacks. The getters share Find, so a missing entry and a
 * missing cell look the same to them.
 */
#include "content/DefinitionTable.h"

#include <nlohmann/json.hpp>

#include "engine/core/Log.h"
#include "engine/core/Parse.h"
#include "engine/core/Split.h"

using nlohmann::ordered_json;

std::function<std::optional<std::string>(std::string_view, std::string_view)> DefinitionTable::Source;

// What the parser calls while it reads a table. To build that as a tree first would take ten times as long.
struct DefinitionTable::Reader {
    DefinitionTable& table;
    int depth = 0;         // 1: among entries, 2: among the cells of one, 3 and more: inside of a cell
    std::string name{};    // of the entry or cell that comes next
    std::string nested{};  // what has been read of a cell that holds a list or an object

    // A cell that is null is left out, so it reads as missing and the campaign's cell can take its
    // place. Deeper down the null is kept as text.
    bool null() { return depth == 2 || Value("null"); }
    bool boolean(bool value) { return Value(value ? "true" : "false"); }
    bool number_integer(std::int64_t value) { return Value(std::to_string(value)); }
    bool number_unsigned(std::uint64_t value) { return Value(std::to_string(value)); }
    bool number_float(double, const std::string& text) { return Value(text); }
    // Within a nested cell the text is quoted and escaped again, so that Json() can parse the
    // whole; a plain cell keeps the bare text.
    bool string(const std::string& text) { return Value(depth > 2 ? ordered_json(text).dump() : text); }
    bool binary(ordered_json::binary_t&) { return false; }
    bool key(const std::string& text) {
        if (depth <= 2) name = text;
        else Write(ordered_json(text).dump() + ':');
        return true;
    }
    bool start_object(std::size_t) { return Open('{'); }
    bool end_object() { return Close('}'); }
    bool start_array(std::size_t) { return Open('['); }
    bool end_array() { return Close(']'); }
    bool parse_error(std::size_t, const std::string&, const ordered_json::exception&) { return false; }

private:
    void Write(const std::string& text) {
        // A comma is due unless the text so far ends in an opening bracket or a colon. Strings end
        // in a quote, so their content can't be mistaken for either.
        if (!nested.empty() && std::string_view("[{:").find(nested.back()) == std::string_view::npos) nested += ',';
        nested += text;
    }
    bool Value(const std::string& text) {
        if (depth > 2) Write(text);
        if (depth == 2) table._entries.back().cells.push_back({name, text, false});
        if (depth == 1) AddEntry(false);
        // False stops the parser: a lone value outside of any bracket is no table.
        return depth > 0;
    }
    void AddEntry(bool hasCells) {
        table._entries.push_back({name, {}});
        if (!hasCells) table.ReportUnreadable(name, "");
    }
    bool Open(char bracket) {
        // Entries of a list have no names, so a list is refused if no cell is set to provide their
        // ids.
        if (depth == 0 && bracket == '[' && table._idKey.empty()) return false;
        if (depth == 1) AddEntry(bracket == '{');
        if (depth >= 2) Write(std::string(1, bracket));
        ++depth;
        return true;
    }
    bool Close(char bracket) {
        // Depth goes down first, so below it tells what the bracket was in: 2 means that a nested
        // cell is complete, 1 that an entry is. A cell {"a":[1,2]} gets its ] at depth 3 and its }
        // at depth 2, where it is stored.
        --depth;
        if (depth >= 2) nested += bracket;
        if (depth == 2) table._entries.back().cells.push_back({name, std::exchange(nested, {}), true});
        // The id is looked up only now because its cell may stand anywhere in the entry. Without
        // that cell the id is empty.
        if (depth == 1 && !table._idKey.empty()) NameEntry(table._entries.back());
        return true;
    }
    void NameEntry(Entry& entry) {
        const auto id = std::ranges::find(entry.cells, table._idKey, &Cell::key);
        entry.id = id == entry.cells.end() ? "" : id->text;
    }
};

void DefinitionTable::SetUp() {
    // Makes a second SetUp replace the entries instead of adding to them.
    Remove();
    const auto text = Source ? Source(_name, _pack) : std::nullopt;
    if (!text) return;
    Reader reader{*this};
    if (!ordered_json::sax_parse(*text, &reader)) {
        // The parser may have stored some entries before it failed; a table is kept whole or not
        // at all.
        Remove();
        Log::Error("The table " + _name + " can't be read.");
        return;
    }
    // Has to wait until all entries are read: the keys are views of the ids, and a growing vector
    // would move those. Of entries with the same id, the first one is found.
    for (std::size_t place = 0; place < _entries.size(); ++place) _index.emplace(_entries[place].id, place);
    if (!_sharedCells.empty()) FillFromCampaign();
}

void DefinitionTable::FillFromCampaign() {
    // Made without shared cells of its own, so its SetUp doesn't come back here.
    DefinitionTable campaign(_name);
    campaign.SetUp();
    for (Entry& entry : _entries) {
        for (const auto& [key, campaignKey] : _sharedCells) {
            // A cell that exists but is empty counts as present and isn't filled.
            const Cell* cell = Find(entry.id, key) ? nullptr : campaign.Find(entry.id, campaignKey);
            // Adding cells leaves the entries in place, so the index stays valid. The text is
            // copied because the campaign's table ends with this function.
            if (cell) entry.cells.push_back({std::string(key), cell->text, cell->isNested});
        }
    }
}

void DefinitionTable::Remove() {
    _index.clear();
    _entries.clear();
}

std::optional<std::string> DefinitionTable::Id(int index) const {
    if (index < 0 || index >= Count()) return {};
    return _entries[static_cast<std::size_t>(index)].id;
}

std::vector<std::string> DefinitionTable::Ids() const {
    std::vector<std::string> ids;
    ids.reserve(_entries.size());
    for (const Entry& entry : _entries) ids.push_back(entry.id);
    return ids;
}

// The pointer holds only until the table is set up or removed again, or its entry gains cells.
const DefinitionTable::Cell* DefinitionTable::Find(std::string_view id, std::string_view key) const {
    const auto found = _index.find(id);
    if (found == _index.end()) return nullptr;
    for (const Cell& cell : _entries[found->second].cells) {
        if (cell.key == key) return &cell;
    }
    return nullptr;
}

std::string_view DefinitionTable::CellText(std::string_view id, std::string_view key) const {
    const Cell* cell = Find(id, key);
    // A nested cell reads as empty here; its text is available through Json() alone.
    return cell && !cell->isNested ? std::string_view(cell->text) : std::string_view();
}

std::string DefinitionTable::Text(std::string_view id, std::string_view key) const {
    return std::string(CellText(id, key));
}

// Larger ones come from no honest table, and the game's sums would leave the range of their numbers.
static constexpr int kLargestNumber = 10'000'000;

template <class Number>
Number DefinitionTable::NumberIn(std::string_view id, std::string_view key) const {
    const auto text = CellText(id, key);
    // An absent number is normal and gives 0 without a report.
    if (text.empty()) return 0;
    const auto number = ParseNumber<Number>(text);
    // Both limits are allowed: 10000000 passes, 10000001 is reported and gives 0. NaN would fail
    // both comparisons.
    if (number && *number >= -kLargestNumber && *number <= kLargestNumber) return *number;
    ReportUnreadable(id, key);
    return 0;
}

int DefinitionTable::Int(std::string_view id, std::string_view key) const { return NumberIn<int>(id, key); }
float DefinitionTable::Float(std::string_view id, std::string_view key) const { return NumberIn<float>(id, key); }

bool DefinitionTable::Bool(std::string_view id, std::string_view key) const {
    const auto text = CellText(id, key);
    return ParseBool(text).value_or(!text.empty());
}

std::vector<std::string> DefinitionTable::List(std::string_view id, std::string_view key,
                                               std::string_view separator) const {
    std::vector<std::string> pieces;
    for (const auto piece : Split(CellText(id, key), separator)) {
        if (!piece.empty()) pieces.emplace_back(piece);
    }
    return pieces;
}

ordered_json DefinitionTable::Json(std::string_view id, std::string_view key) const {
    const Cell* cell = Find(id, key);
    if (!cell || cell->text.empty()) return {};
    // With false as the last argument, bad text gives a discarded value instead of an exception.
    auto value = ordered_json::parse(cell->text, nullptr, false);
    if (value.is_discarded()) {
        ReportUnreadable(id, key);
        return {};
    }
    return value;
}

void DefinitionTable::ReportUnreadable(std::string_view id, std::string_view key) const {
    Log::Error("Table " + _name + ", entry " + std::string(id) + ": \"" + std::string(key) + "\" can't be read.");
}
