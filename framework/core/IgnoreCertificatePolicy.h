#pragma once

#include <span>
#include <string>

namespace Orvex::Core::Utilities {

/// Verifies the identity of a web server. Despite its name it ignores nothing: the certificate must lead to one of the
/// machine's trusted roots, be within its dates and match the host name.
class IgnoreCertificatePolicy {
public:
    /// `certificateData`: the server's certificate, followed by the intermediate ones that it sent, in DER format.
    bool ValidateCertificate(std::span<const std::string> certificateData, const std::string& host) const;
};

}  // namespace Orvex::Core::Utilities
