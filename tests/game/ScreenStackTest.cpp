/*
 * Drives the screen manager App::states through switches, popups, fades and key presses, and
 * checks which screen ends up on top, what is left on the back stack and who hears an answer. The
 * fixture starts each test on kScreen, and time passes only when a test steps the game. Many tests
 * repeat one sequence with different delays, crowded around the half second of a fade, because a
 * request that arrives during a transition is the hard case. Answers are collected by a Listener,
 * whose records have to be cleared between rounds.
 */
#include <map>
#include <set>

#include "app/GenericPopupState.h"
#include "app/MainCanvas.h"
#include "app/ScreenList.h"
#include "engine/core/Log.h"
#include "engine/core/SceneObject.h"
#include "engine/ui/Image.h"
#include "engine/ui/ScrollView.h"
#include "net/NetworkController.h"
#include "net/NetworkFriendAPI.h"
#include "profile/PlayerDefs.h"
#include "tests/support/TestGame.h"

// Screens of other players' world stand in for any screen.
static constexpr const char* kScreen = "MPTradingState";
// Has to differ from kScreen, since the tests tell by name which of the two is up. Its screen also
// listens to the friends' RefreshDataFailEvent, on which AClosedScreenHearsNothing relies.
static constexpr const char* kOther = "MPFriendState";

// Keeps the numbers of the buttons in the order of their presses. 0 stands for closing the popup
// and 1 for its first button, so {1} means that the first answer was heard exactly once.
struct Listener : Component {
    std::vector<int> pressed;
    int closed = 0;
    void Press(int button) { pressed.push_back(button); }
    void Close() { ++closed; }
};

class ScreenStack : public testing::Test {
protected:
    ScreenStack() { Show(kScreen); }
    // Without fades and with all other screens deactivated, so it also serves to clear away
    // whatever an earlier round of a loop has left open.
    void Show(const char* name) {
        App::states->Set(name, nullptr, nullptr, false, eStateAction::DEACTIVATE_ALL);
        game.Step(1);
        EXPECT_EQ(game.Current(), name);
    }
    GenericPopupState& Popup() { return *App::states->Get<GenericPopupState>(); }
    void OpenPopup(std::vector<std::string> buttons, bool closeButton) {
        Popup().SetDisplayValues("A question", std::move(buttons), closeButton, false, false);
        App::states->OpenPopup("GenericPopupState");
        EXPECT_TRUE(game.Reach("GenericPopupState"));
    }
    TestGame game;
    // Declared after the game, and so created after it and within it. Tests call SurviveSceneLoads
    // on its object where the listener has to outlast a change of scene.
    Listener& listener = SceneObject::New("Listener").Add<Listener>();
};

TEST_F(ScreenStack, KnowsEveryScreenOnce) {
    for (const ScreenEntry& screen : kScreens) EXPECT_TRUE(App::states->Get(screen.name)) << screen.name;
}

TEST_F(ScreenStack, KeepsTheScreenBelowAPopupAndReturnsToIt) {
    listener.object().SurviveSceneLoads();
    OpenPopup({"Yes", "No"}, false);
    Popup().ButtonClickedEvent.Add(&listener, &Listener::Press);
    // A screen below a popup is kept as CACHED, not closed. That is what allows ClosePopup to
    // return to it.
    EXPECT_EQ(App::states->Get(kScreen)->status, eStateStatus::CACHED);
    game.Do("key Escape");  // nothing to close it with
    game.Do("tap Buttons/Button/Label");
    EXPECT_EQ(listener.pressed.size(), 1u);
    App::states->ClosePopup();
    EXPECT_TRUE(game.Reach(kScreen));
    EXPECT_EQ(App::states->Get("GenericPopupState")->status, eStateStatus::DEACTIVE);
    EXPECT_EQ(App::states->backStackSize(), 0u);
}

TEST_F(ScreenStack, AClosedScreenHearsNothing) {
    const auto& refreshed = App::net->friends->RefreshDataFailEvent;
    // The second visit shows that the screen subscribes anew after it has unsubscribed once.
    for (int visit = 0; visit < 2; ++visit) {
        Show(kOther);
        EXPECT_TRUE(refreshed.HasListeners());
        Show(kScreen);
        EXPECT_FALSE(refreshed.HasListeners());
    }
}

// Or the next question's answer would delete a campaign.
TEST_F(ScreenStack, NobodyHearsTheAnswersToLaterQuestions) {
    listener.object().SurviveSceneLoads();
    OpenPopup({"Delete it"}, false);
    Popup().ButtonClickedEvent.Add(&listener, &Listener::Press);
    // Takes the first question away unanswered. The listener was added to that question, and the
    // popup object is shared by all questions, so its subscription must not live on into the next
    // one.
    Show(kOther);  // as after the end of a session
    OpenPopup({"OK"}, false);
    game.Do("tap Buttons/Button/Label");
    EXPECT_TRUE(listener.pressed.empty());
}

// Or it would open its popups above the one that has taken its place.
TEST_F(ScreenStack, NothingThatAScreenWaitedForReachesItOnceItCloses) {
    StateBase& screen = *App::states->Get(kScreen);
    int reached = 0;
    const auto reach = [&reached] { ++reached; };
    // The callback is tied to the screen and can be called by hand at any time, which lets the
    // test play a late answer before, during and after the closing.
    Callback<> answer(&screen, reach);
    OpenPopup({}, true);
    answer();
    EXPECT_EQ(reached, 1) << "below a popup it goes on";
    App::states->ClosePopup();
    ASSERT_TRUE(game.Reach(kScreen));

    // The delay and the callback are both pending when the screen is left. Neither may arrive, not
    // even after the same screen has been opened again, so the count stays at 1.
    screen.Delay(.1f, reach);
    App::states->ChangeTo(kOther);
    answer();
    ASSERT_TRUE(game.Reach(kOther));
    Show(kScreen);
    answer();
    game.Step(1);
    EXPECT_EQ(reached, 1);
    screen.Delay(.1f, reach);
    game.Step(1);
    EXPECT_EQ(reached, 2) << "its next opening is a new beginning";
}

TEST_F(ScreenStack, KeysLeadFromTheGoodsToTheirPurchase) {
    game.Do("sample");
    game.Do("open SalesmanZorvItemsState");
    // Counted before the first key, so that a purchase by any of the presses below would show as a
    // loss of coins.
    const int coins = PlayerDefs::CoinCount();
    for (const char* key : {"Space", "Down", "Space", "Right", "Space"}) {  // the first one only shows where one is
        game.Step(1);
        game.Do(std::string("key ") + key);
    }
    EXPECT_LT(PlayerDefs::CoinCount(), coins);
}

TEST_F(ScreenStack, KeysShowTheWholeOfEachRow) {
    game.Do("sample");
    game.Do("open BagState");
    std::set<const SceneObject*> reached;
    // Rows 0 to 11 go down, 12 to 18 go up, and the last step goes right and back left. Scrolling
    // is thus checked in both directions and on the return into the list.
    for (int row = 0; row < 20; ++row) {
        if (row == 19) game.Do("key Right");  // to the buttons beside the list, and back
        game.Do(row < 12 ? "key Down" : row < 19 ? "key Up" : "key Left");
        game.Step(.1);
        const SceneObject* frame = App::states->currentState()->ui()->object().FindDeep("KeyFrame");
        ASSERT_TRUE(frame);
        // The frame hangs below the element it marks, so its parent tells which element is
        // selected. The set counts different ones, however often the keys pass them.
        reached.insert(frame->parent());
        const Transform &shown = frame->transform(), &window = frame->GetInParents<ScrollView>()->object().transform();
        // Both edges are brought into the scroll view's own space before they are compared, since
        // the rows move with the scrolled content. One unit is allowed for rounding.
        EXPECT_LE(window.ToLocal(shown.ToWorld({shown.rect().max(), 0})).y, window.rect().max().y + 1) << row;
        EXPECT_GE(window.ToLocal(shown.ToWorld({shown.rect().min(), 0})).y, window.rect().min().y - 1) << row;
    }
    EXPECT_GT(reached.size(), 8u) << "more than fit into the window";
}

TEST_F(ScreenStack, KeysGoOnWhereTheyLedAway) {
    game.Do("sample");
    game.Do("open PauseState");
    // Gives the name of the element that the frame marks on the screen that is current after the
    // key, or an empty string if there is no frame.
    const auto chosenAfter = [this](const char* key) {
        game.Do(std::string("key ") + key);
        game.Step(2);
        const SceneObject* frame = App::states->currentState()->ui()->object().FindDeep("KeyFrame");
        return frame ? frame->parent()->name() : "";
    };
    chosenAfter("Right");
    // The first Right only brings up the frame; this one moves it. Space then opens another
    // screen, and Escape has to come back to the same element and not to the first.
    const std::string left = chosenAfter("Right");
    chosenAfter("Space");
    EXPECT_NE(game.Current(), "PauseState");
    EXPECT_EQ(chosenAfter("Escape"), left);
    EXPECT_EQ(game.Current(), "PauseState");
}

TEST_F(ScreenStack, KeysBeginAtNothingThatDeletes) {
    listener.object().SurviveSceneLoads();
    OpenPopup({"Delete it"}, true);
    Popup().ButtonClickedEvent.Add(&listener, &Listener::Press);
    Popup().MarkDangerous(1);
    for (int press = 0; press < 2; ++press) {  // the first one only shows where one is
        game.Do("key Space");
        game.Step(.3);
    }
    // Button 1 is dangerous, so the keys start at the close button: the first Space shows the
    // frame there and the second presses it, which is heard as 0.
    EXPECT_EQ(listener.pressed, std::vector{0});
}

// A popup that has its size takes touches before it comes to rest, but not for what is dangerous.
TEST_F(ScreenStack, TheSecondHalfOfADoubleTapAnswersNoQuestion) {
    listener.object().SurviveSceneLoads();
    // With 1 the tapped button itself is the dangerous one. With 0 it is the close button, and the
    // tapped one is harmless.
    for (const int dangerousButton : {1, 0}) {
        for (const double seconds : {.1, .2, .3, .4}) {
            SCOPED_TRACE(std::to_string(dangerousButton) + " after " + std::to_string(seconds));
            listener.pressed.clear();
            Popup().SetDisplayValues("A question", {"Go on"}, true, false, false);
            Popup().MarkDangerous(dangerousButton);
            App::states->OpenPopup("GenericPopupState");
            game.Step(seconds);
            // Makes sure that the popup is still coming in, as otherwise the tap would prove
            // nothing about early touches.
            ASSERT_FALSE(Popup().isInputActive);
            Popup().ButtonClickedEvent.Add(&listener, &Listener::Press);
            game.Do("tap Buttons/Button");
            game.Step(.5);
            // Of the eight rounds one is heard. The harmless button counts at .4 seconds but not
            // at .1, .2 or .3, and the dangerous one counts at none of them.
            const bool isMeant = seconds == .4 && dangerousButton == 0;
            EXPECT_EQ(listener.pressed, isMeant ? std::vector{1} : std::vector<int>());
            App::states->ClosePopup();
            ASSERT_TRUE(game.Reach(kScreen));
        }
    }
}

TEST_F(ScreenStack, ASecondOpeningOfAPopupChangesNothing) {
    App::states->OpenPopup("GenericPopupState");
    OpenPopup({}, true);  // in the same frame
    App::states->OpenPopup("GenericPopupState");
    game.Step(1);
    // Three requests have put one entry on the stack, the screen below. A second entry would make
    // the single ClosePopup that follows lead back to the popup.
    EXPECT_EQ(App::states->backStackSize(), 1u);
    App::states->ClosePopup();
    EXPECT_TRUE(game.Reach(kScreen));
}

TEST_F(ScreenStack, OfTwoSwitchesAtOnceTheLastWins) {
    App::states->Set(kScreen, Fade(), Fade(), false, eStateAction::DEACTIVATE_ALL, {&listener, &Listener::Close});
    App::states->Set(kOther, Fade(), Fade(), false, eStateAction::DEACTIVATE_ALL, {&listener, &Listener::Close});
    EXPECT_TRUE(game.Reach(kOther));
    game.Step(2);
    EXPECT_EQ(game.Current(), kOther);
    EXPECT_FALSE(App::states->Get(kScreen)->IsActive());
    // The switch that lost must report its end as well, or whoever waits for its callback would
    // wait forever.
    EXPECT_EQ(listener.closed, 2);
}

TEST_F(ScreenStack, TheTopScreenGoesAndTheOneBeneathIsBack) {
    App::states->OpenAbove(kOther);
    ASSERT_TRUE(game.Reach(kOther));
    // Unset takes its two fades as Set does, here none, and its result has to be handed to Start.
    App::states->Start(App::states->Unset(nullptr, nullptr));
    EXPECT_TRUE(game.Reach(kScreen));
    EXPECT_FALSE(App::states->Get(kOther)->IsActive());
}

TEST_F(ScreenStack, AScreenAboveAnotherCanTakeThePlaceOfAll) {
    App::states->OpenAbove(kOther);
    ASSERT_TRUE(game.Reach(kOther));
    // The screen is already on top when it is asked to replace everything, so it is both what goes
    // and what comes. It must end up open and taking input.
    Show(kOther);
    EXPECT_TRUE(App::states->currentState()->isInputActive);
}

// As when a session ends in the moment in which the world was to open.
TEST_F(ScreenStack, OpeningAScreenInPlaceOfOneThatIsLeavingLocksNothing) {
    // The delays fall early into the fade, into its middle and around its end at half a second,
    // where the leaving screen hands over to the coming one.
    for (const double seconds : {.02, .2, .45, .5, .55}) {
        App::states->ChangeTo(kOther);
        game.Step(seconds);
        App::states->Replace("CreditsState");
        game.Step(3);
        // Leaves CreditsState the same way and brings the next round back to its start. A lock
        // left behind by the interrupted switch would show here.
        App::states->Replace(kScreen);
        ASSERT_TRUE(game.Reach(kScreen)) << seconds;
        game.Step(1);
        EXPECT_FALSE(App::states->Get(kOther)->IsActive()) << seconds;
        EXPECT_FALSE(App::states->Get("CreditsState")->IsActive()) << seconds;
    }
}

// As the logos do when the machine is slow.
TEST_F(ScreenStack, AScreenThatIsLeftBeforeItHasComeInHoldsNothingUp) {
    // No darkening, but a fade for coming in. The loop below ends as soon as the screen is active,
    // so the next switch catches it while it is still covered.
    App::states->Set(kOther, nullptr, Fade(), false, eStateAction::DEACTIVATE_CURRENT);
    while (!App::states->Get(kOther)->IsActive()) game.Step(.01);
    App::states->Set(kScreen, Fade(), Fade(), false, eStateAction::DEACTIVATE_CURRENT);
    EXPECT_TRUE(game.Reach(kScreen));
}

TEST_F(ScreenStack, AScreenComesInBelowAPopupToo) {
    App::states->Set(kOther, nullptr, Fade(), false, eStateAction::DEACTIVATE_CURRENT);
    while (!App::states->Get(kOther)->IsActive()) game.Step(.01);
    OpenPopup({}, true);
    App::states->ClosePopup();
    EXPECT_TRUE(game.Reach(kOther));
    // The cover must have gone although a popup lay above the screen during its fade; otherwise
    // the screen would be current but dark.
    EXPECT_EQ(App::states->GetUILayerForState(App::states->Get(kOther))->transitionAlpha(), 0);
}

// Who sees the button presses it; what comes in the dark was meant for the screen before.
TEST_F(ScreenStack, PressesCountFromTheLastMomentsOfAFadeOn) {
    // Presses once, at the first moment when the cover over the menu is no darker than the given
    // alpha, and returns the screen to which that has led.
    const auto pressAt = [this](float cover, const char* press) {
        Show(kScreen);
        App::states->ChangeTo("MainMenuState");
        const StateBase* menu = App::states->Get("MainMenuState");
        // Counts as covered also while the menu is not active or has no layer yet, so the wait
        // spans the darkening of the old screen too.
        const auto isCovered = [&] {
            const UILayer* layer = App::states->GetUILayerForState(menu);
            return !menu->IsActive() || !layer || layer->transitionAlpha() > cover;
        };
        while (isCovered()) game.Step(.01);
        EXPECT_FALSE(menu->isInputActive);
        game.Do(press);
        game.Step(2);
        return game.Current();
    };
    const std::map<const char*, const char*> led{{"tap SettingsBtn", "SettingsState"},
                                                 {"key Escape", "GenericPopupState"}};
    for (const auto& [press, next] : led) {
        // At .8 the press is dropped and the menu stays. From .3 down it counts, although the menu
        // does not take input officially at any of these moments.
        EXPECT_EQ(pressAt(.8f, press), "MainMenuState");
        for (const float cover : {.3f, .05f, 0.0f}) EXPECT_EQ(pressAt(cover, press), next) << cover;
    }
}

// Whoever watches sees each fade for half a second; whoever presses on, in the dark or on what is seen, waits less.
TEST_F(ScreenStack, PressesHurryFadesOn) {
    // Measures the seconds until the menu takes input. Left goes down once, when the time passes
    // the first argument; Right goes down once the cover is no darker than the second. The limit
    // of 5 seconds ends the loop if the menu never opens.
    const auto waitAfter = [this](double darkening, double coming) {
        Show(kScreen);
        App::states->ChangeTo("MainMenuState");
        const StateBase* menu = App::states->Get("MainMenuState");
        double waited = 0;
        for (; !menu->isInputActive && waited < 5; waited += Driver::kFrame) {
            const double before = waited - Driver::kFrame;
            const UILayer* layer = App::states->GetUILayerForState(menu);
            if (before < darkening && waited >= darkening) Input::KeyDown("Left");
            if (layer && menu->IsTransitioning() && layer->transitionAlpha() <= coming) Input::KeyDown("Right");
            game.Step(Driver::kFrame);
        }
        // Keys still held would otherwise reach into the next measurement.
        Input::KeyUp("Left");
        Input::KeyUp("Right");
        game.Step(1);
        EXPECT_EQ(game.Current(), "MainMenuState");
        return waited;
    };
    // 10 lies beyond the limit of 5 seconds, and no alpha is as low as -1, so with these values
    // neither key is pressed and the result is the undisturbed time.
    const double never = 10, watching = waitAfter(never, -1);
    EXPECT_GT(watching, 1);
    EXPECT_LT(waitAfter(.1, -1), watching - .25);
    EXPECT_LT(waitAfter(never, .5), watching - .1);
}

// Each prize of a capsule comes with a flash. More than three a second can bring on a fit.
TEST_F(ScreenStack, WhoeverTapsThroughPrizesSeesNoMoreFlashesThanEyesCanStand) {
    game.Do("sample");
    game.Do("open GachaState");
    game.Step(1);
    for (const char* button : {"PullThree/Btn", "BuyButton"}) {
        game.Do(std::string("tap ") + button);
        game.Step(1);
    }
    const StateBase& prizes = *App::states->Get("RewardState");
    const auto isWhite = [&prizes] {
        const SceneObject* cover = App::states->GetUILayerForState(&prizes)->object().Find("TransitionFade");
        return cover->isActive() && cover->Get<Image>()->color.a > .9f;
    };
    std::vector<double> flashes;
    // Starts as true so that a cover which is white at the beginning does not count. A flash is a
    // change from not white to white.
    bool wasWhite = true;
    for (int frame = 0; frame < 300 && prizes.IsActiveAndNotTransitioning(); ++frame) {
        // exchange returns the previous value and stores the new one before the right side is
        // read, so the condition holds only in the frame in which white begins.
        if (!std::exchange(wasWhite, isWhite()) && wasWhite) flashes.push_back(frame * Driver::kFrame);
        // Down in one frame of four and released in the other three, so that each press is a new
        // one.
        frame % 4 == 0 ? Input::KeyDown("Space") : Input::KeyUp("Space");
        game.Step(Driver::kFrame);
    }
    // At least five flashes are needed for the comparison below to have two pairs, and to show
    // that the presses did lead through the prizes.
    ASSERT_GT(flashes.size(), 4u);
    // Compares each flash with the third before it. Flashes at 0, .4, .8 and 1.2 pass, since 1.2 -
    // 0 is more than 1; at 0, .3, .6 and .9 there would be four within a second.
    for (std::size_t i = 3; i < flashes.size(); ++i) EXPECT_GT(flashes[i] - flashes[i - 3], 1) << flashes[i];
}

// Or Space would press another thing than the one to which the arrow led.
TEST_F(ScreenStack, ArrowsCountAsEarlyAsOtherKeys) {
    game.Do("sample");
    game.Do("open PauseState");
    // Brings up the frame beforehand, so that the Right in the comparison below moves it and is
    // not spent on showing it.
    game.Do("key Right");  // shows where one is
    const auto openAfter = [this](std::vector<const char*> keys) {
        Show(kScreen);
        App::states->ChangeTo("PauseState");
        const StateBase* pad = App::states->Get("PauseState");
        // Waits until the screen is coming in, not going out, and its cover is at most .4, which
        // is before it takes input in the regular way.
        while (!pad->IsTransitioning() || pad->IsTransitioningOut() ||
               App::states->GetUILayerForState(pad)->transitionAlpha() > .4f) {
            game.Step(Driver::kFrame);
        }
        // All keys go down and up without a frame between them. Right and Space therefore arrive
        // together, and the arrow has to take effect first.
        for (const char* key : keys) {
            Input::KeyDown(key);
            Input::KeyUp(key);
        }
        game.Step(3);
        return game.Current();
    };
    const std::string first = openAfter({"Space"});
    EXPECT_NE(first, "PauseState");
    // Space alone opens what was selected. With Right before it, another screen must open, or the
    // arrow has been lost.
    EXPECT_NE(openAfter({"Right", "Space"}), first);
}

// A popup swings a little once it has its size. Closing it needs no look at it, answering does.
TEST_F(ScreenStack, AQuestionCanBeAnsweredAsSoonAsItIsSeenAndClosedBefore) {
    listener.object().SurviveSceneLoads();
    // The width scale of the popup, or 0 as long as it has no ui. It passes 1 when the popup
    // swings beyond its size.
    const auto sizeOf = [this] { return Popup().ui() ? Popup().ui()->object().transform().localScale().x : 0; };
    Popup().Ask("Go home?", {"Yes"}, true, {});
    game.Step(2);
    // Reads the screen position of an element from the printed tree and turns it into a tap at
    // fixed coordinates. The places are taken while the popup is at rest, and later tapped while
    // it is still growing.
    const auto placeOf = [this](const std::string& path) {
        const std::string tree = game.Do("tree GenericPopup/Box/" + path);
        int x = 0, y = 0;
        EXPECT_EQ(std::sscanf(tree.c_str() + tree.find("  ("), "  (%d, %d)", &x, &y), 2);
        return "tap " + std::to_string(x) + " " + std::to_string(y);
    };
    const std::string yes = placeOf("Buttons/Button/Label"), close = placeOf("Close/Button");
    game.Do("key Escape");
    EXPECT_TRUE(game.Reach(kScreen));
    for (const std::string& press : {yes, close, std::string("key Escape")}) {
        for (const float size : {0.f, .3f, 1.f, 1.05f}) {
            listener.pressed.clear();
            game.Step(1);
            Popup().Ask("Go home?", {"Yes"}, true, {&listener, &Listener::Press});
            // Steps at least once, so that even for size 0 the popup has had a frame in which to
            // begin.
            do game.Step(.01);
            while (sizeOf() < size);
            EXPECT_FALSE(Popup().isInputActive);
            game.Do(press);
            game.Step(2);
            // Of the twelve combinations two are ignored: the answer at sizes 0 and .3. The close
            // button and Escape count from the start, the answer from full size on.
            EXPECT_EQ(listener.pressed.size(), press == yes && size < 1 ? 0u : 1u) << press << " at " << size;
            // An answer closes the question by itself. One that was ignored leaves it open, and it
            // has to be cleared away for the next round.
            if (listener.pressed.empty()) App::states->ClosePopup();
            EXPECT_TRUE(game.Reach(kScreen));
        }
    }
}

// As a present's link does, whose answer comes in the moment of a press.
TEST_F(ScreenStack, AQuestionThatComesTogetherWithAScreenLocksNobodyIn) {
    // Moves the question frame by frame through the opening of the other screen. Wherever it
    // falls, closing it must lead to that screen, and going back from there to the first.
    for (int frame = 0; frame < 20; ++frame) {
        SCOPED_TRACE("asked after " + std::to_string(frame) + " frames");
        App::states->OpenAbove(kOther);
        for (int i = 0; i < frame; ++i) game.Step(Driver::kFrame);
        Popup().Ask("A question", {"OK"}, true, {});
        ASSERT_TRUE(game.Reach("GenericPopupState"));
        game.Do("key Escape");
        ASSERT_TRUE(game.Reach(kOther));
        App::states->GoBack();
        ASSERT_TRUE(game.Reach(kScreen));
    }
}

TEST_F(ScreenStack, RemembersTwentyScreensAtMost) {
    for (int i = 0; i < 25; ++i) {
        // The fourth argument is true here, which puts the screen that is left on the back stack.
        // Of the 25 entries the stack keeps 20.
        App::states->Set(i % 2 ? kScreen : kOther, nullptr, nullptr, true, eStateAction::DEACTIVATE_CURRENT);
        game.Step(.3);
    }
    EXPECT_EQ(App::states->backStackSize(), 20u);
}

TEST_F(ScreenStack, AClosingPopupCannotBeReopenedByItsOwnWayIn) {
    Popup().SetDisplayValues("Too quick", {}, true, false, false);
    App::states->OpenPopup("GenericPopupState");
    game.Step(.2);  // still growing
    App::states->ClosePopup();
    game.Step(2);
    EXPECT_EQ(game.Current(), kScreen);
    EXPECT_TRUE(App::states->currentState()->isInputActive);
}

// What a server answers, say, comes at any moment.
TEST_F(ScreenStack, AQuestionWaitsForTheOneThatIsClosing) {
    listener.object().SurviveSceneLoads();
    // Covers a question that arrives in the very frame of the answer, during the closing, closely
    // around its end and long after it.
    for (const double seconds : {0., .2, .45, .5, .52, .54, .56, .6, 1.}) {
        Popup().Ask("The first", {"Yes"}, false, {});
        EXPECT_TRUE(game.Reach("GenericPopupState"));
        game.Do("tap Buttons/Button/Label");
        if (seconds > 0) game.Step(seconds);
        listener.pressed.clear();
        Popup().Ask("The second", {"No"}, false, {&listener, &Listener::Press});
        game.Step(2);
        EXPECT_EQ(game.Current(), "GenericPopupState") << seconds;
        // Taps by text, because the first question has a button at the same path and must not be
        // mistaken for the second.
        game.TapText("No");
        EXPECT_EQ(listener.pressed, std::vector{1}) << seconds;
        game.Step(2);
        EXPECT_EQ(game.Current(), kScreen) << seconds;
        EXPECT_EQ(App::states->backStackSize(), 0u) << seconds;
    }
}

TEST_F(ScreenStack, AQuestionCanBeAnsweredAfterOneThatWasClosedUnseen) {
    listener.object().SurviveSceneLoads();
    Popup().Ask("The first", {"Yes"}, false, {});
    // In the same frame as the Ask, before the question has been shown at all. The one that
    // follows must neither be swallowed by this closing nor lose its listener.
    App::states->ClosePopup();
    Popup().Ask("The second", {"No"}, false, {&listener, &Listener::Press});
    game.Step(3);
    game.TapText("No");
    EXPECT_EQ(listener.pressed, std::vector{1});
    EXPECT_TRUE(game.Reach(kScreen));
}

// As when a Kibbo faints online and the next one has to be chosen.
TEST_F(ScreenStack, TheWayBackNeverLeadsToAnAnsweredQuestion) {
    for (const double seconds : {0., .05, .2, .45, .5, .52, .54, .56, .6}) {
        Popup().Ask("Already answered", {"Yes"}, false, {});
        EXPECT_TRUE(game.Reach("GenericPopupState"));
        game.Do("tap Buttons/Button/Label");
        if (seconds > 0) game.Step(seconds);
        // Opened while the answered popup may still be closing. If that popup were remembered as
        // the screen below, GoBack would bring the old question up again.
        App::states->OpenAbove(kOther);
        ASSERT_TRUE(game.Reach(kOther)) << seconds;
        game.Step(1);
        App::states->GoBack();
        game.Step(2);
        EXPECT_EQ(game.Current(), kScreen) << seconds;
        EXPECT_TRUE(App::states->currentState()->isInputActive) << seconds;
        EXPECT_EQ(App::states->backStackSize(), 0u) << seconds;
    }
}

TEST_F(ScreenStack, BelowAnAnsweredQuestionItOnlyGetsDarkerUntilTheNextScreen) {
    // The share of light that gets through all the covers: their transparencies multiplied. Two of
    // alpha .6 and .5 leave .4 * .5 = .2.
    const auto light = [] {
        float left = 1;
        for (const Image* image : App::states->mainCanvas().object().GetAllInChildren<Image>())
            if (image->object().name().ends_with("Fade")) left *= 1 - image->color.a;
        return left;
    };
    Popup().Ask("Ready for the next screen?", {"Yes"}, false, {App::states, [](int) { App::states->GoTo(kOther); }});
    ASSERT_TRUE(game.Reach("GenericPopupState"));
    game.Step(1);
    game.Do("tap Buttons/Button/Label");
    // The first frame may show at most .61 of the light, and each later one no more than the frame
    // before plus .01. The loop ends when it is fully dark.
    for (float before = .6f; before > 0; before = light()) {
        game.Step(Driver::kFrame);
        ASSERT_LE(light(), before + .01f);
    }
}

// As when a swap is done: the answer leads on from the screen below, and nothing of that one stays in sight. Something
// else may be asked before.
TEST_F(ScreenStack, AnAnsweredQuestionMakesRoomTogetherWithTheScreenBelow) {
    // One way to leave the screen below the question: the call that does it, the screen where it
    // arrives, and the one to which a further GoBack leads.
    struct Way {
        std::function<void()> take;
        const char *goal, *back;
    };
    static constexpr const char* kNew = "CreditsState";
    // GoBack ends at the bottom, where another GoBack changes nothing. Replace drops kOther, so
    // the way back is kScreen, while GoTo remembers kOther and returns to it.
    const Way ways[] = {{[] { App::states->GoBack(); }, kScreen, kScreen},
                        {[] { App::states->Replace(kNew); }, kNew, kScreen},
                        {[] { App::states->GoTo(kNew); }, kNew, kOther}};
    for (std::size_t i = 0; i < 2 * std::size(ways); ++i) {
        // Two rounds for each way, the second with a further question: i = 3 is way 1, Replace,
        // with more asked.
        const Way& way = ways[i / 2];
        const bool isMoreAsked = i % 2 != 0;
        for (const double seconds : {0., .05, .2, .45, .5, .52, .54, .56, .6}) {
            SCOPED_TRACE(std::to_string(i) + " after " + std::to_string(seconds));
            Show(kScreen);
            App::states->OpenAbove(kOther);
            ASSERT_TRUE(game.Reach(kOther));
            Popup().Ask("Done", {"Yes"}, false, {});
            ASSERT_TRUE(game.Reach("GenericPopupState"));
            game.Do("tap Buttons/Button/Label");
            if (seconds > 0) game.Step(seconds);
            way.take();
            if (isMoreAsked) {
                Popup().Ask("One more thing", {"Fine"}, false, {});
                game.Step(2);
                game.TapText("Fine");
            }
            game.Step(3);
            EXPECT_EQ(game.Current(), way.goal);
            EXPECT_TRUE(App::states->currentState()->isInputActive);
            EXPECT_FALSE(App::states->Get(kOther)->IsActive());
            // The screen's ui must be gone as well, even after GoTo, which still remembers the
            // screen for the way back.
            EXPECT_FALSE(App::states->Get(kOther)->ui());
            App::states->GoBack();
            game.Step(2);
            EXPECT_EQ(game.Current(), way.back);
        }
    }
}

// As when a session ends in the moment in which the screen was to open.
TEST_F(ScreenStack, AScreenWithoutWhatItIsToShowLocksNobodyIn) {
    // The handler is set aside because these screens are opened on purpose without their data, and
    // what they log about it must not count as an error here.
    const auto onError = std::exchange(Log::OnError, nullptr);
    for (const char* screen : {"KibboStatsState", "BattleState", "MPKibbodexEntryState", "GachaPromotionPopupState",
                               "TournamentAnnouncerTableState"}) {
        Show(kScreen);
        App::states->OpenAbove(screen);
        game.Step(2);
        // Nothing is pressed: the screen has to give up by itself and leave neither a lock nor an
        // entry on the stack.
        ASSERT_TRUE(game.Reach(kScreen)) << screen;
        EXPECT_FALSE(App::states->Get(screen)->IsActive());
        EXPECT_EQ(App::states->backStackSize(), 0u);
    }
    Log::OnError = onError;
}

// A battle may begin at any moment.
TEST_F(ScreenStack, ASwitchThatClosesEverythingWinsOverAPopupThatCloses) {
    for (const double seconds : {0., .05, .2, .45, .5, .55}) {
        Show(kScreen);
        // Two screens and a popup lie above the first, so the closing popup has something to
        // return to at the moment when ChangeTo sweeps everything away.
        for (const char* above : {"CreditsState", "SettingsState"}) {
            App::states->OpenAbove(above);
            EXPECT_TRUE(game.Reach(above));
        }
        OpenPopup({"OK"}, true);
        App::states->ClosePopup();
        if (seconds > 0) game.Step(seconds);
        App::states->ChangeTo(kOther);
        EXPECT_TRUE(game.Reach(kOther)) << seconds;
        game.Step(1);
        // The right name on top is not enough: a popup that finishes closing late could still take
        // the ui or the layer away from the new screen.
        EXPECT_TRUE(App::states->Get(kOther)->ui()) << seconds;
        EXPECT_TRUE(App::states->GetUILayerForState(App::states->Get(kOther))->object().isActive()) << seconds;
    }
}
