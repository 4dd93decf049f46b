#pragma once

#include <glm/vec2.hpp>
#include <string>
#include <vector>

#include "content/Direction.h"
#include "engine/core/SceneObject.h"

class ComponentType;

// The ground of a segment, drawn in letters: a row of cells a line, the furthest one first.
//
//   .  ground            ,  the land's second ground     =  path        i  path on which only the player walks
//   ~  water             ^  high forest                  T  tree        B  bush          R  rock
//   w  wild grass        *  flowers                      L  lamp        -  |  fence      #  nothing, but in the way
class SegmentMap : public Component {
public:
    static void Describe(ComponentType& type);

    std::string material;  // the land, one of World/Campaign/SegmentedMaterials

    glm::ivec2 size() const;
    // The letter at a place in the world; a space outside.
    char At(glm::vec3 position) const;

private:
    void SetRows(std::string text);
    // Leads a path from each of these sides to the middle.
    void Open(const std::vector<eDirection>& sides);

    std::vector<std::string> _rows;
};
