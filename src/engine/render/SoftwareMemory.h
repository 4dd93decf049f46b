#pragma once

#include <atomic>
#include <cstddef>

// Without a graphics card pictures lie in ordinary memory, whose first touch takes so long that it can hold up a frame.
// So malloc() is told there to keep what was touched once, and other threads touch more before it is needed. With a card
// the library's own ways are best, and nothing of this happens.
class SoftwareMemory {
public:
    // Finds out who draws, as soon as there is something to draw on.
    static void Prepare();
    // Makes room for the upload of a picture. For threads that hold up no frame.
    static void MakeRoomFor(std::size_t pixels);
    // Gives what is free back to the system, once there is much of it: little by little would cost every screen its
    // quick start.
    static void ReturnFree();

private:
    static inline std::atomic<bool> _isOn = false;
};
