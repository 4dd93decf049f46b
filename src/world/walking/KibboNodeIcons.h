/*
 * Offers the icons above a node as small commands: set up, show or hide, and tween in or out. Each
 * tween-out call also names the other mood, so that the division icon does not come back while
 * that one is showing.
 */
#pragma once

#include <string>
#include <vector>

#include "engine/core/SceneObject.h"
#include "engine/core/Tween.h"
#include "world/walking/SpeechBubble.h"
#include "world/walking/WorldSprite.h"

class ComponentType;

// What floats above a Kibbo in the world: how it feels, or how rare it is.
class KibboNodeIcons : public SpeechBubble {
public:
    static void Describe(ComponentType& type);

    std::vector<std::string> divisionIconSprs;  // the pictures from division 1 on

    void SetUp(int division);
    void SetUpDivisionIcon(int division);
    void ShowDivisionIcon(bool show);
    void SetFaintedIconState(bool show);
    void TweenErraticIconIn() { TweenIn(_erraticIcon); }
    void TweenExhaustedIconIn() { TweenIn(_exhaustedIcon); }
    void TweenErraticIconOut() { Start(TweenOut(_erraticIcon, _exhaustedIcon)); }
    void TweenExhaustedIconOut() { Start(TweenOut(_exhaustedIcon, _erraticIcon)); }
    void SetActive(bool active) { object().SetActive(active); }

    void OnCreate() override;

protected:
    bool isSaying() const override;

private:
    void TweenIn(Ref<SceneObject> icon);
    Steps TweenOut(Ref<SceneObject> icon, Ref<SceneObject> other);
    void SetDivisionIconActive(bool active);

    Ref<SceneObject> _erraticIcon, _exhaustedIcon, _faintedIcon;
    Ref<WorldSprite> _divisionIcon;
    // What the caller wants, not whether the icon is active now: a mood hides the icon without
    // touching this, and TweenOut reads it afterwards.
    bool _showDivisionIcon = true;
    // Stays -1, which keeps the icon hidden, until SetUpDivisionIcon runs.
    int _division = -1;
};
