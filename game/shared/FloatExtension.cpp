#include "game/shared/FloatExtension.h"

#include "engine/values/Format.h"

#include <cmath>
#include <string_view>

namespace {

/// Returns the suffix for the given power of 1000: K, M, B, T, then aa, ab, ... zz.
std::string Suffix(std::size_t index) {
    constexpr std::string_view Named = " KMBT";
    if (index < Named.size()) return {Named[index]};
    const auto letters = static_cast<int>(index - Named.size());
    return {static_cast<char>('a' + letters / 26), static_cast<char>('a' + letters % 26)};
}

}  // namespace

std::string FloatExtension::Convert(float value) {
    if (!(value >= 1000) || std::isinf(value)) return Engine::Format("{0}", value);
    const std::string digits = Engine::Format("{0:0}", std::trunc(value));
    const auto exponent = digits.size() - 1;
    const auto integerDigits = exponent % 3 + 1;
    std::string text = digits.substr(0, integerDigits) + "." + digits.substr(integerDigits, 2);
    text.erase(text.find_last_not_of('0') + 1);
    if (text.back() == '.') text.pop_back();
    return text + Suffix(exponent / 3);
}
