#pragma once

#include <stdexcept>
#include <string>
#include <string_view>

namespace Orvex {

// Exceptions that the framework throws on misuse.
using InvalidOperationException = std::logic_error;
using ArgumentException = std::invalid_argument;
using ArgumentOutOfRangeException = std::out_of_range;
using OverflowException = std::overflow_error;

/// Thrown when a required argument is null or empty.
class ArgumentNullException : public std::invalid_argument {
public:
    explicit ArgumentNullException(std::string_view parameter, std::string_view text = "Value cannot be null.")
        : std::invalid_argument(std::string(text) + " Parameter: " + std::string(parameter)) {}
};

}  // namespace Orvex
