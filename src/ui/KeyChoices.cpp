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
#include "ui/MenuBase.h"
#include "ui/PipUI.h"
#include "ui/Taps.h"
#include "ui/TutorialTipArrowUI.h"
#include "ui/dialogue/DialogueUI.h"
#include "ui/lists/CellBase.h"
#include "ui/lists/ScrollMenu.h"

REGISTER_COMPONENT(KeyChoices);
REGISTER_COMPONENT(FirstChoice);
REGISTER_COMPONENT(NoFirstChoice);
REGISTER_COMPONENT(OnPurpose);

void KeyChoices::Describe(ComponentType& type) {
    type.Field("first", &KeyChoices::first);
    type.Field("isAboveScreens", &KeyChoices::isAboveScreens);
    type.Field("isEnterWayOn", &KeyChoices::isEnterWayOn);
}

static constexpr float kNotAhead = std::numeric_limits<float>::max();
static constexpr float kSame = .01f;  // no way to speak of

// How far apart the middles of two rectangles are, and how wide the gap between them is: negative if they overlap.
static std::pair<float, float> Apart(const Rect& from, const Rect& to, glm::vec2 way) {
    const float middles = glm::dot(to.center() - from.center(), way);
    return {middles, std::abs(middles) - glm::dot(from.size() + to.size(), glm::abs(way)) / 2};
}

float KeyChoices::DistanceAhead(const Rect& from, const Rect& to, glm::vec2 way) {
    constexpr float kRoundTheCorner = 100;  // farther than any choice that lies straight ahead
    const auto [ahead, gapAhead] = Apart(from, to, way);
    const auto [aside, gapAside] = Apart(from, to, {way.y, way.x});
    const bool isStraight = gapAside < 0;
    const float steepness = gapAhead < 0 ? 1 : isStraight ? 0 : .2f;
    if (ahead <= steepness * std::abs(aside) + kSame) return kNotAhead;
    return gapAhead + std::abs(aside) / 10 + (isStraight ? 0 : kRoundTheCorner + 3 * gapAside);
}

glm::vec2 KeyChoices::PressedWay() {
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

static bool IsInState(const SceneObject* choice, eScrollMenuCellState state) {
    const auto* cell = choice ? choice->Get<CellBase>() : nullptr;
    return cell && cell->state() == state;
}

static bool IsSelected(const SceneObject* choice) { return IsInState(choice, eScrollMenuCellState::SELECTED); }

Rect KeyChoices::PlaceOf(const SceneObject& widget) {
    const Transform& place = widget.transform();
    const glm::vec2 a(place.ToWorld({place.rect().min(), 0})), b(place.ToWorld({place.rect().max(), 0}));
    return Rect::FromCorners(glm::min(a, b), glm::max(a, b));
}

// What a list shows of its row.
static Rect SeenPlaceOf(const SceneObject& choice) {
    const Rect place = KeyChoices::PlaceOf(choice);
    const auto* list = choice.GetInParents<ScrollView>();
    if (!list) return place;
    const Rect window = KeyChoices::PlaceOf(list->object());
    return Rect::FromCorners(glm::max(place.min(), window.min()), glm::min(place.max(), window.max()));
}

template <class Mark>
static bool Says(const SceneObject* choice) {
    const Mark* mark = choice->Get<Mark>();
    return mark && mark->isEnabled();
}

// Neither a row that does nothing, or that the list doesn't show, nor what says that keys begin elsewhere.
static bool IsGoodStart(const SceneObject* choice) {
    return !Says<NoFirstChoice>(choice) && !IsInState(choice, eScrollMenuCellState::DISABLED) &&
           !SeenPlaceOf(*choice).empty();
}

// Those that keys may come to without an arrow.
static std::vector<SceneObject*> Harmless(std::vector<SceneObject*> choices) {
    std::erase_if(choices, Says<OnPurpose>);
    return choices;
}

static SceneObject* GoodStart(const std::vector<SceneObject*>& choices) {
    const auto isYellow = [](const SceneObject* choice) { return choice->Get<FirstChoice>() && IsGoodStart(choice); };
    auto start = std::ranges::find_if(choices, isYellow);
    if (start == choices.end()) start = std::ranges::find_if(choices, IsGoodStart);
    return start == choices.end() ? nullptr : *start;
}

template <class T, class U>
static bool Contains(const std::vector<T>& all, const U& one) {
    return std::ranges::find(all, one) != all.end();
}

// Those that stand beside each other there.
static std::vector<SceneObject*> Below(const SceneObject* parent, std::vector<SceneObject*> choices) {
    std::erase_if(choices, [&](const SceneObject* choice) { return choice->parent() != parent; });
    return choices;
}

static float PlaceAlong(glm::vec2 way, const SceneObject* choice) {
    return glm::dot(glm::vec2(choice->transform().position()), way);
}

void KeyChoices::FollowPlayer() {
    _player.wasUsingKeys = _player.isUsingKeys;
    if (!Input::touches().empty() || Input::wheel() != 0) _player.isUsingKeys = false;
    else if (PlayerPressesEnter() || PressedWay() != glm::vec2()) _player.isUsingKeys = true;
}

bool KeyChoices::isPlaceKept() const { return !isAboveScreens && !object().GetInParents<DialogueUI>(); }

bool KeyChoices::IsWayOutDue() const { return isPlaceKept() && App::states->currentState()->isWayOutDue; }

void KeyChoices::OnUpdate() {
    const bool isLetGo = _held && (_held.get() != _chosen.get() || !PlayerHoldsEnter());
    const bool wasSelected = isLetGo && IsSelected(_held.get());
    if (isLetGo) LetGoOfHeld();
    const glm::vec2 way = PressedWay();
    const bool isEntered = PlayerPressesEnter();

    if (_player.isUsingKeys && !isAboveScreens && !IsOnTopScreen(*this)) return HideFrame();  // until a popup has closed
    const bool isInReach = _player.isUsingKeys && (isAboveScreens || !IsBehindSpeech(*this));
    const auto choices = isInReach ? Choices() : std::vector<SceneObject*>();
    if (choices.empty()) return Choose(nullptr);
    if (InputField* field = FieldTypedInto()) {
        _isOwnChoice = true;
        Choose(Input::WentDown("Return") ? NextAfter(*field, choices) : &field->object());
        if (way.y == 0) return;
        field->Focus(false);
    }
    if (!Contains(choices, _chosen.get()) || IsWayOutDue()) _isOwnChoice = false;
    if (wasSelected) GoOnFromSelected(choices);
    // A list may come later than the buttons beside it.
    SceneObject* start = _isOwnChoice ? _chosen.get() : FirstOf(choices);
    if (!start && way != glm::vec2()) {
        start = choices.front();
        _isOwnChoice = true;
    }
    if (!start) return Choose(nullptr);
    // The first key only shows where one is.
    if (_chosen.get() != start || !_frame || !_player.wasUsingKeys) {
        Choose(start);
        if (!isEntered || !isEnterWayOn) return;
    }
    if (way != glm::vec2() && IsWayOutDue()) App::states->currentState()->isWayOutDue = false;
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

// Where a list has something selected, or an arrow points at something, one begins there. Null if nothing is harmless.
SceneObject* KeyChoices::FirstOf(std::vector<SceneObject*> choices) const {
    choices = Harmless(std::move(choices));
    if (choices.empty()) return nullptr;
    if (IsWayOutDue()) {
        const auto isBack = [](const SceneObject* choice) { return choice->Get<BackButton>(); };
        const auto back = std::ranges::find_if(choices, isBack);
        if (back != choices.end()) return *back;
    }
    for (const auto* arrow : object().GetAllInChildren<TutorialTipArrowUI>())
        if (Contains(choices, arrow->target.get())) return arrow->target.get();
    if (SceneObject* last = isPlaceKept() ? LastOf(choices) : nullptr) return last;
    if (Contains(choices, first.get())) return first.get();
    auto start = std::ranges::find_if(choices, IsSelected);
    if (start != choices.end()) return *start;
    start = std::ranges::find_if(choices, IsGoodStart);
    if (start == choices.end()) return choices.front();
    return GoodStart(Below((*start)->parent(), choices));
}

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

// Enter ends the typing, and leads on to what uses the text.
SceneObject* KeyChoices::NextAfter(const InputField& field, std::vector<SceneObject*> choices) const {
    if (choices.size() > 1) std::erase(choices, &field.object());
    return FirstOf(choices);
}

// What is selected already leads on.
void KeyChoices::GoOnFromSelected(const std::vector<SceneObject*>& choices) {
    SceneObject* wayOn = IsSelected(_chosen.get()) ? WayOn(Harmless(choices)) : nullptr;
    if (wayOn) Choose(wayOn);
}

void KeyChoices::Press(const std::vector<SceneObject*>& choices) {
    if (_chosen->Get<Slider>()) return;
    if (Says<OnPurpose>(_chosen.get())) App::states->ShowWayOut();
    else if (isPlaceKept() && !_chosen->Get<BackButton>()) {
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
    const bool wasSelected = IsSelected(_chosen.get());
    PointerInput::Click(*_chosen);
    if (wasSelected) GoOnFromSelected(choices);
}

void KeyChoices::LetGoOfHeld() {
    const Ref<SceneObject> held = std::exchange(_held, nullptr);
    if (held) PointerInput::LetGo(*held, held.get() == _chosen.get() && IsOnTopScreen(*this));
}

static std::vector<SceneObject*> RowsOf(const ScrollView* list, std::vector<SceneObject*> choices) {
    std::erase_if(choices, [&](const SceneObject* choice) { return choice->GetInParents<ScrollView>() != list; });
    return choices;
}

// The nearest that way, of two that are as near the first. Rows that lie beyond the edge of their list are for those who
// come from within.
static SceneObject* Nearest(const std::vector<SceneObject*>& choices, const Rect& from, glm::vec2 way,
                            const ScrollView* within) {
    const auto distance = [&](const SceneObject* choice) {
        const bool isBeside = within && choice->GetInParents<ScrollView>() == within;
        const Rect place = isBeside ? KeyChoices::PlaceOf(*choice) : SeenPlaceOf(*choice);
        return place.empty() ? kNotAhead : KeyChoices::DistanceAhead(from, place, way);
    };
    const auto isNearer = [](float one, float other) { return one < other - kSame; };
    const auto nearest = std::ranges::min_element(choices, isNearer, distance);
    return nearest != choices.end() && distance(*nearest) < kNotAhead ? *nearest : nullptr;
}

SceneObject* KeyChoices::Next(const std::vector<SceneObject*>& choices, glm::vec2 way) const {
    return Nearest(choices, PlaceOf(*_chosen), way, _chosen->GetInParents<ScrollView>());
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

// Whether scrolling may bring more to choose into view. The rows of a ScrollMenu are all there, and some may be vacant.
static bool HasMore(const ScrollView& list, const Rect& last, glm::vec2 way) {
    if (!list.object().Get<ScrollMenu>()) return true;
    const float edge = glm::dot(way.y > 0 ? last.max() : last.min(), way);
    return std::ranges::any_of(list.object().GetAllInChildren<Button>(true), [&](const Button* other) {
        return other->interactable && PlaceAlong(way, &other->object()) > edge;
    });
}

// However far it lies beyond the edge: lists make or wake their rows as they scroll.
SceneObject* KeyChoices::NextRow(ScrollView& list, Rect from, glm::vec2 way) const {
    const auto height = [&] { return list.content->transform().position().y; };
    const float step = way.y * list.object().transform().size().y / 4;
    for (float before = height();; before = height()) {
        if (SceneObject* next = Nearest(RowsOf(&list, Choices()), from, way, &list)) return next;
        if (!HasMore(list, from, way) || !Scroll(list, step)) return nullptr;
        from.y += height() - before;
    }
}

// Where the way leads to a list that shows nothing to choose, it scrolls until there is something: from the side, to the
// first row.
SceneObject* KeyChoices::NextAround(const std::vector<SceneObject*>& choices, glm::vec2 way) const {
    auto places = choices;
    const auto isSeen = [](const SceneObject* row) { return !SeenPlaceOf(*row).empty(); };
    for (const ScrollView* list : object().GetAllInChildren<ScrollView>()) {
        const bool isText = !list->object().GetInChildren<Button>(true);
        const bool isVacant = std::ranges::none_of(RowsOf(list, choices), isSeen);
        if (isVacant && !(isText && way.y == 0)) places.push_back(&list->object());
    }
    SceneObject* next = NextInMenu(places, way);
    auto* vacant = next ? next->Get<ScrollView>() : nullptr;
    if (!vacant) return next;
    if (way.y == 0) vacant->SetVerticalPosition(1);
    const glm::vec2 along = way.y == 0 ? glm::vec2(0, -1) : way;
    Rect before = PlaceOf(*next);
    before.y -= along.y * before.height;
    SceneObject* row = NextRow(*vacant, before, along);
    return row ? row : NextInMenu(choices, way);
}

// To the side, one comes from a selected row to what the screen can do with it, however near other buttons are.
void KeyChoices::Move(const std::vector<SceneObject*>& choices, glm::vec2 way) {
    if (Slide(*_chosen, way)) return;
    SceneObject* next = nullptr;
    if (auto* list = _chosen->GetInParents<ScrollView>()) {
        next = way.y != 0 ? NextRow(*list, PlaceOf(*_chosen), way) : Next(RowsOf(list, choices), way);
        SceneObject* wayOn = !next && way.y == 0 && IsSelected(_chosen.get()) ? WayOn(choices) : nullptr;
        const bool isThere = wayOn && PlaceAlong(way, wayOn) > PlaceAlong(way, &list->object());
        if (isThere && !wayOn->Get<BackButton>()) next = wayOn;
    }
    if (!next) next = NextAround(choices, way);
    if (next) Choose(next);
}

// Where the choice is a row of a list, the list shows the whole of it, and above the first one the heading.
void KeyChoices::Reveal(const SceneObject& choice) {
    ScrollView* list = choice.GetInParents<ScrollView>();
    if (!list) return;
    const Transform &window = list->object().transform(), &shown = choice.transform();
    const auto height = [&](const Transform& of, glm::vec2 at) { return window.ToLocal(of.ToWorld({at, 0})).y; };
    const float top = height(shown, shown.rect().max()) - window.rect().max().y;
    const float bottom = height(shown, shown.rect().min()) - window.rect().min().y;
    const Transform& all = list->content->transform();
    const bool isFirst = !HasMore(*list, PlaceOf(choice), {0, 1});
    const float heading = isFirst ? height(all, all.rect().max()) - window.rect().max().y : top;
    const float above = std::max(top, std::min(heading, bottom));
    if (above > 0) Scroll(*list, above);
    else if (bottom < 0) Scroll(*list, bottom);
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

void KeyChoices::Choose(SceneObject* choice) {
    if (_chosen.get() == choice && (!choice || _frame)) return;
    _chosen = choice;
    HideFrame();
    if (!choice) return;
    const bool isInList = choice->GetInParents<ScrollView>() != nullptr;
    _frame = UI::Instantiate(isInList ? "UI/Shared/Menu/KeyFrameInList" : "UI/Shared/Menu/KeyFrame", choice);
    const auto badge =
        std::ranges::find_if(choice->children(), [](const auto& child) { return child->template Get<PipUI>(); });
    if (badge != choice->children().end()) _frame->SetSiblingIndex((*badge)->siblingIndex());
}
