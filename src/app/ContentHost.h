#pragma once

#include <filesystem>
#include <memory>
#include <optional>
#include <string>

#include "engine/core/Steps.h"

// A file on its way.
struct Download {
    float progress = 0;  // 0 to 1
    bool isDone = false;
    std::string error;  // "" if it went well
};

// Where newer content packs come from. The network client is one; a test can be another.
class ContentHost {
public:
    virtual ~ContentHost() = default;
    // The manifest's text, or none.
    virtual Reply<std::optional<std::string>> FetchManifest() = 0;
    // The address of a pack that the manifest gives none for.
    virtual std::string UrlFor(const std::string& packFile) const = 0;
    // Gives up when more than `size` bytes come.
    virtual std::shared_ptr<Download> Fetch(const std::string& url, const std::filesystem::path& file,
                                            std::uintmax_t size) = 0;
};
