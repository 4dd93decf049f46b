#include "ui/KeyChoices.h"

#include <algorithm>

#include "app/App.h"
#include "app/StateController.h"
#include "engine/core/SceneObject.h"
#include "engine/input/Input.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Slider.h"
#include "ui/BackButton.h"
#include "ui/HoldTouchHandler.h"
#include "ui/KeyPlaces.h"
#include "ui/MenuBase.h"
#include "ui/PipUI.h"
#include "ui/Taps.h"
#include "ui/TutorialTipArrowUI.h"
#include "ui/dialogue/DialogueUI.h"
#include "ui/lists/CellBase.h"

REGISTER_COMPONENT(KeyChoices);
REGISTER_COMPONENT(FirstChoice);
REGISTER_COMPONENT(NoFirstChoice);
REGISTER_COMPONENT(OnPurpose);

void KeyChoices::Describe(ComponentType& type) {
    type.Field("first", &KeyChoices::first);
    type.Field("isAboveScreens", &KeyChoices::isAboveScreens);
    type.Field("isEnterWayOn", &KeyChoices::isEnterWayOn);
}

glm::vec2 KeyChoices::PressedWay() {
    constexpr std::pair<const char*, glm::vec2> kWays[] = {
        {"Left", {-1, 0}}, {"Right", {1, 0}}, {"Up", {0, 1}}, {"Down", {0, -1}}};
    for (const auto& [key, way] : kWays) {
        if (Input::WentDown(key)) return way;
    }
    return {};
}

void KeyChoices::FollowPlayer() {
    _player.wasUsingKeys = _player.isUsingKeys;
    if (!Input::touches().empty() || Input::wheel() != 0) _player.isUsingKeys = false;
    else if (PlayerPressesEnter() || PressedWay() != glm::vec2()) _player.isUsingKeys = true;
}

// A speech keeps keys from what lies behind it, as it does with touches.
static bool IsBehindSpeech(const Component& component) {
    const DialogueUI* speech = DialogueUI::speaking.get();
    return speech && IsOnTopScreen(*speech) && component.object().GetInParents<DialogueUI>() != speech;
}

template <class T, class U>
static bool Contains(const std::vector<T>& all, const U& one) {
    return std::ranges::find(all, one) != all.end();
}

template <class Mark>
static bool Says(const SceneObject* choice) {
    const Mark* mark = choice->Get<Mark>();
    return mark && mark->isEnabled();
}

static bool IsInState(const SceneObject* choice, eScrollMenuCellState state) {
    const auto* cell = choice ? choice->Get<CellBase>() : nullptr;
    return cell && cell->state() == state;
}

static bool IsSelected(const SceneObject* choice) { return IsInState(choice, eScrollMenuCellState::SELECTED); }

void KeyChoices::OnUpdate() {
    const bool isLetGo = _held && (_held.get() != _chosen.get() || !PlayerHoldsEnter());
    const bool wasSelected = isLetGo && IsSelected(_held.get());
    if (isLetGo) LetGoOfHeld();
    const glm::vec2 way = PressedWay();
    const bool isEntered = PlayerPressesEnter();

    if (_player.isUsingKeys && !isAboveScreens && !IsOnTopScreen(*this)) {  // until a popup has closed
        _isOwnChoice = false;
        return HideFrame();
    }
    const bool isInReach = _player.isUsingKeys && (isAboveScreens || !IsBehindSpeech(*this));
    const auto choices = isInReach ? Choices() : std::vector<SceneObject*>();
    if (choices.empty()) return Choose(nullptr);
    if (InputField* field = FieldTypedInto()) {
        _isOwnChoice = true;
        Choose(Input::WentDown("Return") ? NextAfter(*field, choices) : &field->object());
        if (way.y == 0) return;
        field->Focus(false);
    }
    if (!Contains(choices, _chosen.get()) || (Says<OnPurpose>(_chosen.get()) && !_isOnPurpose)) _isOwnChoice = false;
    if (wasSelected) GoOnFromSelected(choices);
    // A list may come later than the buttons beside it.
    SceneObject* start = _isOwnChoice ? _chosen.get() : FirstOf(choices);
    if (!start && way != glm::vec2()) {
        SceneObject* pointedAt = PointedAt(choices);
        start = pointedAt ? pointedAt : choices.front();
        _isOwnChoice = true;
    }
    if (!start) return Choose(nullptr);
    // The first key only shows where one is.
    if (_chosen.get() != start || !_frame || !_player.wasUsingKeys) {
        Choose(start);
        if (!isEntered || !isEnterWayOn) return;
    }
    _isOwnChoice |= isEntered || way != glm::vec2();
    if (isEntered) Press(choices);
    else if (way != glm::vec2()) Move(choices, way);
}

std::vector<SceneObject*> KeyChoices::Choices() const {
    std::vector<SceneObject*> choices;
    for (const Button* button : object().GetAllInChildren<Button>()) {
        if (button->isInteractable()) choices.push_back(&button->object());
    }
    for (const InputField* field : object().GetAllInChildren<InputField>()) {
        if (field->interactable) choices.push_back(&field->object());
    }
    return choices;
}

InputField* KeyChoices::FieldTypedInto() const {
    const auto fields = object().GetAllInChildren<InputField>();
    const auto field = std::ranges::find_if(fields, &InputField::isFocused);
    return field == fields.end() ? nullptr : *field;
}

// --- where keys begin ------------------------------------------------------------------------------------------------

// Neither a row that does nothing, or that the list doesn't show, nor what says that keys begin elsewhere.
static bool IsGoodStart(const SceneObject* choice) {
    return !Says<NoFirstChoice>(choice) && !IsInState(choice, eScrollMenuCellState::DISABLED) &&
           !KeyPlaces::SeenPlaceOf(*choice).empty();
}

static SceneObject* GoodStart(const std::vector<SceneObject*>& choices) {
    const auto isYellow = [](const SceneObject* choice) { return choice->Get<FirstChoice>() && IsGoodStart(choice); };
    auto start = std::ranges::find_if(choices, isYellow);
    if (start == choices.end()) start = std::ranges::find_if(choices, IsGoodStart);
    return start == choices.end() ? nullptr : *start;
}

// Those that stand beside each other there.
static std::vector<SceneObject*> Below(const SceneObject* parent, std::vector<SceneObject*> choices) {
    std::erase_if(choices, [&](const SceneObject* choice) { return choice->parent() != parent; });
    return choices;
}

bool KeyChoices::isPlaceKept() const { return !isAboveScreens && !object().GetInParents<DialogueUI>(); }

// The rows of a list come and go: one is known by what it shows.
std::string KeyChoices::PathTo(const SceneObject& choice) const {
    if (choice.GetInParents<ScrollView>()) {
        const auto* cell = choice.Get<CellBase>();
        return cell ? cell->id() : "";
    }
    std::string path = choice.name();
    for (const SceneObject* parent = choice.parent(); parent != &object(); parent = parent->parent())
        path = parent->name() + '/' + path;
    return path;
}

// What keys pressed last, of all that can be pressed now.
SceneObject* KeyChoices::LastOf(const std::vector<SceneObject*>& choices) const {
    const auto& pressed = App::states->currentState()->lastChoices;
    SceneObject* last = nullptr;
    std::ptrdiff_t newest = -1;
    for (SceneObject* choice : pressed.empty() ? std::vector<SceneObject*>() : choices) {
        const auto place = std::ranges::find(pressed, PathTo(*choice));
        if (place == pressed.end() || place - pressed.begin() <= newest) continue;
        newest = place - pressed.begin();
        last = choice;
    }
    return last;
}

// What a hint's arrow shows.
SceneObject* KeyChoices::PointedAt(const std::vector<SceneObject*>& choices) const {
    for (const auto* arrow : object().GetAllInChildren<TutorialTipArrowUI>())
        if (Contains(choices, arrow->target.get())) return arrow->target.get();
    return nullptr;
}

// Where a list has something selected, or an arrow points at something, one begins there. Null if nothing is harmless,
// or the hint leads to what is done on purpose: tapping on would only lead away from it.
SceneObject* KeyChoices::FirstOf(std::vector<SceneObject*> choices) const {
    if (SceneObject* pointedAt = PointedAt(choices)) return Says<OnPurpose>(pointedAt) ? nullptr : pointedAt;
    std::erase_if(choices, Says<OnPurpose>);
    if (choices.empty()) return nullptr;
    if (SceneObject* last = isPlaceKept() ? LastOf(choices) : nullptr) return last;
    if (Contains(choices, first.get())) return first.get();
    auto start = std::ranges::find_if(choices, IsSelected);
    if (start != choices.end()) return *start;
    if (SceneObject* next = NextInItsPlace(choices)) return next;
    start = std::ranges::find_if(choices, IsGoodStart);
    if (start == choices.end()) return choices.front();
    return GoodStart(Below((*start)->parent(), choices));
}

// The row that has come where keys last were, or the nearest to it.
SceneObject* KeyChoices::NextInItsPlace(std::vector<SceneObject*> choices) const {
    if (_row.empty()) return nullptr;
    const auto isRow = [](const SceneObject* choice) {
        return choice->GetInParents<ScrollView>() && IsGoodStart(choice);
    };
    std::erase_if(choices, std::not_fn(isRow));
    const auto distance = [middle = _row.center()](const SceneObject* row) {
        return glm::distance(KeyPlaces::PlaceOf(*row).center(), middle);
    };
    const auto nearest = std::ranges::min_element(choices, {}, distance);
    return nearest == choices.end() ? nullptr : *nearest;
}

// Enter ends the typing, and leads on to what uses the text.
SceneObject* KeyChoices::NextAfter(const InputField& field, std::vector<SceneObject*> choices) const {
    if (choices.size() > 1) std::erase(choices, &field.object());
    return FirstOf(choices);
}

// --- pressing --------------------------------------------------------------------------------------------------------

// To the first thing that the screen can do with what is selected; back, if all of that is asleep.
SceneObject* KeyChoices::WayOn(const std::vector<SceneObject*>& choices) const {
    const SceneObject* bar = object().FindDeep("MenuBar");
    SceneObject* back = nullptr;
    for (const MenuBase* menu : bar ? bar->GetAllInChildren<MenuBase>() : std::vector<MenuBase*>()) {
        if (!menu->isIn()) return nullptr;  // the wanted one may still slide in
        std::vector<SceneObject*> buttons;
        for (const auto& child : menu->object().children()) {
            if (!Contains(choices, child.get())) continue;
            if (child->Get<BackButton>()) back = child.get();
            else buttons.push_back(child.get());
        }
        if (SceneObject* button = GoodStart(buttons)) return button;
    }
    return back;
}

// What is selected already leads on, but for what is to be done on purpose.
void KeyChoices::GoOnFromSelected(const std::vector<SceneObject*>& choices) {
    SceneObject* wayOn = IsSelected(_chosen.get()) ? WayOn(choices) : nullptr;
    if (wayOn && !Says<OnPurpose>(wayOn)) Choose(wayOn);
}

void KeyChoices::Press(const std::vector<SceneObject*>& choices) {
    if (_chosen->Get<Slider>()) return;
    const bool isOnPurpose = Says<OnPurpose>(_chosen.get());
    if (isOnPurpose) {
        App::states->ForgetChoices();
    } else if (isPlaceKept() && !_chosen->Get<BackButton>()) {
        auto& pressed = App::states->currentState()->lastChoices;
        const std::string path = PathTo(*_chosen);
        std::erase(pressed, path);
        if (!path.empty()) pressed.push_back(path);
    }
    const auto* button = _chosen->Get<MenuBtnBase>();
    const bool isLongPressKnown = button && button->longPressThreshold > 0;
    if (isLongPressKnown || _chosen->GetInParents<HoldTouchHandler>()) {  // held, it does something else
        PointerInput::Hold(*_chosen);
        _held = _chosen;
        return;
    }
    _isOwnChoice = !isOnPurpose;
    const bool wasSelected = IsSelected(_chosen.get());
    PointerInput::Click(*_chosen);
    if (wasSelected) GoOnFromSelected(choices);
}

void KeyChoices::LetGoOfHeld() {
    const Ref<SceneObject> held = std::exchange(_held, nullptr);
    if (!held) return;
    if (Says<OnPurpose>(held.get())) _isOwnChoice = false;
    PointerInput::LetGo(*held, held.get() == _chosen.get() && IsOnTopScreen(*this));
}

// --- where arrows lead -----------------------------------------------------------------------------------------------

static std::vector<SceneObject*> RowsOf(const ScrollView* list, std::vector<SceneObject*> choices) {
    std::erase_if(choices, [&](const SceneObject* choice) { return choice->GetInParents<ScrollView>() != list; });
    return choices;
}

SceneObject* KeyChoices::Next(const std::vector<SceneObject*>& choices, glm::vec2 way) const {
    return KeyPlaces::Nearest(choices, KeyPlaces::PlaceOf(*_chosen), way, _chosen->GetInParents<ScrollView>());
}

// A menu's own buttons come before what lies around it.
SceneObject* KeyChoices::NextInMenu(const std::vector<SceneObject*>& choices, glm::vec2 way) const {
    const SceneObject* menu = _chosen->parent();
    SceneObject* next = menu->Get<MenuBase>() ? Next(Below(menu, choices), way) : nullptr;
    return next ? next : Next(choices, way);
}

// Whether the way leads along a slider, which goes by a tenth then.
static bool Slide(const SceneObject& chosen, glm::vec2 way) {
    auto* slider = chosen.Get<Slider>();
    if (!slider || way.x == 0) return false;
    slider->SetValue(slider->value() + way.x * (slider->max - slider->min) / 10);
    return true;
}

// However far it lies beyond the edge: lists make or wake their rows as they scroll.
SceneObject* KeyChoices::NextRow(ScrollView& list, Rect from, glm::vec2 way) const {
    const auto height = [&] { return list.content->transform().position().y; };
    const float step = way.y * list.object().transform().size().y / 4;
    for (float before = height();; before = height()) {
        if (SceneObject* next = KeyPlaces::Nearest(RowsOf(&list, Choices()), from, way, &list)) return next;
        if (!KeyPlaces::HasMore(list, from, way) || !KeyPlaces::Scroll(list, step)) return nullptr;
        from.y += height() - before;
    }
}

static bool IsOnlyRead(const ScrollView& text) { return !text.object().GetInChildren<Button>(true); }

// Where the way leads to a list that shows nothing to choose, it scrolls until there is something: from the side, to
// the first row.
SceneObject* KeyChoices::NextAround(const std::vector<SceneObject*>& choices, glm::vec2 way) const {
    auto places = choices;
    const auto isSeen = [](const SceneObject* row) { return !KeyPlaces::SeenPlaceOf(*row).empty(); };
    for (const ScrollView* list : object().GetAllInChildren<ScrollView>())
        if (!IsOnlyRead(*list) && std::ranges::none_of(RowsOf(list, choices), isSeen)) places.push_back(&list->object());
    SceneObject* next = NextInMenu(places, way);
    auto* vacant = next ? next->Get<ScrollView>() : nullptr;
    if (!vacant) return next;
    if (way.y == 0) vacant->SetVerticalPosition(1);
    const glm::vec2 along = way.y == 0 ? glm::vec2(0, -1) : way;
    Rect before = KeyPlaces::PlaceOf(*next);
    before.y -= along.y * before.height;
    SceneObject* row = NextRow(*vacant, before, along);
    return row ? row : NextInMenu(choices, way);
}

// To the side, one comes from a selected row to what the screen can do with it, however near other buttons are.
void KeyChoices::Move(const std::vector<SceneObject*>& choices, glm::vec2 way) {
    if (Slide(*_chosen, way)) return;
    SceneObject* next = nullptr;
    const Rect from = KeyPlaces::PlaceOf(*_chosen);
    auto* list = _chosen->GetInParents<ScrollView>();
    if (list) next = way.y != 0 ? NextRow(*list, from, way) : Next(RowsOf(list, choices), way);
    SceneObject* wayOn = !next && way.y == 0 && IsSelected(_chosen.get()) ? WayOn(choices) : nullptr;
    if (wayOn && !wayOn->Get<BackButton>()) {
        const glm::vec2 middle = list ? KeyPlaces::PlaceOf(list->object()).center() : from.center();
        if (glm::dot(KeyPlaces::PlaceOf(*wayOn).center() - middle, way) > 0) next = wayOn;
    }
    if (!next) next = NextAround(choices, way);
    if (next) return Choose(next);
    // Where there is nothing to choose, there may be more to read.
    for (ScrollView* text : object().GetAllInChildren<ScrollView>()) {
        const float page = text->object().transform().size().y;
        if (text->vertical && IsOnlyRead(*text)) KeyPlaces::Scroll(*text, way.y * page / 2);
    }
}

// --- the frame -------------------------------------------------------------------------------------------------------

// What keys choose is in sight, whatever moved the list.
void KeyChoices::OnLateUpdate() {
    ScrollView* list = _frame ? _chosen->GetInParents<ScrollView>() : nullptr;
    if (!list) return;
    KeyPlaces::Reveal(*list, *_chosen);
    _row = KeyPlaces::PlaceOf(*_chosen);
}

void KeyChoices::HideFrame() {
    if (_frame) _frame->Destroy();
    _frame = nullptr;
}

void KeyChoices::Choose(SceneObject* choice) {
    if (_chosen.get() == choice && (!choice || _frame)) return;
    _chosen = choice;
    HideFrame();
    if (!choice) return;
    _isOnPurpose = Says<OnPurpose>(choice);
    const bool isInList = choice->GetInParents<ScrollView>() != nullptr;
    _frame = UI::Instantiate(isInList ? "UI/Shared/Menu/KeyFrameInList" : "UI/Shared/Menu/KeyFrame", choice);
    const auto badge =
        std::ranges::find_if(choice->children(), [](const auto& child) { return child->template Get<PipUI>(); });
    if (badge != choice->children().end()) _frame->SetSiblingIndex((*badge)->siblingIndex());
}
