#pragma once

#include <GLES2/gl2.h>

// Tells whether there is anything to draw on. Every window has its own number, since what belonged to an earlier
// one is gone with it.
struct GlContext {
    static inline int current = 0;  // 0: no window, no OpenGL call may be made
    static inline int opened = 0;
};
