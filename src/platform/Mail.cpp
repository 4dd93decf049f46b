/*
 * Builds a mailto: address from the parts of a mail and leaves opening it to Device.
 */
#include "platform/Mail.h"

#include <curl/curl.h>

#include "platform/Device.h"

// Turns "a b&c" into "a%20b%26c", so that text can't end its field early. The library's string is
// copied before curl_free() releases it.
static std::string Escaped(const std::string& text) {
    char* escaped = curl_easy_escape(nullptr, text.data(), static_cast<int>(text.size()));
    const std::string result = escaped;
    curl_free(escaped);
    return result;
}

bool WriteMail(const std::string& address, const std::string& subject, const std::string& body,
               const std::filesystem::path& attachment) {
    std::string url = "mailto:" + address + "?subject=" + Escaped(subject) + "&body=" + Escaped(body);
    if (!attachment.empty()) url += "&attach=" + Escaped(attachment.string());
    return Device::OpenUrl(url);
}
