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
REGISTER_COMPONENT(Pays);

void KeyChoices::Describe(ComponentType& type) {
    type.Field("first", &KeyChoices::first);
    type.Field("isAboveScreens", &KeyChoices::isAboveScreens);
    type.Field("isEnterWayOn", &KeyChoices::isEnterWayOn);
}

static constexpr float kNotAhead = std::numeric_limits<float>::max();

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
    if (ahead <= steepness * std::abs(aside)) return kNotAhead;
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
    const glm::vec2 pressed = PressedWay(), way = pressed == glm::vec2() ? _wayOn : pressed;
    if (std::exchange(_wayOn, {}) != way || way == glm::vec2()) _scrolling = nullptr;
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
    if (_scrolling && _chosen && PassGap(choices, way)) return;
    if (!Contains(choices, _chosen.get()) || IsWayOutDue()) _isOwnChoice = false;
    if (wasSelected) GoOnFromSelected(choices);
    // A list may come later than the buttons beside it.
    _isSought &= _isOwnChoice;
    SceneObject* start = _isOwnChoice ? _chosen.get() : FirstOf(choices);
    if (!start && way != glm::vec2()) {
        start = choices.front();
        _isOwnChoice = _isSought = true;
    }
    if (!start) return Choose(nullptr);
    // The first key only shows where one is.
    if (_chosen.get() != start || !_frame || !_player.wasUsingKeys) {
        Choose(start);
        if (!isEntered || !isEnterWayOn) return;
    }
    if (way != glm::vec2() && IsWayOutDue()) App::states->currentState()->isWayOutDue = false;
    _isOwnChoice |= isEntered || way != glm::vec2();
    _isSought |= way != glm::vec2();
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

// Where a list has something selected, or an arrow points at something, one begins there. Null if all that is left pays.
SceneObject* KeyChoices::FirstOf(std::vector<SceneObject*> choices) const {
    std::erase_if(choices, Says<Pays>);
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
SceneObject* KeyChoices::WayOn(const std::vector<SceneObject*>& choices, bool mayPay) const {
    const SceneObject* bar = object().FindDeep("MenuBar");
    SceneObject* back = nullptr;
    for (const MenuBase* menu : bar ? bar->GetAllInChildren<MenuBase>() : std::vector<MenuBase*>()) {
        if (!menu->isIn()) return nullptr;  // the wanted one may still slide in
        std::vector<SceneObject*> buttons;
        for (const auto& child : menu->object().children()) {
            if (!Contains(choices, child.get())) continue;
            if (mayPay && Says<Pays>(child.get())) return child.get();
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
    SceneObject* wayOn = IsSelected(_chosen.get()) ? WayOn(choices, false) : nullptr;
    if (!wayOn) return;
    Choose(wayOn);
    _isSought = false;
}

void KeyChoices::Press(const std::vector<SceneObject*>& choices) {
    if (_chosen->Get<Slider>()) return;
    const bool isPaying = Says<Pays>(_chosen.get());
    if (isPaying) App::states->ShowWayOut();
    const bool isWorthReturning = (_isSought || IsGoodStart(_chosen.get())) && !isPaying && !_chosen->Get<BackButton>();
    if (isPlaceKept() && isWorthReturning) {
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

// Rows that lie beyond the edge of their list are for those who come from within. Of two that are as near, the first.
SceneObject* KeyChoices::Next(const std::vector<SceneObject*>& choices, glm::vec2 way) const {
    const auto distance = [&, from = PlaceOf(*_chosen),
                           list = _chosen->GetInParents<ScrollView>()](const SceneObject* choice) {
        const bool isBeside = list && choice->GetInParents<ScrollView>() == list;
        const Rect place = isBeside ? PlaceOf(*choice) : SeenPlaceOf(*choice);
        return place.empty() ? kNotAhead : DistanceAhead(from, place, way);
    };
    constexpr float kSame = .01f;
    const auto isNearer = [](float one, float other) { return one < other - kSame; };
    SceneObject* nearest = *std::ranges::min_element(choices, isNearer, distance);
    return distance(nearest) < kNotAhead ? nearest : _chosen.get();
}

// Whether the way leads along a slider, which goes by a tenth then.
static bool Slide(const SceneObject& chosen, glm::vec2 way) {
    auto* slider = chosen.Get<Slider>();
    if (!slider || way.x == 0) return false;
    slider->SetValue(slider->value() + way.x * (slider->max - slider->min) / 10);
    return true;
}

// Whether scrolling may bring more to choose into view. The rows of a ScrollMenu are all there, and some may be vacant.
static bool HasMore(const ScrollView& list, const SceneObject& last, glm::vec2 way) {
    if (!list.object().Get<ScrollMenu>()) return true;
    const Transform& row = last.transform();
    const glm::vec2 edge(row.ToWorld({way.y > 0 ? row.rect().max() : row.rect().min(), 0}));
    return std::ranges::any_of(list.object().GetAllInChildren<Button>(true), [&](const Button* other) {
        return other->interactable && PlaceAlong(way, &other->object()) > glm::dot(edge, way);
    });
}

// A menu's own buttons come before what lies around it.
SceneObject* KeyChoices::NextInMenu(const std::vector<SceneObject*>& choices, glm::vec2 way) const {
    const SceneObject* menu = _chosen->parent();
    SceneObject* next = menu->Get<MenuBase>() ? Next(Below(menu, choices), way) : _chosen.get();
    return next == _chosen.get() ? Next(choices, way) : next;
}

// The rows that a list has beyond its edges. (A RecyclingScrollMenu makes them as it scrolls.)
static std::vector<const SceneObject*> HiddenRowsOf(const ScrollView& list) {
    std::vector<const SceneObject*> rows;
    for (const Button* button : list.object().GetAllInChildren<Button>(true))
        if (button->interactable && !button->object().isActive()) rows.push_back(&button->object());
    return rows;
}

// Where the way leads to a list that shows nothing to choose, it scrolls until there is something: from the side, to the
// nearest row.
bool KeyChoices::EnterVacantList(const std::vector<SceneObject*>& choices, glm::vec2 way) {
    auto places = choices;
    const auto isSeen = [](const SceneObject* row) { return !SeenPlaceOf(*row).empty(); };
    for (const ScrollView* list : object().GetAllInChildren<ScrollView>()) {
        const bool isVacant = std::ranges::none_of(RowsOf(list, choices), isSeen);
        const bool hasMore = way.y == 0 ? !HiddenRowsOf(*list).empty() : HasMore(*list, list->object(), way);
        if (isVacant && hasMore) places.push_back(&list->object());
    }
    _scrolling = NextInMenu(places, way)->Get<ScrollView>();
    _scrolledFrom = std::numeric_limits<float>::lowest();
    if (_scrolling && way.y == 0) {
        const auto distance = [middle = PlaceOf(_scrolling->object()).center()](const SceneObject* row) {
            return std::abs(PlaceOf(*row).center().y - middle.y);
        };
        const auto rows = HiddenRowsOf(*_scrolling);
        Reveal(**std::ranges::min_element(rows, {}, distance));
    }
    return _scrolling && PassGap(choices, way);
}

// In a list, what lies beyond its edge comes into view first. To the side, one comes from a selected row to what the
// screen can do with it, however near other buttons are.
void KeyChoices::Move(const std::vector<SceneObject*>& choices, glm::vec2 way) {
    if (Slide(*_chosen, way)) return;
    auto* list = _chosen->GetInParents<ScrollView>();
    if (!list) {
        if (!EnterVacantList(choices, way)) Choose(NextInMenu(choices, way));
        return;
    }
    SceneObject* next = Next(RowsOf(list, choices), way);
    const bool isLast = next == _chosen.get();
    if (way.y == 0) {
        SceneObject* wayOn = isLast && IsSelected(_chosen.get()) ? WayOn(choices, true) : nullptr;
        const bool isThere =
            wayOn && !wayOn->Get<BackButton>() && PlaceAlong(way, wayOn) > PlaceAlong(way, &list->object());
        return Choose(isThere ? wayOn : isLast ? Next(choices, way) : next);
    }
    if (isLast && HasMore(*list, *next, way) && Scroll(*list, way.y * next->transform().size().y)) {
        _wayOn = way;
        _scrolling = list;
        _scrolledFrom = PlaceAlong(way, next);
    } else Choose(isLast ? Next(choices, way) : next);
}

// The row that one comes from may go out of view, and be used for one that comes in, before there is another to choose.
bool KeyChoices::PassGap(const std::vector<SceneObject*>& choices, glm::vec2 way) {
    if (Contains(choices, _chosen.get()) && PlaceAlong(way, _chosen.get()) <= _scrolledFrom) return false;
    const auto rows = RowsOf(_scrolling.get(), choices);
    if (rows.empty()) {
        if (way.y == 0 || Scroll(*_scrolling, way.y * _chosen->transform().size().y)) _wayOn = way;
        return _wayOn != glm::vec2();
    }
    Choose(*std::ranges::min_element(rows, {}, [way](const SceneObject* row) { return PlaceAlong(way, row); }));
    return true;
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
    const bool isFirst = !HasMore(*list, choice, {0, 1});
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
