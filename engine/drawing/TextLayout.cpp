#include "engine/drawing/TextLayout.h"

#include "engine/fields/Fields.h"
#include "engine/values/Characters.h"
#include "engine/values/Numbers.h"

#include <algorithm>
#include <cmath>

namespace Engine {
namespace {

/// Moves the text down so that capitals are in the middle of their line; a share of the font size.
constexpr float Lowering = 0.06f;
/// The distance between tab stops, in font sizes.
constexpr float TabWidth = 2.8f;
/// A longer text reads better in a block.
constexpr std::size_t MaxBalancedLines = 4;

}  // namespace

TextLayout::TextLayout(std::string_view text, const TextStyle& textStyle, const TextFrame& frame)
    : style(textStyle), length(text.size()) {
    if (!style.font) style.font = Font::Default();
    Read(text, frame.isRich);
    writtenSize = style.size;
    Break(frame, writtenSize);
    if (frame.leastSize > 0) Shrink(frame);
    if (frame.isEven && frame.wraps && lines.size() > 1 && lines.size() <= MaxBalancedLines && !isWordTorn)
        Balance(frame);
    Place(frame);
}

void TextLayout::Read(std::string_view text, bool isRich) {
    looks.push_back({.font = style.font, .color = style.color});
    std::vector<Look> open{looks[0]};
    const auto whole = text;
    while (!text.empty()) {
        const auto byte = whole.size() - text.size();
        if (isRich && text.front() == '<') {
            const auto end = text.find('>');
            if (end != std::string_view::npos && ReadMark(text.substr(1, end - 1), open)) {
                text.remove_prefix(end + 1);
                looks.push_back(open.back());
                continue;
            }
        }
        const auto character = TakeCharacter(text);
        if (character != '\r') letters.push_back({character, byte, static_cast<int>(looks.size()) - 1});
    }
}

bool TextLayout::ReadMark(std::string_view mark, std::vector<Look>& open) {
    if (mark.starts_with('/')) {
        constexpr std::string_view Known[] = {"/b", "/color", "/size", "/link"};
        if (std::ranges::find(Known, mark) == std::end(Known) || open.size() == 1) return false;
        open.pop_back();
        return true;
    }
    auto look = open.back();
    const auto equals = mark.find('=');
    const auto name = mark.substr(0, equals);
    const auto value = equals == std::string_view::npos ? std::string_view() : mark.substr(equals + 1);
    if (mark == "b") {
        look.font = Font::Default();
    } else if (name == "color") {
        const auto color = ParseColor(value);
        if (!color) return false;
        look.color = *color;
    } else if (name == "size" && value.ends_with('%')) {
        const auto share = ParseNumber<float>(value.substr(0, value.size() - 1));
        if (!share) return false;
        look.scale = *share / 100;
    } else if (name == "link" && !value.empty()) {
        look.link = static_cast<int>(links.size());
        links.emplace_back(value);
    } else {
        return false;
    }
    open.push_back(look);
    return true;
}

void TextLayout::EndLine(std::size_t first, std::size_t end, float width) {
    float scale = first == end ? 1 : 0;
    for (auto i = first; i < end; ++i) scale = std::max(scale, looks[static_cast<std::size_t>(letters[i].look)].scale);
    lines.push_back({first, end, width, scale});
}

float TextLayout::Height(float size) const {
    float height = size * lines.front().scale;
    for (std::size_t i = 1; i < lines.size(); ++i) height += size * lines[i].scale * style.lineHeight;
    return height;
}

float TextLayout::Measure(std::size_t index, bool isFirst, float size) {
    auto& letter = letters[index];
    const auto& look = looks[static_cast<std::size_t>(letter.look)];
    letter.advance = (look.font->Get(letter.character).advance + style.spacing) * look.scale * size;
    if (isFirst) return 0;
    auto& before = letters[index - 1];
    if (before.look != letter.look || before.character == ' ') return 0;
    const float nearer = look.font->Kerning(before.character, letter.character) * look.scale * size;
    before.advance += nearer;
    return nearer;
}

void TextLayout::Break(const TextFrame& frame, float size) {
    lines.clear();
    isWordTorn = false;
    const float most = frame.wraps && frame.area.x > 0 ? frame.area.x + 0.01f : std::numeric_limits<float>::max();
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
        x += Measure(i, i == first, size);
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
        if (x + letter.advance > most && i > first) {
            if (afterSpace > first) {
                EndLine(first, afterSpace, widthAtSpace);
                first = afterSpace;
                for (auto j = first; j < i; ++j) letters[j].pen.x -= xAfterSpace;
                x -= xAfterSpace;
            } else {
                isWordTorn = true;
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
        Break(frame, size);
        float width = 0;
        for (const auto& line : lines) width = std::max(width, line.width);
        return !isWordTorn && width <= frame.area.x + 0.5f && Height(size) <= frame.area.y + 0.5f;
    };
    if (fits(writtenSize)) return;
    float low = std::min(frame.leastSize, writtenSize), high = writtenSize;
    while (high - low > 0.5f) {
        const float middle = (low + high) / 2;
        (fits(middle) ? low : high) = middle;
    }
    writtenSize = low;
    Break(frame, writtenSize);
}

void TextLayout::Balance(TextFrame frame) {
    const auto count = lines.size();
    float low = frame.area.x / 2, high = frame.area.x;
    while (high - low > writtenSize / 4) {
        frame.area.x = (low + high) / 2;
        Break(frame, writtenSize);
        (lines.size() == count && !isWordTorn ? high : low) = frame.area.x;
    }
    frame.area.x = high;
    Break(frame, writtenSize);
}

void TextLayout::Place(const TextFrame& frame) {
    size = {0, Height(writtenSize)};
    float top = frame.stand == TextVerticalAlign::Top      ? frame.area.y / 2
                : frame.stand == TextVerticalAlign::Bottom ? size.y - frame.area.y / 2
                                                           : size.y / 2;
    const float ascent = style.font->Ascent(), descent = style.font->Descent();
    const float toBaseline = (1 - ascent - descent) / 2 + ascent + Lowering;
    for (std::size_t i = 0; i < lines.size(); ++i) {
        auto& line = lines[i];
        const float lineSize = writtenSize * line.scale;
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
    const auto pass = [&](float growth, float lower, const glm::vec4* color) {
        const float edge = Font::EdgeFor(std::min(growth, Font::MaxGrowth));
        for (std::size_t i = 0; i < count; ++i) {
            const auto& letter = letters[i];
            if (letter.character == '\n' || letter.character == '\t') continue;
            const auto& look = looks[static_cast<std::size_t>(letter.look)];
            const auto& glyph = look.font->Get(letter.character);
            if (glyph.isEmpty) continue;
            const float scale = writtenSize * look.scale;
            const auto corner = letter.pen + glyph.min * scale - glm::vec2(0, lower * writtenSize);
            auto shown = color ? *color : look.color;
            if (color) shown.a *= look.color.a;
            draw({{corner, (glyph.max - glyph.min) * scale}, glyph.region, shown, edge});
        }
    };
    if (style.outline > 0) {
        const float growth = std::max(style.growth, style.outline);
        if (style.shadow != 0) pass(growth, style.shadow, &style.outlineColor);
        pass(growth, 0, &style.outlineColor);
    }
    pass(style.growth, 0, nullptr);
}

Rect TextLayout::AreaOf(const Line& line) const {
    const float height = writtenSize * line.scale * style.lineHeight;
    return {{line.left, line.baseline - height * 0.3f}, {line.width, height}};
}

std::string_view TextLayout::LinkAt(glm::vec2 point) const {
    for (const auto& line : lines) {
        const auto area = AreaOf(line);
        if (point.y < area.min.y || point.y >= area.Max().y) continue;
        for (auto i = line.first; i < line.end; ++i) {
            const auto& letter = letters[i];
            const int link = looks[static_cast<std::size_t>(letter.look)].link;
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
    return {pen - glm::vec2(0, writtenSize * 0.22f), {std::max(writtenSize * 0.06f, 1.0f), writtenSize * 1.05f}};
}

std::size_t TextLayout::ByteAt(glm::vec2 point) const {
    const Line* nearest = nullptr;
    float distance = std::numeric_limits<float>::max();
    for (const auto& line : lines) {
        const float away = std::abs(point.y - AreaOf(line).Center().y);
        if (away < distance) distance = away, nearest = &line;
    }
    if (!nearest) return 0;
    for (auto i = nearest->first; i < nearest->end; ++i) {
        if (point.x < letters[i].pen.x + letters[i].advance / 2) return letters[i].byte;
    }
    return nearest->end < letters.size() ? letters[nearest->end].byte : length;
}

}  // namespace Engine
