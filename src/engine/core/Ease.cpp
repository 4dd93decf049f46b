/*
 * Turns the elapsed part of a movement into its eased position. Eased splits the enumerator into a
 * curve and a direction; In holds one form of each curve, and the out and in-out forms are
 * mirrored from it.
 */
#include "engine/core/Ease.h"

#include <cmath>
#include <numbers>

namespace {

constexpr float kPi = std::numbers::pi_v<float>;

enum Curve { Sine = 0, Quad, Cubic, Quart, Quint, Circ, Back, Bounce, Elastic };

float BounceOut(float x) {
    constexpr float kHeight = 7.5625f, kSpan = 2.75f;
    if (x < 1 / kSpan) return kHeight * x * x;
    const float middle = x < 2 / kSpan ? 1.5f : x < 2.5f / kSpan ? 2.25f : 2.625f;
    const float floor = x < 2 / kSpan ? .75f : x < 2.5f / kSpan ? .9375f : .984375f;
    x -= middle / kSpan;
    return kHeight * x * x + floor;
}

float In(Curve curve, float x, float amplitude, float period) {
    switch (curve) {
        case Sine: return 1 - std::cos(x * kPi / 2);
        case Quad: return x * x;
        case Cubic: return x * x * x;
        case Quart: return x * x * x * x;
        case Quint: return x * x * x * x * x;
        case Circ: return 1 - std::sqrt(1 - x * x);
        case Back: return x * x * (2.70158f * x - 1.70158f);
        case Bounce: return 1 - BounceOut(1 - x);
        case Elastic: {
            const float height = std::fmax(amplitude, 1);
            // Makes the wave end at exactly 1 for x = 1; a height of at least 1 keeps asin within
            // its domain.
            const float shift = period / (2 * kPi) * std::asin(1 / height);
            return -height * std::pow(2.0f, 10 * (x - 1)) * std::sin((x - 1 - shift) * 2 * kPi / period);
        }
    }
    return x;
}

}  // namespace

float Eased(Ease ease, float part, float amplitude, float period) {
    if (part <= 0) return 0;
    if (part >= 1) return 1;
    if (ease == Ease::Linear) return part;
    // Relies on Ease and Curve having the same order: OutQuad is 5, so index 4 gives curve 1
    // (Quad) and remainder 1 (out).
    const int index = static_cast<int>(ease) - 1;
    const auto curve = static_cast<Curve>(index / 3);
    switch (index % 3) {
        case 0: return In(curve, part, amplitude, period);
        case 1: return 1 - In(curve, 1 - part, amplitude, period);
        default:
            return part < .5f ? In(curve, 2 * part, amplitude, period) / 2
                              : 1 - In(curve, 2 - 2 * part, amplitude, period) / 2;
    }
}
