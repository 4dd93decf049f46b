/*
 * Fetches the manifest and the pack files for this platform and environment from the content
 * server. The manifest goes through NetworkGeneralAPI; packs are streamed to disk through the HTTP
 * client, while the caller watches the returned Download for progress, error and end.
 */
#include "net/NetworkContentHost.h"

#include <fstream>

#include "net/NetworkDefs.h"
#include "net/NetworkGeneralAPI.h"

static std::string Directory() {
    return NetworkDefs::CombineUri(
        {NetworkDefs::servers.content, "Aliases", NetworkDefs::ENVIRONMENT(), NetworkDefs::PlatformName()});
}

Reply<std::optional<std::string>> NetworkContentHost::FetchManifest() {
    Reply<std::optional<std::string>> reply;
    // The reply object is returned at once and filled later; every error becomes an empty value.
    _general.GetServerAssetBundleManifest(
        Directory(), [reply](std::string text, eServerAssetBundleManifestError error) {
            reply(error == eServerAssetBundleManifestError::NONE ? std::optional(std::move(text)) : std::nullopt);
        });
    return reply;
}

std::string NetworkContentHost::UrlFor(const std::string& packFile) const {
    return NetworkDefs::CombineUri({Directory(), packFile});
}

std::shared_ptr<Download> NetworkContentHost::Fetch(const std::string& url, const std::filesystem::path& file,
                                                    std::uintmax_t size) {
    auto download = std::make_shared<Download>();
    auto writer = std::make_shared<std::ofstream>(file, std::ios::binary | std::ios::trunc);
    HttpMessage message{.url = url, .timeout = kLongestDownload};
    message.receive = [writer, download, room = size](std::string_view bytes) mutable {
        // Counts down the promised size: of 100 bytes, pieces of 60 and 40 fit, and one byte more
        // stops the download.
        if (bytes.size() > room) {
            download->error = "is longer than promised";
            return false;
        }
        room -= bytes.size();
        return static_cast<bool>(writer->write(bytes.data(), static_cast<std::streamsize>(bytes.size())));
    };
    message.progressed = [download](float progress) { download->progress = progress; };
    message.finished = [download, writer](const HttpExchange& exchange) {
        // Closing writes out what is still buffered, so the stream is tested for failure only
        // afterwards.
        writer->close();
        std::string& error = download->error;  // it may have been too much already
        if (error.empty() && exchange.status != 200) error = "the server answered " + std::to_string(exchange.status);
        if (error.empty() && !*writer) error = "can't be written";
        // Set last, when the error is final.
        download->isDone = true;
    };
    _client.Send(std::move(message));
    return download;
}
