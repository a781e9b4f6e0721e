#pragma once

#include "engine/assets/Asset.h"
#include "engine/drawing/Textures.h"
#include "engine/objects/Own.h"

#include <filesystem>
#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>

#include <glm/glm.hpp>

namespace Engine {

/// A typeface. All its measures are shares of the size in which it is written; one drawing of a letter serves all
/// sizes.
class Font final : public Asset {
public:
    struct Glyph {
        float advance = 0;  // to the next letter
        // The drawn part with its margin, from the pen's place on the line; y points up.
        glm::vec2 min{0};
        glm::vec2 max{0};
        TextureRegion region;  // distances to its edge
        bool isEmpty = true;
    };

    ~Font() override;

    /// Letters that it lacks come from the face that helps out.
    const Glyph& Get(char32_t letter) const;
    /// How much nearer a letter moves to the one before it.
    float Kerning(char32_t before, char32_t letter) const;
    float Ascent() const { return ascent; }
    float Descent() const { return descent; }

    /// Where the letter's edge lies among the distances, when it is grown by a share of the size.
    static float EdgeFor(float growth);
    /// The most by which letters can be grown.
    static constexpr float MostGrowth = 0.15f;

    /// The letter's square as an SVG, the letter white: for fonts whose letters are pictures. Empty when it has none.
    std::string DrawSvg(char32_t letter) const;

    static Own<Asset> ReadFile(const std::filesystem::path& file, const std::string& key);
    /// The one for everything short, in case none is named.
    static Ref<Font> Usual();

private:
    struct Face;

    bool Has(char32_t letter) const;
    /// Fills in the letter that the face has just loaded, with its edge moved out by so many dots.
    void Draw(Glyph& glyph, float heavier) const;

    std::unique_ptr<Face> face;
    float ascent = 0.8f;
    float descent = 0.2f;
    float stroke = 0.1f;  // how wide it draws an upright one
    mutable std::unordered_map<char32_t, Glyph> glyphs;
};

}  // namespace Engine
