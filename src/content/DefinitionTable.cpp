#include "content/DefinitionTable.h"

#include <nlohmann/json.hpp>

#include "engine/core/Log.h"
#include "engine/core/Parse.h"
#include "engine/core/Split.h"

using nlohmann::ordered_json;

std::function<std::optional<std::string>(std::string_view, std::string_view)> DefinitionTable::Source;

// Most cells are words or whole numbers, for which the general way takes long.
static std::string TextOf(const ordered_json& value) {
    if (value.is_string()) return value.get<std::string>();
    return value.is_number_integer() ? std::to_string(value.get<std::int64_t>()) : value.dump();
}

void DefinitionTable::SetUp() {
    Remove();
    const auto text = Source ? Source(name_, pack_) : std::nullopt;
    if (!text) return;
    const auto root = ordered_json::parse(*text, nullptr, false);
    if (!(idKey_.empty() ? root.is_object() : root.is_structured())) {
        Log::Error("The table " + name_ + " can't be read.");
        return;
    }
    entries_.reserve(root.size());
    for (const auto& [name, entry] : root.items()) {
        const std::string id = idKey_.empty() || !entry.is_object() ? name : entry.value(idKey_, "");
        entries_.push_back({id, {}});
        if (!entry.is_object()) {
            ReportUnreadable(id, "");
            continue;
        }
        auto& cells = entries_.back().cells;
        cells.reserve(entry.size());
        for (const auto& [key, value] : entry.items()) {
            if (!value.is_null()) cells.push_back({key, TextOf(value), value.is_structured()});
        }
    }
    for (std::size_t place = 0; place < entries_.size(); ++place) index_.emplace(entries_[place].id, place);
    if (!sharedCells_.empty()) FillFromCampaign();
}

void DefinitionTable::FillFromCampaign() {
    DefinitionTable campaign(name_);
    campaign.SetUp();
    for (Entry& entry : entries_) {
        for (const auto& [key, campaignKey] : sharedCells_) {
            const Cell* cell = Find(entry.id, key) ? nullptr : campaign.Find(entry.id, campaignKey);
            if (cell) entry.cells.push_back({std::string(key), cell->text, cell->isNested});
        }
    }
}

void DefinitionTable::Remove() {
    index_.clear();
    entries_.clear();
}

std::optional<std::string> DefinitionTable::Id(int index) const {
    if (index < 0 || index >= Count()) return {};
    return entries_[static_cast<std::size_t>(index)].id;
}

std::vector<std::string> DefinitionTable::Ids() const {
    std::vector<std::string> ids;
    ids.reserve(entries_.size());
    for (const Entry& entry : entries_) ids.push_back(entry.id);
    return ids;
}

const DefinitionTable::Cell* DefinitionTable::Find(std::string_view id, std::string_view key) const {
    const auto found = index_.find(id);
    if (found == index_.end()) return nullptr;
    for (const Cell& cell : entries_[found->second].cells) {
        if (cell.key == key) return &cell;
    }
    return nullptr;
}

std::string_view DefinitionTable::CellText(std::string_view id, std::string_view key) const {
    const Cell* cell = Find(id, key);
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
    if (text.empty()) return 0;
    const auto number = ParseNumber<Number>(text);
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
    auto value = ordered_json::parse(cell->text, nullptr, false);
    if (value.is_discarded()) {
        ReportUnreadable(id, key);
        return {};
    }
    return value;
}

void DefinitionTable::ReportUnreadable(std::string_view id, std::string_view key) const {
    Log::Error("Table " + name_ + ", entry " + std::string(id) + ": \"" + std::string(key) + "\" can't be read.");
}
