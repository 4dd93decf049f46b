/*
 * Declares the content host that answers the app's requests for manifests and packs over the
 * network.
 */
#pragma once

#include "app/ContentHost.h"
#include "platform/HttpClient.h"

class NetworkGeneralAPI;

// Newer content packs from the game's content server.
class NetworkContentHost : public ContentHost {
public:
    // Keeps references only, so the client and the general API must outlive this host and its
    // running downloads.
    NetworkContentHost(HttpClient& client, NetworkGeneralAPI& general) : _client(client), _general(general) {}

    Reply<std::optional<std::string>> FetchManifest() override;
    std::string UrlFor(const std::string& packFile) const override;
    std::shared_ptr<Download> Fetch(const std::string& url, const std::filesystem::path& file,
                                    std::uintmax_t size) override;

private:
    static constexpr float kLongestDownload = 1800;  // seconds

    HttpClient& _client;
    NetworkGeneralAPI& _general;
};
