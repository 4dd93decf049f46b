#pragma once

#include "engine/core/Color.h"
#include "engine/core/Rect.h"

#include <cstdint>
#include <glm/vec2.hpp>
#include <glm/vec3.hpp>
#include <vector>

// A surface of triangles, at most 65,536 corners. Corners with a normal can be lit.
struct Mesh {
    struct Vertex {
        glm::vec3 position{0};
        glm::vec2 uv{0};
        Color color;
        glm::vec3 normal{0};
    };

    std::vector<Vertex> vertices;
    std::vector<std::uint16_t> indices;  // three a triangle

    // Four corners, counter-clockwise from the lower left as seen from the front.
    void AddQuad(const Vertex& a, const Vertex& b, const Vertex& c, const Vertex& d);
};
