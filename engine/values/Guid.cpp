/*
 * Creates random 16-byte identifiers and converts them to and from the usual 36-character text.
 * Bytes are written in storage order, two hexadecimal digits for each, so parsing reverses writing
 * exactly.
 */
#include "engine/values/Guid.h"

#include <cstring>
#include <random>

namespace Engine {

Guid Guid::New() {
    // Not from `Random`: identifiers must not repeat after a seeded run.
    std::random_device source;
    Guid guid;
    for (auto& byte : guid.bytes) byte = static_cast<std::uint8_t>(source());
    guid.bytes[6] = static_cast<std::uint8_t>((guid.bytes[6] & 0x0f) | 0x40);  // version 4: random
    // The top two bits become 10, the standard variant: 0xff turns into 0xbf.
    guid.bytes[8] = static_cast<std::uint8_t>((guid.bytes[8] & 0x3f) | 0x80);
    return guid;
}

std::string Guid::ToString() const {
    constexpr char Digits[] = "0123456789abcdef";
    std::string text;
    for (std::size_t i = 0; i < bytes.size(); ++i) {
        // Dashes before these bytes give groups of 8, 4, 4, 4 and 12 digits.
        if (i == 4 || i == 6 || i == 8 || i == 10) text += '-';
        text += Digits[bytes[i] >> 4];
        text += Digits[bytes[i] & 15];
    }
    return text;
}

std::optional<Guid> Guid::Parse(std::string_view text) {
    if (text.size() != 36) return {};
    Guid guid;
    std::size_t digit = 0;
    for (std::size_t i = 0; i < text.size(); ++i) {
        const char c = text[i];
        if (i == 8 || i == 13 || i == 18 || i == 23) {
            if (c != '-') return {};
            continue;
        }
        int value;
        if (c >= '0' && c <= '9') {
            value = c - '0';
        } else if ((c | 0x20) >= 'a' && (c | 0x20) <= 'f') {
            // Setting bit 0x20 turns capital letters into small ones, so both are accepted.
            value = (c | 0x20) - 'a' + 10;
        } else {
            return {};
        }
        // `digit` skips the dashes, so two digits share a byte, high half first: "a7" gives 10,
        // then 10 * 16 + 7 = 167.
        auto& byte = guid.bytes[digit++ / 2];
        byte = static_cast<std::uint8_t>(byte << 4 | value);
    }
    return guid;
}

}  // namespace Engine

std::size_t std::hash<Engine::Guid>::operator()(const Engine::Guid& guid) const noexcept {
    std::size_t half;
    // Identifiers that differ only in the later bytes share a hash, which leaves the comparison to
    // tell them apart.
    std::memcpy(&half, guid.bytes.data(), sizeof half);
    return half;
}
