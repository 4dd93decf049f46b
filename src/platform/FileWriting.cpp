#include "platform/FileWriting.h"

#include <fcntl.h>
#include <unistd.h>

#include <fstream>

namespace {

bool WriteAll(int file, std::string_view bytes) {
    while (!bytes.empty()) {
        const ssize_t written = write(file, bytes.data(), bytes.size());
        if (written < 0 && errno == EINTR) continue;
        if (written <= 0) return false;
        bytes.remove_prefix(written);
    }
    return true;
}

}  // namespace

bool WriteFlushed(const std::filesystem::path& path, std::string_view bytes) {
    const int file = open(path.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0600);
    if (file < 0) return false;
    const bool written = WriteAll(file, bytes) && fdatasync(file) == 0;
    return close(file) == 0 && written;
}

bool FlushFolder(const std::filesystem::path& folder) {
    const int file = open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    if (file < 0) return false;
    const bool flushed = fsync(file) == 0 || errno == EINVAL;  // some file systems know no such thing
    close(file);
    return flushed;
}

bool ReplaceFile(const std::filesystem::path& path, std::string_view bytes) {
    auto beside = path;
    beside += ".new";
    std::error_code error;
    if (WriteFlushed(beside, bytes)) std::filesystem::rename(beside, path, error);
    else error = std::make_error_code(std::errc::io_error);
    if (error) return false;
    return FlushFolder(path.parent_path());
}

std::optional<std::string> ReadFile(const std::filesystem::path& path) {
    constexpr std::uintmax_t kMaxSize = 64 << 20;
    std::error_code error;
    if (!std::filesystem::is_regular_file(path, error)) return {};
    std::string bytes;
    const auto size = std::filesystem::file_size(path, error);
    if (error || size > kMaxSize) return bytes;
    bytes.resize(size);
    std::ifstream file(path, std::ios::binary);
    file.read(bytes.data(), static_cast<std::streamsize>(size));
    bytes.resize(static_cast<std::size_t>(std::max<std::streamsize>(file.gcount(), 0)));
    return bytes;
}
