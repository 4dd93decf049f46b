#pragma once

#include "engine/core/Component.h"

// A count on the corner of a button, which pulses to be noticed. Child: "PipNum".
class PipUI : public Component {
public:
    // Nothing shows for none.
    void SetPipCount(int count);
    int pipCount() const { return _pips; }

    void OnEnable() override;

private:
    static constexpr float scaleBig = 1.25f, scaleDuration = .5f;

    int _pips = 0;
};
