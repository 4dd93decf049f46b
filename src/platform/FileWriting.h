#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

// Writing that a power cut can't undo. Each answers whether it worked.
bool WriteFlushed(const std::filesystem::path& path, std::string_view bytes);
// Makes new, renamed and removed names of the folder last.
bool FlushFolder(const std::filesystem::path& folder);
// Replaces a file as a whole: it holds the old content or the new, never a part.
bool ReplaceFile(const std::filesystem::path& path, std::string_view bytes);

// Nothing if there is no such file. One that can't be read, or is absurdly large, is empty.
std::optional<std::string> ReadFile(const std::filesystem::path& path);
