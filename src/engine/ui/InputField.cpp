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
    text_ = text;
    isOwnText_ = false;
    Show();
}

void InputField::Focus(bool focus) {
    if (focused_ == focus) return;
    focused_ = isNew_ = focus;
    Show();
    if (!focus) EndedEvent(text_);
}

void InputField::Change(std::string text) {
    while (limit > 0 && CountCharacters(text) > limit) {
        while (IsContinuation(text.back())) text.pop_back();
        text.pop_back();
    }
    if (text == text_) return;
    text_ = std::move(text);
    ChangedEvent(text_);
}

void InputField::OnUpdate() {
    if (!focused_ || std::exchange(isNew_, false)) return;
    if (!Input::typed().empty()) Change((std::exchange(isOwnText_, true) ? text_ : "") + Input::typed());
    if (Input::WentDown("Backspace") && !text_.empty() && isOwnText_) {
        std::string shorter = text_;
        while (IsContinuation(shorter.back())) shorter.pop_back();
        shorter.pop_back();
        Change(std::move(shorter));
    }
    Show();
    const bool elsewhere = std::ranges::any_of(Input::touches(), [this](const Touch& touch) {
        return touch.phase == Touch::Began && !PointerInput::IsOn(touch.id, object());
    });
    if (Input::WentDown("Return") || elsewhere) Focus(false);
}

void InputField::Show() {
    if (label) {
        // Also while it is dark the caret keeps its place, or the text would twitch.
        const bool isCaretDark = focused_ && std::fmod(Engine::Get().clock.realTime, 1.0) >= .5;
        label->SetText((focused_ && !isOwnText_ ? "" : text_) + (focused_ ? "|" : ""));
        label->SetVisibleCharacters(isCaretDark ? label->characterCount() - 1 : -1);
    }
    if (placeholder) placeholder->object().SetActive(text_.empty() && !focused_);
}
