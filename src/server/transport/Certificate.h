#pragma once

#include <boost/asio/ssl/context.hpp>
#include <memory>
#include <string>

// What proves to friends that they talk to this server: a key and a certificate, as PEM texts.
struct Certificate {
    std::string key, chain;

    // One of its own, that nobody else vouches for.
    static Certificate Make();

    // Throws where the two don't belong together.
    std::shared_ptr<boost::asio::ssl::context> Context() const;
    // How the game knows the key: "sha256//..." and base64.
    std::string Pin() const;
};
