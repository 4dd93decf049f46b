/*
 * Runs a DialogueUI built from two small templates through whole conversations and compares the
 * order of its callbacks with what is expected. The fixture writes the templates to a temporary
 * folder, opens it as the resources and hangs the dialogue under a screen that a test can switch
 * off. Tests then advance the engine in frames of a fiftieth of a second, tap or raise menu
 * events, and read labels, active flags and the list kept by the ear. How long they wait matters,
 * since typing and the boxes' ways in and out take time.
 */
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

#include "app/App.h"
#include "app/AssetBundleController.h"
#include "app/AudioController.h"
#include "engine/audio/AudioDevice.h"
#include "engine/core/Engine.h"
#include "engine/display/Display.h"
#include "engine/input/Input.h"
#include "engine/resources/Resources.h"
#include "engine/templates/Templates.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "tests/profile/TemporaryFolder.h"
#include "ui/MenuBase.h"
#include "ui/dialogue/DialogueUI.h"

// Written to Box.xml, and a template goes by the name of its file: the dialogue asks for "Box",
// though the object in it is called SpeechBoxRight.
static const char* kBox = R"(<Object name="SpeechBoxRight" size="1000 300"><DialogueBox/>
    <Object name="Box" size="9 9"><Object name="Label" size="1000 200"><Label/></Object></Object>
    <Object name="NameBar" size="9 9"><Object name="Background" size="9 9"/><Object name="Label" size="500 50"><Label markup="false"/></Object></Object>
    <Object name="ContinueBtn" size="9 9" active="false"><Button pressed="ContinuePressed"/></Object>
    <Object name="DecisionMenu" size="9 9" active="false"><MenuBase/>
        <Object name="Yes" size="9 9"><Image/><Button/><MenuBtnBase/></Object>
        <Object name="No" size="9 9"><Image/><Button/><MenuBtnBase/></Object>
    </Object></Object>)";
// The first Use gives no name and so keeps the template's own, SpeechBoxRight; the other two
// rename their copies.
static const char* kDialogue = R"(<Object name="Dialogue" size="1920 1080"><DialogueUI/>
    <Object name="BlockingImage" size="9 9"/>
    <Use template="Box"><DialogueBox skipMenu="/SkipMenu"/></Use>
    <Use template="Box" name="SpeechBoxLeft"><DialogueBox skipMenu="/SkipMenu"/></Use>
    <Use template="Box" name="ActionBox"/>
    <Object name="SkipMenu" size="200 100" pos="800 450"><MenuBase outPositionY="450"/>
        <Object name="Skip" size="9 9"><Image/><Button/><MenuBtnBase/></Object>
    </Object></Object>)";

// Plays conversations frame by frame and keeps what is heard of them.
class DialogueTest : public testing::Test {
protected:
    DialogueTest() {
        Display::OpenBlind({1920, 1080});
        std::filesystem::create_directories(folder / "texts");
        // Both templates have to be on disk before the dialogue is instantiated from them below.
        std::ofstream(folder / "texts/Box.xml") << kBox;
        std::ofstream(folder / "texts/Dialogue.xml") << kDialogue;
        Resources::Open(folder);
        engine.input.Add([] { Input::BeginFrame(); });
        SceneObject& root = SceneObject::New("App");
        App::assetBundle = &root.Add<AssetBundleController>(folder, folder);
        // The loader answers any sound with no bytes, so the tests need no sound files.
        App::sound = &root.Add<AudioController>([](const std::string&, bool) { return std::vector<std::byte>(); });
        SceneObject& canvas = SceneObject::New("Canvas");
        canvas.Add<Canvas>();
        screen = &SceneObject::New("Screen", &canvas);
        // It sits below the screen, not directly on the canvas, so that switching off the screen
        // covers the dialogue without touching its own active flag.
        dialogue = Templates::Instantiate("Dialogue", screen)->Get<DialogueUI>();
        dialogue->DialogueFinishedEvent.Add(&ear, &Ear::Finished);
    }
    ~DialogueTest() override {
        // These are statics and outlive the fixture; the next test must not find this one's
        // objects or templates in them.
        App::assetBundle = nullptr;
        App::sound = nullptr;
        Input::Clear();
        Templates::Forget();
        Resources::Close();
    }

    struct Ear : Object {
        std::vector<std::string> heard;
        void Finished() { heard.push_back("finished"); }
    };
    // The text is captured by value, as the callback runs long after the call that made it.
    Callback<> Hear(const std::string& what) {
        return {&ear, [this, what] { ear.heard.push_back(what); }};
    }
    DecisionData::Answer HearAnswer(const std::string& what) {
        return {&ear, [this, what](const std::string& name, const std::string& assetID) {
                    ear.heard.push_back(what + " " + name + " " + assetID);
                }};
    }
    void Seconds(double seconds) {
        // Half a second is 25 frames. Rounding keeps a product such as 9.999 from losing a frame.
        for (int frame = 0; frame < std::lround(seconds * 50); ++frame) engine.Frame(.02f);
    }
    // The finger goes down in one frame and up in the next, so a tap also takes .04 seconds. The
    // default place is away from the skip button.
    void Tap(glm::vec2 pixel = {500, 500}) {
        Input::TouchBegan(1, pixel);
        engine.Frame(.02f);
        Input::TouchEnded(1, pixel);
        engine.Frame(.02f);
    }
    SceneObject* Part(const std::string& path) const { return dialogue->object().Find(path); }
    bool Shows(const std::string& path) const { return Part(path)->isActive(); }
    std::string Text(const std::string& box) const { return Part(box + "/Box/Label")->Get<Label>()->text(); }
    // Raises the menu's event without its buttons, so a test can answer twice, even when the menu
    // is already on its way out.
    void Answer(const std::string& menu, int button) { Part(menu)->Get<MenuBase>()->BtnPressedEvent(button); }

    const TemporaryFolder folder;
    Engine engine;
    AudioDevice device{AudioDevice::Output::Clock};
    Ear ear;
    SceneObject* screen;
    DialogueUI* dialogue;
};

TEST_F(DialogueTest, SplitsATextIntoPages) {
    // Stars separate pages, so their number is one less than that of the pages: "one**two" has an
    // empty page in the middle, and an empty text is still one page.
    const std::pair<const char*, std::vector<std::string>> cases[] = {{"one", {"one"}},
                                                                      {"one*two", {"one", "two"}},
                                                                      {"one**two", {"one", "", "two"}},
                                                                      {"one*", {"one", ""}},
                                                                      {"", {""}}};
    for (const auto& [text, pages] : cases) {
        EXPECT_EQ(DialogueDataEntry(text, "", "", eDirection::LEFT).text, pages) << text;
    }
}

TEST_F(DialogueTest, APageBeginsWithTheSpeakersMood) {
    // Only a mood in front of a page is cut off. Other markup and a lone "<" stay in the text, and
    // such pages get NONE, which keeps both lists equally long.
    const DialogueDataEntry entry("<angry>Mine!*<b>Bold</b>*<worried>Or yours?*a < b", "", "", eDirection::LEFT);
    EXPECT_EQ(entry.text, (std::vector<std::string>{"Mine!", "<b>Bold</b>", "Or yours?", "a < b"}));
    EXPECT_EQ(entry.moods, (std::vector{eMood::ANGRY, eMood::NONE, eMood::WORRIED, eMood::NONE}));
}

TEST_F(DialogueTest, ATapCompletesThePageAndTheNextOneTurnsIt) {
    dialogue->DisplaySpeech(DialogueData(std::string(150, 'a') + "*b", "Ann", "", eDirection::RIGHT), Hear("node"),
                            Hear("caller"));
    // The button must be hidden after 1.65 seconds and shown .2 later, which encloses the moment
    // when the 150 letters are complete.
    Seconds(.25 + 1.4);
    EXPECT_FALSE(Shows("SpeechBoxRight/ContinueBtn"));
    Seconds(.2);
    EXPECT_TRUE(Shows("SpeechBoxRight/ContinueBtn"));
    Tap();
    EXPECT_EQ(Text("SpeechBoxRight"), "b");
    Seconds(.1);
    Tap();
    // The last tap only sends the box away. The callbacks wait until it is gone, and then the node
    // comes before the caller.
    EXPECT_TRUE(dialogue->inUse());
    EXPECT_TRUE(ear.heard.empty());
    Seconds(.4);
    EXPECT_FALSE(dialogue->inUse() || Shows("SpeechBoxRight"));
    EXPECT_EQ(ear.heard, (std::vector<std::string>{"node", "caller", "finished"}));

    dialogue->DisplaySpeech(DialogueData(std::string(500, 'a') + "*b", "Ann", "", eDirection::RIGHT));
    // Too early for 500 letters, so this tap completes the page and must not turn it to "b".
    Seconds(.5);
    Tap();
    EXPECT_TRUE(Shows("SpeechBoxRight/ContinueBtn"));
    EXPECT_EQ(Text("SpeechBoxRight").size(), 500u);
}

TEST_F(DialogueTest, ATapOnTheSkipButtonTurnsNoPage) {
    dialogue->DisplaySpeech(DialogueData("a*b", "", "", eDirection::RIGHT));
    Seconds(.5);
    // The skip menu's middle is 800 right of and 450 above that of the screen. It is 200 wide and
    // begins at 700, so the second tap, at 690, misses it by 10.
    Tap({960 + 800, 540 + 450});
    EXPECT_EQ(Text("SpeechBoxRight"), "a");
    Tap({960 + 690, 540 + 450});
    EXPECT_EQ(Text("SpeechBoxRight"), "b");
}

TEST_F(DialogueTest, TheSameSpeechIsNotBegunAgainAndAnotherOneWaits) {
    dialogue->DisplaySpeech(DialogueData("a*b", "", "", eDirection::RIGHT), {}, Hear("first"));
    dialogue->DisplaySpeech(DialogueData("a*b", "", "", eDirection::RIGHT), {}, Hear("again"));
    dialogue->DisplayAction("c", {}, Hear("other"));
    // The speech has two pages and the action one, which makes three taps; the fourth must change
    // nothing. The callback of the repeated speech is never heard.
    for (int page = 0; page < 4; ++page) {
        Seconds(.7);
        Tap();
    }
    Seconds(.5);
    EXPECT_EQ(ear.heard, (std::vector<std::string>{"first", "finished", "other", "finished"}));
}

TEST_F(DialogueTest, AnotherSpeakerComesInOnTheOtherSide) {
    // The second entry has the asset of the first, so it stays in the left box under Ann's name,
    // though it names no one and asks for the right. Only the new asset "B" changes sides.
    dialogue->DisplaySpeech(DialogueData({{"a", "<b>Ann</b>", "A", eDirection::LEFT},
                                          {"b", "", "A", eDirection::RIGHT},
                                          {"c", "Bob", "B", eDirection::RIGHT}}));
    const auto name = [this](const std::string& box) { return Part(box + "/NameBar/Label")->Get<Label>()->text(); };
    Seconds(.5);
    Tap();
    Seconds(.2);
    EXPECT_EQ(Text("SpeechBoxLeft") + name("SpeechBoxLeft"), "b<b>Ann</b>");
    Tap();
    Seconds(.7);
    EXPECT_FALSE(Shows("SpeechBoxLeft"));
    EXPECT_EQ(Text("SpeechBoxRight") + name("SpeechBoxRight"), "cBob");
}

TEST_F(DialogueTest, AnAnswerReachesTheAskerOnceBeforeTheEnd) {
    dialogue->DisplaySpeech(DialogueData("a", "Ann", "A", eDirection::LEFT,
                                         DecisionData({"yes", "no"}, HearAnswer("yes"), HearAnswer("no"), eConsent::FREE)));
    Seconds(.5);
    Tap();
    EXPECT_FALSE(Shows("SpeechBoxLeft/ContinueBtn"));
    EXPECT_TRUE(Shows("SpeechBoxLeft/DecisionMenu"));
    // The first answer counts. The second comes before another frame has run and must not reach
    // the asker.
    Answer("SpeechBoxLeft/DecisionMenu", 1);
    Answer("SpeechBoxLeft/DecisionMenu", 0);
    Seconds(.5);
    EXPECT_EQ(ear.heard, (std::vector<std::string>{"no Ann A", "finished"}));
}

// Or a shop that waits for the answer would wait for ever.
TEST_F(DialogueTest, WhoHasJustSaidNoCanBeAskedTheSameAtOnce) {
    const auto ask = [this] {
        dialogue->DisplaySpeech(DialogueData("a", "Ann", "A", eDirection::LEFT,
                                             DecisionData({"yes", "no"}, HearAnswer("yes"), HearAnswer("no"), eConsent::FREE)));
    };
    ask();
    for (const int answer : {1, 0}) {
        Seconds(.7);
        Tap();
        Answer("SpeechBoxLeft/DecisionMenu", answer);
        // Asks before a frame has run, while the answered box is still there. The data are equal,
        // so the dialogue has to count the old question as over instead of dropping the new one as
        // a repetition.
        if (answer == 1) ask();
    }
    Seconds(.5);
    EXPECT_EQ(ear.heard, (std::vector<std::string>{"no Ann A", "finished", "yes Ann A", "finished"}));
}

TEST_F(DialogueTest, AQuestionIsAskedAgainAfterTheScreenWasCovered) {
    dialogue->DisplaySpeech(
        DialogueData("a*b", "", "", eDirection::LEFT, DecisionData({"yes", "no"}, HearAnswer("yes"), {}, eConsent::FREE)));
    Seconds(.5);
    Tap();
    Seconds(.2);
    // Covered while the question is open. It has to come back on page "b" with its menu, without
    // starting over at "a" and without a callback.
    screen->SetActive(false);
    Seconds(1);
    screen->SetActive(true);
    dialogue->ContinueCurrentDialogue();  // once more than needed
    Seconds(.5);
    EXPECT_EQ(Text("SpeechBoxLeft"), "b");
    EXPECT_TRUE(Shows("SpeechBoxLeft/DecisionMenu"));
    EXPECT_TRUE(ear.heard.empty());

    // An answer may open another screen at once.
    Answer("SpeechBoxLeft/DecisionMenu", 0);
    screen->SetActive(false);
    Seconds(1);
    screen->SetActive(true);
    Seconds(.5);
    // Name and asset are empty, which leaves the two spaces after "yes". The end is reported once
    // and the question doesn't return.
    EXPECT_EQ(ear.heard, (std::vector<std::string>{"yes  ", "finished"}));
    EXPECT_FALSE(dialogue->inUse());
}

TEST_F(DialogueTest, APageThatWasCoveredWhileItWasTypedIsTypedAgain) {
    dialogue->DisplaySpeech(DialogueData(std::string(100, 'a') + "*b", "", "", eDirection::LEFT));
    Seconds(.5);
    screen->SetActive(false);
    Seconds(2);
    screen->SetActive(true);
    Seconds(1.5);
    EXPECT_EQ(Text("SpeechBoxLeft").size(), 100u);
    EXPECT_TRUE(Shows("SpeechBoxLeft/ContinueBtn"));
}

TEST_F(DialogueTest, ASkippedDialogueEndsAtOnceAndCanBeSilent) {
    for (const bool isSilent : {true, false}) {
        ear.heard.clear();
        // Shared, so that the test can see the dialogue clear isSkippable. At 900 letters the page
        // is still being typed when it is skipped.
        const auto data = std::make_shared<DialogueData>(std::string(900, 'a'), "", "", eDirection::LEFT, std::nullopt,
                                                         true, Hear("skipped"), isSilent);
        dialogue->DisplaySpeech(data, {}, Hear("caller"));
        Seconds(.5);
        EXPECT_TRUE(Shows("SkipMenu"));
        Answer("SkipMenu", 0);
        // A second press must not call the skip callback again.
        Answer("SkipMenu", 0);
        Seconds(.5);
        EXPECT_FALSE(dialogue->inUse() || data->isSkippable || Shows("SkipMenu"));
        // A silent skip tells neither the caller nor the listeners of the end, only the skip
        // callback.
        EXPECT_EQ(ear.heard, isSilent ? std::vector<std::string>{"skipped"}
                                      : (std::vector<std::string>{"skipped", "caller", "finished"}));
    }
}
