#pragma once

// Whether the player touched the screen in this frame while the current screen listens to touches.
bool PlayerTaps();
