#include "engine/drawing/Batch.h"

#include "engine/drawing/FrameChanges.h"
#include "engine/drawing/Shader.h"

#include <algorithm>
#include <cstddef>
#include <utility>

#include <epoxy/gl.h>

namespace Engine {
namespace {

Rect ToClip(const Rect& rectangle, const glm::mat4& toClip) {
    const auto corner = glm::vec2(toClip * glm::vec4(rectangle.min, 0, 1));
    return {corner, glm::vec2(toClip * glm::vec4(rectangle.Max(), 0, 1)) - corner};
}

}  // namespace

std::uint32_t PackColor(glm::vec4 color) {
    const auto bytes = glm::uvec4(glm::clamp(color, 0.0f, 1.0f) * 255.0f + 0.5f);
    return bytes.r | bytes.g << 8 | bytes.b << 16 | bytes.a << 24;
}

Batch::~Batch() {
    if (!vertexArray || !Textures::IsReady()) return;  // freed with the window
    glDeleteVertexArrays(1, &vertexArray);
    glDeleteBuffers(1, &vertexBuffer);
    glDeleteBuffers(1, &indexBuffer);
}

void Batch::Clear() {
    vertices.clear();
    indices.clear();
    drawCalls.clear();
    pieces.clear();
    isUploaded = glows = false;
}

std::uint32_t Batch::SlotOf(TextureId texture) {
    if (!drawCalls.empty()) {
        auto& [first, textures, count] = drawCalls.back();
        const auto end = textures.begin() + static_cast<std::ptrdiff_t>(count);
        const auto found = std::find(textures.begin(), end, texture);
        if (found != end) return static_cast<std::uint32_t>(found - textures.begin());
        if (count < MaxTextures) {
            textures[count] = texture;
            return static_cast<std::uint32_t>(count++);
        }
    }
    drawCalls.push_back({pieces.size(), {texture}, 1});
    return 0;
}

void Batch::Add(
    std::span<const FlatVertex> added, std::span<const std::uint32_t> addedIndices, TextureId texture, FlatStyle style,
    const Rect* clip) {
    if (addedIndices.empty()) return;
    constexpr float Unbounded = 1e9f;
    auto low = glm::vec2(Unbounded), high = -low;
    for (const auto& vertex : added) {
        low = glm::min(low, vertex.position);
        high = glm::max(high, vertex.position);
    }
    Rect bounds{low, high - low};
    if (clip) bounds = bounds.Intersection(*clip);
    if (bounds.size.x <= 0 || bounds.size.y <= 0) return;
    const auto clipBounds =
        clip ? glm::vec4(clip->min, clip->Max()) : glm::vec4(-Unbounded, -Unbounded, Unbounded, Unbounded);
    const auto kind = SlotOf(texture) | static_cast<std::uint32_t>(style) << 8;
    const std::uint64_t hashes[] = {
        AppearanceHash(added), AppearanceHash(addedIndices), AppearanceHash(std::span(&clipBounds, 1)),
        static_cast<std::uint64_t>(texture), static_cast<std::uint64_t>(style)};
    pieces.push_back({indices.size(), bounds, AppearanceHash(std::span(hashes))});
    glows |= style == FlatStyle::Glow;
    const auto first = static_cast<std::uint32_t>(vertices.size());
    for (const auto& vertex : added) {
        vertices.push_back({vertex.position, vertex.color, vertex.uv, vertex.extra, clipBounds, kind});
    }
    for (const auto index : addedIndices) indices.push_back(first + index);
    isUploaded = false;
}

void Batch::AddTo(FrameChanges& changes, const glm::mat4& toClip) const {
    for (const auto& piece : pieces) changes.Add(ToClip(piece.bounds, toClip), piece.hash);
}

void Batch::Upload() {
    if (!vertexArray) {
        glGenVertexArrays(1, &vertexArray);
        glGenBuffers(1, &vertexBuffer);
        glGenBuffers(1, &indexBuffer);
        glBindVertexArray(vertexArray);
        glBindBuffer(GL_ARRAY_BUFFER, vertexBuffer);
        glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, indexBuffer);
        const auto attribute = [](GLuint location, GLint count, std::size_t offset) {
            glEnableVertexAttribArray(location);
            glVertexAttribPointer(
                location, count, GL_FLOAT, GL_FALSE, sizeof(Vertex), reinterpret_cast<const void*>(offset));
        };
        attribute(0, 2, offsetof(Vertex, position));
        attribute(2, 2, offsetof(Vertex, uv));
        attribute(3, 2, offsetof(Vertex, extra));
        attribute(4, 4, offsetof(Vertex, clip));
        glEnableVertexAttribArray(1);
        glVertexAttribPointer(
            1, 4, GL_UNSIGNED_BYTE, GL_TRUE, sizeof(Vertex), reinterpret_cast<const void*>(offsetof(Vertex, color)));
        glEnableVertexAttribArray(5);
        glVertexAttribIPointer(
            5, 1, GL_UNSIGNED_INT, sizeof(Vertex), reinterpret_cast<const void*>(offsetof(Vertex, kind)));
    }
    glBindVertexArray(vertexArray);
    if (std::exchange(isUploaded, true)) return;
    const auto upload = [](GLenum target, unsigned buffer, const auto& list) {
        glBindBuffer(target, buffer);
        glBufferData(target, static_cast<GLsizeiptr>(list.size() * sizeof(list[0])), list.data(), GL_DYNAMIC_DRAW);
    };
    upload(GL_ARRAY_BUFFER, vertexBuffer, vertices);
    upload(GL_ELEMENT_ARRAY_BUFFER, indexBuffer, indices);
}

void Batch::DrawPieces(std::size_t first, std::size_t end, const glm::mat4& toClip, const Rect& part) const {
    std::vector<GLsizei> counts;
    std::vector<const void*> offsets;
    bool isContinued = false;
    for (auto i = first; i < end; ++i) {
        const auto& piece = pieces[i];
        const bool isVisible = ToClip(piece.bounds, toClip).Intersects(part);
        const auto next = i + 1 < pieces.size() ? pieces[i + 1].firstIndex : indices.size();
        if (isVisible && !isContinued) {
            counts.push_back(0);
            offsets.push_back(reinterpret_cast<const void*>(piece.firstIndex * sizeof(std::uint32_t)));
        }
        if (isVisible) counts.back() += static_cast<GLsizei>(next - piece.firstIndex);
        isContinued = isVisible;
    }
    if (counts.empty()) return;
    glMultiDrawElements(
        GL_TRIANGLES, counts.data(), GL_UNSIGNED_INT, offsets.data(), static_cast<GLsizei>(counts.size()));
}

void Batch::Draw(const glm::mat4& toClip, const Rect& part) {
    if (indices.empty()) return;
    Upload();
    for (std::size_t i = 0; i < drawCalls.size(); ++i) {
        const auto& [firstPiece, textures, count] = drawCalls[i];
        // Choosing among textures in the shader takes time, and most pictures share one.
        const int slotCount = count == 1 ? 1 : count == 2 ? 2 : MaxTextures;
        auto& shader = Shader::Find("flat", slotCount);
        shader.Use();
        shader.Set("toClip", toClip);
        shader.SetTextureUnits("textures", slotCount);
        for (std::size_t slot = 0; slot < count; ++slot) {
            glActiveTexture(static_cast<GLenum>(GL_TEXTURE0 + slot));
            glBindTexture(GL_TEXTURE_2D, Textures::Handle(textures[slot]));
        }
        DrawPieces(firstPiece, i + 1 < drawCalls.size() ? drawCalls[i + 1].firstPiece : pieces.size(), toClip, part);
    }
    glActiveTexture(GL_TEXTURE0);
}

}  // namespace Engine
