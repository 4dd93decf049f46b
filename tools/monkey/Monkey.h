#pragma once

#include <deque>
#include <filesystem>
#include <optional>
#include <random>
#include <string>

#include "tools/drive/Driver.h"

// Somebody who presses, drags and types at random, and ends the game in the middle now and then. The same seed does the
// same again.
class Monkey {
public:
    Monkey(std::filesystem::path content, std::filesystem::path data, std::uint32_t seed);

    // Plays that many seconds of the game. Answers what went wrong, with the last it did, or "".
    std::string Play(double seconds);

private:
    // What only ever grows.
    struct Progress {
        int badges = 0, trainers = 0;
        std::size_t caught = 0;
    };
    static Progress progress();

    void Launch();
    void Act();
    void Do(const std::string& command);
    std::string Somewhere();
    int Number(int below) { return static_cast<int>(chance_() % static_cast<unsigned>(below)); }

    std::filesystem::path content_, data_;
    std::mt19937 chance_;  // the game draws from its own
    std::optional<Game> game_;
    std::optional<Driver> driver_;
    double time_ = 0;
    std::deque<std::string> story_;
};
