#pragma once

#include <string>

// Opens a mail in the player's own mail program, for them to complete and send.
void WriteMail(const std::string& address, const std::string& subject, const std::string& body);
