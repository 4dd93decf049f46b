#pragma once

#include <filesystem>
#include <string>

// Hands a text, maybe with a picture, to other programs.
class ShareSheet {
public:
    virtual ~ShareSheet() = default;
    // No picture if the path is empty. False if no program took any of it.
    virtual bool Show(const std::string& title, const std::string& text, const std::filesystem::path& picture) = 0;
};

// Puts the picture into the player's pictures folder and opens it, or begins a mail if there is none.
class DesktopShareSheet : public ShareSheet {
public:
    bool Show(const std::string& title, const std::string& text, const std::filesystem::path& picture) override;
};
