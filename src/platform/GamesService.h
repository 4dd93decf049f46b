#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

// A saved game as it lies at the games service.
struct SavedGame {
    std::string name;
    bool isOpen = false;  // it can be committed to
};
using SavedGameRef = std::shared_ptr<SavedGame>;

// What the service shows of a saved game.
struct SavedGameUpdate {
    double playedSeconds = 0;
    std::string description;
};

// Two versions of a saved game that came from different devices.
struct SavedGameConflict {
    SavedGameRef original;  // the service's current version
    std::string originalData;
    SavedGameRef unmerged;  // the competing one
    std::string unmergedData;
    // Settles it: these bytes become the saved game. The service then finishes the open that met the conflict.
    std::function<void(SavedGameRef chosen, const SavedGameUpdate&, const std::string& data)> resolve;
};

struct Achievement {
    std::string id;
    double percent = 0;
    bool isCompleted() const { return percent >= 100; }
};

// The player's account at the platform's games service, with their saved games. Answers come on the main thread, maybe
// at once, maybe much later.
class GamesService {
public:
    using Opened = std::function<void(bool isSuccess, SavedGameRef)>;
    using Read = std::function<void(bool isSuccess, const std::string& data)>;
    using Done = std::function<void(bool isSuccess)>;

    virtual ~GamesService() = default;

    virtual bool IsAuthenticated() const = 0;
    virtual void Authenticate(Done done) = 0;
    // The player's name there; "" while signed out.
    virtual std::string UserName() const = 0;

    virtual void LoadAchievements(std::function<void(const std::vector<Achievement>&)> loaded) = 0;
    virtual void ReportAchievement(const Achievement& achievement) = 0;
    virtual void ShowAchievements() = 0;

    // Opens a saved game, or makes an empty one. Calls either handler, `conflict` once for each conflict.
    virtual void Open(const std::string& name, std::function<void(const SavedGameConflict&)> conflict,
                      Opened opened) = 0;
    // The same, but the service's current version wins any conflict.
    virtual void OpenCurrent(const std::string& name, Opened opened) = 0;
    virtual void ReadData(SavedGameRef game, Read read) = 0;
    // The saved game is closed afterwards.
    virtual void Commit(SavedGameRef game, const SavedGameUpdate& update, const std::string& data, Done done) = 0;
    virtual void Delete(SavedGameRef game) = 0;
};
