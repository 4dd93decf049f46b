/*
 * Makes a self-signed certificate and its key as PEM texts, sets up the TLS context from such a
 * pair, and derives the hash by which a client recognises the key. Library objects sit in owning
 * pointers that call the library's own free functions, so they are released also when Check throws
 * halfway.
 */
#include "server/transport/Certificate.h"

#include <openssl/pem.h>
#include <openssl/sha.h>
#include <openssl/x509.h>

#include <boost/asio/buffer.hpp>

namespace {

template <auto free>
struct Freed {
    void operator()(auto* thing) const { free(thing); }
};
using Key = std::unique_ptr<EVP_PKEY, Freed<EVP_PKEY_free>>;
using X509Certificate = std::unique_ptr<X509, Freed<X509_free>>;
using Text = std::unique_ptr<BIO, Freed<BIO_free>>;

void Check(bool isDone) {
    if (!isDone) throw std::runtime_error("the server's key and certificate can't be made or read");
}

// What a function of the library writes.
std::string Written(const auto& write) {
    const Text text(BIO_new(BIO_s_mem()));
    Check(text && write(text.get()) == 1);
    char* bytes = nullptr;
    // This only lends a pointer into the BIO's memory, so the bytes are copied into the result
    // before `text` frees them.
    const long size = BIO_get_mem_data(text.get(), &bytes);
    return {bytes, static_cast<std::size_t>(size)};
}

}  // namespace

Certificate Certificate::Make() {
    const Key key(EVP_EC_gen("P-256"));
    const X509Certificate certificate(X509_new());
    Check(key && certificate);
    X509_set_version(certificate.get(), X509_VERSION_3);
    ASN1_INTEGER_set(X509_get_serialNumber(certificate.get()), 1);
    // A client whose clock is up to a day slow still finds the certificate valid.
    X509_gmtime_adj(X509_getm_notBefore(certificate.get()), -24 * 3600);
    X509_time_adj_ex(X509_getm_notAfter(certificate.get()), 30 * 365, 0, nullptr);
    X509_NAME* name = X509_get_subject_name(certificate.get());
    X509_NAME_add_entry_by_txt(name, "CN", MBSTRING_ASC, reinterpret_cast<const unsigned char*>("Glimora"), -1, -1, 0);
    X509_set_issuer_name(certificate.get(), name);
    X509_set_pubkey(certificate.get(), key.get());
    // The signature covers the fields set above, so it has to come last. The call returns the
    // signature's length, or 0 if it failed.
    Check(X509_sign(certificate.get(), key.get(), EVP_sha256()) != 0);
    return {Written([&](BIO* text) { return PEM_write_bio_PrivateKey(text, key.get(), nullptr, nullptr, 0, nullptr, nullptr); }),
            Written([&](BIO* text) { return PEM_write_bio_X509(text, certificate.get()); })};
}

std::shared_ptr<boost::asio::ssl::context> Certificate::Context() const {
    namespace ssl = boost::asio::ssl;
    const auto context = std::make_shared<ssl::context>(ssl::context::tls_server);
    SSL_CTX_set_min_proto_version(context->native_handle(), TLS1_2_VERSION);
    SSL_CTX_set_mode(context->native_handle(), SSL_MODE_RELEASE_BUFFERS);
    SSL_CTX_set1_groups_list(context->native_handle(), "X25519:P-256");  // the first costs a sixth of the others
    context->use_certificate_chain(boost::asio::buffer(chain));
    // The key has to follow the certificate: it is checked against the one already loaded, and a
    // mismatch throws here.
    context->use_private_key(boost::asio::buffer(key), ssl::context::pem);
    return context;
}

std::string Certificate::Pin() const {
    const Text text(BIO_new_mem_buf(chain.data(), static_cast<int>(chain.size())));
    const X509Certificate certificate(PEM_read_bio_X509(text.get(), nullptr, nullptr, nullptr));
    Check(certificate != nullptr);
    unsigned char* bytes = nullptr;
    // Only the public key is hashed, not the whole certificate, so a new certificate for the same
    // key keeps its pin. The library allocates `bytes`, as it is null.
    const int size = i2d_X509_PUBKEY(X509_get_X509_PUBKEY(certificate.get()), &bytes);
    Check(size > 0);
    unsigned char hash[SHA256_DIGEST_LENGTH], pin[64];
    SHA256(bytes, static_cast<std::size_t>(size), hash);
    OPENSSL_free(bytes);
    // 32 bytes of hash become 44 characters and a closing zero, which fit into the 64.
    EVP_EncodeBlock(pin, hash, sizeof hash);
    return "sha256//" + std::string(reinterpret_cast<const char*>(pin));
}
