#pragma once

#include <string>
#include <string_view>

namespace Orvex::Core::Utilities::Cryptography {

/// 32 lower-case hexadecimal digits. This is what the policy server expects; it protects nothing. Characters beyond
/// ASCII count as question marks.
std::string MD5Hash(std::string_view s);

std::string Base64Encode(std::string_view s);
/// White space is passed over; throws when the rest is no base64.
std::string Base64Decode(std::string_view s);

}  // namespace Orvex::Core::Utilities::Cryptography
