#include "engine/drawing/Font.h"

#include "engine/assets/Assets.h"
#include "engine/drawing/DistanceMap.h"
#include "engine/frame/Log.h"

#include <algorithm>
#include <cmath>
#include <initializer_list>
#include <string>
#include <vector>

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_OUTLINE_H

namespace Engine {
namespace {

constexpr int GlyphSize = 72;    // in pixels; fine enough for the largest text on a screen
constexpr int Spread = 12;       // how far from a letter's edge distances are stored, in pixels
constexpr int Oversampling = 4;  // distances are measured on a drawing this many times as large
constexpr int OversampledSize = Oversampling * GlyphSize;

/// The fallback font, with most Latin letters and currency signs.
constexpr const char* FallbackFont = "Fonts/Quicksand-Bold";

/// FreeType needs one library object for all faces; it is never released.
FT_Library Library() {
    static const FT_Library library = [] {
        FT_Library handle = nullptr;
        FT_Init_FreeType(&handle);
        return handle;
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
    FT_Set_Pixel_Sizes(face, 0, OversampledSize);
    const auto unitsPerEm = static_cast<float>(face->units_per_EM);
    font->ascent = static_cast<float>(face->ascender) / unitsPerEm;
    font->descent = static_cast<float>(-face->descender) / unitsPerEm;
    if (FT_Load_Char(face, U'l', FT_LOAD_NO_SCALE) == 0) {
        font->stemWidth = static_cast<float>(face->glyph->metrics.width) / unitsPerEm;
    }
    return font;
}

Ref<Font> Font::Default() { return Assets::Load<Font>("Fonts/NanumSquareRoundEB"); }

float Font::EdgeFor(float growth) { return 0.5f - growth * GlyphSize / (2.0f * Spread); }

bool Font::HasGlyph(char32_t letter) const { return face->face && FT_Get_Char_Index(face->face, letter) != 0; }

float Font::Kerning(char32_t previous, char32_t letter) const {
    auto* const ftFace = face->face;
    if (!ftFace || !FT_HAS_KERNING(ftFace)) return 0;
    FT_Vector distance{};
    FT_Get_Kerning(
        ftFace, FT_Get_Char_Index(ftFace, previous), FT_Get_Char_Index(ftFace, letter), FT_KERNING_UNSCALED, &distance);
    return static_cast<float>(distance.x) / static_cast<float>(ftFace->units_per_EM);
}

const Font::Glyph& Font::Get(char32_t letter) const {
    const auto [entry, isNew] = glyphs.try_emplace(letter);
    auto& glyph = entry->second;
    const bool isComplete = glyph.isEmpty || glyph.region.texture != 0 || !Textures::IsReady();
    if (!isNew && isComplete) return glyph;
    if (!face->face) {  // a plain box stands in for every letter of a missing font
        glyph = {.advance = 0.6f, .min = {0.05f, 0}, .max = {0.55f, 0.7f}, .isEmpty = false};
        return glyph;
    }
    // The default font puts the ellipsis at half height, as in Korean, so it comes from the fallback font.
    const auto* source = this;
    if (!HasGlyph(letter) || letter == U'…') {
        const auto fallback = Assets::TryLoad<Font>(FallbackFont);
        if (fallback && fallback->HasGlyph(letter)) source = fallback.Get();
    }
    if (FT_Load_Char(source->face->face, letter, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP) == 0) {
        source->RenderGlyph(glyph, (stemWidth - source->stemWidth) / 2 * GlyphSize);
    }
    return glyph;
}

std::string Font::DrawSvg(char32_t letter) const {
    auto* const ftFace = face->face;
    if (!ftFace || !HasGlyph(letter) || FT_Load_Char(ftFace, letter, FT_LOAD_NO_SCALE) != 0) return {};
    struct Pen {
        long emSize;
        std::string path;
        int Append(const char* command, std::initializer_list<const FT_Vector*> points) {
            path += command;
            for (const auto* point : points) {
                path.append(std::to_string(point->x)).append(" ").append(std::to_string(emSize - point->y)).append(" ");
            }
            return 0;
        }
    };
    using Point = const FT_Vector*;
    static constexpr auto PenOf = [](void* pen) -> Pen& { return *static_cast<Pen*>(pen); };
    constexpr FT_Outline_Funcs Functions{
        .move_to = [](Point to, void* pen) { return PenOf(pen).Append("M", {to}); },
        .line_to = [](Point to, void* pen) { return PenOf(pen).Append("L", {to}); },
        .conic_to = [](Point control, Point to, void* pen) { return PenOf(pen).Append("Q", {control, to}); },
        .cubic_to = [](Point control, Point control2, Point to,
                       void* pen) { return PenOf(pen).Append("C", {control, control2, to}); },
        .shift = 0,
        .delta = 0};
    Pen pen{ftFace->units_per_EM, {}};
    FT_Outline_Decompose(&ftFace->glyph->outline, &Functions, &pen);
    const auto square = std::to_string(pen.emSize);
    return "<svg xmlns=\"http://www.w3.org/2000/svg\" width=\"96\" height=\"96\" viewBox=\"0 0 " + square + " " +
           square + "\"><path fill=\"#fff\" d=\"" + pen.path + "Z\"/></svg>";
}

void Font::RenderGlyph(Glyph& glyph, float emboldening) const {
    const auto* slot = face->face->glyph;
    constexpr float Unit = 1.0f / (64.0f * OversampledSize);
    glyph.advance = static_cast<float>(slot->linearHoriAdvance) / (65536.0f * OversampledSize);
    const auto& metrics = slot->metrics;
    glyph.isEmpty = metrics.width == 0 || metrics.height == 0;
    if (glyph.isEmpty) return;
    glyph.min = glm::vec2(metrics.horiBearingX, metrics.horiBearingY - metrics.height) * Unit;
    glyph.max = glm::vec2(metrics.horiBearingX + metrics.width, metrics.horiBearingY) * Unit;
    if (!Textures::IsReady() || FT_Render_Glyph(face->face->glyph, FT_RENDER_MODE_NORMAL) != 0) return;

    const auto& bitmap = slot->bitmap;
    const glm::ivec2 bitmapSize(static_cast<int>(bitmap.width), static_cast<int>(bitmap.rows));
    constexpr int Margin = Oversampling * Spread;
    Coverage shape((bitmapSize + 2 * Margin + Oversampling - 1) / Oversampling * Oversampling);
    for (int y = 0; y < bitmapSize.y; ++y) {
        const auto* row = bitmap.buffer + static_cast<std::ptrdiff_t>(y) * bitmap.pitch;
        for (int x = 0; x < bitmapSize.x; ++x) shape.At(x + Margin, y + Margin) = static_cast<float>(row[x]) / 255;
    }
    const auto size = shape.size;
    glyph.region = Textures::AddDistanceField(size / Oversampling, [shape = std::move(shape), emboldening] {
        std::vector<std::uint8_t> distances;
        for (const float distance : DistancesToEdge(shape, Oversampling)) {
            const float value = 0.5f + (distance + emboldening) / (2 * Spread);
            distances.push_back(static_cast<std::uint8_t>(std::clamp(value, 0.0f, 1.0f) * 255 + 0.5f));
        }
        return distances;
    });
    const auto topLeft = glm::vec2(slot->bitmap_left - Margin, slot->bitmap_top + Margin);
    glyph.min = glm::vec2(topLeft.x, topLeft.y - static_cast<float>(size.y)) / float(OversampledSize);
    glyph.max = glm::vec2(topLeft.x + static_cast<float>(size.x), topLeft.y) / float(OversampledSize);
}

}  // namespace Engine
