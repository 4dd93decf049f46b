/*
 * Writes templates as XML files into a temporary folder and builds scene objects from them. Lamp
 * is the component under test: its Describe() lists the fields and the handler that the XML may
 * name. One test builds a tree that uses another template and changes parts of it, the other feeds
 * faulty templates and compares the reported errors. Both go through the shared state of Resources
 * and Templates, which the fixture opens and clears.
 */
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

#include "engine/core/Engine.h"
#include "engine/core/Log.h"
#include "engine/resources/Resources.h"
#include "engine/templates/ComponentType.h"
#include "engine/templates/Templates.h"
#include "tests/profile/TemporaryFolder.h"

// Templates write these in lower case: "merry" is read as MERRY.
enum class eMood { CALM, MERRY };

class Lamp : public Component {
public:
    static void Describe(ComponentType& type) {
        type.Field("watts", &Lamp::watts);
        type.Field("mood", &Lamp::mood);
        type.Field("next", &Lamp::next);
        type.Field("all", &Lamp::all);
        type.Field("pressed", &Lamp::pressed);
        type.Handler("Switch", &Lamp::Switch);
    }
    void Switch(int to) { watts = to; }
    int watts = 0;
    eMood mood = eMood::CALM;
    Ref<Lamp> next;
    std::vector<Ref<SceneObject>> all;
    Callback<> pressed;
};
REGISTER_COMPONENT(Lamp);

class TemplatesTest : public testing::Test {
protected:
    TemplatesTest() {
        // The folder must exist before Write() can put files into it.
        std::filesystem::create_directories(folder / "texts");
        EXPECT_EQ(Resources::Open(folder), "");
    }
    ~TemplatesTest() override {
        // Runs before the members are destroyed, so resources are closed while the folder is still
        // there.
        Templates::Forget();
        Resources::Close();
    }
    void Write(const std::string& name, const std::string& text) {
        // The stream is a temporary that closes at the end of the statement, so the text is on
        // disk before a template is read.
        std::ofstream(folder / "texts" / (name + ".xml")) << text;
    }
    const TemporaryFolder folder;
    Engine engine;
};

TEST_F(TemplatesTest, BuildATreeWithReferencesHandlersAndOverrides) {
    Write(
        "Small",
        R"xml(<Object name="Small" size="10 10"><Lamp watts="5"/><Object name="Inner"><Lamp watts="6"/></Object></Object>)xml");
    Write("Street", R"xml(
        <Object name="Street" size="100 50" active="false">
            <Lamp next="Second" all="Second, ." mood="merry"/>
            <Use template="Small" name="Second" anchor="right" pos="-5 0">
                <Lamp pressed="Switch(9)"/>
                <At path="Inner"><Lamp watts="7" next="/Second"/></At>
            </Use>
        </Object>)xml");
    SceneObject* street = Templates::Instantiate("Street", nullptr);
    ASSERT_TRUE(street);
    EXPECT_FALSE(street->isActiveSelf());
    Lamp& first = *street->Get<Lamp>();
    EXPECT_EQ(first.mood, eMood::MERRY);
    EXPECT_EQ(first.all.size(), 2u);
    EXPECT_EQ(first.next->watts, 5);
    // The right edge lies 50 from the middle of a street 100 wide, and the offset of -5 leaves 45.
    EXPECT_EQ(first.next->object().transform().localPosition(), glm::vec3(45, 0, 0));
    first.next->pressed();
    // Both lamps have a Switch handler; the nearest one, on Second itself, is called.
    EXPECT_EQ(first.next->watts, 9);
    // The leading slash starts at the root of Street, although Inner comes from the template
    // Small.
    EXPECT_EQ(street->Find("Second/Inner")->Get<Lamp>()->next.get(), first.next.get());
    EXPECT_EQ(Templates::Instantiate("Nowhere", nullptr), nullptr);
}

TEST_F(TemplatesTest, ReportWhatTheyCannotReadWithFileAndLine) {
    const struct { const char* text; const char* message; } cases[] = {
        {"<Object>\n<Candle/></Object>", "Case.xml:2: there is no component Candle"},
        {"<Object><Lamp volts='3'/></Object>", "Case.xml:1: Lamp has no field \"volts\""},
        {"<Object><Lamp watts='many'/></Object>", "Case.xml:1: \"many\" is no number"},
        {"<Object><Lamp pressed='Explode'/></Object>", "Case.xml:1: nothing here or above handles \"Explode\""},
        {"<Object><Lamp next='Gone'/></Object>", "Case.xml:1: there is no object \"Gone\""},
        {"<Object><Use template='Case'/></Object>", "Case.xml:1: this template uses itself: Case"},
        {"<Object>\n\n<Lamp</Object>", "Case.xml:3: Error parsing start element tag"},
    };
    for (const auto& [text, message] : cases) {
        std::string told;
        // Messages are appended, so a second error for the same fault would fail the comparison.
        const auto report = std::exchange(Log::OnError, [&](const std::string& error) { told += error; });
        Write("Case", text);
        // Each round rewrites the same file, so the template of the round before has to be dropped
        // first.
        Templates::Forget();
        Templates::Instantiate("Case", nullptr);
        Log::OnError = report;
        EXPECT_EQ(told, message);
    }
}
