#pragma once

// Gives the memory that is free back to the system, once there is much of it. The library alone would keep it for ever;
// giving back little by little would cost every screen its quick start.
void ReturnFreeMemory();
