#pragma once

#include <boost/asio/ssl/context.hpp>
#include <filesystem>
#include <memory>

// What proves to friends that they talk to this server: a key and a certificate of its own, made at the first start. Whoever
// has a domain puts an ordinary certificate in their place.
class Certificate {
public:
    // Reads server.key and server.crt of the folder, or makes them.
    explicit Certificate(const std::filesystem::path& folder);

    std::shared_ptr<boost::asio::ssl::context> Context() const;
    // How the game knows the key: "sha256//..." and base64.
    std::string Pin() const;

private:
    std::filesystem::path _key, _certificate;
};
