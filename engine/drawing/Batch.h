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

/// What glows is brighter than white wherever a `RendererFeature` makes light of that, and plain elsewhere.
enum class FlatStyle : std::uint8_t { Plain, Greyscale, Words, Light, Glow };
BOOST_DESCRIBE_ENUM(FlatStyle, Plain, Greyscale, Words, Light, Glow)

/// Four numbers from 0 to 1 in four bytes.
std::uint32_t PackColor(glm::vec4 color);

/// A corner of something flat.
struct FlatVertex {
    glm::vec2 position{0};
    std::uint32_t color = 0xffffffff;
    glm::vec2 uv{0};
    glm::vec2 extra{0};  // of words: where their edge lies; of others: how much nearer to white they are
};

/// The one way in which flat things are drawn: canvases, sprites, particles, words in the world. Pieces are drawn in
/// the order in which they were added; what doesn't change is not sent to the graphics card again.
class Batch {
public:
    Batch() = default;
    ~Batch();
    Batch(Batch&& other) noexcept;
    Batch& operator=(Batch&&) = delete;

    void Clear();
    /// `clip` is in the same space as the corners; null for none.
    void Add(
        std::span<const FlatVertex> vertices, std::span<const std::uint32_t> indices, TextureId texture,
        FlatStyle style = FlatStyle::Plain, const Rect* clip = nullptr);
    bool IsEmpty() const { return indices.empty(); }
    bool Glows() const { return glows; }

    void AddTo(FrameChanges& changes, const glm::mat4& toClip) const;
    /// What reaches into a part of clip space.
    void Draw(const glm::mat4& toClip, const Rect& part);
    /// How often drawing all of it has to call the graphics card.
    int DrawCalls() const { return static_cast<int>(parts.size()); }

private:
    static constexpr int Places = 8;

    struct Vertex {
        glm::vec2 position;
        std::uint32_t color;
        glm::vec2 uv;
        glm::vec2 extra;
        glm::vec4 clip;
        std::uint32_t kind;
    };
    /// What one call draws: as many pieces as have their textures in the places.
    struct Part {
        std::size_t firstPiece;
        std::array<TextureId, Places> textures;
        std::size_t textureCount;
    };

    /// What was added in one go.
    struct Piece {
        std::size_t firstIndex;
        Rect place;
        std::uint64_t looks;
    };

    std::uint32_t PlaceOf(TextureId texture);
    void Send();
    /// Draws the pieces between two of them that reach into that part.
    void DrawPieces(std::size_t first, std::size_t end, const glm::mat4& toClip, const Rect& part) const;

    std::vector<Vertex> vertices;
    std::vector<std::uint32_t> indices;
    std::vector<Part> parts;
    std::vector<Piece> pieces;
    bool isSent = false;
    bool glows = false;
    unsigned layout = 0, vertexBuffer = 0, indexBuffer = 0;
};

}  // namespace Engine
