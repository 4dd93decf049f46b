/*
 * Plays a games service on top of a folder, where a saved game is a file of that name with its
 * description in a ".txt" beside it. Requests that owe an answer pass through Reply(), which runs
 * them at once or queues them for Answer(). The work is done inside the queued function, so
 * `fails` counts as it stands when the answer is given, not when the request was made.
 */
#include "platform/LocalGamesService.h"

#include <fstream>
#include <sstream>
#include <utility>

#include "platform/FileWriting.h"

LocalGamesService::LocalGamesService(std::filesystem::path folder) : _folder(std::move(folder)) {
    std::error_code ignored;
    std::filesystem::create_directories(_folder, ignored);
    std::filesystem::permissions(_folder, std::filesystem::perms::owner_all, ignored);  // as private as the records
}

void LocalGamesService::Answer() {
    while (!_answers.empty()) {
        // Taken off the queue before it runs, because an answer may make requests that queue
        // further ones; the loop reaches those too.
        const auto answer = std::move(_answers.front());
        _answers.pop_front();
        answer();
    }
}

void LocalGamesService::Authenticate(Done done) {
    Reply([this, done] {
        // Once signed in, the player stays so, even if `fails` is set later.
        isSignedIn = isSignedIn || !fails;
        done(isSignedIn);
    });
}

std::vector<Achievement> LocalGamesService::Achievements() const try {
    std::vector<Achievement> achievements;
    std::istringstream file(ReadFileOrCopy(_folder / "achievements.txt").value_or(""));
    // A line is the percentage and then the id, as in "50.000000 first". An id must have no
    // spaces, since >> stops there, and reading ends at the first entry that doesn't fit.
    for (Achievement read; file >> read.percent >> read.id;) achievements.push_back(read);
    return achievements;
} catch (const UnreadableFile&) {
    return {};
}

void LocalGamesService::LoadAchievements(std::function<void(const std::vector<Achievement>&)> loaded) {
    Reply([this, loaded] { loaded(Achievements()); });
}

void LocalGamesService::ReportAchievement(const Achievement& achievement) {
    auto achievements = Achievements();
    const auto known = std::ranges::find(achievements, achievement.id, &Achievement::id);
    if (known == achievements.end()) achievements.push_back(achievement);
    else known->percent = std::max(known->percent, achievement.percent);
    std::string text;
    for (const Achievement& one : achievements) text += std::to_string(one.percent) + " " + one.id + "\n";
    ReplaceWithCopy(_folder / "achievements.txt", text);
}

void LocalGamesService::ShowAchievements() {
    if (showAchievements) showAchievements(Achievements());
}

void LocalGamesService::Open(const std::string& name, std::function<void(const SavedGameConflict&)> conflict,
                             Opened opened) {
    if (!competingData) return OpenCurrent(name, std::move(opened));
    Reply([=, this] {
        // Neither version is open, so Commit() would refuse both; a game to commit to comes
        // through `opened`. The exchange empties competingData, so the Open() that follows in
        // `resolve` meets no conflict unless new data was set.
        SavedGameConflict both{.original = std::make_shared<SavedGame>(SavedGame{name}),
                               .originalData = Data(name),
                               .unmerged = std::make_shared<SavedGame>(SavedGame{name}),
                               .unmergedData = *std::exchange(competingData, {})};
        both.resolve = [=, this](SavedGameRef, const SavedGameUpdate& update, const std::string& data) {
            if (!fails) Put(name, update, data);
            // Goes through Reply() again, so with answersLate this answer waits in the queue as
            // well.
            Open(name, conflict, opened);
        };
        conflict(both);
    });
}

void LocalGamesService::OpenCurrent(const std::string& name, Opened opened) {
    Reply([=, this] {
        if (fails) opened(false, nullptr);
        else opened(true, std::make_shared<SavedGame>(SavedGame{name, true}));
    });
}

void LocalGamesService::ReadData(SavedGameRef game, Read read) {
    Reply([=, this] {
        std::string data;
        bool isRead = !fails;
        // A file that can't be read is a failure, but one that doesn't exist is a success with
        // empty data, as for a new game.
        try {
            if (isRead) data = Data(game->name);
        } catch (const UnreadableFile&) {
            isRead = false;
        }
        read(isRead, data);
    });
}

void LocalGamesService::Commit(SavedGameRef game, const SavedGameUpdate& update, const std::string& data, Done done) {
    Reply([=, this] {
        const bool isDone = !fails && game->isOpen && Put(game->name, update, data);
        // Closed after a failure too: another try needs a newly opened game.
        game->isOpen = false;
        done(isDone);
    });
}

void LocalGamesService::Delete(SavedGameRef game) {
    Reply([=, this] {
        std::error_code ignored;
        if (!fails) std::filesystem::remove(_folder / game->name, ignored);
    });
}

void LocalGamesService::Reply(std::function<void()> answer) {
    if (answersLate) _answers.push_back(std::move(answer));
    else answer();
}

std::string LocalGamesService::Data(const std::string& name) const { return ReadFile(_folder / name).value_or(""); }

bool LocalGamesService::Put(const std::string& name, const SavedGameUpdate& update, const std::string& data) const {
    const auto beside = _folder / (name + ".new");
    // For "slot", the data goes to "slot.new" and takes the real name last, so a failed write
    // leaves the old data in place. Flushing brings write errors to light before the stream is
    // tested.
    const bool written = static_cast<bool>(std::ofstream(beside, std::ios::binary) << data << std::flush) &&
                         static_cast<bool>(std::ofstream(_folder / (name + ".txt")) << update.description << '\n');
    std::error_code error;
    if (written) std::filesystem::rename(beside, _folder / name, error);
    return written && !error;
}
