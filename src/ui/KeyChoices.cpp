#include "ui/KeyChoices.h"

#include <algorithm>

#include "app/UIBase.h"
#include "engine/core/SceneObject.h"
#include "engine/input/Input.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Slider.h"
#include "ui/CurrencyBar.h"
#include "ui/MenuBase.h"
#include "ui/Taps.h"
#include "ui/dialogue/DialogueUI.h"
#include "ui/lists/CellBase.h"

REGISTER_COMPONENT(KeyChoices);
REGISTER_COMPONENT(NoFirstChoice);

// The same for all screens: who chose by keys goes on by keys.
static bool isUsingKeys = false;

static glm::vec2 PressedWay() {
    constexpr std::pair<const char*, glm::vec2> kWays[] = {
        {"Left", {-1, 0}}, {"Right", {1, 0}}, {"Up", {0, 1}}, {"Down", {0, -1}}};
    for (const auto& [key, way] : kWays) {
        if (Input::WentDown(key)) return way;
    }
    return {};
}

// A speech keeps keys from what lies behind it, as it does with touches.
static bool IsBehindSpeech(const Component& component) {
    const DialogueUI* speech = DialogueUI::speaking.get();
    return speech && IsOnTopScreen(*speech) && component.object().GetInParents<DialogueUI>() != speech;
}

static bool IsSelected(const Button* button) {
    const auto* cell = button->object().Get<CellBase>();
    return cell && cell->state() == eScrollMenuCellState::SELECTED;
}

void KeyChoices::OnUpdate() {
    const glm::vec2 pressed = PressedWay(), way = pressed == glm::vec2() ? _wayOn : pressed;
    _wayOn = {};
    const bool isEntered = PlayerPressesEnter(), wasUsingKeys = isUsingKeys;
    if (!Input::touches().empty()) isUsingKeys = false;
    else if (isEntered || way != glm::vec2()) isUsingKeys = true;

    if (isUsingKeys && !IsOnTopScreen(*this)) return HideFrame();  // goes on there when a popup is closed
    const auto choices = isUsingKeys && !IsBehindSpeech(*this) ? Choices() : std::vector<Button*>();
    if (choices.empty()) return Choose(nullptr);
    if (!_chosen || std::ranges::find(choices, _chosen.get()) == choices.end()) return Choose(FirstOf(choices));
    // The first key only shows where one is.
    if (!_frame || !wasUsingKeys) return Choose(_chosen.get());
    if (isEntered) Press(choices);
    else if (way != glm::vec2()) Move(choices, way);
}

// Where a list has something selected, one begins there.
Button* KeyChoices::FirstOf(const std::vector<Button*>& choices) {
    const auto isHarmless = [](const Button* button) { return !button->object().Get<NoFirstChoice>(); };
    auto first = std::ranges::find_if(choices, IsSelected);
    if (first == choices.end()) first = std::ranges::find_if(choices, isHarmless);
    return first == choices.end() ? choices.front() : *first;
}

// What is selected already leads on to the first thing that the screen can do with it.
void KeyChoices::Press(const std::vector<Button*>& choices) {
    if (_chosen->object().Get<Slider>()) return;
    const bool wasSelected = IsSelected(_chosen.get());
    PointerInput::Click(_chosen->object());
    if (!wasSelected || !_chosen || !IsSelected(_chosen.get())) return;
    const SceneObject* bar = object().FindDeep("MenuBar");
    for (const MenuBase* menu : bar ? bar->GetAllInChildren<MenuBase>() : std::vector<MenuBase*>()) {
        const auto& buttons = menu->object().children();
        const auto isMoney = [](const auto& child) { return child->template Get<CurrencyBar>() != nullptr; };
        const auto first = std::ranges::find_if_not(buttons, isMoney);
        Button* button = first == buttons.end() ? nullptr : (*first)->Get<Button>();
        if (button && std::ranges::find(choices, button) != choices.end()) return Choose(button);
    }
}

std::vector<Button*> KeyChoices::Choices() const {
    auto buttons = object().GetAllInChildren<Button>();
    std::erase_if(buttons, [](const Button* button) { return !button->isInteractable(); });
    return buttons;
}

// The nearest one that way. What lies straight ahead comes before what lies beside the way.
Button* KeyChoices::Next(const std::vector<Button*>& choices, glm::vec2 way) const {
    const auto distance = [&](const Button* button) {
        const glm::vec2 there(button->object().transform().position() - _chosen->object().transform().position());
        const float ahead = glm::dot(there, way);
        return ahead < .01f ? std::numeric_limits<float>::max() : ahead + 3 * glm::length(there - ahead * way);
    };
    Button* nearest = *std::ranges::min_element(choices, {}, distance);
    return distance(nearest) < std::numeric_limits<float>::max() ? nearest : _chosen.get();
}

// Whether the way leads along a slider, which goes by a tenth then.
static bool Slide(const Button& chosen, glm::vec2 way) {
    auto* slider = chosen.object().Get<Slider>();
    if (!slider || way.x == 0) return false;
    slider->SetValue(slider->value() + way.x * (slider->max - slider->min) / 10);
    return true;
}

// In a list, what lies beyond its edge comes into view first.
void KeyChoices::Move(const std::vector<Button*>& choices, glm::vec2 way) {
    if (Slide(*_chosen, way)) return;
    const auto listOf = [](const Button* button) { return button->object().GetInParents<ScrollView>(); };
    ScrollView* list = listOf(_chosen.get());
    if (!list || way.y == 0) return Choose(Next(choices, way));
    auto neighbours = choices;
    std::erase_if(neighbours, [&](const Button* button) { return listOf(button) != list; });
    Button* next = Next(neighbours, way);
    if (next == _chosen.get() && Scroll(*list, way.y * next->object().transform().size().y)) _wayOn = way;
    else Choose(next == _chosen.get() ? Next(choices, way) : next);
}

// By so many canvas units, as far as there is more to see.
bool KeyChoices::Scroll(ScrollView& list, float distance) {
    const float hidden = list.content->transform().size().y - list.object().transform().size().y;
    const float place = list.normalizedPosition().y;
    const float wanted = hidden > 0 ? std::clamp(place + distance / hidden, 0.0f, 1.0f) : place;
    list.SetVerticalPosition(wanted);
    return std::abs(wanted - place) > .001f;
}

void KeyChoices::HideFrame() {
    if (_frame) _frame->Destroy();
    _frame = nullptr;
}

void KeyChoices::Choose(Button* button) {
    if (_chosen.get() == button && (!button || _frame)) return;
    _chosen = button;
    HideFrame();
    if (button) _frame = UI::Instantiate("UI/Shared/Menu/KeyFrame", &button->object());
}
