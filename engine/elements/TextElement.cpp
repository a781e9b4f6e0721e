#include "engine/elements/TextElement.h"

#include "engine/assets/Assets.h"
#include "engine/elements/ElementPainter.h"

#include <algorithm>
#include <utility>

namespace Engine {
namespace {

constexpr float LineHeight = 1.2f;
/// Tolerance, so that rounding errors don't wrap a line.
constexpr float Near = 0.02f;
/// Limits the text that is laid out: a logged server response, for example, can be very long.
constexpr std::size_t MaxLetters = 20'000;

}  // namespace

void TextElement::SetText(std::string value) {
    if (value == text) return;
    text = std::move(value);
    words.reset();
    MarkLayoutChanged();
}

std::string_view TextElement::Shown() const {
    auto end = std::min(text.size(), MaxLetters);
    while (end < text.size() && (text[end] & 0xC0) == 0x80) --end;  // not inside a UTF-8 character
    return std::string_view(text).substr(0, end);
}

TextLayout TextElement::LayOut(std::string_view shown, float width, bool wraps) const {
    const auto& style = ResolvedStyle();
    TextStyle look;
    look.font = style.fontWeight == FontWeight::Bold ? Font::Default() : Assets::Load<Font>("Fonts/NanumSquareRoundB");
    look.size = style.fontSize;
    look.color = style.color;
    look.growth = 0;
    look.lineHeight = LineHeight;
    return {shown, look, {.area = {width, 0}, .wraps = wraps, .align = style.textAlign, .isEven = false}};
}

std::optional<glm::vec2> TextElement::MeasureContents(float widthAtMost) {
    const auto& style = ResolvedStyle();
    const auto sizeOf = [&](const TextLayout& laidOut) {
        return glm::vec2(laidOut.Size().x, static_cast<float>(laidOut.LineCount()) * style.fontSize * LineHeight);
    };
    const auto free = sizeOf(LayOut(Shown(), 0, false));
    const bool fits = !(free.x > widthAtMost + Near);  // also true for an unknown width
    if (fits || style.whiteSpace == WhiteSpace::NoWrap) return free;
    return glm::vec2(widthAtMost, sizeOf(LayOut(Shown(), widthAtMost + Near, true)).y);
}

const TextLayout& TextElement::GetLayout() {
    const auto& style = ResolvedStyle();
    const bool wraps = style.whiteSpace == WhiteSpace::Normal;
    const Setting now{
        style.fontSize,  ContentSize().x, style.fontWeight, wraps, style.textOverflow == TextOverflow::Ellipsis,
        style.textAlign, style.color};
    if (words && setting == now) return *words;
    setting = now;
    words = LayOut(Shown(), now.width + Near, wraps);
    if (now.isCut && !wraps && words->Size().x > now.width + Near) {
        constexpr std::string_view Dots = "…";
        const float room = now.width - LayOut(Dots, 0, false).Size().x;
        const auto end = words->ByteAt({room - now.width / 2, 0});
        words = LayOut(std::string(Shown().substr(0, end)).append(Dots), now.width + Near, false);
    }
    return *words;
}

void TextElement::PaintContents(ElementPainter& painter, const Rect& place) {
    if (text.empty()) return;
    const auto content = ContentRect();
    const auto& laidOut = GetLayout();
    // The text begins at the top of the content, even if that is too low for all lines.
    const float height = static_cast<float>(laidOut.LineCount()) * ResolvedStyle().fontSize * LineHeight;
    painter.Write(laidOut, {place.min + content.min, {content.size.x, height}});
}

}  // namespace Engine
