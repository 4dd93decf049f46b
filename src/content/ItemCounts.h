#pragma once

#include <map>
#include <string>

// A bag: how many there are of each item.
using ItemCounts = std::map<std::string, int, std::less<>>;
