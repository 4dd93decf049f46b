#include "platform/DataFolder.h"

#include <cstdlib>
#include <string_view>

namespace {

std::filesystem::path UserFolder() {
    const char* data = std::getenv("XDG_DATA_HOME");
    if (data && std::filesystem::path(data).is_absolute()) return std::filesystem::path(data) / "glimora";
    const char* home = std::getenv("HOME");
    return std::filesystem::path(home ? home : ".") / ".local/share/glimora";
}

}  // namespace

DataFolder DataFolder::FromArguments(int argc, const char* const* argv) {
    for (int index = 1; index + 1 < argc; ++index) {
        if (std::string_view(argv[index]) == "--data") return DataFolder(argv[index + 1]);
    }
    return DataFolder(UserFolder());
}

DataFolder::DataFolder(std::filesystem::path path, std::filesystem::path former)
    : path_(std::move(path)), former_(std::move(former)) {
    std::error_code ignored;  // a folder that can't be made shows when something is written
    std::filesystem::create_directories(path_, ignored);
}
