/*
 * Declares the bar that shows one creature's state and its party during a battle. Values go in
 * through small setters that hand them on to the bars for level, health and ailments, so OnCreate
 * must have found those children before a setter is called. Changes come in two kinds: at once, or
 * as Steps that a caller can await. One set of positions serves both sides, mirrored by
 * moveDirection.
 */
#pragma once

#include "content/KibboData.h"
#include "engine/core/Component.h"
#include "engine/core/Tween.h"
#include "engine/render/Sprite.h"
#include "ui/kibbo/KibboDivisionBar.h"
#include "ui/kibbo/KibboHPBar.h"
#include "ui/kibbo/KibboLevelBar.h"
#include "ui/kibbo/KibboStatusBar.h"

enum class eCaughtIndicatorType { NONE = 0, NOT_CAUGHT = 1, CAUGHT = 2, OWNED = 3 };

// What the player sees of the creature on one side: name, level, health, experience, ailments, and who else is in the
// party.
class BattleKibboInfoBar : public Component {
public:
    static void Describe(ComponentType& type);

    // Multiplies the x positions, so it has to be 1 or -1; 0 would put the bar in the same place
    // whether in or out.
    int moveDirection = 1;  // -1: stands on the right

    void SetAll(const KibboList& kibboDatas, const KibboData& currentKibboData);
    void SetParty(const KibboList& kibboDatas);
    void SetPartyActive(bool value);
    void SetCaughtIndicator(eCaughtIndicatorType indicatorType, bool withPopAnim);
    void SetBackground(int division);
    void SetName(const std::string& name);
    void SetLevel(int level) { _levelBar->SetLevel(level); }
    void SetHP(int newHP) { _hpBar->SetHP(static_cast<float>(newHP)); }
    // Takes the maximum together with the present value, so a change of creature needs one call
    // and not two.
    void SetHPMax(int hpMax, int hp) { _hpBar->SetHPMax(static_cast<float>(hpMax), hp); }
    Steps SetHPWithTween(int newHP) { return _hpBar->SetHPWithTween(static_cast<float>(newHP)); }
    void SetXP(int newXP) { _levelBar->SetXP(static_cast<float>(newXP)); }
    void SetXPTarget(int from, int to, int xp);
    Steps SetXPWithTween(int newXP) { return _levelBar->SetXPWithTween(static_cast<float>(newXP)); }
    void SetStatusBar(const std::shared_ptr<KibboData>& kibboData, bool withAnim);
    void ActivateLeveling(bool isActive) { _levelBar->SetXpHolderActive(isActive); }

    void SetPositionIn() { SetPositionX(inPositionX()); }
    void SetPositionOut() { SetPositionX(outPositionX()); }
    void SetPositionDownY();
    // Starts the movement and returns; await TweenInCo instead where the next step must wait for
    // the bar.
    void TweenIn() { Start(TweenInCo()); }
    Steps TweenInCo();
    void TweenOut() { Start(TweenOutCo()); }
    Steps TweenOutCo();
    void TweenToStartingY() { MoveToY(_startingPositionY); }
    void TweenDownY() { MoveToY(_startingPositionY - _kDownPositionY); }

    void OnCreate() override;

private:
    // For the left side; with moveDirection -1 it becomes 620.
    static constexpr int _kInPositionX = -620;
    // Added to half the canvas width, so the way out grows with the window.
    static constexpr int _kRelativeOutPositionX = 900;
    static constexpr int _kDownPositionY = 60;
    static constexpr float _kInOutDuration = 0.6f;
    static constexpr float _kUpDownDuration = 0.4f;

    float inPositionX() const { return static_cast<float>(_kInPositionX * moveDirection); }
    float outPositionX() const;
    void SetPositionX(float x);
    void MoveToY(float y);

    float _startingPositionY = 0;
    Ref<KibboStatusBar> _statusBar;
    Ref<KibboLevelBar> _levelBar;
    Ref<KibboHPBar> _hpBar;
    std::vector<std::shared_ptr<const Sprite>> backgroundSprites;  // one for each division
    // The slide changes x and the lift y. Each is killed before its successor starts, so that no
    // two tweens pull at the same axis.
    Tween _slide, _lift;
};
