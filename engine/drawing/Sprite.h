#pragma once

#include "engine/assets/Asset.h"
#include "engine/drawing/Picture.h"
#include "engine/drawing/Textures.h"
#include "engine/objects/Own.h"

#include <filesystem>
#include <functional>
#include <string>
#include <vector>

#include <glm/glm.hpp>

namespace Engine {

/// A picture file (.svg or .png). An SVG is drawn again for each size in which it is shown, so it is always crisp.
///
/// An SVG's first element may say where it can be stretched: data-slices="top right bottom left".
class Sprite final : public Asset {
public:
    /// In the file's own pixels.
    glm::vec2 Size() const { return size; }

    /// The widths of the edges that are never stretched.
    struct Edges {
        float left = 0, bottom = 0, right = 0, top = 0;
        bool IsEmpty() const { return left + bottom + right + top == 0; }
    };
    const Edges& Slices() const { return slices; }

    /// Returns the picture as a texture, drawn finely enough for `scale` screen pixels per pixel of its own.
    TextureRegion Region(float scale) const;

    /// Draws the picture in memory, for code that reads its pixels.
    Picture Draw(float scale = 1) const;

    /// Whether the picture is just a white shape, which elements show in the colour of their text.
    bool IsStencil() const { return isStencil; }

    static Own<Asset> ReadFile(const std::filesystem::path& file, const std::string& key);
    /// Creates a sprite from the text of an SVG instead of a file.
    static Own<Sprite> FromSvg(std::string svg, bool isStencil);

private:
    struct CachedTexture {
        float scale;
        TextureRegion region;
    };

    /// Stores the SVG and reads its size and edges. Throws if it names no size.
    void SetSvg(std::string text);
    glm::ivec2 PixelSize(float scale) const;
    std::function<Picture()> MakePainter(glm::ivec2 pixelSize) const;

    glm::vec2 size{1};
    Edges slices;
    std::string svg, png;  // the file's contents, one of the two; drawn when needed
    Picture picture;       // used if both are empty
    bool isStencil = false;
    mutable std::vector<CachedTexture> textures;
    mutable int generation = 0;  // `Textures::PicturesGeneration` when `textures` was filled
};

}  // namespace Engine
