/*
 * Settles where the player's files go and makes sure that the place can be used. FromArguments
 * takes the folder after "--data" or else asks UserFolder, the constructor makes the folder, and
 * only then is access to it tested.
 */
#include "platform/DataFolder.h"

#include <unistd.h>

#include <cstdlib>
#include <cstring>
#include <string_view>

#include "platform/StartProblem.h"

namespace {

std::filesystem::path UserFolder() {
    const char* data = std::getenv("XDG_DATA_HOME");
    // A relative or empty path is passed over, as it would depend on where the game was started.
    if (data && std::filesystem::path(data).is_absolute()) return std::filesystem::path(data) / "glimora";
    const char* home = std::getenv("HOME");
    if (!home || !std::filesystem::path(home).is_absolute())
        throw StartProblem("it doesn't know where to keep your progress, as HOME names no folder",
                           "START_PROBLEM_HOME");
    return std::filesystem::path(home) / ".local/share/glimora";
}

}  // namespace

DataFolder DataFolder::FromArguments(int argc, const char* const* argv) {
    const auto data = std::find(argv, argv + argc, std::string_view("--data"));
    // Without "--data", or with nothing after it, data + 1 isn't below the end and UserFolder
    // decides. With three arguments and "--data" second, the third is the folder, and HOME isn't
    // looked at.
    DataFolder folder(data + 1 < argv + argc ? std::filesystem::path(data[1]) : UserFolder());
    if (access(folder.path().c_str(), R_OK | W_OK | X_OK) != 0) {
        const std::string where = folder.path().string() + ": " + std::strerror(errno);
        throw StartProblem("it can't keep your progress in " + where, "START_PROBLEM_FOLDER", where);
    }
    return folder;
}

DataFolder::DataFolder(std::filesystem::path path, std::filesystem::path former)
    : _path(std::move(path)), _former(std::move(former)) {
    std::error_code ignored;  // a folder that can't be made shows when something is written
    std::filesystem::create_directories(_path, ignored);
}
