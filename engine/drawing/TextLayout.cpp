#include "engine/drawing/TextLayout.h"

#include "engine/fields/Fields.h"
#include "engine/values/Characters.h"
#include "engine/values/Numbers.h"

#include <algorithm>
#include <cmath>

namespace Engine {
namespace {

/// Moves the text down so that capitals are in the middle of their line; a share of the font size.
constexpr float BaselineShift = 0.06f;
/// The distance between tab stops, in font sizes.
constexpr float TabWidth = 2.8f;
/// A longer text reads better in a block.
constexpr std::size_t MaxBalancedLines = 4;

}  // namespace

TextLayout::TextLayout(std::string_view text, const TextStyle& textStyle, const TextFrame& frame)
    : style(textStyle), byteCount(text.size()) {
    if (!style.font) style.font = Font::Default();
    Parse(text, frame.isRich);
    fontSize = style.size;
    BreakLines(frame, fontSize);
    if (frame.minSize > 0) Shrink(frame);
    if (frame.isBalanced && frame.wraps && lines.size() > 1 && lines.size() <= MaxBalancedLines && !isWordSplit)
        Balance(frame);
    PositionLetters(frame);
}

void TextLayout::Parse(std::string_view text, bool isRich) {
    letterStyles.push_back({.font = style.font, .color = style.color});
    std::vector<LetterStyle> openStyles{letterStyles[0]};
    const auto fullText = text;
    while (!text.empty()) {
        const auto byte = fullText.size() - text.size();
        if (isRich && text.front() == '<') {
            const auto end = text.find('>');
            if (end != std::string_view::npos && ParseTag(text.substr(1, end - 1), openStyles)) {
                text.remove_prefix(end + 1);
                letterStyles.push_back(openStyles.back());
                continue;
            }
        }
        const auto character = TakeCharacter(text);
        if (character != '\r') letters.push_back({character, byte, static_cast<int>(letterStyles.size()) - 1});
    }
}

bool TextLayout::ParseTag(std::string_view tag, std::vector<LetterStyle>& openStyles) {
    if (tag.starts_with('/')) {
        constexpr std::string_view ClosingTags[] = {"/b", "/color", "/size", "/link"};
        if (std::ranges::find(ClosingTags, tag) == std::end(ClosingTags) || openStyles.size() == 1) return false;
        openStyles.pop_back();
        return true;
    }
    auto letterStyle = openStyles.back();
    const auto equals = tag.find('=');
    const auto name = tag.substr(0, equals);
    const auto value = equals == std::string_view::npos ? std::string_view() : tag.substr(equals + 1);
    if (tag == "b") {
        letterStyle.font = Font::Default();
    } else if (name == "color") {
        const auto color = ParseColor(value);
        if (!color) return false;
        letterStyle.color = *color;
    } else if (name == "size" && value.ends_with('%')) {
        const auto percentage = ParseNumber<float>(value.substr(0, value.size() - 1));
        if (!percentage) return false;
        letterStyle.scale = *percentage / 100;
    } else if (name == "link" && !value.empty()) {
        letterStyle.link = static_cast<int>(links.size());
        links.emplace_back(value);
    } else {
        return false;
    }
    openStyles.push_back(letterStyle);
    return true;
}

void TextLayout::EndLine(std::size_t first, std::size_t end, float width) {
    float scale = first == end ? 1 : 0;
    for (auto i = first; i < end; ++i)
        scale = std::max(scale, letterStyles[static_cast<std::size_t>(letters[i].styleIndex)].scale);
    lines.push_back({first, end, width, scale});
}

float TextLayout::Height(float size) const {
    float height = size * lines.front().scale;
    for (std::size_t i = 1; i < lines.size(); ++i) height += size * lines[i].scale * style.lineHeight;
    return height;
}

float TextLayout::MeasureLetter(std::size_t index, bool isFirst, float size) {
    auto& letter = letters[index];
    const auto& letterStyle = letterStyles[static_cast<std::size_t>(letter.styleIndex)];
    letter.advance = (letterStyle.font->Get(letter.character).advance + style.spacing) * letterStyle.scale * size;
    if (isFirst) return 0;
    auto& previous = letters[index - 1];
    if (previous.styleIndex != letter.styleIndex || previous.character == ' ') return 0;
    const float kerning = letterStyle.font->Kerning(previous.character, letter.character) * letterStyle.scale * size;
    previous.advance += kerning;
    return kerning;
}

void TextLayout::BreakLines(const TextFrame& frame, float size) {
    lines.clear();
    isWordSplit = false;
    const float maxWidth = frame.wraps && frame.area.x > 0 ? frame.area.x + 0.01f : std::numeric_limits<float>::max();
    std::size_t first = 0, afterSpace = 0;
    float x = 0, xAfterSpace = 0, widthAtSpace = 0;
    for (std::size_t i = 0; i < letters.size(); ++i) {
        auto& letter = letters[i];
        if (letter.character == '\n') {
            letter.advance = 0;
            letter.pen.x = x;
            EndLine(first, i, x);
            first = afterSpace = i + 1;
            x = xAfterSpace = 0;
            continue;
        }
        x += MeasureLetter(i, i == first, size);
        if (letter.character == '\t') {
            const float stop = TabWidth * size;
            letter.advance = (std::floor(x / stop + 0.001f) + 1) * stop - x;
        }
        if (letter.character == ' ' || letter.character == '\t') {
            widthAtSpace = x;
            letter.pen.x = x;
            x += letter.advance;
            afterSpace = i + 1;
            xAfterSpace = x;
            continue;
        }
        if (x + letter.advance > maxWidth && i > first) {
            if (afterSpace > first) {
                EndLine(first, afterSpace, widthAtSpace);
                first = afterSpace;
                for (auto j = first; j < i; ++j) letters[j].pen.x -= xAfterSpace;
                x -= xAfterSpace;
            } else {
                isWordSplit = true;
                EndLine(first, i, x);
                first = i;
                x = 0;
            }
            afterSpace = first;
            xAfterSpace = 0;
        }
        letter.pen.x = x;
        x += letter.advance;
    }
    EndLine(first, letters.size(), x);
}

void TextLayout::Shrink(const TextFrame& frame) {
    const auto fits = [&](float size) {
        BreakLines(frame, size);
        float width = 0;
        for (const auto& line : lines) width = std::max(width, line.width);
        return !isWordSplit && width <= frame.area.x + 0.5f && Height(size) <= frame.area.y + 0.5f;
    };
    if (fits(fontSize)) return;
    float low = std::min(frame.minSize, fontSize), high = fontSize;
    while (high - low > 0.5f) {
        const float middle = (low + high) / 2;
        (fits(middle) ? low : high) = middle;
    }
    fontSize = low;
    BreakLines(frame, fontSize);
}

void TextLayout::Balance(TextFrame frame) {
    const auto count = lines.size();
    float low = frame.area.x / 2, high = frame.area.x;
    while (high - low > fontSize / 4) {
        frame.area.x = (low + high) / 2;
        BreakLines(frame, fontSize);
        (lines.size() == count && !isWordSplit ? high : low) = frame.area.x;
    }
    frame.area.x = high;
    BreakLines(frame, fontSize);
}

void TextLayout::PositionLetters(const TextFrame& frame) {
    size = {0, Height(fontSize)};
    float top = frame.verticalAlign == TextVerticalAlign::Top      ? frame.area.y / 2
                : frame.verticalAlign == TextVerticalAlign::Bottom ? size.y - frame.area.y / 2
                                                                   : size.y / 2;
    const float ascent = style.font->Ascent(), descent = style.font->Descent();
    const float toBaseline = (1 - ascent - descent) / 2 + ascent + BaselineShift;
    for (std::size_t i = 0; i < lines.size(); ++i) {
        auto& line = lines[i];
        const float lineSize = fontSize * line.scale;
        size.x = std::max(size.x, line.width);
        if (i > 0) top -= lineSize * (style.lineHeight - 1);
        line.baseline = top - toBaseline * lineSize;
        top -= lineSize;
        line.left = frame.align == TextAlign::Left    ? -frame.area.x / 2
                    : frame.align == TextAlign::Right ? frame.area.x / 2 - line.width
                                                      : -line.width / 2;
        const auto end = std::min(line.end + 1, letters.size());  // including the line break, where a caret can be
        for (auto letter = line.first; letter < end; ++letter) {
            if (letter == line.end && letters[letter].character != '\n') break;
            letters[letter].pen = {letters[letter].pen.x + line.left, line.baseline};
        }
    }
}

void TextLayout::ForEachQuad(const std::function<void(const Quad&)>& draw, int visible) const {
    const auto count = std::min(letters.size(), static_cast<std::size_t>(std::max(visible, 0)));
    const auto drawPass = [&](float growth, float shadowOffset, const glm::vec4* color) {
        const float edge = Font::EdgeFor(std::min(growth, Font::MaxGrowth));
        for (std::size_t i = 0; i < count; ++i) {
            const auto& letter = letters[i];
            if (letter.character == '\n' || letter.character == '\t') continue;
            const auto& letterStyle = letterStyles[static_cast<std::size_t>(letter.styleIndex)];
            const auto& glyph = letterStyle.font->Get(letter.character);
            if (glyph.isEmpty) continue;
            const float scale = fontSize * letterStyle.scale;
            const auto corner = letter.pen + glyph.min * scale - glm::vec2(0, shadowOffset * fontSize);
            auto quadColor = color ? *color : letterStyle.color;
            if (color) quadColor.a *= letterStyle.color.a;
            draw({{corner, (glyph.max - glyph.min) * scale}, glyph.region, quadColor, edge});
        }
    };
    if (style.outline > 0) {
        const float growth = std::max(style.growth, style.outline);
        if (style.shadow != 0) drawPass(growth, style.shadow, &style.outlineColor);
        drawPass(growth, 0, &style.outlineColor);
    }
    drawPass(style.growth, 0, nullptr);
}

Rect TextLayout::BoundsOf(const Line& line) const {
    const float height = fontSize * line.scale * style.lineHeight;
    return {{line.left, line.baseline - height * 0.3f}, {line.width, height}};
}

std::string_view TextLayout::LinkAt(glm::vec2 point) const {
    for (const auto& line : lines) {
        const auto bounds = BoundsOf(line);
        if (point.y < bounds.min.y || point.y >= bounds.Max().y) continue;
        for (auto i = line.first; i < line.end; ++i) {
            const auto& letter = letters[i];
            const int link = letterStyles[static_cast<std::size_t>(letter.styleIndex)].link;
            if (link >= 0 && point.x >= letter.pen.x && point.x < letter.pen.x + letter.advance) {
                return links[static_cast<std::size_t>(link)];
            }
        }
    }
    return {};
}

Rect TextLayout::CaretAt(std::size_t byte) const {
    if (lines.empty()) return {};
    auto pen = glm::vec2(lines.back().left, lines.back().baseline);
    const auto letter = std::ranges::find_if(letters, [&](const auto& one) { return one.byte >= byte; });
    if (letter != letters.end()) {
        pen = letter->pen;
    } else if (lines.back().first < letters.size()) {
        pen.x = letters.back().pen.x + letters.back().advance;
    }
    return {pen - glm::vec2(0, fontSize * 0.22f), {std::max(fontSize * 0.06f, 1.0f), fontSize * 1.05f}};
}

std::size_t TextLayout::ByteAt(glm::vec2 point) const {
    const Line* nearest = nullptr;
    float distance = std::numeric_limits<float>::max();
    for (const auto& line : lines) {
        const float lineDistance = std::abs(point.y - BoundsOf(line).Center().y);
        if (lineDistance < distance) distance = lineDistance, nearest = &line;
    }
    if (!nearest) return 0;
    for (auto i = nearest->first; i < nearest->end; ++i) {
        if (point.x < letters[i].pen.x + letters[i].advance / 2) return letters[i].byte;
    }
    return nearest->end < letters.size() ? letters[nearest->end].byte : byteCount;
}

}  // namespace Engine
