/*
 * Shows one text at a time, at once or scrolling, and can hold it until time runs out or the
 * player taps. Each new text goes through StopText, which ends the sequence before it and puts the
 * label back in place. SetTextCo and TweenTextCo then run TextStep, which shows the text, fires
 * ShownEvent and waits, while OnUpdate notes the taps it looks for.
 */
#include "ui/MenuDialogue.h"

#include "app/Sounds.h"
#include "engine/core/Engine.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Image.h"
#include "ui/Taps.h"

REGISTER_COMPONENT(MenuDialogue);

static constexpr float kScrolledOut = 84, kScrolledBelow = -76, kInPlace = 4;
static constexpr float kNextIconBob = 34, kNextIconBobSeconds = .4f;

Label& MenuDialogue::Text() const { return *object().Find("Background/LabelMask/Label")->Get<Label>(); }

void MenuDialogue::OnCreate() {
    _nextIconObj = object().Find("NextIcon");
    MoveAnchoredTo(*_nextIconObj, {0, kNextIconBob}, kNextIconBobSeconds).SetRelative().SetLoops(-1, true);
    ShowNextPageIcon(false);
    Fill(GetText());
}

void MenuDialogue::ShowNextPageIcon(bool value) {
    // The icon and the permission to skip go together: a tap counts only while the icon is
    // switched on.
    _isSkippable = value;
    _nextIconObj->SetActive(value);
}

// While the box was hidden nothing scrolled.
void MenuDialogue::OnEnable() {
    // Needs a copy, because StopText resets _scrollingText before the text is filled in.
    if (_scrollingText) SetText(std::string(*_scrollingText));
}

void MenuDialogue::OnUpdate() {
    if (PlayerTaps()) _skipText = true;
}

// Nobody wants an empty box.
void MenuDialogue::Fill(const std::string& text) {
    Text().SetText(text);
    object().Find("Background")->Get<Image>()->color.a = text.empty() ? 0 : 1;
}

void MenuDialogue::StopText() {
    KillTweens(&Text().object());
    StopOtherSteps();
    _scrollingText.reset();
    Text().object().transform().SetAnchoredPosition({0, kInPlace});  // a stopped scroll may have left it out of sight
}

void MenuDialogue::SetText(const std::string& text) {
    StopText();
    // A stopped TextStep no longer clears this, and IsReadDelayActive would stay true.
    _readDelayCountdown = 0;
    Fill(text);
}

void MenuDialogue::TweenText(const std::string& text) {
    if (object().isActive()) Start(TweenTextCo(text, 0, false));
    else SetText(text);
}

// Takes the text by value, since the steps can outlive the caller's string.
Steps MenuDialogue::SetTextCo(std::string text, float readDelay, bool isSkippable) {
    StopText();
    co_await Start(TextStep(false, std::move(text), readDelay, isSkippable));
}

Steps MenuDialogue::TweenTextCo(std::string text, float readDelay, bool isSkippable) {
    StopText();
    co_await Start(TextStep(true, std::move(text), readDelay, isSkippable));
}

Steps MenuDialogue::TextStep(bool animate, std::string text, float readDelay, bool isSkippable) {
    // Forgets earlier taps. One made while the text scrolls in is kept, and ends a skippable wait
    // at once.
    _skipText = false;
    _readDelayCountdown = readDelay;
    if (animate) co_await ScrollText(text);
    else Fill(text);
    ShownEvent();
    ShowNextPageIcon(isSkippable);
    // With 1.5 and frames of .5 seconds this waits three frames. With -1 the second condition
    // stays true, and only a tap on a skippable text or a new text ends it.
    while (_readDelayCountdown > 0 || readDelay < 0) {
        if (_skipText && _isSkippable) {
            if (_readDelayCountdown > 0) PlayButtonSound();
            break;
        }
        _readDelayCountdown -= Engine::Get().clock.delta;
        co_await NextFrame();
    }
    // A tap may have left some time over.
    _readDelayCountdown = 0;
    ShowNextPageIcon(false);
}

Steps MenuDialogue::ScrollText(std::string text) {
    SceneObject& label = Text().object();
    // Remembered until it stands in place, so that OnEnable can finish the change if the box is
    // hidden meanwhile.
    _scrollingText = text;
    co_await MoveAnchoredTo(label, {0, kScrolledOut}, _kTextScrollDuration).SetEase(Ease::InCubic).Done();
    Fill(text);
    // The old text left at the top. The new one is filled in out of sight and comes up from below,
    // .4 seconds in all.
    label.transform().SetAnchoredPosition({0, kScrolledBelow});
    co_await MoveAnchoredTo(label, {0, kInPlace}, _kTextScrollDuration).SetEase(Ease::OutBack).Done();
    _scrollingText.reset();
}
