#pragma once

#include <chrono>
#include <filesystem>
#include <optional>
#include <string>

// One data folder belongs to one running game: two would overwrite each other's progress. A second start hands its link
// to the first and ends.
class OnlyGame {
public:
    // Nothing if another game has the folder; that one has then got the link ("" for none). Throws StartProblem if it has
    // the folder but doesn't answer.
    static std::optional<OnlyGame> Claim(const std::filesystem::path& folder, const std::string& link,
                                         std::chrono::milliseconds patience = std::chrono::seconds(10));
    OnlyGame(OnlyGame&& other) noexcept;
    ~OnlyGame();

    // The link of a start that came meanwhile ("" for none); nothing if there was none.
    std::optional<std::string> TakeStart();
    // The game ends. A start from now on waits until the folder is free, and then goes on by itself.
    void StopAnswering();

private:
    OnlyGame(int lock, int folder);

    int _lock, _folder, _socket;
};
