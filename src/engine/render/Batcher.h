#pragma once

#include "engine/core/Rect.h"
#include "engine/render/GpuTexture.h"
#include "engine/render/Material.h"
#include "engine/render/Shader.h"

#include <cstdint>
#include <glm/mat4x4.hpp>
#include <glm/vec2.hpp>
#include <glm/vec3.hpp>
#include <map>
#include <memory>
#include <optional>
#include <vector>

// Collects triangles and sends them to the graphics card in as few draw calls as their order allows.
class Batcher {
public:
    struct Vertex {
        glm::vec3 position;
        glm::vec2 uv;  // in the page's coordinates
        std::uint32_t tint;
    };

    struct Mask {
        std::shared_ptr<GpuTexture> texture;
        Rect region;
        glm::mat4 fromWorld;  // to (0, 0) .. (1, 1) on the mask

        bool operator==(const Mask&) const = default;
    };

    // All that must be the same, besides the texture, for triangles to be drawn in one call.
    struct State {
        Material::Kind kind = Material::Kind::Default;
        // Of the special materials; the default one leaves them alone, so that it never breaks a batch.
        Rect region;
        Color color;
        float hsvShift = 0, shineLocation = 0, glow = 0, outlineWidth = 0;

        bool operator==(const State&) const = default;
    };

    Batcher();
    ~Batcher();

    // Room for new triangles; fill both before the next call. Indices count from `first`.
    struct Room {
        Vertex* vertices;
        std::uint16_t* indices;
        std::uint16_t first;
    };
    Room Add(const std::shared_ptr<GpuTexture>& texture, const State& state, int vertexCount, int indexCount);

    void AddQuad(const std::shared_ptr<GpuTexture>& texture, const State& state, glm::vec3 lowerLeft, glm::vec3 right,
                 glm::vec3 up, const Rect& uv, std::uint32_t tint);

    // A page of the atlas for flat colour: if possible that of the last triangles.
    std::shared_ptr<GpuTexture> PageForFlat() const;

    // In pixels from the lower left corner; none: everything shows.
    void SetClip(const std::optional<glm::ivec4>& scissor, const std::optional<Mask>& mask);

    void Flush(const glm::mat4& projection);

    int drawCalls = 0;

private:
    struct Batch {
        std::shared_ptr<GpuTexture> texture;
        State state;
        int clip;  // index into _clips
        int chunk;
        int firstIndex;
        int indexCount;
    };
    struct Clip {
        std::optional<glm::ivec4> scissor;
        std::optional<Mask> mask;
    };

    void Apply(const Batch& batch, const glm::mat4& projection);

    std::vector<Vertex> _vertices;
    std::vector<std::uint16_t> _indices;
    std::size_t _vertexCount = 0, _indexCount = 0;
    std::vector<std::size_t> _chunks{0};  // first vertices; indices reach 65,536 from there
    std::vector<Batch> _batches;
    std::vector<Clip> _clips{{}};
    std::map<Shader::Variant, Shader> _shaders;
    unsigned _buffers[2] = {0, 0};
    int _context;
};
