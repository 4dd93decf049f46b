#pragma once

#include "engine/core/Component.h"

// Says that the next screen takes long, in the dark before it. Most are there in a moment, and what goes before it can
// be read only blinks: so this comes a moment late, and it comes and goes softly. Child: "Picture", with "Spinner".
class LoadingScreen : public Component {
public:
    static constexpr double kMoment = .6;  // seconds

    void SetNeeded(bool isNeeded);
    void OnUpdate() override;

private:
    static constexpr float kFade = .3f;

    bool _isNeeded = false;
    double _since = 0;
};
