#pragma once

#include "engine/drawing/Textures.h"
#include "engine/scene/RectTransform.h"

#include <array>
#include <cstdint>
#include <span>
#include <vector>

#include <boost/describe/enum.hpp>
#include <glm/glm.hpp>

namespace Engine {

class FrameChanges;

/// `Words` is text, `Light` is added to what lies behind it, and `Glow` is brighter than white if a `RendererFeature`
/// makes use of it, otherwise plain.
enum class FlatStyle : std::uint8_t { Plain, Greyscale, Words, Light, Glow };
BOOST_DESCRIBE_ENUM(FlatStyle, Plain, Greyscale, Words, Light, Glow)

/// Packs a colour, with components from 0 to 1, into four bytes.
std::uint32_t PackColor(glm::vec4 color);

/// A vertex of something flat.
struct FlatVertex {
    glm::vec2 position{0};
    std::uint32_t color = 0xffffffff;
    glm::vec2 uv{0};
    glm::vec2 extra{0};  // x: a letter's edge in its distance field, or lightening; y: 1 if holes cut through
};

/// Draws everything flat: canvases, sprites, particles, text in the world. Pieces are drawn in the order in which they
/// were added, and uploaded to the graphics card only after a change.
class Batch {
public:
    Batch() = default;
    ~Batch();
    Batch(const Batch&) = delete;
    Batch& operator=(const Batch&) = delete;

    void Clear();
    /// `clip` is in the same space as the vertices; null for none.
    void Add(
        std::span<const FlatVertex> vertices, std::span<const std::uint32_t> indices, TextureId texture,
        FlatStyle style = FlatStyle::Plain, const Rect* clip = nullptr);
    bool IsEmpty() const { return indices.empty(); }
    bool Glows() const { return glows; }

    void AddTo(FrameChanges& changes, const glm::mat4& toClip) const;
    /// Draws the pieces that reach into a part of clip space.
    void Draw(const glm::mat4& toClip, const Rect& part);
    /// The number of draw calls for the whole batch.
    int DrawCalls() const { return static_cast<int>(drawCalls.size()); }

private:
    static constexpr int MaxTextures = 8;

    struct Vertex {
        glm::vec2 position;
        std::uint32_t color;
        glm::vec2 uv;
        glm::vec2 extra;
        glm::vec4 clip;
        std::uint32_t kind;
    };
    /// The pieces of one draw call, which together use at most `MaxTextures` textures.
    struct DrawCall {
        std::size_t firstPiece;
        std::array<TextureId, MaxTextures> textures;
        std::size_t textureCount;
    };

    /// What one call of `Add` has added.
    struct Piece {
        std::size_t firstIndex;
        Rect bounds;
        std::uint64_t hash;
    };

    std::uint32_t SlotOf(TextureId texture);
    void Upload();
    /// Draws the pieces from `first` up to `end` that reach into `part`.
    void DrawPieces(std::size_t first, std::size_t end, const glm::mat4& toClip, const Rect& part) const;

    std::vector<Vertex> vertices;
    std::vector<std::uint32_t> indices;
    std::vector<DrawCall> drawCalls;
    std::vector<Piece> pieces;
    bool isUploaded = false;
    bool glows = false;
    unsigned vertexArray = 0, vertexBuffer = 0, indexBuffer = 0;
};

}  // namespace Engine
