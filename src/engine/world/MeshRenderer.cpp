/*
 * Draws a mesh made by code and keeps a sphere around its vertices, from which StandInWorld tells
 * where it stands and how far it reaches.
 */
#include "engine/world/MeshRenderer.h"

#include "engine/render/Renderer.h"
#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(MeshRenderer);

void MeshRenderer::Describe(ComponentType& type) {
    Graphic::Describe(type);
    type.Field("picture", &MeshRenderer::picture);
}

void MeshRenderer::SetMesh(std::shared_ptr<const Mesh> mesh) {
    _mesh = std::move(mesh);
    if (!_mesh || _mesh->vertices.empty()) return;
    glm::vec3 low = _mesh->vertices.front().position, high = low;
    for (const Mesh::Vertex& vertex : _mesh->vertices) {
        low = glm::min(low, vertex.position);
        high = glm::max(high, vertex.position);
    }
    // Half the diagonal of the bounds reaches every vertex: a flat piece of 4 by 4 gets a radius
    // of 2.83.
    _middle = (low + high) / 2.0f;
    _radius = glm::distance(low, high) / 2;
}

Graphic::Stand MeshRenderer::StandInWorld(const glm::mat4& matrix) const {
    // The longest axis decides, so the sphere still holds the whole mesh when the object is scaled
    // unevenly.
    const float scale = std::max({glm::length(matrix[0]), glm::length(matrix[1]), glm::length(matrix[2])});
    return {matrix, glm::vec3(matrix * glm::vec4(_middle, 1)), _radius * scale};
}

void MeshRenderer::Paint(Renderer& renderer, const glm::mat4& matrix, const Rect&, const Color& tint) {
    if (_mesh) renderer.Draw(*_mesh, picture ? picture->texture().get() : nullptr, matrix, tint, material.get());
}
