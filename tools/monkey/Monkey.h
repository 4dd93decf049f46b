#pragma once

#include <deque>
#include <filesystem>
#include <functional>
#include <map>
#include <optional>
#include <random>
#include <string>
#include <vector>

#include "Player.h"

// Somebody who presses, drags and types at random, and ends the game in the middle now and then. The same seed does the
// same again.
class Monkey {
public:
    // `start` are commands of the driver that lead to where it begins to play.
    Monkey(std::filesystem::path content, std::filesystem::path data, std::uint32_t seed,
           const std::vector<std::string>& start = {});
    ~Monkey();

    // Plays that many seconds of the game. Answers what went wrong, with the last it did, or "".
    std::string Play(double seconds);
    // How often each screen came to the front.
    const std::map<std::string, int>& screens() const { return _screens; }

private:
    void Launch();
    // Ends the game in the middle and starts it again; answers what is different then.
    std::string Restart();
    void NoteScreen();
    void Act();
    // To a person, a door or a thing in the world, and straight into it.
    void Visit();
    void Do(const std::string& command);
    void Note(const std::string& deed);
    std::string Somewhere();
    int Number(int below) { return static_cast<int>(_chance() % static_cast<unsigned>(below)); }

    std::filesystem::path _content, _data;
    std::mt19937 _chance;  // the game draws from its own
    std::optional<Game> _game;
    std::optional<Driver> _driver;
    double _time = 0;
    std::deque<std::string> _story;
    std::map<std::string, int> _screens;
    std::string _screen;  // in front
    std::string _error;   // the first that the game logged
    std::function<void(const std::string&)> _formerErrorListener;
};
