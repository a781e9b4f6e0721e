#include "framework/core/IgnoreCertificatePolicy.h"

#include <cstdlib>
#include <filesystem>

#include <openssl/pem.h>
#include <openssl/x509v3.h>

namespace Orvex::Core::Utilities {
namespace {

/// A key and its certificate, which is signed by `issuer` or by itself.
struct Identity {
    Identity(const char* name, const Identity* issuer, int validSeconds)
        : key(EVP_EC_gen("P-256")), certificate(X509_new()) {
        const auto* signer = issuer ? issuer : this;
        X509_set_version(certificate, 2);
        ASN1_INTEGER_set(X509_get_serialNumber(certificate), issuer ? 2 : 1);
        X509_gmtime_adj(X509_getm_notBefore(certificate), -10000);
        X509_gmtime_adj(X509_getm_notAfter(certificate), validSeconds);
        X509_set_pubkey(certificate, key);
        X509_NAME_add_entry_by_txt(
            X509_get_subject_name(certificate), "CN", MBSTRING_ASC, reinterpret_cast<const unsigned char*>(name), -1,
            -1, 0);
        X509_set_issuer_name(certificate, X509_get_subject_name(signer->certificate));
        if (!issuer) {
            auto* authorityExtension = X509V3_EXT_conf_nid(nullptr, nullptr, NID_basic_constraints, "critical,CA:TRUE");
            X509_add_ext(certificate, authorityExtension, -1);
            X509_EXTENSION_free(authorityExtension);
        }
        X509_sign(certificate, signer->key, EVP_sha256());
    }
    ~Identity() {
        X509_free(certificate);
        EVP_PKEY_free(key);
    }
    Identity(const Identity&) = delete;
    Identity& operator=(const Identity&) = delete;

    std::string Der() const {
        unsigned char* bytes = nullptr;
        const int size = i2d_X509(certificate, &bytes);
        std::string text(reinterpret_cast<char*>(bytes), static_cast<std::size_t>(size));
        OPENSSL_free(bytes);
        return text;
    }

    EVP_PKEY* key;
    X509* certificate;
};

TEST(IgnoreCertificatePolicy, IgnoresNothing) {
    const Identity root("Root", nullptr, 10000);
    const Identity stranger("Stranger", nullptr, 10000);
    const Identity server("policy.example", &root, 10000);
    const Identity expired("policy.example", &root, -5000);
    const Identity foreign("policy.example", &stranger, 10000);

    const auto file = std::filesystem::temp_directory_path() / ("roots" + std::to_string(getpid()) + ".pem");
    std::FILE* roots = std::fopen(file.c_str(), "w");
    PEM_write_X509(roots, root.certificate);
    std::fclose(roots);
    setenv("SSL_CERT_FILE", file.c_str(), 1);
    const auto isValid = [](std::vector<std::string> certificates, const char* host) {
        return IgnoreCertificatePolicy().ValidateCertificate(certificates, host);
    };
    EXPECT_TRUE(isValid({server.Der()}, "policy.example"));
    EXPECT_FALSE(isValid({server.Der()}, "other.example"));
    EXPECT_FALSE(isValid({expired.Der()}, "policy.example"));
    EXPECT_FALSE(isValid({foreign.Der(), stranger.Der()}, "policy.example"));
    EXPECT_FALSE(isValid({"no certificate"}, "policy.example"));
    EXPECT_FALSE(isValid({}, "policy.example"));
    unsetenv("SSL_CERT_FILE");
    std::filesystem::remove(file);
}

}  // namespace
}  // namespace Orvex::Core::Utilities
