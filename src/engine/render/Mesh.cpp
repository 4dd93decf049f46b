/*
 * Adds a quad as two triangles, 0-1-2 and 0-2-3, which share the diagonal from a to c.
 */
#include "engine/render/Mesh.h"

#include <glm/geometric.hpp>

void Mesh::AddQuad(const Vertex& a, const Vertex& b, const Vertex& c, const Vertex& d) {
    const auto first = std::uint16_t(vertices.size());
    vertices.insert(vertices.end(), {a, b, c, d});
    for (int corner : {0, 1, 2, 0, 2, 3}) indices.push_back(std::uint16_t(first + corner));
}
