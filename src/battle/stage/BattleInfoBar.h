#pragma once

#include "engine/core/Component.h"
#include "engine/core/Tween.h"
#include "engine/render/Sprite.h"
#include "ui/kibbo/KibboLevelBar.h"

class ComponentType;

enum class eCaughtIndicatorType { NONE = 0, NOT_CAUGHT = 1, CAUGHT = 2, OWNED = 3 };

// How a Kibbo is, whichever game mode's record tells it.
struct KibboCondition {
    template <class Kibbo>
    explicit KibboCondition(const Kibbo& kibbo)
        : hp(kibbo.hp), hpStat(kibbo.hpStat), isPoisoned(kibbo.isPoisoned), isParalysed(kibbo.isParalysed) {}

    int hp, hpStat;
    bool isPoisoned, isParalysed;
};

// What the player sees of the creature on one side: name, element, division, level, experience, health, ailments, and
// who else is in the party. Each game mode fills it from its own records.
class BattleInfoBar : public Component {
public:
    static void Describe(ComponentType& type);

    int moveDirection = 1;  // -1: stands on the right

    void SetName(const std::string& name);
    void SetElement(const std::string& elementType);
    void SetDivision(int division);
    void SetLevel(int level) { _levelBar->SetLevel(level); }
    void SetXP(int newXP) { _levelBar->SetXP(static_cast<float>(newXP)); }
    void SetXPTarget(int from, int to, int xp);
    Steps SetXPWithTween(int newXP) { return _levelBar->SetXPWithTween(static_cast<float>(newXP)); }
    virtual void SetHPMax(int hpMax, int hp);
    // Ends when the bar has come there.
    virtual Steps SetHPWithTween(int newHP);
    void SetStatusBar(const KibboCondition& kibbo, bool withAnim);
    void ActivateLeveling(bool isActive) { _levelBar->SetXpHolderActive(isActive); }
    void SetCaughtIndicator(eCaughtIndicatorType indicatorType, bool withPopAnim);
    // For each member of the party whether it has fainted.
    void SetParty(const std::vector<bool>& areFainted);
    void SetPartyActive(bool value);

    void SetPositionIn() { SetPositionX(inPositionX()); }
    void SetPositionOut() { SetPositionX(outPositionX()); }
    void SetPositionDownY();
    void TweenIn() { Start(TweenInCo()); }
    Steps TweenInCo();
    void TweenOut() { Start(TweenOutCo()); }
    Steps TweenOutCo();
    void TweenToStartingY() { MoveToY(_startingPositionY); }
    void TweenDownY() { MoveToY(_startingPositionY - _kDownPositionY); }

    void OnCreate() override;

protected:
    explicit BattleInfoBar(int inPositionX) : _inPositionX(inPositionX) {}

private:
    static constexpr int _kRelativeOutPositionX = 900;
    static constexpr int _kDownPositionY = 60;
    static constexpr float _kInOutDuration = 0.6f;
    static constexpr float _kUpDownDuration = 0.4f;

    float inPositionX() const { return static_cast<float>(_inPositionX * moveDirection); }
    float outPositionX() const;
    void SetPositionX(float x);
    void MoveToY(float y);

    const int _inPositionX;  // on the left
    float _startingPositionY = 0;
    Ref<KibboLevelBar> _levelBar;
    std::vector<std::shared_ptr<const Sprite>> backgroundSprites;  // one for each division
    Tween _slide, _lift;
};
