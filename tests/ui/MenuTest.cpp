/*
 * Drives menus, page dots, lists, a snapping row and a text box with a simulated finger or by
 * direct calls, and compares what they report. WidgetTest sets up the display, input, sound and
 * canvas; MenuTest adds a menu of four buttons, and ListTest adds helpers for lists and cells.
 * Reports are collected as short strings, so one comparison covers their kind, number and order.
 * Most widgets settle over several frames, so a test has to wait before it reads them.
 */
#include <gtest/gtest.h>

#include "app/App.h"
#include "app/AudioController.h"
#include "app/StateController.h"
#include "engine/audio/AudioDevice.h"
#include "engine/core/Engine.h"
#include "engine/display/Display.h"
#include "engine/input/Input.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Canvas.h"
#include "ui/MenuBase.h"
#include "ui/MenuDialogue.h"
#include "ui/MenuPageIndexBar.h"
#include "ui/lists/RecyclingScrollMenu.h"
#include "ui/lists/ScrollFocusRect.h"
#include "ui/lists/ScrollMenu.h"

// Widgets on a canvas, and a finger.
class WidgetTest : public testing::Test {
protected:
    WidgetTest() {
        Display::OpenBlind({1920, 1080});
        engine.input.Add([] { Input::BeginFrame(); });
        // Runs after BeginFrame, in the order of adding, so the pointer works on the input of the
        // current frame.
        engine.input.Add([this] { pointer.Run(); });
        App::sound = &SceneObject::New("App").Add<AudioController>(
            [](const std::string&, bool) { return std::vector<std::byte>(); });
        SceneObject& screens = SceneObject::New("Screens");
        screens.SetActive(false);  // there are none
        App::states = &screens.Add<StateController>();
        canvas = &SceneObject::New("Canvas");
        canvas->Add<Canvas>();
    }
    ~WidgetTest() override {
        // The statics would otherwise point to this test's objects when the next one begins.
        App::sound = nullptr;
        App::states = nullptr;
        Input::Clear();
    }
    static SceneObject& Widget(const std::string& name, SceneObject& parent, glm::vec2 size, glm::vec2 place = {0, 0}) {
        SceneObject& made = SceneObject::New(name, &parent);
        made.transform().SetAnchoring({.anchoredPosition = place, .sizeDelta = size});
        return made;
    }
    void Wait(float seconds) {
        // The margin absorbs rounding, so that .1 seconds are two frames and not sometimes three.
        for (float time = 0; time < seconds - .001f; time += .05f) engine.Frame(.05f);
    }
    // Places count from the middle of the screen, as those of the widgets do. The wait at the end
    // lets the release take effect before the test goes on.
    void Touch(glm::vec2 place, float seconds) {
        Input::TouchBegan(1, place + glm::vec2(960, 540));
        Wait(seconds);
        Input::TouchEnded(1, place + glm::vec2(960, 540));
        Wait(.1f);
    }

    Engine engine;
    AudioDevice device{AudioDevice::Output::Clock};
    PointerInput pointer;
    SceneObject* canvas;
};

struct Presses : Object {
    std::string heard;
    void Pressed(int index) { heard += "p" + std::to_string(index); }
    void Held(int index) { heard += "h" + std::to_string(index); }
};

class MenuTest : public WidgetTest {
protected:
    MenuTest() {
        SceneObject& bar = SceneObject::New("Menu");
        // Off until the buttons are complete and the third is switched off, so the menu first
        // becomes active with its final set.
        bar.SetActive(false);
        bar.transform().SetAnchoring({.sizeDelta = {900, 100}});
        menu = &bar.Add<MenuBase>();
        for (int i = 0; i < 4; ++i) {
            SceneObject& button = Widget("Button", bar, {100, 100}, {i * 200, 0});
            button.Add<Image>();
            button.Add<Button>();
            // Sets the field by its name and from text. Presses from half a second on are long.
            ComponentType::Find("MenuBtnBase")
                ->Set(button.Add<MenuBtnBase>(), "longPressThreshold", {"0.5", button, bar});
            buttons.push_back(&button);
        }
        buttons[2]->SetActive(false);
        bar.SetParent(canvas);
        bar.SetActive(true);
        menu->BtnPressedEvent.Add(&presses, &Presses::Pressed);
        menu->BtnLongPressStartEvent.Add(&presses, &Presses::Held);
        Wait(.1f);
    }
    void Set(SceneObject& button, const char* field, const char* value) {
        ComponentType::Find("MenuBtnBase")->Set(*button.Get<MenuBtnBase>(), field, {value, button, button});
    }

    MenuBase* menu;
    std::vector<SceneObject*> buttons;
    Presses presses;
};

// .2 seconds are below the threshold of .5 and .9 above it. A long press is reported when it
// starts, and letting go adds no short one.
TEST_F(MenuTest, TellsShortFromLongPressesByTheButtonsPlace) {
    Touch({0, 0}, .2f);
    Touch({200, 0}, .9f);
    Touch({600, 0}, .2f);  // the third button is off and has no place
    EXPECT_EQ(presses.heard, "p0h1p2");
}

TEST_F(MenuTest, AnEndingLockLeavesADisabledButtonDisabled) {
    Set(*buttons[0], "lockAfterPress", "true");
    Set(*buttons[0], "lockSeconds", "1");
    Touch({0, 0}, .1f);
    Touch({0, 0}, .1f);
    EXPECT_EQ(presses.heard, "p0") << "locked after the first press";
    menu->SetBtnEnabled(0, false);
    // Outlasts the lock of one second. Its end must not undo the disabling that happened
    // meanwhile.
    Wait(1.5f);
    Touch({0, 0}, .1f);
    EXPECT_EQ(presses.heard, "p0");
    menu->SetBtnEnabled(0, true);
    Touch({0, 0}, .1f);
    EXPECT_EQ(presses.heard, "p0p0");
}

TEST_F(MenuTest, ALockEndsEvenIfTheMenuWasAwayMeanwhile) {
    Set(*buttons[0], "lockAfterPress", "true");
    Set(*buttons[0], "lockSeconds", "1");
    Touch({0, 0}, .1f);
    menu->SetPositionOut();
    // The lock runs out while the menu is away, so its end can't depend on the menu being there.
    Wait(2);
    menu->SetPositionIn();
    Wait(.1f);
    Touch({0, 0}, .1f);
    EXPECT_EQ(presses.heard, "p0p0");
}

TEST_F(MenuTest, SlidesOutForAnotherMenu) {
    SceneObject& other = Widget("Other", *canvas, {900, 100});
    auto& second = other.Add<MenuBase>();
    second.SetPositionOut();
    menu->Start(menu->TweenOutFor(&second));
    // The menu counts as out as soon as the slide starts, but its object stays active until it has
    // left.
    EXPECT_FALSE(menu->isIn());
    Wait(.2f);
    EXPECT_TRUE(menu->object().isActive());
    Wait(.5f);
    EXPECT_FALSE(menu->object().isActive());
    EXPECT_TRUE(second.isIn());
    EXPECT_FLOAT_EQ(other.transform().anchoredPosition().y, 0);
}

TEST_F(WidgetTest, PageDotsStandForTheFirstTheLastAndThoseBetween) {
    SceneObject& row = Widget("Dots", *canvas, {300, 40});
    Widget("Instance", row, {36, 36}).Add<Image>();
    auto& dots = row.Add<MenuPageIndexBar>();
    dots.SetUp(5, 12, 1);
    std::string seen = std::to_string(dots.currentIconIndex());
    for (int page = 2; page <= 12; ++page) dots.SetPage(page), seen += std::to_string(dots.currentIconIndex());
    for (int page = 11; page >= 1; --page) dots.SetPage(page), seen += std::to_string(dots.currentIconIndex());
    // With 5 dots for 12 pages, going up shows 0, 1, 2, then 3 for pages 4 to 11, and 4 for the
    // last. Going down shows 3 and 2, then 1 for pages 9 to 2, and 0 for the first. The dot of a
    // page in between thus depends on where one came from.
    EXPECT_EQ(seen, "012333333334" "32111111110");
    // With fewer pages than dots, page 2 is simply the second dot.
    dots.SetUp(5, 3, 2);
    EXPECT_EQ(dots.currentIconIndex(), 1);
}

// --- lists -----------------------------------------------------------------------------------------------------------

struct Selections : Object {
    std::string heard;
    void Selected(CellBase& cell, int) { heard += "+" + cell.id(); }
    void Unselected(CellBase& cell, int) { heard += "-" + cell.id(); }
};

class ListTest : public WidgetTest {
protected:
    SceneObject& View(const std::string& name) {
        SceneObject& view = Widget(name, *canvas, {500, 400});
        SceneObject& content = SceneObject::New("Content", &view);
        // Hangs from the top edge over the whole width, so that rows are placed downwards with
        // negative heights.
        content.transform().SetAnchoring({{0, 1}, {1, 1}, {.5f, 1}, {0, 0}, {0, 100}});
        view.Add<ScrollView>().content = &content;
        return view;
    }
    static CellBase& Cell(SceneObject& parent, const std::string& id, float height) {
        SceneObject& made = SceneObject::New("Cell", &parent);
        made.transform().SetAnchoring({{0, 1}, {1, 1}, {0, 1}, {0, 0}, {0, height}});
        SceneObject& background = SceneObject::New("Background", &made);
        background.transform().SetAnchoring({{0, 0}, {1, 1}, {.5f, .5f}, {0, 0}, {0, 0}});
        background.Add<Image>();
        auto& cell = made.Add<CellBase>();
        cell.SetUp(id);
        return cell;
    }
    ScrollMenu& List(const std::string& ids, int max, bool allowUnselecting, bool disableOthers) {
        auto& list = View("List").Add<ScrollMenu>();
        list.SetUp(max, allowUnselecting, 10, 10, 5, disableOthers);
        // Only "b" is half as high, which shows whether rows are stacked by their real heights.
        for (const char id : ids) list.AddCell(Cell(*canvas, {id}, id == 'b' ? 50 : 100));
        list.SelectedEvent.Add(&selections, &Selections::Selected);
        list.UnselectedEvent.Add(&selections, &Selections::Unselected);
        return list;
    }
    static void Press(ScrollMenu& list, const std::string& ids) {
        // Calls the handler directly, so that cells which are disabled or out of sight are pressed
        // too.
        for (const char id : ids) list.GetCellForID({id})->SelectedHandler();
    }

    Selections selections;
};

TEST_F(ListTest, SelectsByItsRules) {
    const struct {
        int max;
        bool allowUnselecting, disableOthers;
        std::string presses, heard;
    } cases[] = {
        {1, false, false, "abb", "+a-a+b"},
        {3, true, false, "abbcda", "+a+b-b+c+d-a"},
        {2, true, false, "abc", "+a+b-a+c"},
        {2, true, true, "abcac", "+a+b-a+c"},
        {0, true, false, "ab", ""},
    };
    for (const auto& [max, allowUnselecting, disableOthers, presses, heard] : cases) {
        selections.heard.clear();
        Press(List("abcd", max, allowUnselecting, disableOthers), presses);
        EXPECT_EQ(selections.heard, heard) << presses << " of " << max;
    }
}

TEST_F(ListTest, ALowerMaximumUnselectsTheNewest) {
    ScrollMenu& list = List("abc", 3, true, false);
    Press(list, "abc");
    // Takes back the latest selections first, "c" and then "b", until only "a" is left.
    list.SetUpSelectMax(1);
    EXPECT_EQ(selections.heard, "+a+b+c-c-b");
}

TEST_F(ListTest, StacksCellsAndForgetsThoseThatAreGone) {
    ScrollMenu& list = List("abcdef", 1, true, false);
    const auto y = [&](int row) { return list.GetCellAtIndex(row)->object().transform().anchoredPosition().y; };
    // 10 above the first row, its 100 and a gap of 5 make 115; the 50 of "b" and another gap make
    // 170.
    EXPECT_EQ(y(1), -115);
    EXPECT_EQ(y(2), -170);
    Wait(.1f);
    EXPECT_FALSE(list.GetCellForID("f")->object().isActive()) << "out of sight";
    Press(list, "a");
    // The list isn't told. It has to notice by itself, drop the selection and move the rest up.
    list.GetCellForID("a")->object().Destroy();
    Wait(.1f);
    EXPECT_EQ(list.count(), 5);
    EXPECT_EQ(list.selectedCount(), 0);
    EXPECT_EQ(y(0), -10);
    EXPECT_EQ(list.RemoveAllCells(true), 5);
}

TEST_F(ListTest, ARecyclingListKeepsTheSelectionOfItsRecords) {
    SceneObject& view = View("Recycling");
    auto& menu = view.Add<RecyclingScrollMenu>();
    std::vector<CellBase*> cells;
    for (int i = 0; i < 4; ++i) cells.push_back(&Cell(*canvas, "", 100));
    const auto show = [&](int first) {
        for (int i = first; i < first + 4; ++i) {
            // Four cells serve any number of records: record 9 appears in cell 1, where record 1
            // was before.
            CellBase& cell = *cells[static_cast<std::size_t>(i % 4)];
            cell.SetUp(std::to_string(i));
            menu.ShowCell(cell, i);
        }
    };
    // Two may be selected, and then the others are disabled.
    menu.SetUp(2, true, {}, true);
    show(0);
    cells[1]->SelectedHandler();
    cells[2]->SelectedHandler();
    EXPECT_EQ(cells[0]->state(), eScrollMenuCellState::DISABLED);
    // Showing other records in the same cells must neither add to the selection nor lose any of
    // it.
    for (int round = 0; round < 3; ++round) show(8), show(0);
    EXPECT_EQ(menu.selectedCellIndices(), (std::vector{1, 2}));
    EXPECT_EQ(cells[1]->state(), eScrollMenuCellState::SELECTED);
    show(8);
    EXPECT_EQ(cells[0]->state(), eScrollMenuCellState::DISABLED) << "the selected ones are only out of sight";
    show(0);
    // Gives up record 1, which makes room for record 8 in cell 0.
    cells[1]->SelectedHandler();
    show(8);
    cells[0]->SelectedHandler();
    EXPECT_EQ(menu.selectedCellIndices(), (std::vector{2, 8}));
}

TEST_F(WidgetTest, ARowSnapsToItsSides) {
    SceneObject& window = Widget("Row", *canvas, {400, 100});
    window.SetActive(false);
    auto& row = window.Add<ScrollFocusRect>();
    row.content = &Widget("Content", window, {400, 100});
    std::vector<ScrollFocusElement*> elements;
    for (const float x : {-200, 0, 200})
        elements.push_back(&Widget("Element", window, {100, 100}, {x, 0}).Add<ScrollFocusElement>());
    window.SetActive(true);
    row.SnapToSide(eDirection::RIGHT);  // there is nothing yet
    row.SetUp(elements, elements[1]);
    // Only left and right move the focus, and they go to the end of the row, not to the neighbour:
    // LEFT leads from 2 straight to 0.
    for (const auto& [side, expected] : {std::pair{eDirection::UP, 1},
                                         {eDirection::RIGHT, 2},
                                         {eDirection::NONE, 2},
                                         {eDirection::LEFT, 0},
                                         {eDirection::DOWN, 0}}) {
        row.SnapToSide(side);
        Wait(.1f);
        EXPECT_EQ(row.focusedElement(), elements[static_cast<std::size_t>(expected)]);
    }
}

TEST_F(WidgetTest, ATextOnItsWayIntoAHiddenBoxIsThereWhenTheBoxReturns) {
    SceneObject& box = Widget("Dialogue", *canvas, {400, 100});
    box.SetActive(false);
    Widget("NextIcon", box, {9, 9});
    SceneObject& background = Widget("Background", box, {400, 100});
    background.Add<Image>();
    SceneObject& label = Widget("Label", Widget("LabelMask", background, {400, 100}), {400, 100});
    label.Add<Label>();
    auto& dialogue = box.Add<MenuDialogue>();
    box.SetActive(true);
    dialogue.SetText("Hello.");
    // Remembered while nothing moves, as the place to which the label has to return.
    const glm::vec2 inPlace = label.transform().anchoredPosition();
    const auto expectText = [&](const std::string& text) {
        box.SetActive(true);
        Wait(.1f);
        EXPECT_EQ(dialogue.GetText(), text);
        EXPECT_EQ(label.transform().anchoredPosition(), inPlace);
    };
    for (const float seconds : {.1f, .3f}) {  // on the old text's way out, and on the new one's way in
        // A different text each time, so that one left over from the round before can't pass.
        const std::string text = "After " + std::to_string(seconds);
        dialogue.TweenText(text);
        Wait(seconds);
        box.SetActive(false);
        Wait(1);
        expectText(text);
    }
    box.SetActive(false);
    // Here the box is hidden before the change begins, so there is no movement to finish.
    dialogue.TweenText("Welcome back.");
    expectText("Welcome back.");
}
