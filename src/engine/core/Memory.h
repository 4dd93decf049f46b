#pragma once

#include <cstddef>

// Gives the memory that is free back to the system, once there is much of it. The library alone would keep it for ever;
// giving back little by little would cost every screen its quick start.
void ReturnFreeMemory();

// Has so much free memory ready for the next who asks. The first touch of new memory takes long: let a thread do it that
// holds up no frame.
void TouchMemory(std::size_t bytes);
