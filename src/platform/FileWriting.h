#pragma once

#include <cstdint>
#include <filesystem>
#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>

// Writing that a power cut can't undo. Each answers whether it worked.
bool WriteFlushed(const std::filesystem::path& path, std::string_view bytes);
// Makes new, renamed and removed names of the folder last.
bool FlushFolder(const std::filesystem::path& folder);
// Replaces a file as a whole: it holds the old content or the new, never a part.
bool ReplaceFile(const std::filesystem::path& path, std::string_view bytes);

// The checksum that stands at the end of files whose damage has to show.
std::string Seal(std::string_view bytes);
inline constexpr std::string_view kSealMark = "CRC1";
inline constexpr std::size_t kSealSize = kSealMark.size() + sizeof(std::uint32_t);

// A file is there but can't be read right now: it belongs to somebody else, or the disk fails. It may be whole, so nothing
// may take its place.
struct UnreadableFile : std::runtime_error {
    using runtime_error::runtime_error;
};
// Nothing if there is no such file. One that is absurdly large is empty. Throws UnreadableFile.
std::optional<std::string> ReadFile(const std::filesystem::path& path);

// For small files that nothing could replace: beside each lies a sealed copy, "NAME.good", which goes before it.
bool ReplaceWithCopy(const std::filesystem::path& path, std::string_view bytes);
std::optional<std::string> ReadFileOrCopy(const std::filesystem::path& path);
void RemoveWithCopy(const std::filesystem::path& path);
