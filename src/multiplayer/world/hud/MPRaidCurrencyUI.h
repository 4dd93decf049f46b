#pragma once

#include "content/multiplayer/MPRaidBossData.h"
#include "engine/core/SceneObject.h"

class ComponentType;
class Label;
class MPWorldUI;

// How many permits the player has, each good for one fight with the raid boss. Shows while there is one to fight.
class MPRaidCurrencyUI : public Component {
public:
    static void Describe(ComponentType& type);

    void SetUp();
    void OnRaidEventChanged(const MPRaidBossData& raidBossData);
    void TweenIn(const MPRaidBossData& raidBossData);
    void TweenOut();
    void SetPositionOut();
    void SetCurrency(int currencyAmount);
    // The first permits are counted out once the player knows what they are.
    void MarkAsFtuePending();

    void OnCreate() override;

private:
    Steps SlideIn();
    Steps SlideOut();

    static constexpr float kOutPositionY = 150, kInOutDuration = .3f, kCountUpSpeed = .1f;

    Ref<Label> _currencyAmount;
    Ref<MPWorldUI> _worldUI;
    glm::vec2 _inPosition{0}, _outPosition{0};
    bool _pendingUpdate = false, _isTweenedIn = false;
};
