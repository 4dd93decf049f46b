#pragma once

#include <cstdint>

enum class Ease : std::uint8_t {
    Linear,
    InSine, OutSine, InOutSine,
    InQuad, OutQuad, InOutQuad,
    InCubic, OutCubic, InOutCubic,
    InQuart, OutQuart, InOutQuart,
    InQuint, OutQuint, InOutQuint,
    InCirc, OutCirc, InOutCirc,
    InBack, OutBack, InOutBack,
    InBounce, OutBounce, InOutBounce,
    InElastic, OutElastic, InOutElastic,
};

// Where a movement is after a part (0 to 1) of its time. Back and elastic curves overshoot.
float Eased(Ease ease, float part, float amplitude = 1, float period = .3f);
