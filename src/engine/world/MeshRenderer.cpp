#include "engine/world/MeshRenderer.h"

#include "engine/render/Renderer.h"
#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(MeshRenderer);

void MeshRenderer::Describe(ComponentType& type) {
    Graphic::Describe(type);
    type.Field("picture", &MeshRenderer::picture);
}

void MeshRenderer::SetMesh(std::shared_ptr<const Mesh> mesh) {
    mesh_ = std::move(mesh);
    if (!mesh_ || mesh_->vertices.empty()) return;
    glm::vec3 low = mesh_->vertices.front().position, high = low;
    for (const Mesh::Vertex& vertex : mesh_->vertices) {
        low = glm::min(low, vertex.position);
        high = glm::max(high, vertex.position);
    }
    middle_ = (low + high) / 2.0f;
    radius_ = glm::distance(low, high) / 2;
}

Graphic::Stand MeshRenderer::StandInWorld(const glm::mat4& matrix) const {
    const float scale = std::max({glm::length(matrix[0]), glm::length(matrix[1]), glm::length(matrix[2])});
    return {matrix, glm::vec3(matrix * glm::vec4(middle_, 1)), radius_ * scale};
}

void MeshRenderer::Paint(Renderer& renderer, const glm::mat4& matrix, const Rect&, const Color& tint) {
    if (mesh_) renderer.Draw(*mesh_, picture ? picture->texture().get() : nullptr, matrix, tint, material.get());
}
