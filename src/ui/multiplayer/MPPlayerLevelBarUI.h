#pragma once

#include <vector>

#include "app/UIBase.h"
#include "engine/core/Tween.h"
#include "engine/ui/Image.h"

class ComponentType;
class Label;

// An online player's level, how far it is to the next one, and a pip for each battle won in a row. It shows what it is
// told; the player's record stays as it is.
class MPPlayerLevelBarUI : public BaseLocalizationUI {
public:
    static void Describe(ComponentType& type);

    // Once, where the bar belongs on the screen. Shows the player's own record.
    void SetUp();
    void RefreshAllValues();

    void SetXPTarget(int xpFrom, int xpTo, int xp);  // the level's bounds, and what the player has
    void SetLevel(int newLevel);
    void SetMultiplier(int multiplier);
    void SetXP(float newXP) { _fillImage->fillAmount = FillFor(newXP); }
    Steps SetXPWithTween(float newXP);
    // The newest pip lands and goes on pulsing.
    Steps TweenMultiplier(int multiplier);
    // One pip after another flies off, the last first.
    Steps TweenMultiplerToZero();

    void SetPositionIn() { SetPosition(_inPosition); }
    void SetPositionOut() { SetPosition(outPosition); }
    void TweenIn() { Start(TweenInCo()); }
    void TweenOut() { Start(TweenOutCo()); }
    Steps TweenInCo();
    Steps TweenOutCo();

    int xpMultiplier() const { return _xpMultiplier; }
    int level() const { return _level; }

    void OnCreate() override;
    void SetLabels() override;

private:
    float FillFor(float xp) const;  // the picture covers what is still to be earned
    void SetPosition(glm::vec2 position);
    Tween SlideTo(glm::vec2 position);

    glm::vec2 outPosition{0, 400};
    float transitionDuration = .3f;

    Ref<Image> _fillImage;
    Ref<Label> _titleLabel, _levelLabel;
    std::vector<Ref<Image>> _multipliers;
    glm::vec2 _inPosition{0};
    int _xpMultiplier = 0, _level = 0;
    float _xpFrom = 0, _xpTo = 0;
};
