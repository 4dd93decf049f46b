/*
 * Writes content beside the real file, flushes it, renames it and flushes the folder, in that
 * order. ReplaceWithCopy() sends a sealed copy and then the plain file down this path, and
 * ReadFileOrCopy() takes the copy only if its seal fits.
 */
#include "platform/FileWriting.h"

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>
#include <zlib.h>

#include <cstring>

namespace {

// write() may take just a part, so the rest goes round again. Zero counts as failure, or the loop
// might never end.
bool WriteAll(int file, std::string_view bytes) {
    while (!bytes.empty()) {
        const ssize_t written = write(file, bytes.data(), bytes.size());
        if (written < 0 && errno == EINTR) continue;
        if (written <= 0) return false;
        bytes.remove_prefix(written);
    }
    return true;
}

std::filesystem::path CopyOf(std::filesystem::path path) { return path += ".good"; }

}  // namespace

bool WriteFlushed(const std::filesystem::path& path, std::string_view bytes) {
    const int file = open(path.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0600);
    if (file < 0) return false;
    // The bytes have to be on the disk before ReplaceFile() renames them into place; else a power
    // cut could leave the new name without its content.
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
    beside += ".part";
    std::error_code error;
    if (WriteFlushed(beside, bytes)) std::filesystem::rename(beside, path, error);
    else error = std::make_error_code(std::errc::io_error);
    if (error) return false;
    return FlushFolder(path.parent_path());
}

std::optional<std::string> ReadFile(const std::filesystem::path& path) {
    constexpr off_t kMaxSize = 64 << 20;
    const auto fail = [&path](int error) -> UnreadableFile {
        return UnreadableFile(path.string() + " can't be read right now: " + std::strerror(error));
    };
    // O_NONBLOCK keeps a pipe without a writer from halting the open; the check for a regular file
    // then turns it away.
    const int file = open(path.c_str(), O_RDONLY | O_CLOEXEC | O_NONBLOCK);
    if (file < 0 && (errno == ENOENT || errno == ENOTDIR)) return {};
    if (file < 0) throw fail(errno);
    const struct Closer {
        int file;
        ~Closer() { close(file); }
    } closer{file};
    struct stat facts{};
    if (fstat(file, &facts) != 0 || !S_ISREG(facts.st_mode)) return {};
    if (facts.st_size > kMaxSize) return "";
    std::string bytes;
    char block[1 << 16];
    // An error gives -1, which still enters the loop and meets the checks; 0 is the end of the
    // file.
    while (const ssize_t count = read(file, block, sizeof block)) {
        if (count < 0 && errno != EINTR) throw fail(errno);
        if (count > 0) bytes.append(block, static_cast<std::size_t>(count));
    }
    return bytes;
}

std::string Seal(std::string_view bytes) {
    const auto sum = static_cast<std::uint32_t>(
        crc32(0, reinterpret_cast<const Bytef*>(bytes.data()), static_cast<uInt>(bytes.size())));
    std::string seal(kSealMark);
    // Lowest byte first on any machine: 0x12345678 is added as 78 56 34 12.
    for (int shift = 0; shift < 32; shift += 8) seal += static_cast<char>(sum >> shift);
    return seal;
}

bool ReplaceWithCopy(const std::filesystem::path& path, std::string_view bytes) {
    const auto replace = [](const std::filesystem::path& file, const std::string& text) {
        // An unreadable file throws out of the comparison, so it isn't replaced.
        return ReadFile(file) == text || ReplaceFile(file, text);
    };
    // The copy goes first: after a stop in between, it already has the new content and is what
    // gets read.
    return replace(CopyOf(path), std::string(bytes) + Seal(bytes)) && replace(path, std::string(bytes));
}

std::optional<std::string> ReadFileOrCopy(const std::filesystem::path& path) {
    if (auto copy = ReadFile(CopyOf(path)); copy && copy->size() > kSealSize) {
        const std::string seal = copy->substr(copy->size() - kSealSize);
        copy->resize(copy->size() - kSealSize);
        if (Seal(*copy) == seal) return copy;
    }
    return ReadFile(path);
}

void RemoveWithCopy(const std::filesystem::path& path) {
    std::error_code ignored;
    // In the other order, a stop in between would leave a copy that ReadFileOrCopy() brings back.
    for (const auto& file : {CopyOf(path), path}) std::filesystem::remove(file, ignored);
}
