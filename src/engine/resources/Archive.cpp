/*
 * Gives a folder and a zip archive the same face: names with forward slashes that can be looked
 * up, read whole or listed. Open decides between the two, and the other methods branch on whether
 * _zip is set. The names in a zip are indexed once and don't change afterwards, so looking one up
 * needs no lock; reading goes through the shared handle and does.
 */
#include "engine/resources/Archive.h"

#include <zip.h>

#include <cstdlib>
#include <fstream>

// Opening an archive turns the date of every file in it into a time. Unless the time zone is named, the system library
// then looks each time whether it has changed, and that takes longer than all the rest.
[[maybe_unused]] static const int isTimeZoneNamed = setenv("TZ", ":/etc/localtime", 0);

std::shared_ptr<Archive> Archive::Open(const std::filesystem::path& path) {
    std::shared_ptr<Archive> archive(new Archive);
    std::error_code error;
    if (std::filesystem::is_directory(path, error)) {
        archive->_folder = path;
        return archive;
    }
    archive->_zip = zip_open(path.c_str(), ZIP_RDONLY, nullptr);
    if (!archive->_zip) return nullptr;
    const auto count = zip_get_num_entries(archive->_zip, 0);
    for (zip_int64_t i = 0; i < count; ++i) {
        // Of several entries with the same name the first one counts, as emplace keeps what is
        // there.
        archive->_entries.emplace(zip_get_name(archive->_zip, static_cast<zip_uint64_t>(i), 0),
                                  static_cast<std::uint64_t>(i));
    }
    return archive;
}

Archive::~Archive() {
    // Closes without writing anything, which suits an archive opened for reading.
    if (_zip) zip_discard(_zip);
}

bool Archive::Has(std::string_view name) const {
    if (_zip) return _entries.contains(std::string(name));
    std::error_code error;
    return std::filesystem::is_regular_file(_folder / name, error);
}

// Answers with the whole file or nothing: a short read gives no bytes rather than some. An empty
// file counts as found and gives an empty value.
template <class Bytes>
std::optional<Bytes> Archive::ReadAs(std::string_view name) const {
    if (!_zip) {
        std::error_code missing;
        const auto size = std::filesystem::file_size(_folder / name, missing);
        if (missing) return {};
        Bytes bytes(size, {});
        std::ifstream file(_folder / name, std::ios::binary);
        file.read(reinterpret_cast<char*>(bytes.data()), static_cast<std::streamsize>(size));
        return file ? std::optional(std::move(bytes)) : std::nullopt;
    }
    const auto entry = _entries.find(std::string(name));
    if (entry == _entries.end()) return {};
    // A libzip handle mustn't be used by two threads at once.
    const std::lock_guard lock(_mutex);
    zip_stat_t info;
    // The size is checked before that much memory is taken.
    if (zip_stat_index(_zip, entry->second, 0, &info) != 0 || info.size > kLargestFile) return {};
    zip_file_t* file = zip_fopen_index(_zip, entry->second, 0);
    if (!file) return {};
    Bytes bytes(info.size, {});
    const auto read = zip_fread(file, bytes.data(), bytes.size());
    // Closing stands first in the condition, so it happens after a short read, too.
    const bool whole = zip_fclose(file) == 0 && read == static_cast<zip_int64_t>(bytes.size());
    return whole ? std::optional(std::move(bytes)) : std::nullopt;
}

std::vector<std::byte> Archive::Read(std::string_view name) const {
    return ReadAs<std::vector<std::byte>>(name).value_or(std::vector<std::byte>());
}
std::optional<std::string> Archive::ReadText(std::string_view name) const { return ReadAs<std::string>(name); }

std::vector<std::string> Archive::List(std::string_view folder) const {
    std::vector<std::string> names;
    if (_zip) {
        for (const auto& [name, index] : _entries) {
            if (name.starts_with(folder) && !name.ends_with('/')) names.push_back(name);
        }
    } else {
        std::error_code error;
        // `folder` is any beginning of a name: for "texts/me" the walk starts in texts, and the
        // comparison below keeps texts/menu.txt.
        const auto deepest = _folder / std::filesystem::path(folder).parent_path();
        for (const auto& file : std::filesystem::recursive_directory_iterator(deepest, error)) {
            if (!file.is_regular_file()) continue;
            const std::string name = file.path().lexically_relative(_folder).generic_string();
            if (name.starts_with(folder)) names.push_back(name);
        }
    }
    std::ranges::sort(names);
    return names;
}
