#include "framework/core/IgnoreCertificatePolicy.h"

#include <memory>

#include <openssl/x509_vfy.h>
#include <openssl/x509v3.h>

namespace Orvex::Core::Utilities {
namespace {

template <auto Free>
struct FreeWith {
    void operator()(auto* object) const { Free(object); }
};
void FreeAll(STACK_OF(X509) * certificates) { sk_X509_pop_free(certificates, X509_free); }

}  // namespace

bool IgnoreCertificatePolicy::ValidateCertificate(
    std::span<const std::string> certificateData, const std::string& host) const {
    const std::unique_ptr<STACK_OF(X509), FreeWith<FreeAll>> chain(sk_X509_new_null());
    for (const auto& data : certificateData) {
        const auto* bytes = reinterpret_cast<const unsigned char*>(data.data());
        X509* certificate = d2i_X509(nullptr, &bytes, static_cast<long>(data.size()));
        if (!certificate) return false;
        sk_X509_push(chain.get(), certificate);
    }
    const std::unique_ptr<X509_STORE, FreeWith<X509_STORE_free>> roots(X509_STORE_new());
    const std::unique_ptr<X509_STORE_CTX, FreeWith<X509_STORE_CTX_free>> check(X509_STORE_CTX_new());
    if (certificateData.empty() || host.empty() || !X509_STORE_set_default_paths(roots.get()) ||
        !X509_STORE_CTX_init(check.get(), roots.get(), sk_X509_value(chain.get(), 0), chain.get())) {
        return false;
    }
    X509_STORE_CTX_set_default(check.get(), "ssl_server");
    X509_VERIFY_PARAM_set1_host(X509_STORE_CTX_get0_param(check.get()), host.data(), host.size());
    return X509_verify_cert(check.get()) == 1;
}

}  // namespace Orvex::Core::Utilities
