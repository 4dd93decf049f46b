#pragma once

#include <exception>

class Object;

// Logs what was thrown, with the place in the scene where it happened.
void ReportError(const Object* where, const std::exception_ptr& error);

// Calls the game's code so that a failure in it ends that call and nothing more. Answers whether it went well.
template <class Function>
bool Guard(const Object* where, Function&& function) {
    try {
        function();
        return true;
    } catch (...) {
        ReportError(where, std::current_exception());
        return false;
    }
}
