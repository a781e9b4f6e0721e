#include "engine/drawing/Font.h"

#include "engine/assets/Assets.h"
#include "engine/frame/Log.h"

#include <algorithm>
#include <cmath>
#include <vector>

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_MODULE_H

namespace Engine {
namespace {

constexpr int DrawnSize = 72;  // fine enough for the largest words on a screen
constexpr int Spread = 12;     // how far from a letter's edge distances are known

/// The library wants one object for all faces; it goes with the process.
FT_Library Library() {
    static const FT_Library library = [] {
        FT_Library made = nullptr;
        FT_Init_FreeType(&made);
        const FT_Int spread = Spread;
        FT_Property_Set(made, "sdf", "spread", &spread);
        FT_Property_Set(made, "bsdf", "spread", &spread);
        return made;
    }();
    return library;
}

}  // namespace

struct Font::Face {
    FT_Face face = nullptr;
    ~Face() {
        if (face) FT_Done_Face(face);
    }
};

Font::~Font() = default;

Own<Asset> Font::ReadFile(const std::filesystem::path& file, const std::string& key) {
    auto font = Make<Font>();
    font->face = std::make_unique<Face>();
    auto& face = font->face->face;
    if (FT_New_Face(Library(), file.c_str(), 0, &face) != 0) {
        Log::Error(key + ": the font can't be read");
        face = nullptr;
        return font;
    }
    FT_Set_Pixel_Sizes(face, 0, DrawnSize);
    const auto unit = static_cast<float>(face->units_per_EM);
    font->ascent = static_cast<float>(face->ascender) / unit;
    font->descent = static_cast<float>(-face->descender) / unit;
    return font;
}

Ref<Font> Font::Usual() { return Assets::Load<Font>("Fonts/NanumSquareRoundEB"); }

float Font::EdgeFor(float growth) { return 0.5f - growth * DrawnSize / (2.0f * Spread); }

const Font::Glyph& Font::Get(char32_t letter) const {
    const auto [entry, isNew] = glyphs.try_emplace(letter);
    auto& glyph = entry->second;
    const bool isDrawn = glyph.isEmpty || glyph.region.texture != 0 || !Textures::IsReady();
    if (!isNew && isDrawn) return glyph;
    if (!face->face) {  // an empty frame stands in for every letter of a font that is missing
        glyph = {.advance = 0.6f, .min = {0.05f, 0}, .max = {0.55f, 0.7f}, .isEmpty = false};
        return glyph;
    }
    auto* const type = face->face;
    if (FT_Load_Char(type, letter, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP) != 0) return glyph;
    const auto* slot = type->glyph;
    constexpr float Unit = 1.0f / (64.0f * DrawnSize);
    glyph.advance = static_cast<float>(slot->linearHoriAdvance) / (65536.0f * DrawnSize);
    const auto& measures = slot->metrics;
    glyph.isEmpty = measures.width == 0 || measures.height == 0;
    if (glyph.isEmpty) return glyph;
    glyph.min = glm::vec2(measures.horiBearingX, measures.horiBearingY - measures.height) * Unit;
    glyph.max = glm::vec2(measures.horiBearingX + measures.width, measures.horiBearingY) * Unit;
    if (!Textures::IsReady() || FT_Render_Glyph(type->glyph, FT_RENDER_MODE_SDF) != 0) return glyph;

    const auto& bitmap = slot->bitmap;
    const glm::ivec2 size(static_cast<int>(bitmap.width), static_cast<int>(bitmap.rows));
    std::vector<std::uint8_t> distances(static_cast<std::size_t>(size.x) * static_cast<std::size_t>(size.y));
    for (int y = 0; y < size.y; ++y) {
        std::copy_n(
            bitmap.buffer + static_cast<std::ptrdiff_t>(y) * bitmap.pitch, size.x, &distances[std::size_t(y) * size.x]);
    }
    glyph.region = Textures::AddDistances(size, distances.data());
    const auto corner = glm::vec2(slot->bitmap_left, slot->bitmap_top - size.y) / float(DrawnSize);
    glyph.min = corner;
    glyph.max = corner + glm::vec2(size) / float(DrawnSize);
    return glyph;
}

char32_t TakeCharacter(std::string_view& text) {
    constexpr char32_t Replacement = 0xfffd;
    const auto first = static_cast<unsigned char>(text.front());
    text.remove_prefix(1);
    if (first < 0x80) return first;
    const int more = first >= 0xf0 ? 3 : first >= 0xe0 ? 2 : first >= 0xc2 ? 1 : 0;
    if (more == 0 || first > 0xf4) return Replacement;
    char32_t character = first & (0x3f >> more);
    for (int i = 0; i < more; ++i) {
        if (text.empty() || (static_cast<unsigned char>(text.front()) & 0xc0) != 0x80) return Replacement;
        character = character << 6 | (static_cast<unsigned char>(text.front()) & 0x3f);
        text.remove_prefix(1);
    }
    return character;
}

}  // namespace Engine
