#pragma once

#include "content/RewardData.h"
#include "engine/core/Component.h"
#include "engine/core/SceneObject.h"

// A Kibbo in one of the machine's chambers. It comes up from below and drops out of sight again.
class MPCombineKibboSprite : public Component {
public:
    std::string netId;  // of the Kibbo that it shows
    float inY = 0;      // where it stands

    void SetPositionOut() { SetY(inY - _kOutByY); }
    void SetPositionIn() { SetY(inY); }
    // At once. None leaves the chamber empty.
    void SetKibbo(const std::string& kibboId, KibboVariant mod);
    // The one that is there drops, and the new one comes up.
    Steps SetKibboCo(std::string kibboId, KibboVariant mod);
    Steps TweenOutCo();
    Steps AnimateOutAndDestroyCo();

    void OnCreate() override;

private:
    void SetY(float y);
    void Show(const std::string& kibboId, KibboVariant mod);

    static constexpr float _kOutByY = 1000;
    static constexpr float _kAnimDuration = .2f;  // of the whole way
};
