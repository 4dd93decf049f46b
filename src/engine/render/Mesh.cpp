#include "engine/render/Mesh.h"

#include <glm/geometric.hpp>

void Mesh::AddQuad(const Vertex& a, const Vertex& b, const Vertex& c, const Vertex& d) {
    const auto first = std::uint16_t(vertices.size());
    vertices.insert(vertices.end(), {a, b, c, d});
    for (int corner : {0, 1, 2, 0, 2, 3}) indices.push_back(std::uint16_t(first + corner));
}

void Mesh::MakeFlat() {
    std::vector<Vertex> corners;
    for (std::size_t i = 0; i + 2 < indices.size(); i += 3) {
        Vertex a = vertices[indices[i]], b = vertices[indices[i + 1]], c = vertices[indices[i + 2]];
        const glm::vec3 cross = glm::cross(c.position - a.position, b.position - a.position);
        const float length = glm::length(cross);
        a.normal = b.normal = c.normal = length > 0 ? cross / length : glm::vec3(0);
        corners.insert(corners.end(), {a, b, c});
    }
    vertices = std::move(corners);
    indices.resize(vertices.size());
    for (std::size_t i = 0; i < indices.size(); ++i) indices[i] = std::uint16_t(i);
}
