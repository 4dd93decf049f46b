#pragma once

#include <functional>
#include <nlohmann/json_fwd.hpp>
#include <optional>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/core/EnumName.h"

// One table of the game's definitions: entries in file order, each a set of named cells. A cell is text and is read as
// the caller wants it. An entry or cell that doesn't exist reads as "", 0 or false; one that can't be read as asked
// does too, and is reported once.
class DefinitionTable {
public:
    // Where the text of a table comes from: the content packs in the game, the sources in a test.
    static std::function<std::optional<std::string>(std::string_view id, std::string_view pack)> Source;

    static constexpr std::string_view kCampaign = "spdata";
    static constexpr std::string_view kMultiplayer = "mpdata";

    // What a cell is called in this table, and in the campaign's table of the same name.
    using SharedCells = std::vector<std::pair<std::string_view, std::string_view>>;

    // Tables that are lists name the cell that holds an entry's id. Where an entry doesn't have a shared cell, it has
    // the campaign's: so what both modes know of a thing is written down once.
    explicit DefinitionTable(std::string name, std::string_view pack = kCampaign, std::string_view idKey = "",
                             SharedCells sharedCells = {})
        : _name(std::move(name)), _pack(pack), _idKey(idKey), _sharedCells(std::move(sharedCells)) {}

    DefinitionTable(const DefinitionTable&) = delete;
    DefinitionTable& operator=(const DefinitionTable&) = delete;

    void SetUp();
    void Remove();

    int Count() const { return static_cast<int>(_entries.size()); }
    bool Contains(std::string_view id) const { return _index.contains(id); }
    // The id of the entry at a position; none outside the table.
    std::optional<std::string> Id(int index) const;
    std::vector<std::string> Ids() const;

    std::string Text(std::string_view id, std::string_view key) const;
    int Int(std::string_view id, std::string_view key) const;
    float Float(std::string_view id, std::string_view key) const;
    // "false" and an empty cell are false, anything else is true, also 0.
    bool Bool(std::string_view id, std::string_view key) const;
    // The member of that name; the first one of the enumeration where the cell is empty.
    template <class E>
    E Enum(std::string_view id, std::string_view key) const {
        const std::string_view text = CellText(id, key);
        if (text.empty()) return E{};
        const auto value = FromName<E>(text);
        if (!value) ReportUnreadable(id, key);
        return value.value_or(E{});
    }
    // The pieces of a cell between the separators, without empty ones.
    std::vector<std::string> List(std::string_view id, std::string_view key, std::string_view separator) const;
    // A cell that holds a list or an object of its own, or one written as text.
    nlohmann::ordered_json Json(std::string_view id, std::string_view key) const;

    // Says once that a cell doesn't hold what the game expects there.
    void ReportUnreadable(std::string_view id, std::string_view key) const;

private:
    struct Cell {
        std::string key;
        std::string text;
        bool isNested;
    };
    struct Entry {
        std::string id;
        std::vector<Cell> cells;
    };
    struct Reader;
    void FillFromCampaign();
    const Cell* Find(std::string_view id, std::string_view key) const;
    std::string_view CellText(std::string_view id, std::string_view key) const;
    template <class Number>
    Number NumberIn(std::string_view id, std::string_view key) const;

    std::string _name;
    std::string_view _pack;
    std::string_view _idKey;
    SharedCells _sharedCells;
    std::vector<Entry> _entries;
    std::unordered_map<std::string_view, std::size_t> _index;  // by the ids that the entries own
};
