#pragma once

#include <functional>
#include <string>

// The device that the game runs on, as its owner would describe it.
struct Device {
    std::string name;
    std::string model;
    std::string type;  // "Handheld", "Console", "Desktop" or "Unknown"
    std::string operatingSystem;
    int memoryMegabytes = 0;

    static Device Describe();

    // A short shake, on a device that can.
    static void Vibrate();

    // Opens a link with the program that the desktop has for it; false if it has none.
    static bool OpenUrl(const std::string& url);
    // Hears links instead of the desktop, if set.
    static std::function<void(const std::string& url)> OnOpenUrl;
};
