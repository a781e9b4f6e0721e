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

/// A typeface. All measures are shares of the font size. Letters are kept as distance fields, so that one drawing
/// serves all sizes.
class Font final : public Asset {
public:
    struct Glyph {
        float advance = 0;  // to the next letter
        // The drawn area with its margin, relative to the pen's position on the baseline; y points up.
        glm::vec2 min{0};
        glm::vec2 max{0};
        TextureRegion region;  // a distance field
        bool isEmpty = true;
    };

    ~Font() override;

    /// Returns a letter's glyph. Letters that the font lacks come from a fallback font.
    const Glyph& Get(char32_t letter) const;
    /// Returns the extra space between two letters; negative if they move closer together.
    float Kerning(char32_t previous, char32_t letter) const;
    float Ascent() const { return ascent; }
    float Descent() const { return descent; }

    /// Returns the distance-field value of a letter's edge, when letters are grown by a share of the font size.
    static float EdgeFor(float growth);
    /// The largest growth that the distance fields allow.
    static constexpr float MaxGrowth = 0.15f;

    /// Returns a letter as a square SVG, in white, for icon fonts. Empty if the font lacks the letter.
    std::string DrawSvg(char32_t letter) const;

    static Own<Asset> ReadFile(const std::filesystem::path& file, const std::string& key);
    /// The default font, meant for short texts.
    static Ref<Font> Default();

private:
    struct Face;

    bool HasGlyph(char32_t letter) const;
    /// Fills in the letter that the face has just loaded, with its edge moved out by `emboldening` pixels.
    void RenderGlyph(Glyph& glyph, float emboldening) const;

    std::unique_ptr<Face> face;
    float ascent = 0.8f;
    float descent = 0.2f;
    float stemWidth = 0.1f;  // width of an upright stroke
    mutable std::unordered_map<char32_t, Glyph> glyphs;
};

}  // namespace Engine
