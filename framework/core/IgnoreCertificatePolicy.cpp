/*
 * Checks a server's certificate chain with OpenSSL: it decodes the certificates, loads the
 * machine's trusted roots, and verifies the first certificate for the given host.
 */
#include "framework/core/IgnoreCertificatePolicy.h"

#include <memory>

#include <openssl/x509_vfy.h>
#include <openssl/x509v3.h>

namespace Orvex::Core::Utilities {
namespace {

template <auto Free>
struct Deleter {
    void operator()(auto* object) const { Free(object); }
};
// Frees the certificates along with the stack that holds them.
void FreeCertificates(STACK_OF(X509) * certificates) { sk_X509_pop_free(certificates, X509_free); }

}  // namespace

bool IgnoreCertificatePolicy::ValidateCertificate(
    std::span<const std::string> certificateData, const std::string& host) const {
    const std::unique_ptr<STACK_OF(X509), Deleter<FreeCertificates>> chain(sk_X509_new_null());
    for (const auto& data : certificateData) {
        const auto* bytes = reinterpret_cast<const unsigned char*>(data.data());
        // Moves `bytes` forward as it reads. On failure, `chain` frees the certificates decoded so
        // far.
        X509* certificate = d2i_X509(nullptr, &bytes, static_cast<long>(data.size()));
        if (!certificate) return false;
        sk_X509_push(chain.get(), certificate);
    }
    const std::unique_ptr<X509_STORE, Deleter<X509_STORE_free>> roots(X509_STORE_new());
    // Declared last so that it is destroyed first: it refers to `roots` and `chain` without owning
    // them.
    const std::unique_ptr<X509_STORE_CTX, Deleter<X509_STORE_CTX_free>> context(X509_STORE_CTX_new());
    // An empty host must be refused, because OpenSSL skips the name check if it is given no name.
    if (certificateData.empty() || host.empty() || !X509_STORE_set_default_paths(roots.get()) ||
        !X509_STORE_CTX_init(context.get(), roots.get(), sk_X509_value(chain.get(), 0), chain.get())) {
        return false;
    }
    X509_STORE_CTX_set_default(context.get(), "ssl_server");
    X509_VERIFY_PARAM_set1_host(X509_STORE_CTX_get0_param(context.get()), host.data(), host.size());
    return X509_verify_cert(context.get()) == 1;
}

}  // namespace Orvex::Core::Utilities
