/*
 * Gathers facts about the machine from uname, sysconf and two system files, with uname's answers
 * standing in where a file has none. Vibrating goes through SDL, and links go to OnOpenUrl if it
 * is set, otherwise to the desktop through GIO.
 */
#include "platform/Device.h"

#include <SDL.h>
#include <gio/gio.h>
#include <sys/utsname.h>
#include <unistd.h>

#include <fstream>

std::function<void(const std::string& url)> Device::OnOpenUrl;

namespace {

// The value of a `KEY="value"` line, or the first line if there is no key.
std::string FromFile(const char* path, const std::string& key, const std::string& otherwise) {
    std::ifstream file(path);
    for (std::string line; std::getline(file, line);) {
        // Every line starts with an empty key, so the first line that isn't empty is then the
        // answer. A file that can't be opened has no lines and leads to otherwise.
        if (!line.starts_with(key)) continue;
        line.erase(0, key.size());
        std::erase(line, '"');
        if (!line.empty()) return line;
    }
    return otherwise;
}

}  // namespace

Device Device::Describe() {
    utsname system{};
    uname(&system);
    Device device{.name = system.nodename, .type = "Desktop"};
    device.model = FromFile("/sys/class/dmi/id/product_name", "", system.machine);
    device.operatingSystem = FromFile("/etc/os-release", "PRETTY_NAME=", system.sysname) + " (" + system.sysname + " " +
                             system.release + ")";
    // Pages are counted in KiB first: 4,194,304 pages of 4096 bytes make 4,194,304 * 4 / 1024 =
    // 16,384 megabytes.
    device.memoryMegabytes = static_cast<int>(sysconf(_SC_PHYS_PAGES) * (sysconf(_SC_PAGESIZE) / 1024) / 1024);
    return device;
}

void Device::Vibrate() {
    // Set up once, at the first call. If that fails, the null pointer stays and later calls do
    // nothing.
    static SDL_Haptic* const motor = []() -> SDL_Haptic* {
        if (SDL_InitSubSystem(SDL_INIT_HAPTIC) != 0 || SDL_NumHaptics() < 1) return nullptr;
        SDL_Haptic* first = SDL_HapticOpen(0);
        return first && SDL_HapticRumbleInit(first) == 0 ? first : nullptr;
    }();
    if (motor) SDL_HapticRumblePlay(motor, .6f, 300);
}

bool Device::OpenUrl(const std::string& url) {
    if (OnOpenUrl) {
        OnOpenUrl(url);
        return true;
    }
    return g_app_info_launch_default_for_uri(url.c_str(), nullptr, nullptr);
}
