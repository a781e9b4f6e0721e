/*
 * Decodes PNG and SVG data into premultiplied pixels, samples them and writes them back as PNG.
 * Both decoders run through Load, and ConvertSurface then takes over the surface, reports failures
 * as exceptions and multiplies the colours by alpha. SavePng divides by alpha again, because PNG
 * stores colours that are not premultiplied.
 */
#include "engine/drawing/Picture.h"

#include <algorithm>
#include <cstring>
#include <memory>
#include <stdexcept>

#include <SDL.h>
#include <SDL_image.h>
#include <glm/glm.hpp>

namespace Engine {
namespace {

using Surface = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;

/// Converts a surface of any format to a picture and frees it. If a size is wanted, the surface fills its upper left.
Picture ConvertSurface(SDL_Surface* raw, glm::ivec2 targetSize) {
    // Load and the readers signal failure with null, which becomes an exception here, so callers
    // pass their result on unchecked.
    if (!raw) throw std::runtime_error(IMG_GetError());
    const Surface surface(raw, SDL_FreeSurface);
    const Surface converted(SDL_ConvertSurfaceFormat(surface.get(), SDL_PIXELFORMAT_RGBA32, 0), SDL_FreeSurface);
    if (!converted) throw std::runtime_error(SDL_GetError());
    Picture picture(targetSize.x > 0 ? targetSize : glm::ivec2(converted->w, converted->h));
    // A larger surface is cut off, and a smaller one leaves the remaining pixels at zero, which is
    // transparent.
    const int width = std::min(picture.size.x, converted->w), height = std::min(picture.size.y, converted->h);
    for (int y = 0; y < height; ++y) {
        const auto* from =
            static_cast<const std::uint8_t*>(converted->pixels) + static_cast<std::ptrdiff_t>(y) * converted->pitch;
        auto* to = picture.At(0, y);
        for (int x = 0; x < width; ++x, from += 4, to += 4) {
            const int alpha = from[3];
            // Adding 127 rounds to the nearest value: 200 at alpha 128 gives 25727 / 255, so 100.
            for (int c = 0; c < 3; ++c) to[c] = static_cast<std::uint8_t>((from[c] * alpha + 127) / 255);
            to[3] = static_cast<std::uint8_t>(alpha);
        }
    }
    return picture;
}

/// Passes bytes in memory to one of SDL's readers.
SDL_Surface* Load(const std::string& bytes, auto reader) {
    // The source only points to the bytes, so they have to live until the reader has finished.
    auto* const source = SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size()));
    if (!source) return nullptr;
    auto* const surface = reader(source);
    SDL_RWclose(source);
    return surface;
}

}  // namespace

glm::vec4 Picture::ColorAt(glm::vec2 position) const {
    if (size.x < 1 || size.y < 1) return glm::vec4(0);
    const auto last = glm::vec2(size - 1);
    // Pixel centres lie at halves: in a width of 4, position 0.5 becomes 1.5, midway between
    // pixels 1 and 2. Clamping repeats the border pixels at the edges.
    const auto pixel = glm::clamp(glm::vec2(position.x, 1 - position.y) * glm::vec2(size) - 0.5f, glm::vec2(0), last);
    const glm::ivec2 low(pixel), high = glm::min(low + 1, size - 1);
    const auto colorOf = [&](int x, int y) {
        const auto* bytes = At(x, y);
        return glm::vec4(bytes[0], bytes[1], bytes[2], bytes[3]) / 255.0f;
    };
    const auto blend = pixel - glm::vec2(low);
    const auto upper = glm::mix(colorOf(low.x, low.y), colorOf(high.x, low.y), blend.x);
    const auto lower = glm::mix(colorOf(low.x, high.y), colorOf(high.x, high.y), blend.x);
    const auto color = glm::mix(upper, lower, blend.y);
    // Blending premultiplied values keeps transparent neighbours from darkening the colour:
    // halfway between opaque red and nothing is (0.5, 0, 0, 0.5), which becomes full red at alpha
    // 0.5.
    return color.a > 0 ? glm::vec4(glm::vec3(color) / color.a, color.a) : color;
}

Picture Picture::DrawSvg(const std::string& svg, glm::ivec2 size) {
    return ConvertSurface(
        Load(svg, [size](auto* source) { return IMG_LoadSizedSVG_RW(source, size.x, size.y); }), size);
}

Picture Picture::ReadPng(const std::string& png) { return ConvertSurface(Load(png, IMG_LoadPNG_RW), {}); }

/// The size follows the signature and the name of the header, in big-endian order.
glm::ivec2 Picture::SizeOfPng(const std::string& png) {
    if (png.size() < 24 || !png.starts_with("\x89PNG")) throw std::runtime_error("it is no PNG");
    const auto readInteger = [&](std::size_t offset) {
        int value = 0;
        // Without the cast, bytes from 0x80 up could be negative and spoil the higher bits. The
        // bytes 0, 0, 1, 44 give 300.
        for (std::size_t i = offset; i < offset + 4; ++i) value = value << 8 | static_cast<std::uint8_t>(png[i]);
        return value;
    };
    return {readInteger(16), readInteger(20)};
}

void Picture::SavePng(const std::filesystem::path& file) const {
    const Surface surface(
        SDL_CreateRGBSurfaceWithFormat(0, size.x, size.y, 32, SDL_PIXELFORMAT_RGBA32), SDL_FreeSurface);
    if (!surface) throw std::runtime_error(SDL_GetError());
    for (int y = 0; y < size.y; ++y) {
        auto* to = static_cast<std::uint8_t*>(surface->pixels) + static_cast<std::ptrdiff_t>(y) * surface->pitch;
        const auto* from = At(0, y);
        for (int x = 0; x < size.x; ++x, from += 4, to += 4) {
            const int alpha = from[3];
            for (int c = 0; c < 3; ++c) {
                // Alpha 0 would divide by zero, and a channel above its alpha would exceed 255 and
                // wrap round without the limit.
                to[c] = alpha == 0 ? 0 : static_cast<std::uint8_t>(std::min(255, (from[c] * 255 + alpha / 2) / alpha));
            }
            to[3] = from[3];
        }
    }
    if (IMG_SavePNG(surface.get(), file.c_str()) != 0) throw std::runtime_error(IMG_GetError());
}

}  // namespace Engine
