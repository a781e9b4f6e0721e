/*
 * Computes MD5 digests as hexadecimal text and converts between bytes and base64. Hashing first
 * reduces the text to ASCII, so different non-ASCII texts can have the same hash. Decoding checks
 * the whole text before it produces a byte, and then repairs the result so that it is valid UTF-8.
 */
#include "framework/core/Cryptography.h"

#include "framework/core/Exceptions.h"

#include <array>

#include <openssl/evp.h>
#include <unicode/utf8.h>

namespace Orvex::Core::Utilities::Cryptography {
namespace {

std::string ToAscii(std::string_view utf8) {
    std::string ascii;
    for (const char c : utf8) {
        const auto byte = static_cast<unsigned char>(c);
        const bool isContinuation = byte >= 0x80 && byte < 0xC0;
        // The lead byte stands for the whole character: the two bytes of "é" (C3 A9) give one
        // question mark.
        if (isContinuation) continue;
        ascii += byte < 0x80 ? c : '?';
        if (byte >= 0xF0) ascii += '?';  // two UTF-16 units for the server, so two question marks
    }
    return ascii;
}

constexpr std::string_view Base64Digits = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";

/// Replaces each invalid UTF-8 sequence with a replacement character.
std::string ReplaceInvalidUtf8(const std::string& text) {
    std::string valid;
    const auto size = static_cast<std::int32_t>(text.size());
    for (std::int32_t i = 0; i < size;) {
        const auto begin = static_cast<std::size_t>(i);
        UChar32 codePoint;
        // Advances `i` past the sequence, valid or not, and sets a negative code point if it is
        // invalid.
        U8_NEXT(text.data(), i, size, codePoint);
        if (codePoint < 0) {
            valid += "\xEF\xBF\xBD";
        } else {
            valid.append(text, begin, static_cast<std::size_t>(i) - begin);
        }
    }
    return valid;
}

}  // namespace

std::string MD5Hash(std::string_view s) {
    const std::string ascii = ToAscii(s);
    std::array<unsigned char, EVP_MAX_MD_SIZE> digest;
    unsigned int size = 0;
    // Sets `size` to 16 for MD5; the array has room for the largest digest that the library knows.
    if (!EVP_Digest(ascii.data(), ascii.size(), digest.data(), &size, EVP_md5(), nullptr)) {
        throw InvalidOperationException("This machine refuses to compute MD5");
    }
    constexpr std::string_view Digits = "0123456789abcdef";
    std::string text;
    for (unsigned int i = 0; i < size; ++i) {
        text += Digits[digest[i] / 16];
        text += Digits[digest[i] % 16];
    }
    return text;
}

std::string Base64Encode(std::string_view s) {
    std::string text;
    for (std::size_t i = 0; i < s.size(); i += 3) {
        const auto group = s.substr(i, 3);
        std::uint32_t bits = 0;
        for (std::size_t k = 0; k < 3; ++k)
            bits = bits << 8 | (k < group.size() ? static_cast<std::uint8_t>(group[k]) : 0u);
        // A group of n bytes gives n + 1 digits, and padding fills up the four. The single byte
        // "M" (0x4D) becomes the bits 0x4D0000, whose first two digits are 19 and 16, so the
        // result is "TQ==".
        for (std::size_t k = 0; k < 4; ++k) text += k <= group.size() ? Base64Digits[bits >> (18 - 6 * k) & 63] : '=';
    }
    return text;
}

std::string Base64Decode(std::string_view s) {
    std::string digits(s);
    std::erase_if(digits, [](char c) { return c == ' ' || (c >= '\t' && c <= '\r'); });
    // Taken before the padding is removed, because only the padded length must be a multiple of 4:
    // "TQ==" passes, "TQ" doesn't. At most two signs are removed, so a third one fails the digit
    // check.
    const auto length = digits.size();
    if (digits.ends_with('=')) digits.pop_back();
    if (digits.ends_with('=')) digits.pop_back();
    const bool isValid = length % 4 == 0 && digits.find_first_not_of(Base64Digits) == std::string::npos;
    if (!isValid) throw ArgumentException("This is no base64 text");
    std::string bytes;
    std::uint32_t bits = 0;
    for (std::size_t i = 0; i < digits.size(); ++i) {
        bits = bits << 6 | static_cast<std::uint32_t>(Base64Digits.find(digits[i]));
        // The first digit of each four completes no byte; the others complete one each. For "TQ",
        // 19 and 16 make 0x4D0, and shifting by 4 gives 0x4D, "M". The cast drops older bits.
        if (i % 4 > 0) bytes += static_cast<char>(bits >> (6 - 2 * (i % 4)));
    }
    return ReplaceInvalidUtf8(bytes);
}

}  // namespace Orvex::Core::Utilities::Cryptography
