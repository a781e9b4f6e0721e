#pragma once

#include <string_view>

namespace Engine {

namespace Detail {
template <class T>
constexpr std::string_view SignatureWith() {
    return __PRETTY_FUNCTION__;
}
}  // namespace Detail

/// A type's declared name with its namespaces: "Orvex::Wallet::ValuableId". Works for incomplete types.
template <class T>
constexpr std::string_view FullNameOf() {
    constexpr std::string_view signature = Detail::SignatureWith<T>();
    constexpr std::string_view mark = "T = ";
    constexpr auto begin = signature.find(mark) + mark.size();
    return signature.substr(begin, signature.size() - begin - 1);
}

/// A type's declared name without namespaces: "ValuableId". Files and saved records use this name.
template <class T>
constexpr std::string_view NameOf() {
    constexpr std::string_view full = FullNameOf<T>();
    constexpr auto arguments = full.find('<');
    constexpr auto colon = full.substr(0, arguments).rfind("::");
    return colon == std::string_view::npos ? full : full.substr(colon + 2);
}

}  // namespace Engine
