#pragma once

#include <string>

// What stands on a node of the world: the content id of a species, trainer, character, quest or item.
// Saved worlds hold these records as what they really are.
struct NodeData {
    std::string id;

    NodeData() = default;
    explicit NodeData(std::string id) : id(std::move(id)) {}
    NodeData(const NodeData&) = default;
    NodeData& operator=(const NodeData&) = default;
    virtual ~NodeData() = default;
};
