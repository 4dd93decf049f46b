/*
 * Gives its owner a freshly named folder below the system's temporary directory and deletes it
 * with everything in it when the owner is destroyed. Copying is forbidden, since the first copy to
 * go would delete the other's folder.
 */
#pragma once

#include <filesystem>
#include <string>

#include "engine/core/Guid.h"

// An empty folder that goes with the test.
class TemporaryFolder {
public:
    TemporaryFolder() : _path(std::filesystem::temp_directory_path() / ("glimora-" + NewGuid())) {
        std::filesystem::create_directories(_path);
    }
    ~TemporaryFolder() { std::filesystem::remove_all(_path); }
    TemporaryFolder(const TemporaryFolder&) = delete;
    TemporaryFolder& operator=(const TemporaryFolder&) = delete;

    const std::filesystem::path& path() const { return _path; }
    operator const std::filesystem::path&() const { return _path; }
    std::filesystem::path operator/(const std::string& name) const { return _path / name; }

private:
    std::filesystem::path _path;
};
