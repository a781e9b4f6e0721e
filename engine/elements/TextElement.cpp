/*
 * Measures and paints a string, wrapped or cut off with an ellipsis as the style demands.
 * `MeasureContents` makes temporary layouts to answer how much room the text needs, while
 * `GetLayout` keeps one layout for painting and for callers that look up positions. Both go
 * through `TruncatedText` and `LayOut`, so they agree on the font and on the part of the text that
 * is used.
 */
#include "engine/elements/TextElement.h"

#include "engine/assets/Assets.h"
#include "engine/elements/ElementPainter.h"

#include <algorithm>
#include <utility>

namespace Engine {
namespace {

constexpr float LineHeight = 1.2f;
/// Tolerance, so that rounding errors don't wrap a line.
constexpr float WrapTolerance = 0.02f;
/// Limits the text that is laid out: a logged server response, for example, can be very long.
constexpr std::size_t MaxBytes = 20'000;

}  // namespace

void TextElement::SetText(std::string value) {
    if (value == text) return;
    text = std::move(value);
    // The text isn't part of `LayoutKey`, so a new one has to drop the cached layout here.
    layout.reset();
    MarkLayoutChanged();
}

std::string_view TextElement::TruncatedText() const {
    auto end = std::min(text.size(), MaxBytes);
    while (end < text.size() && (text[end] & 0xC0) == 0x80) --end;  // not inside a UTF-8 character
    return std::string_view(text).substr(0, end);
}

TextLayout TextElement::LayOut(std::string_view visibleText, float width, bool wraps) const {
    const auto& style = ResolvedStyle();
    TextStyle textStyle;
    textStyle.font =
        style.fontWeight == FontWeight::Bold ? Font::Default() : Assets::Load<Font>("Fonts/NanumSquareRoundB");
    textStyle.size = style.fontSize;
    textStyle.color = style.color;
    textStyle.growth = 0;
    textStyle.lineHeight = LineHeight;
    return {
        visibleText, textStyle, {.area = {width, 0}, .wraps = wraps, .align = style.textAlign, .isBalanced = false}};
}

std::optional<glm::vec2> TextElement::MeasureContents(float maxWidth) {
    const auto& style = ResolvedStyle();
    const auto sizeOf = [&](const TextLayout& laidOut) {
        // The height comes from the line count, by the same formula as in `PaintContents`.
        return glm::vec2(laidOut.Size().x, static_cast<float>(laidOut.LineCount()) * style.fontSize * LineHeight);
    };
    const auto unwrapped = sizeOf(LayOut(TruncatedText(), 0, false));
    // If the width is NaN, the comparison is false and its negation true; writing it as "<=" would
    // turn this around.
    const bool fits = !(unwrapped.x > maxWidth + WrapTolerance);  // also true for an unknown width
    if (fits || style.whiteSpace == WhiteSpace::NoWrap) return unwrapped;
    // Wrapped text claims the full width, even if its longest line is shorter.
    return glm::vec2(maxWidth, sizeOf(LayOut(TruncatedText(), maxWidth + WrapTolerance, true)).y);
}

const TextLayout& TextElement::GetLayout() {
    const auto& style = ResolvedStyle();
    const bool wraps = style.whiteSpace == WhiteSpace::Normal;
    const LayoutKey key{
        style.fontSize,  ContentSize().x, style.fontWeight, wraps, style.textOverflow == TextOverflow::Ellipsis,
        style.textAlign, style.color};
    if (layout && layoutKey == key) return *layout;
    layoutKey = key;
    layout = LayOut(TruncatedText(), key.width + WrapTolerance, wraps);
    if (key.hasEllipsis && !wraps && layout->Size().x > key.width + WrapTolerance) {
        constexpr std::string_view Ellipsis = "…";
        const float availableWidth = key.width - LayOut(Ellipsis, 0, false).Size().x;
        // Positions count from the centre, so half the width is subtracted. With a width of 100
        // and an ellipsis of 12, 88 remain for the text, and the cut is made at x = 38.
        const auto end = layout->ByteAt({availableWidth - key.width / 2, 0});
        layout = LayOut(std::string(TruncatedText().substr(0, end)).append(Ellipsis), key.width + WrapTolerance, false);
    }
    return *layout;
}

void TextElement::PaintContents(ElementPainter& painter, const Rect& bounds) {
    if (text.empty()) return;
    const auto content = ContentRect();
    const auto& laidOut = GetLayout();
    // The text begins at the top of the content, even if that is too low for all lines.
    const float height = static_cast<float>(laidOut.LineCount()) * ResolvedStyle().fontSize * LineHeight;
    painter.DrawText(laidOut, {bounds.min + content.min, {content.size.x, height}});
}

}  // namespace Engine
