/*
 * Edits a line of text while it has the focus and shows it in a label with a blinking caret. A
 * click gives the focus; Return, a touch elsewhere or disabling takes it and raises EndedEvent.
 * Typing and Backspace go through Change, which keeps the limit and raises ChangedEvent.
 */
#include "engine/ui/InputField.h"

#include <cmath>
#include <utility>

#include "engine/core/Engine.h"
#include "engine/core/Utf8.h"
#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(InputField);

void InputField::Describe(ComponentType& type) {
    type.Field("label", &InputField::label);
    type.Field("placeholder", &InputField::placeholder);
    type.Field("limit", &InputField::limit);
    type.Field("interactable", &InputField::interactable);
}

void InputField::SetText(const std::string& text) {
    _text = text;
    _isOwnText = false;
    Show();
}

void InputField::Focus(bool focus) {
    if (_focused == focus) return;
    _focused = _isNew = focus;
    Show();
    if (!focus) EndedEvent(_text);
}

void InputField::Change(std::string text) {
    // Cuts whole UTF-8 characters from the end: continuation bytes first, then the byte that leads
    // them.
    while (limit > 0 && CountCharacters(text) > limit) {
        while (IsContinuation(text.back())) text.pop_back();
        text.pop_back();
    }
    if (text == _text) return;
    _text = std::move(text);
    ChangedEvent(_text);
}

void InputField::OnUpdate() {
    if (!_focused || std::exchange(_isNew, false)) return;
    // The first input replaces a preset text, later input is appended: after SetText("Ann"), "B"
    // gives "B", then "o" gives "Bo".
    if (!Input::typed().empty()) Change((std::exchange(_isOwnText, true) ? _text : "") + Input::typed());
    if (Input::WentDown("Backspace") && !_text.empty() && _isOwnText) {
        std::string shorter = _text;
        while (IsContinuation(shorter.back())) shorter.pop_back();
        shorter.pop_back();
        Change(std::move(shorter));
    }
    Show();
    // IsOn knows a new touch only after PointerInput::Run has felt it; before that, a touch on the
    // field itself would count as elsewhere.
    const bool elsewhere = std::ranges::any_of(Input::touches(), [this](const Touch& touch) {
        return touch.phase == Touch::Began && !PointerInput::IsOn(touch.id, object());
    });
    if (Input::WentDown("Return") || elsewhere) Focus(false);
}

void InputField::Show() {
    if (label) {
        // Also while it is dark the caret keeps its place, or the text would twitch.
        const bool isCaretDark = _focused && std::fmod(Engine::Get().clock.realTime, 1.0) >= .5;
        label->SetText((_focused && !_isOwnText ? "" : _text) + (_focused ? "|" : ""));
        label->SetVisibleCharacters(isCaretDark ? label->characterCount() - 1 : -1);
    }
    if (placeholder) placeholder->object().SetActive(_text.empty() && !_focused);
}
