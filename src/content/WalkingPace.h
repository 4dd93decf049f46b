#pragma once

// How fast people walk. The server believes nobody who was quicker.
struct WalkingPace {
    static constexpr float kWalking = 5;     // cells a second
    static constexpr float kRunning = 1.7f;  // times as fast
};
