#pragma once

#include <string>

class Component;

// Shows an online species, or that any will do, on the parts of a cell: "Portrait/Icon", "Name", "DivisionBar" and
// "ElementType".
void ShowSpecies(const Component& cell, const std::string& id);
// The picture alone.
void ShowSpeciesIcon(const Component& cell, std::string_view path, const std::string& id);
