/*
 * Gathers the triangles of a frame into passes and batches, and draws them only if the frame
 * differs from the one drawn last. BeginPass opens a pass, SetClip, Add and AddQuad fill it, and
 * Send compares `_next` with `_shown`, uploads the buffers and lets Draw and Apply turn batches
 * into OpenGL calls. Vertices, indices and batches lie in order of arrival, while passes lie in
 * order of drawing. A pass must be open before anything is added, as Add and ClearPass work on the
 * one just before `_place`.
 */
#include "engine/render/Batcher.h"

#include "engine/render/GlContext.h"
#include "engine/render/TextureAtlas.h"

#include <algorithm>
#include <cmath>
#include <cstddef>
#include <cstring>
#include <glm/geometric.hpp>
#include <glm/gtc/type_ptr.hpp>
#include <glm/mat3x3.hpp>

Batcher::Batcher() : _context(GlContext::current) {
    glGenBuffers(2, _buffers);
}

Batcher::~Batcher() {
    // Buffer and program names mean something only in the context that made them. In a later
    // window the same numbers could belong to other objects.
    if (!_context || _context != GlContext::current) return;
    glDeleteBuffers(2, _buffers);
    for (const auto& [variant, shader] : _shaders) glDeleteProgram(shader.program);
}

void Batcher::BeginPass(const View& view) {
    // With passes A and B there, GoBeneath and then C and D give C, D, A, B. The batches aren't
    // moved: `firstBatch` finds them wherever they were appended.
    _next.passes.insert(_next.passes.begin() + std::ptrdiff_t(_place++), {view, _next.batches.size(), 0});
    // Where the pass starts is kept for ClearPass. A new chunk starts here too, so indices of this
    // pass count from its own first vertex.
    _firstVertex = _chunk = _next.vertexCount;
    _firstIndex = _next.indexCount;
    _clip = {};
}

void Batcher::ClearPass() {
    Pass& pass = _next.passes[_place - 1];
    // Cutting off the tail is enough, since the pass begun last owns the last batches, vertices
    // and indices.
    _next.batches.resize(pass.firstBatch);
    pass.batchCount = 0;
    _next.vertexCount = _chunk = _firstVertex;
    _next.indexCount = _firstIndex;
}

Batcher::Room Batcher::Add(const std::shared_ptr<GpuTexture>& texture, const State& state, int vertexCount,
                           int indexCount) {
    Frame& frame = _next;
    Pass& pass = frame.passes[_place - 1];
    // Indices have 16 bits, so a chunk holds 65,536 vertices. With 65,532 in it a quad still fits
    // and its last index is 65,535; with 65,534 the quad starts a new chunk and `first` becomes 0.
    const bool isChunkFull = frame.vertexCount + vertexCount - _chunk > 65536;
    if (isChunkFull) _chunk = frame.vertexCount;
    // The batch count is tested first: it keeps triangles from joining a batch of another pass,
    // and `back()` from being called on an empty list.
    if (pass.batchCount == 0 || isChunkFull || frame.batches.back().texture != texture ||
        !(frame.batches.back().state == state) || !(frame.batches.back().clip == _clip)) {
        frame.batches.push_back({texture, state, _clip, _chunk, frame.indexCount, 0});
        ++pass.batchCount;
    }
    frame.batches.back().indexCount += indexCount;
    // Growing to double the need makes it rare, but it moves the list, which is why an earlier
    // Room can't be used after the next call.
    const auto makeRoom = [](auto& list, std::size_t size) {
        if (list.size() < size) list.resize(size * 2);
    };
    makeRoom(frame.vertices, frame.vertexCount + vertexCount);
    makeRoom(frame.indices, frame.indexCount + indexCount);
    const Room room{&frame.vertices[frame.vertexCount], &frame.indices[frame.indexCount],
                    std::uint16_t(frame.vertexCount - _chunk)};
    frame.vertexCount += vertexCount;
    frame.indexCount += indexCount;
    return room;
}

void Batcher::AddQuad(const std::shared_ptr<GpuTexture>& texture, const State& state, const glm::mat4& transform,
                      glm::vec2 low, glm::vec2 high, glm::vec2 uvLow, glm::vec2 uvHigh, std::uint32_t tint) {
    const Room room = Add(texture, state, 4, 6);
    // The columns of the matrix are the quad's axes and its origin; the third is left out because
    // the quad is flat. With origin x 10, right (2, 0, 0) and `low.x` -1, the left side lies at 8.
    const glm::vec3 right(transform[0]), up(transform[1]), origin(transform[3]);
    const glm::vec3 left = origin + right * low.x, otherSide = origin + right * high.x;
    room.vertices[0] = {left + up * low.y, uvLow, tint};
    room.vertices[1] = {otherSide + up * low.y, {uvHigh.x, uvLow.y}, tint};
    room.vertices[2] = {otherSide + up * high.y, uvHigh, tint};
    room.vertices[3] = {left + up * high.y, {uvLow.x, uvHigh.y}, tint};
    // Two triangles share the diagonal from the lower left to the upper right corner, which saves
    // two vertices.
    static constexpr std::uint16_t kCorners[] = {0, 1, 2, 0, 2, 3};
    for (int i = 0; i < 6; ++i) room.indices[i] = std::uint16_t(room.first + kCorners[i]);
}

std::shared_ptr<GpuTexture> Batcher::PageForFlat() const {
    // Taking the page of the last batch lets flat colour join it, if state and clip agree too.
    const auto& batches = _next.batches;
    return !batches.empty() && batches.back().texture->isPage() ? batches.back().texture : TextureAtlas::AnyPage();
}

void Batcher::SetClip(const std::optional<glm::ivec4>& scissor, const std::optional<Mask>& mask) {
    // Counts for what is added afterwards; batches already there keep their own copy, and
    // BeginPass resets it.
    _clip = {scissor, mask};
}

bool Batcher::Frame::operator==(const Frame& other) const {
    const auto isSame = [](const auto& list, const auto& others, std::size_t count) {
        // Just the used part is compared, since old data may stand in the spare room behind it. An
        // empty list may have no memory at all, hence the test for 0.
        return count == 0 || std::memcmp(list.data(), others.data(), count * sizeof(list[0])) == 0;
    };
    // The counts must come before the vertices and indices, so that memcmp stays within both
    // lists. Textures are compared by pointer; `textureChanges` tells when their contents may
    // differ.
    return vertexCount == other.vertexCount && indexCount == other.indexCount &&
           textureChanges == other.textureChanges && passes == other.passes &&
           isSame(vertices, other.vertices, vertexCount) && isSame(indices, other.indices, indexCount) &&
           batches == other.batches;
}

bool Batcher::Send() {
    // Read at the end of the frame, so that textures made or filled while it was gathered count as
    // well.
    _next.textureChanges = GpuTexture::changes;
    const bool isNew = !(_next == _shown);
    if (isNew) {
        glBindBuffer(GL_ARRAY_BUFFER, _buffers[0]);
        glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(_next.vertexCount * sizeof(Vertex)), _next.vertices.data(),
                     GL_STREAM_DRAW);
        glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, _buffers[1]);
        glBufferData(GL_ELEMENT_ARRAY_BUFFER, GLsizeiptr(_next.indexCount * 2), _next.indices.data(), GL_STREAM_DRAW);
        for (int attribute : {Shader::Position, Shader::Uv, Shader::Tint}) glEnableVertexAttribArray(attribute);
        // Colours are already multiplied by their alpha, so the source is added as it is.
        glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
        for (const Pass& pass : _next.passes) Draw(pass);
        // Must follow the drawing, as Draw and IsShrunk read `_next`. Afterwards `_next` has the
        // older frame's lists, whose memory is used again.
        std::swap(_next, _shown);
    }
    _next.vertexCount = _next.indexCount = 0;
    _next.batches.clear();
    _next.passes.clear();
    _place = 0;
    return isNew;
}

// Whether a triangle shows its texture so small that one of the smaller versions looks better.
bool Batcher::IsShrunk(const Batch& batch, std::size_t triangle, const View& view) const {
    static constexpr float kMost = 2.14f;  // texels to a pixel, where Shader::Variant::sharper changes over
    if (!batch.texture->hasMipmaps()) return false;
    glm::vec2 texels[3], pixels[3];
    for (int corner = 0; corner < 3; ++corner) {
        // `triangle` is the place of its first index within the batch, and the index found there
        // counts from the chunk.
        const Vertex& vertex = _next.vertices[batch.chunk + _next.indices[batch.firstIndex + triangle + corner]];
        const glm::vec4 clip = view.projection * glm::vec4(vertex.position, 1);
        texels[corner] = vertex.uv * glm::vec2(batch.texture->size());
        // Dividing by w gives -1 to 1 across the view, so half its size turns that into pixels.
        // The shift to the corner is left out, as only distances matter.
        pixels[corner] = glm::vec2(clip) / clip.w * .5f * glm::vec2(view.size);
    }
    const auto isShrunk = [&](int a, int b) {
        // An edge of 300 texels on 100 pixels is shrunk, as 300 > 214; one of 200 texels isn't.
        // One such edge is enough for the triangle.
        return glm::distance(texels[a], texels[b]) > kMost * glm::distance(pixels[a], pixels[b]);
    };
    return isShrunk(0, 1) || isShrunk(1, 2) || isShrunk(2, 0);
}

void Batcher::Draw(const Pass& pass) {
    const View& view = pass.view;
    glBindFramebuffer(GL_FRAMEBUFFER, view.target ? view.target->gpu()->framebuffer() : 0);
    glViewport(0, 0, view.size.x, view.size.y);
    if (view.clear) {
        const Color& c = *view.clear;
        // The clear colour gets multiplied by its alpha to match what blending expects.
        glClearColor(c.r * c.a, c.g * c.a, c.b * c.a, c.a);
        glClear(GL_COLOR_BUFFER_BIT);
    }
    for (std::size_t i = 0; i < pass.batchCount; ++i) {
        const Batch& batch = _next.batches[pass.firstBatch + i];
        Apply(batch, view.projection);
        // Without a graphics card the search for the right version takes a third of a pixel's time.
        for (std::size_t first = 0, next; first < batch.indexCount; first = next) {
            const bool isShrunk = IsShrunk(batch, first, view);
            // Extends the run while the answer stays the same, so the order of triangles is kept.
            // Four shrunk triangles and two others make runs of 12 and 6 indices; a texture
            // without mipmaps gives a single run.
            for (next = first + 3; next < batch.indexCount && IsShrunk(batch, next, view) == isShrunk;) next += 3;
            // Between two versions nobody sees a step, and mixing them would cost each pixel a second look.
            if (batch.texture->hasMipmaps())
                glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, isShrunk ? GL_LINEAR_MIPMAP_NEAREST : GL_LINEAR);
            glDrawElements(GL_TRIANGLES, GLsizei(next - first), GL_UNSIGNED_SHORT,
                           reinterpret_cast<void*>((batch.firstIndex + first) * 2));
            ++drawCalls;
        }
    }
    // glClear obeys the scissor, so one left on would keep the next pass from clearing its whole
    // view.
    glDisable(GL_SCISSOR_TEST);
}

// Turns colours around the grey axis.
static glm::mat3 HueRotation(float degrees) {
    const float angle = glm::radians(degrees), c = std::cos(angle), s = std::sin(angle) / std::sqrt(3.0f);
    // The three add up to 1, so grey stays as it is. At 120 degrees `same` and `next` are 0 and
    // `previous` is 1: red turns to green, green to blue and blue to red.
    const float same = c + (1 - c) / 3, next = (1 - c) / 3 - s, previous = (1 - c) / 3 + s;
    return {same, previous, next, next, same, previous, previous, next, same};
}

void Batcher::Apply(const Batch& batch, const glm::mat4& projection) {
    const State& state = batch.state;
    const Clip& clip = batch.clip;
    const Shader::Variant variant{state.kind, clip.mask.has_value(), batch.texture->hasMipmaps()};
    // The shader is built when its variant first turns up and kept until the destructor.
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
        // Unit 0 must be active again, for the texture bound below and for the filter that Draw
        // sets on it.
        glActiveTexture(GL_TEXTURE0);
    }
    glBindTexture(GL_TEXTURE_2D, batch.texture->id());
    // OpenGL keeps this setting between batches, so both cases set it. With a mask, blending stays
    // on even for a picture that hides everything.
    if (state.hidesAll && !clip.mask) glDisable(GL_BLEND);
    else glEnable(GL_BLEND);

    if (clip.scissor) {
        glEnable(GL_SCISSOR_TEST);
        glScissor(clip.scissor->x, clip.scissor->y, clip.scissor->z, clip.scissor->w);
    } else {
        glDisable(GL_SCISSOR_TEST);
    }

    // OpenGL ES 2 can't add a base to the indices of a draw call, so the attributes start at the
    // chunk's first vertex instead.
    const std::size_t start = batch.chunk * sizeof(Vertex);
    const auto at = [start](std::size_t offset) { return reinterpret_cast<void*>(start + offset); };
    glVertexAttribPointer(Shader::Position, 3, GL_FLOAT, GL_FALSE, sizeof(Vertex), at(offsetof(Vertex, position)));
    glVertexAttribPointer(Shader::Uv, 2, GL_FLOAT, GL_FALSE, sizeof(Vertex), at(offsetof(Vertex, uv)));
    glVertexAttribPointer(Shader::Tint, 4, GL_UNSIGNED_BYTE, GL_TRUE, sizeof(Vertex), at(offsetof(Vertex, tint)));
}
