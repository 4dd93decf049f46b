#pragma once

#include <cstdint>
#include <filesystem>
#include <optional>

#include "engine/runtime/Runtime.h"
#include "platform/CredentialStore.h"
#include "platform/DataFolder.h"
#include "platform/Preferences.h"
#include "services/ServiceSurroundings.h"
#include "services/Services.h"

// The whole game: the engine, the App with every service, and the first screen.
class Game {
public:
    struct Options {
        std::filesystem::path content;          // what the packing of the assets made
        DataFolder data;                        // the player's files
        std::optional<Window::Options> window;  // none: plays unseen
        glm::ivec2 blindSize{1920, 1080};
        std::optional<std::uint32_t> seed;      // for runs that repeat
    };
    explicit Game(const Options& options);
    ~Game();

    void Frame(float seconds = 1 / 60.0f);
    // Plays until the player closes the window.
    void Play();

private:
    void SetUpTexts();
    void CreateServices(SceneObject& root, const Options& options);
    void Step();
    // For GameDefs: the player may have chosen another server since the start.
    std::string ReadServers();

    Runtime _runtime;
    ServiceSurroundings _surroundings;
    Preferences _preferences;
    std::string _accountPlace;  // one for each game server
    std::unique_ptr<CredentialStore> _credentials;
    Services _services;
};
