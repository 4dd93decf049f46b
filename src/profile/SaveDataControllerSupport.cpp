#include <cctype>

#include "content/Build.h"
#include "platform/Device.h"
#include "profile/SaveDataController.h"

namespace {

constexpr const char* kHexDigits = "0123456789abcdef";

}  // namespace

void SaveDataController::EmailSaveContainerToSupport() const {
    const std::string request =
        "If you're experiencing an issue with Glimora, please describe the problem in as much detail as possible in "
        "this space and send this email on. Thanks!";
    Device::OpenUrl("mailto:" + std::string(Build::kSupportAddress) + "?subject=" + MyEscapeURL("Glimora Support") +
                    "&body=" + MyEscapeURL(request + SaveContainerToSupport()));
}

std::string SaveDataController::SaveContainerToSupport() const {
    const Device device = Device::Describe();
    const bool hasName = multiplayer.username && !multiplayer.username->empty();
    const char environment = environmentName.empty() ? '-' : static_cast<char>(std::tolower(environmentName[0]));
    return "\n\n\n\n\n-----DO NOT EDIT BELOW THIS LINE-----\n\n"
           "Multiplayer Username: " +
           (hasName ? *multiplayer.username : "not available") + "\nDevice Name: " + device.name +
           "\nDevice Model: " + device.model + "\n Device Type: " + device.type +
           "\n Operation System: " + device.operatingSystem +
           "\n Memory Size: " + std::to_string(device.memoryMegabytes) + "\n App Version: " + Build::kVersion +
           "\n Environment: " + environment +
           "\n Asset Version Required: " + std::to_string(settings.assetBundleRequiredManifestVersion) +
           "\n Asset Version Loaded: " + std::to_string(assetBundle.loadedManifestVersion) +
           "\n Client Id: " + settings.clientUserId + "\n\n---- END ----";
}

std::string SaveDataController::MyEscapeURL(const std::string& url) {
    std::string escaped;
    for (const unsigned char byte : url) {
        if (byte < 0x80 && std::isalnum(byte)) escaped += static_cast<char>(byte);
        else escaped.append("%").append(1, kHexDigits[byte >> 4]).append(1, kHexDigits[byte & 15]);
    }
    return escaped;
}

std::optional<std::string> SaveDataController::DeserializeFileToString(const std::string& filePath) {
    const auto bytes = ReadStored(filePath);
    if (!bytes) return {};
    std::string digits;
    for (std::size_t index = 0; index < bytes->size(); ++index) {
        const auto byte = static_cast<unsigned char>((*bytes)[index]);
        digits.append(1, kHexDigits[byte >> 4]).append(1, kHexDigits[byte & 15]);
        if (index % 2 == 1) digits += ' ';
    }
    return digits;
}
