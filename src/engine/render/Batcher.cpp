#include "engine/render/Batcher.h"

#include "engine/render/GlContext.h"
#include "engine/render/TextureAtlas.h"

#include <algorithm>
#include <cmath>
#include <cstddef>
#include <glm/gtc/type_ptr.hpp>
#include <glm/mat3x3.hpp>

Batcher::Batcher() : _context(GlContext::current) {
    glGenBuffers(2, _buffers);
}

Batcher::~Batcher() {
    if (!_context || _context != GlContext::current) return;
    glDeleteBuffers(2, _buffers);
    for (const auto& [variant, shader] : _shaders) glDeleteProgram(shader.program);
}

Batcher::Room Batcher::Add(const std::shared_ptr<GpuTexture>& texture, const State& state, int vertexCount,
                           int indexCount) {
    bool newBatch = _batches.empty() || _batches.back().clip != int(_clips.size()) - 1 ||
                    _batches.back().texture != texture || !(_batches.back().state == state);
    if (_vertexCount + vertexCount - _chunks.back() > 65536) {
        _chunks.push_back(_vertexCount);
        newBatch = true;
    }
    if (newBatch) {
        _batches.push_back({texture, state, int(_clips.size()) - 1, int(_chunks.size()) - 1, int(_indexCount), 0});
    }
    _batches.back().indexCount += indexCount;
    if (_vertices.size() < _vertexCount + vertexCount) _vertices.resize((_vertexCount + vertexCount) * 2);
    if (_indices.size() < _indexCount + indexCount) _indices.resize((_indexCount + indexCount) * 2);
    const Room room{&_vertices[_vertexCount], &_indices[_indexCount], std::uint16_t(_vertexCount - _chunks.back())};
    _vertexCount += vertexCount;
    _indexCount += indexCount;
    return room;
}

void Batcher::AddQuad(const std::shared_ptr<GpuTexture>& texture, const State& state, glm::vec3 lowerLeft,
                      glm::vec3 right, glm::vec3 up, const Rect& uv, std::uint32_t tint) {
    const Room room = Add(texture, state, 4, 6);
    const glm::vec2 uvLow = uv.min(), uvHigh = uv.max();
    room.vertices[0] = {lowerLeft, uvLow, tint};
    room.vertices[1] = {lowerLeft + right, {uvHigh.x, uvLow.y}, tint};
    room.vertices[2] = {lowerLeft + right + up, uvHigh, tint};
    room.vertices[3] = {lowerLeft + up, {uvLow.x, uvHigh.y}, tint};
    static constexpr std::uint16_t kCorners[] = {0, 1, 2, 0, 2, 3};
    for (int i = 0; i < 6; ++i) room.indices[i] = std::uint16_t(room.first + kCorners[i]);
}

std::shared_ptr<GpuTexture> Batcher::PageForFlat() const {
    return !_batches.empty() && _batches.back().texture->isPage() ? _batches.back().texture : TextureAtlas::AnyPage();
}

void Batcher::SetClip(const std::optional<glm::ivec4>& scissor, const std::optional<Mask>& mask) {
    if (_clips.back().scissor == scissor && _clips.back().mask == mask) return;
    _clips.push_back({scissor, mask});
}

void Batcher::Flush(const glm::mat4& projection) {
    if (!_batches.empty()) {
        glBindBuffer(GL_ARRAY_BUFFER, _buffers[0]);
        glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(_vertexCount * sizeof(Vertex)), _vertices.data(), GL_STREAM_DRAW);
        glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, _buffers[1]);
        glBufferData(GL_ELEMENT_ARRAY_BUFFER, GLsizeiptr(_indexCount * 2), _indices.data(), GL_STREAM_DRAW);
        for (int attribute : {Shader::Position, Shader::Uv, Shader::Tint}) glEnableVertexAttribArray(attribute);
        glEnable(GL_BLEND);
        glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
        for (const Batch& batch : _batches) {
            Apply(batch, projection);
            glDrawElements(GL_TRIANGLES, batch.indexCount, GL_UNSIGNED_SHORT,
                           reinterpret_cast<void*>(std::size_t(batch.firstIndex) * 2));
            ++drawCalls;
        }
        glDisable(GL_SCISSOR_TEST);
    }
    _batches.clear();
    _chunks.assign(1, 0);
    _clips.assign(1, {});
    _vertexCount = _indexCount = 0;
}

// Turns colours around the grey axis.
static glm::mat3 HueRotation(float degrees) {
    const float angle = glm::radians(degrees), c = std::cos(angle), s = std::sin(angle) / std::sqrt(3.0f);
    const float same = c + (1 - c) / 3, next = (1 - c) / 3 - s, previous = (1 - c) / 3 + s;
    return {same, previous, next, next, same, previous, previous, next, same};
}

void Batcher::Apply(const Batch& batch, const glm::mat4& projection) {
    const State& state = batch.state;
    const Clip& clip = _clips[batch.clip];
    const Shader::Variant variant{state.kind, clip.mask.has_value(), batch.texture->hasMipmaps()};
    const Shader& shader = _shaders.try_emplace(variant, variant).first->second;
    const auto setRect = [](int place, const Rect& r) { glUniform4f(place, r.x, r.y, r.width, r.height); };

    glUseProgram(shader.program);
    glUniformMatrix4fv(shader.projection, 1, GL_FALSE, glm::value_ptr(projection));
    glUniform1i(shader.texture, 0);
    setRect(shader.region, state.region);
    glUniformMatrix3fv(shader.hue, 1, GL_FALSE, glm::value_ptr(HueRotation(state.hsvShift)));
    glUniform1f(shader.shine, state.shineLocation);
    glUniform4f(shader.color, state.color.r, state.color.g, state.color.b, state.color.a);
    glUniform1f(shader.glow, state.glow);
    glUniform1f(shader.outline, state.outlineWidth);
    if (clip.mask) {
        glActiveTexture(GL_TEXTURE1);
        glBindTexture(GL_TEXTURE_2D, clip.mask->texture->id());
        glUniform1i(shader.mask, 1);
        setRect(shader.maskRegion, clip.mask->region);
        glUniformMatrix4fv(shader.maskMatrix, 1, GL_FALSE, glm::value_ptr(clip.mask->fromWorld));
        glActiveTexture(GL_TEXTURE0);
    }
    glBindTexture(GL_TEXTURE_2D, batch.texture->id());

    if (clip.scissor) {
        glEnable(GL_SCISSOR_TEST);
        glScissor(clip.scissor->x, clip.scissor->y, clip.scissor->z, clip.scissor->w);
    } else {
        glDisable(GL_SCISSOR_TEST);
    }

    const std::size_t start = _chunks[batch.chunk] * sizeof(Vertex);
    const auto at = [start](std::size_t offset) { return reinterpret_cast<void*>(start + offset); };
    glVertexAttribPointer(Shader::Position, 3, GL_FLOAT, GL_FALSE, sizeof(Vertex), at(offsetof(Vertex, position)));
    glVertexAttribPointer(Shader::Uv, 2, GL_FLOAT, GL_FALSE, sizeof(Vertex), at(offsetof(Vertex, uv)));
    glVertexAttribPointer(Shader::Tint, 4, GL_UNSIGNED_BYTE, GL_TRUE, sizeof(Vertex), at(offsetof(Vertex, tint)));
}
