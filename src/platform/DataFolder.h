#pragma once

#include <filesystem>

// Where everything of one player lives on this device.
class DataFolder {
public:
    // The user's data folder by the desktop's conventions, or the DIR of "--data DIR". It is made if it is missing.
    // Throws std::runtime_error, in words for the player, if there is none or nothing can be written there.
    static DataFolder FromArguments(int argc, const char* const* argv);
    // `former` is where older builds kept their files, if that was elsewhere.
    explicit DataFolder(std::filesystem::path path, std::filesystem::path former = {});

    const std::filesystem::path& path() const { return _path; }
    const std::filesystem::path& former() const { return _former; }

private:
    std::filesystem::path _path;
    std::filesystem::path _former;
};
