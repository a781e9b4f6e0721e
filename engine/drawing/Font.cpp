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

/// Knows most letters of Latin writing and signs of currencies. It is lighter than the others, so it is drawn heavier.
constexpr const char* HelpingFont = "Fonts/Quicksand-Bold";
constexpr int HelpingFontIsHeavierBy = 16;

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
    if (key.find(HelpingFont) != std::string::npos) font->heavier = HelpingFontIsHeavierBy;
    FT_Set_Pixel_Sizes(face, 0, DrawnSize);
    const auto unit = static_cast<float>(face->units_per_EM);
    font->ascent = static_cast<float>(face->ascender) / unit;
    font->descent = static_cast<float>(-face->descender) / unit;
    return font;
}

Ref<Font> Font::Usual() { return Assets::Load<Font>("Fonts/NanumSquareRoundEB"); }

float Font::EdgeFor(float growth) { return 0.5f - growth * DrawnSize / (2.0f * Spread); }

bool Font::Has(char32_t letter) const { return face->face && FT_Get_Char_Index(face->face, letter) != 0; }

float Font::Kerning(char32_t before, char32_t letter) const {
    auto* const type = face->face;
    if (!type || !FT_HAS_KERNING(type)) return 0;
    FT_Vector distance{};
    FT_Get_Kerning(
        type, FT_Get_Char_Index(type, before), FT_Get_Char_Index(type, letter), FT_KERNING_UNSCALED, &distance);
    return static_cast<float>(distance.x) / static_cast<float>(type->units_per_EM);
}

const Font::Glyph& Font::Get(char32_t letter) const {
    const auto [entry, isNew] = glyphs.try_emplace(letter);
    auto& glyph = entry->second;
    const bool isDrawn = glyph.isEmpty || glyph.region.texture != 0 || !Textures::IsReady();
    if (!isNew && isDrawn) return glyph;
    if (!face->face) {  // an empty frame stands in for every letter of a font that is missing
        glyph = {.advance = 0.6f, .min = {0.05f, 0}, .max = {0.55f, 0.7f}, .isEmpty = false};
        return glyph;
    }
    if (!Has(letter)) {
        const auto helper = Assets::TryLoad<Font>(HelpingFont);
        if (helper && helper != this && helper->Has(letter)) return glyph = helper->Get(letter);
    }
    if (FT_Load_Char(face->face, letter, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP) == 0) Draw(glyph);
    return glyph;
}

/// Fills in the letter that the face has just loaded.
void Font::Draw(Glyph& glyph) const {
    const auto* slot = face->face->glyph;
    constexpr float Unit = 1.0f / (64.0f * DrawnSize);
    glyph.advance = static_cast<float>(slot->linearHoriAdvance) / (65536.0f * DrawnSize);
    const auto& measures = slot->metrics;
    glyph.isEmpty = measures.width == 0 || measures.height == 0;
    if (glyph.isEmpty) return;
    glyph.min = glm::vec2(measures.horiBearingX, measures.horiBearingY - measures.height) * Unit;
    glyph.max = glm::vec2(measures.horiBearingX + measures.width, measures.horiBearingY) * Unit;
    if (!Textures::IsReady() || FT_Render_Glyph(face->face->glyph, FT_RENDER_MODE_SDF) != 0) return;

    const auto& bitmap = slot->bitmap;
    const glm::ivec2 size(static_cast<int>(bitmap.width), static_cast<int>(bitmap.rows));
    std::vector<std::uint8_t> distances;
    distances.reserve(static_cast<std::size_t>(size.x) * static_cast<std::size_t>(size.y));
    for (int y = 0; y < size.y; ++y) {
        const auto* row = bitmap.buffer + static_cast<std::ptrdiff_t>(y) * bitmap.pitch;
        for (int x = 0; x < size.x; ++x)
            distances.push_back(static_cast<std::uint8_t>(std::min(row[x] + heavier, 255)));
    }
    glyph.region = Textures::AddDistances(size, distances.data());
    const auto corner = glm::vec2(slot->bitmap_left, slot->bitmap_top - size.y) / float(DrawnSize);
    glyph.min = corner;
    glyph.max = corner + glm::vec2(size) / float(DrawnSize);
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
