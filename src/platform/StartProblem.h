#pragma once

#include <stdexcept>
#include <string>

// Why the game can't start, with the text that tells it to the player: nothing is loaded yet that could translate it.
struct StartProblem : std::runtime_error {
    StartProblem(const std::string& english, std::string textId, std::string place = {})
        : std::runtime_error(english), textId(std::move(textId)), place(std::move(place)) {}

    std::string textId;
    std::string place;
};
