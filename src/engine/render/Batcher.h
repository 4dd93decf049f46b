#pragma once

#include "engine/core/Rect.h"
#include "engine/render/GpuTexture.h"
#include "engine/render/Material.h"
#include "engine/render/Shader.h"
#include "engine/render/View.h"

#include <cstdint>
#include <glm/mat4x4.hpp>
#include <glm/vec2.hpp>
#include <glm/vec3.hpp>
#include <map>
#include <memory>
#include <optional>
#include <vector>

// Collects the triangles of a whole frame and sends them to the graphics card in as few draw calls as their order allows:
// none if all is as in the frame before.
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
        bool hidesAll = false;  // nothing behind shows through, so that it needn't be mixed with that
        // Of the special materials; the default one leaves them alone, so that it never breaks a batch.
        Rect region;
        Color color;
        float hsvShift = 0, shineLocation = 0, glow = 0, outlineWidth = 0;

        bool operator==(const State&) const = default;
    };

    Batcher();
    ~Batcher();

    // What is added from now on shows on this view, above what is there already.
    void BeginPass(const View& view);
    // The next passes come below all that there are.
    void GoBeneath() { _place = 0; }
    // Nothing that was added to this pass can be seen any more.
    void ClearPass();

    // Room for new triangles; fill both before the next call. Indices count from `first`.
    struct Room {
        Vertex* vertices;
        std::uint16_t* indices;
        std::uint16_t first;
    };
    Room Add(const std::shared_ptr<GpuTexture>& texture, const State& state, int vertexCount, int indexCount);

    // An upright rectangle, which `transform` takes into the world.
    void AddQuad(const std::shared_ptr<GpuTexture>& texture, const State& state, const glm::mat4& transform,
                 glm::vec2 low, glm::vec2 high, glm::vec2 uvLow, glm::vec2 uvHigh, std::uint32_t tint);

    // A page of the atlas for flat colour: if possible that of the last triangles.
    std::shared_ptr<GpuTexture> PageForFlat() const;

    // In pixels from the lower left corner; none: everything shows.
    void SetClip(const std::optional<glm::ivec4>& scissor, const std::optional<Mask>& mask);

    // Draws all passes and begins anew. False if the picture is there already.
    bool Send();
    // The picture got lost: the next one is drawn in any case.
    void Forget() { _shown.passes.clear(); }

    int drawCalls = 0;

private:
    struct Clip {
        std::optional<glm::ivec4> scissor;
        std::optional<Mask> mask;

        bool operator==(const Clip&) const = default;
    };
    struct Batch {
        std::shared_ptr<GpuTexture> texture;
        State state;
        Clip clip;
        std::size_t chunk;  // the first vertex; indices reach 65,536 from there
        std::size_t firstIndex;
        std::size_t indexCount;

        bool operator==(const Batch&) const = default;
    };
    struct Pass {
        View view;
        std::size_t firstBatch, batchCount;

        bool operator==(const Pass&) const = default;
    };
    // What a frame shows. Its vertices and indices have room to spare.
    struct Frame {
        std::vector<Vertex> vertices;
        std::vector<std::uint16_t> indices;
        std::size_t vertexCount = 0, indexCount = 0;
        std::vector<Batch> batches;
        std::vector<Pass> passes;  // the lowest first
        int textureChanges = 0;

        bool operator==(const Frame& other) const;
    };

    bool IsShrunk(const Batch& batch, std::size_t triangle, const View& view) const;
    void Draw(const Pass& pass);
    void Apply(const Batch& batch, const glm::mat4& projection);

    Frame _next, _shown;
    std::size_t _place = 0;                         // among the passes: where the next one comes
    std::size_t _firstVertex = 0, _firstIndex = 0;  // of the present pass
    std::size_t _chunk = 0;
    Clip _clip;
    std::map<Shader::Variant, Shader> _shaders;
    unsigned _buffers[2] = {0, 0};
    int _context;
};
