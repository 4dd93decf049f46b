/*
 * Wires each button to the click sound and then its event, and keeps an entry for it, so that
 * SetLabels can ask for the titles anew.
 */
#include "ui/ButtonsUI.h"

#include "app/Sounds.h"
#include "ui/MenuBtnBase.h"

void ButtonsUI::AddButton(std::string_view path, Event<>& event, Title title) {
    // Holds a reference, so the event must outlive the button's handler.
    const auto press = [&event] {
        PlayButtonSound();
        event();
    };
    Part<Button>(path).pressed = {this, press};
    _buttons.push_back({&Part<MenuBtnBase>(path), &event, std::move(title)});
}

void ButtonsUI::SetLabels() {
    for (const Entry& entry : _buttons)
        if (entry.title) entry.button->SetTitle(entry.title().value_or(""));
}
