#pragma once

#include <stdexcept>
#include <string>

namespace Orvex::IdentityManagement {

/// Two objects were given the same key with an index.
class IdentityAlreadyExistsException : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

/// No object has the key.
class IdentityNotFoundException : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

/// The object behind a key lacks the component that was asked for.
class IdentityComponentNotExistsException : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

/// A key is invalid, or has or lacks an index where it must not.
class InvalidIdentityKeyException : public std::invalid_argument {
public:
    explicit InvalidIdentityKeyException(const std::string& message, std::string parameter = {})
        : std::invalid_argument(message), parameter(std::move(parameter)) {}

    const std::string& ParamName() const { return parameter; }

private:
    std::string parameter;
};

}  // namespace Orvex::IdentityManagement
