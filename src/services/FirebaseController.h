#pragma once

#include "engine/core/Component.h"

// Lets the analytics service collect only while the player agrees.
class FirebaseController : public Component {
public:
    static inline std::string otIdentifier;  // among the partners of the consent service

    bool isCollecting() const { return _isCollecting; }

    void OnCreate() override;

private:
    void ConsentHandler(const std::string& sdkId, bool consent) {
        if (sdkId == otIdentifier) _isCollecting = consent;
    }
    bool _isCollecting = false;
};
