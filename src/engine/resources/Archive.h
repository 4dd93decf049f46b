#pragma once

#include <cstddef>
#include <filesystem>
#include <memory>
#include <mutex>
#include <optional>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

struct zip;

// Named files read from a zip archive or from a folder. Safe on any thread.
class Archive {
public:
    static constexpr std::uint64_t kLargestFile = 64 << 20;  // a larger one isn't read: an archive can promise anything

    // Null when there is neither a folder nor a sound zip archive at that path.
    static std::shared_ptr<Archive> Open(const std::filesystem::path& path);
    ~Archive();

    std::optional<std::string> ReadText(std::string_view name) const;
    std::vector<std::byte> Read(std::string_view name) const;  // empty when there is none
    bool Has(std::string_view name) const;
    // All names that begin with `folder`, sorted.
    std::vector<std::string> List(std::string_view folder) const;

private:
    Archive() = default;
    template <class Bytes>
    std::optional<Bytes> ReadAs(std::string_view name) const;

    std::filesystem::path _folder;  // empty for a zip archive
    zip* _zip = nullptr;
    mutable std::mutex _mutex;
    std::unordered_map<std::string, std::uint64_t> _entries;
};
