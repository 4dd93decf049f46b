#pragma once

#include <optional>
#include <string>

#include "engine/core/Tween.h"
#include "engine/ui/Label.h"

// The text box in a screen's menu bar. It can hold a text for a while, which the player may cut short by a tap.
class MenuDialogue : public Component {
public:
    Event<> ShownEvent;  // a text stands in its place

    const std::string& GetText() const { return Text().text(); }
    void SetText(const std::string& text);
    // Shows a text and waits; below 0 the wait lasts until the player taps. With a new text of any kind, a sequence
    // that still waits for the old one ends.
    Steps SetTextCo(std::string text, float readDelay, bool isSkippable);
    // The same with a change that scrolls.
    Steps TweenTextCo(std::string text, float readDelay, bool isSkippable);
    void TweenText(const std::string& text);

    bool IsReadDelayActive() const { return _readDelayCountdown > 0; }
    float readDelayLeft() const { return _readDelayCountdown; }
    bool isScrolling() const { return _scrollingText.has_value(); }
    void ShowNextPageIcon(bool value);

    void OnCreate() override;
    void OnEnable() override;
    void OnUpdate() override;

private:
    Label& Text() const;
    void Fill(const std::string& text);
    void StopText();
    Steps TextStep(bool animate, std::string text, float readDelay, bool isSkippable);
    Steps ScrollText(std::string text);

    static constexpr float _kTextScrollDuration = .2f;

    Ref<SceneObject> _nextIconObj;
    std::optional<std::string> _scrollingText;  // on its way in
    bool _skipText = false, _isSkippable = false;
    float _readDelayCountdown = 0;
};
