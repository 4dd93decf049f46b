#pragma once

#include <memory>

#include "engine/core/Ref.h"

// A place for something that may be missing: the arguments of a screen, the player of a session. Whoever follows an empty
// one throws, and so ends what they were doing, but not the game.
template <class T>
class Slot : public std::shared_ptr<T> {
public:
    using std::shared_ptr<T>::shared_ptr;
    Slot(std::shared_ptr<T> content) : std::shared_ptr<T>(std::move(content)) {}

    T* operator->() const { return &**this; }
    T& operator*() const {
        if (!*this) ThrowNullReference(__PRETTY_FUNCTION__);
        return *this->get();
    }
};
