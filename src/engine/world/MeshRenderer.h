#pragma once

#include <memory>

#include "engine/render/Material.h"
#include "engine/render/Mesh.h"
#include "engine/render/Sprite.h"
#include "engine/ui/Graphic.h"

// A surface of triangles made by code, with a picture on it. A material can stand in for the picture, move it
// (Material::textureOffset) or let nearer parts hide further ones.
class MeshRenderer : public Graphic {
public:
    static void Describe(ComponentType& type);

    std::shared_ptr<const Sprite> picture;  // none: the corners' colours
    std::shared_ptr<Material> material;

    const std::shared_ptr<const Mesh>& mesh() const { return _mesh; }
    void SetMesh(std::shared_ptr<const Mesh> mesh);

    void Paint(Renderer& renderer, const glm::mat4& matrix, const Rect& rect, const Color& tint) override;
    Stand StandInWorld(const glm::mat4& matrix) const override;

private:
    std::shared_ptr<const Mesh> _mesh;
    glm::vec3 _middle{0};
    float _radius = 0;
};
