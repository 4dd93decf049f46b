#pragma once

#include <deque>
#include <filesystem>
#include <optional>

#include "platform/GamesService.h"

// Stands in for a games service: keeps saved games in a folder and does as it is told.
class LocalGamesService : public GamesService {
public:
    explicit LocalGamesService(std::filesystem::path folder);

    bool isSignedIn = true;
    bool fails = false;        // every request
    bool answersLate = false;  // only when Answer() is called
    // What another device has saved meanwhile: the next Open() meets it as a conflict.
    std::optional<std::string> competingData;

    std::function<void(const std::vector<Achievement>&)> showAchievements;  // draws the overlay

    // Gives the answers that wait, and those that they lead to.
    void Answer();

    bool IsAuthenticated() const override { return isSignedIn; }
    void Authenticate(Done done) override;
    std::string UserName() const override { return ""; }  // nobody has told it one
    void LoadAchievements(std::function<void(const std::vector<Achievement>&)> loaded) override;
    void ReportAchievement(const Achievement& achievement) override;
    void ShowAchievements() override;
    void Open(const std::string& name, std::function<void(const SavedGameConflict&)> conflict, Opened opened) override;
    void OpenCurrent(const std::string& name, Opened opened) override;
    void ReadData(SavedGameRef game, Read read) override;
    void Commit(SavedGameRef game, const SavedGameUpdate& update, const std::string& data, Done done) override;
    void Delete(SavedGameRef game) override;

private:
    void Reply(std::function<void()> answer);
    std::vector<Achievement> Achievements() const;
    std::string Data(const std::string& name) const;
    bool Put(const std::string& name, const SavedGameUpdate& update, const std::string& data) const;

    std::filesystem::path _folder;
    std::deque<std::function<void()>> _answers;
};
