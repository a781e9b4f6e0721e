#pragma once

#include <stdexcept>
#include <string>
#include <string_view>

namespace Orvex {

// What the framework throws on misuse, under the names that its rules use.
using InvalidOperationException = std::logic_error;
using ArgumentException = std::invalid_argument;
using ArgumentOutOfRangeException = std::out_of_range;
using OverflowException = std::overflow_error;

/// An argument that has to be there is missing or empty.
class ArgumentNullException : public std::invalid_argument {
public:
    explicit ArgumentNullException(std::string_view parameter, std::string_view text = "Value cannot be null.")
        : std::invalid_argument(std::string(text) + " Parameter: " + std::string(parameter)) {}
};

}  // namespace Orvex
