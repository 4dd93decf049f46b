#pragma once

// What tells this build of the game from others.
struct Build {
    static constexpr const char* kVersion = "1.0.0";
    static constexpr const char* kSupportAddress = "support@glimora.example";
};
