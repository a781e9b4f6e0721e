#include "engine/drawing/Batch.h"

#include "engine/drawing/FrameChanges.h"
#include "engine/drawing/Shader.h"

#include <algorithm>
#include <cstddef>
#include <utility>

#include <epoxy/gl.h>

namespace Engine {
namespace {

Rect ToClip(const Rect& place, const glm::mat4& toClip) {
    const auto corner = glm::vec2(toClip * glm::vec4(place.min, 0, 1));
    return {corner, glm::vec2(toClip * glm::vec4(place.Max(), 0, 1)) - corner};
}

}  // namespace

std::uint32_t PackColor(glm::vec4 color) {
    const auto bytes = glm::uvec4(glm::clamp(color, 0.0f, 1.0f) * 255.0f + 0.5f);
    return bytes.r | bytes.g << 8 | bytes.b << 16 | bytes.a << 24;
}

Batch::~Batch() {
    if (!layout || !Textures::IsReady()) return;  // freed with the window
    glDeleteVertexArrays(1, &layout);
    glDeleteBuffers(1, &vertexBuffer);
    glDeleteBuffers(1, &indexBuffer);
}

void Batch::Clear() {
    vertices.clear();
    indices.clear();
    parts.clear();
    pieces.clear();
    isSent = glows = false;
}

std::uint32_t Batch::PlaceOf(TextureId texture) {
    if (!parts.empty()) {
        auto& [first, textures, count] = parts.back();
        const auto end = textures.begin() + static_cast<std::ptrdiff_t>(count);
        const auto found = std::find(textures.begin(), end, texture);
        if (found != end) return static_cast<std::uint32_t>(found - textures.begin());
        if (count < MaxTextures) {
            textures[count] = texture;
            return static_cast<std::uint32_t>(count++);
        }
    }
    parts.push_back({pieces.size(), {texture}, 1});
    return 0;
}

void Batch::Add(
    std::span<const FlatVertex> added, std::span<const std::uint32_t> addedIndices, TextureId texture, FlatStyle style,
    const Rect* clip) {
    if (addedIndices.empty()) return;
    constexpr float Everywhere = 1e9f;
    auto low = glm::vec2(Everywhere), high = -low;
    for (const auto& vertex : added) {
        low = glm::min(low, vertex.position);
        high = glm::max(high, vertex.position);
    }
    Rect place{low, high - low};
    if (clip) place = place.Overlap(*clip);
    if (place.size.x <= 0 || place.size.y <= 0) return;
    const auto bounds =
        clip ? glm::vec4(clip->min, clip->Max()) : glm::vec4(-Everywhere, -Everywhere, Everywhere, Everywhere);
    const auto kind = PlaceOf(texture) | static_cast<std::uint32_t>(style) << 8;
    const std::uint64_t looks[] = {
        AppearanceHash(added), AppearanceHash(addedIndices), AppearanceHash(std::span(&bounds, 1)),
        static_cast<std::uint64_t>(texture), static_cast<std::uint64_t>(style)};
    pieces.push_back({indices.size(), place, AppearanceHash(std::span(looks))});
    glows |= style == FlatStyle::Glow;
    const auto first = static_cast<std::uint32_t>(vertices.size());
    for (const auto& vertex : added) {
        vertices.push_back({vertex.position, vertex.color, vertex.uv, vertex.extra, bounds, kind});
    }
    for (const auto index : addedIndices) indices.push_back(first + index);
    isSent = false;
}

void Batch::AddTo(FrameChanges& changes, const glm::mat4& toClip) const {
    for (const auto& piece : pieces) changes.Add(ToClip(piece.place, toClip), piece.looks);
}

void Batch::Send() {
    if (!layout) {
        glGenVertexArrays(1, &layout);
        glGenBuffers(1, &vertexBuffer);
        glGenBuffers(1, &indexBuffer);
        glBindVertexArray(layout);
        glBindBuffer(GL_ARRAY_BUFFER, vertexBuffer);
        glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, indexBuffer);
        const auto field = [](GLuint place, GLint count, std::size_t offset) {
            glEnableVertexAttribArray(place);
            glVertexAttribPointer(
                place, count, GL_FLOAT, GL_FALSE, sizeof(Vertex), reinterpret_cast<const void*>(offset));
        };
        field(0, 2, offsetof(Vertex, position));
        field(2, 2, offsetof(Vertex, uv));
        field(3, 2, offsetof(Vertex, extra));
        field(4, 4, offsetof(Vertex, clip));
        glEnableVertexAttribArray(1);
        glVertexAttribPointer(
            1, 4, GL_UNSIGNED_BYTE, GL_TRUE, sizeof(Vertex), reinterpret_cast<const void*>(offsetof(Vertex, color)));
        glEnableVertexAttribArray(5);
        glVertexAttribIPointer(
            5, 1, GL_UNSIGNED_INT, sizeof(Vertex), reinterpret_cast<const void*>(offsetof(Vertex, kind)));
    }
    glBindVertexArray(layout);
    if (std::exchange(isSent, true)) return;
    const auto send = [](GLenum target, unsigned buffer, const auto& list) {
        glBindBuffer(target, buffer);
        glBufferData(target, static_cast<GLsizeiptr>(list.size() * sizeof(list[0])), list.data(), GL_DYNAMIC_DRAW);
    };
    send(GL_ARRAY_BUFFER, vertexBuffer, vertices);
    send(GL_ELEMENT_ARRAY_BUFFER, indexBuffer, indices);
}

void Batch::DrawPieces(std::size_t first, std::size_t end, const glm::mat4& toClip, const Rect& part) const {
    std::vector<GLsizei> counts;
    std::vector<const void*> starts;
    bool continues = false;
    for (auto i = first; i < end; ++i) {
        const auto& piece = pieces[i];
        const bool isMet = ToClip(piece.place, toClip).Meets(part);
        const auto next = i + 1 < pieces.size() ? pieces[i + 1].firstIndex : indices.size();
        if (isMet && !continues) {
            counts.push_back(0);
            starts.push_back(reinterpret_cast<const void*>(piece.firstIndex * sizeof(std::uint32_t)));
        }
        if (isMet) counts.back() += static_cast<GLsizei>(next - piece.firstIndex);
        continues = isMet;
    }
    if (counts.empty()) return;
    glMultiDrawElements(
        GL_TRIANGLES, counts.data(), GL_UNSIGNED_INT, starts.data(), static_cast<GLsizei>(counts.size()));
}

void Batch::Draw(const glm::mat4& toClip, const Rect& part) {
    if (indices.empty()) return;
    Send();
    for (std::size_t i = 0; i < parts.size(); ++i) {
        const auto& [firstPiece, textures, count] = parts[i];
        // Choosing among textures in the shader takes time, and most pictures share one.
        const int places = count == 1 ? 1 : count == 2 ? 2 : MaxTextures;
        auto& shader = Shader::Find("flat", places);
        shader.Use();
        shader.Set("toClip", toClip);
        shader.SetTextureUnits("textures", places);
        for (std::size_t place = 0; place < count; ++place) {
            glActiveTexture(static_cast<GLenum>(GL_TEXTURE0 + place));
            glBindTexture(GL_TEXTURE_2D, Textures::Handle(textures[place]));
        }
        DrawPieces(firstPiece, i + 1 < parts.size() ? parts[i + 1].firstPiece : pieces.size(), toClip, part);
    }
    glActiveTexture(GL_TEXTURE0);
}

}  // namespace Engine
