#pragma once

#include <stdexcept>
#include <string>

// Why the game can't start, in both languages that it speaks: nothing is loaded yet that could translate it.
struct StartProblem : std::runtime_error {
    StartProblem(const std::string& english, std::string spanish)
        : std::runtime_error(english), spanish(std::move(spanish)) {}

    std::string spanish;
};
