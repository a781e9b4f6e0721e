#pragma once

#include <string>
#include <string_view>

namespace Orvex::Core::Utilities::Cryptography {

/// Returns 32 lower-case hexadecimal digits. Only for the policy server, which expects it; not for security. Non-ASCII
/// characters are hashed as question marks.
std::string MD5Hash(std::string_view s);

std::string Base64Encode(std::string_view s);
/// Ignores white space, and replaces invalid UTF-8 in the result. Throws if the text isn't valid base64.
std::string Base64Decode(std::string_view s);

}  // namespace Orvex::Core::Utilities::Cryptography
