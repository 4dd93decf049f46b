#pragma once

#include "engine/core/Component.h"

// The ear for sounds that have a place. Of several that are on, the one switched on last hears.
class AudioListener : public Component {
public:
    static AudioListener* Current();

    void OnEnable() override;
    void OnDisable() override;
};
