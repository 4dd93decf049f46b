/*
 * Copies the picture into the pictures folder, opens the copy, and begins a mail with the text.
 */
#include "platform/ShareSheet.h"

#include <glib.h>

#include <ctime>

#include "platform/Device.h"
#include "platform/Mail.h"

bool DesktopShareSheet::Show(const std::string& title, const std::string& text, const std::filesystem::path& picture) {
    const char* pictures = g_get_user_special_dir(G_USER_DIRECTORY_PICTURES);
    std::error_code failed;
    std::filesystem::path copy;
    bool hasOpened = false;
    if (pictures && std::filesystem::exists(picture, failed)) {
        // The time in seconds keeps the names apart. A second copy within the same second fails,
        // as copy_file doesn't overwrite, and the mail then goes without a picture.
        copy = std::filesystem::path(pictures) / ("Glimora " + std::to_string(std::time(nullptr)) + ".png");
        if (std::filesystem::copy_file(picture, copy, failed)) hasOpened = Device::OpenUrl("file://" + copy.string());
        else copy.clear();
    }
    return WriteMail("", title, text, copy) || hasOpened;
}
