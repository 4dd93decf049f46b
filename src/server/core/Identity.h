#pragma once

#include <filesystem>
#include <optional>

#include "server/transport/Certificate.h"

// By what friends know a server, wherever it runs. It lies in the database, so that one file holds all that lasts.
struct Identity {
    static constexpr unsigned short kUsualPort = 24790;

    Certificate certificate;
    unsigned short port = kUsualPort;

    // That of the folder's database, which gets one if it has none. A server.key and server.crt beside it are taken in:
    // the owner has put them there, or an older version of the server. The port stays as it was, unless one is chosen.
    static Identity Of(const std::filesystem::path& folder, std::optional<unsigned short> chosenPort = {});
};
