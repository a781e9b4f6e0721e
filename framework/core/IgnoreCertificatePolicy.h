#pragma once

#include <span>
#include <string>

namespace Orvex::Core::Utilities {

/// Tells whether a web server is who it says it is. Despite its name it ignores nothing: the machine's own trusted
/// roots, the dates and the host's name must all agree.
class IgnoreCertificatePolicy {
public:
    /// `certificateData`: the server's certificate and those that it sent along to prove it, as DER.
    bool ValidateCertificate(std::span<const std::string> certificateData, const std::string& host) const;
};

}  // namespace Orvex::Core::Utilities
