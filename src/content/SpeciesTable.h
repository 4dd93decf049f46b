/*
 * Builds species records and their numeric order from whichever definition table the caller passes
 * in.
 */
#pragma once

#include "content/DefinitionTable.h"
#include "content/Species.h"

// What the tables of species have in common, in the campaign and online.
struct SpeciesTable {
    static Species Read(const DefinitionTable& table, std::string_view id, std::string assetId, std::string element) {
        // The values go in by position, so they must follow the order of the fields in Species;
        // two swapped texts would still compile.
        return {std::string(id),
                std::move(assetId),
                table.Int(id, "number"),
                table.Int(id, "division"),
                std::move(element),
                table.Enum<eKibboGender>(id, "gender"),
                table.Text(id, "height"),
                table.Text(id, "weight")};
    }
    static std::vector<std::string> IdsByNumber(const DefinitionTable& table) {
        std::vector<std::string> ids = table.Ids();
        // Ids with the same number keep the order of the table.
        std::ranges::stable_sort(ids, {}, [&](const std::string& id) { return table.Int(id, "number"); });
        return ids;
    }
};
