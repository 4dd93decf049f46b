/*
 * Holds a segment's ground as rows of letters and finds the letter for a place in the world.
 * Openings write path over rows already read. Lookups go through the map's own space, so a moved
 * or turned segment needs no other rows.
 */
#include "world/land/SegmentMap.h"

#include <cmath>

#include "engine/core/Split.h"
#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(SegmentMap);

void SegmentMap::Describe(ComponentType& type) {
    type.Field("rows", &SegmentMap::SetRows);
    type.Field("openings", &SegmentMap::Open);
    type.Field("material", &SegmentMap::material);
}

void SegmentMap::SetRows(std::string text) {
    _rows.clear();
    std::string row;
    // The added space ends the last row, which would otherwise be lost.
    for (const char letter : text + ' ') {
        if (letter != ' ' && letter != '\n') row += letter;
        else if (!row.empty()) _rows.push_back(std::exchange(row, {}));
    }
}

// Needs the rows to be there, and as many as each has letters, since the width serves for both.
// With 16, the lanes are 7 and 8; LEFT writes columns 0 to 8 and RIGHT 15 down to 7.
void SegmentMap::Open(const std::vector<eDirection>& sides) {
    const int count = size().x, middle = count / 2;
    for (const eDirection side : sides) {
        for (int depth = 0; depth <= middle; ++depth) {
            for (int lane = middle - 1; lane <= middle; ++lane) {
                const bool isAtStart = side == eDirection::UP || side == eDirection::LEFT;
                const int along = isAtStart ? depth : count - 1 - depth;
                const bool isColumn = side == eDirection::UP || side == eDirection::DOWN;
                const int row = isColumn ? along : lane, column = isColumn ? lane : along;
                _rows[static_cast<std::size_t>(row)][static_cast<std::size_t>(column)] = depth == 0 ? 'i' : '=';
            }
        }
    }
}

glm::ivec2 SegmentMap::size() const {
    return _rows.empty() ? glm::ivec2(0) : glm::ivec2(_rows.front().size(), _rows.size());
}

char SegmentMap::At(glm::vec3 position) const {
    const glm::vec3 local = object().transform().ToLocal(position);
    const glm::vec2 half = glm::vec2(size()) / 2.0f;
    // The map's middle is its origin, and row 0 has the greatest z. On a 16 by 16 map, x -7.5 and
    // z 7.5 give column 0 and row 0.
    const float column = std::floor(local.x + half.x), row = std::floor(half.y - local.z);
    if (column < 0 || row < 0 || row >= half.y * 2) return ' ';
    const std::string& letters = _rows[static_cast<std::size_t>(row)];
    return column < static_cast<float>(letters.size()) ? letters[static_cast<std::size_t>(column)] : ' ';
}
