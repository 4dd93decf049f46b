#pragma once

#include <filesystem>
#include <string>

// Opens a mail in the player's own mail program, for them to complete and send. Not every program takes the attachment.
// False if there is none.
bool WriteMail(const std::string& address, const std::string& subject, const std::string& body,
               const std::filesystem::path& attachment = {});
