/*
 * Plays screens without a finger and checks where the keys stand, what they reach and what they
 * choose. The place is read from the object called KeyFrame, whose parent is whatever the keys are
 * at. Screens open above a running world, and a few drags put lists into places where keys could
 * lose their way. The helpers look at the state on top at the time of the call, so they follow the
 * game from screen to screen.
 */
#include <gtest/gtest.h>

#include "app/GenericPopupState.h"
#include "app/UIBase.h"
#include "content/KibboDefs.h"
#include "engine/core/SceneObject.h"
#include "profile/BootcampDefs.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"
#include "tests/support/TestGame.h"
#include "ui/KeyPlaces.h"
#include "ui/lists/RecyclingScrollMenu.h"

// Who plays by keys alone, in a campaign in full swing.
class Keys : public testing::Test {
protected:
    Keys() {
        game.Do("sample");
        game.Do("campaign");
        game.Reach("WorldState");
    }
    void Open(const std::string& screen) {
        game.Do("over " + screen);
        ASSERT_TRUE(game.Reach(screen)) << game.Current();
        game.Step(1);
    }
    // Waits half a second after each press, so the next one meets the result of the last.
    void Press(const std::string& key, int times = 1) {
        for (int press = 0; press < times; ++press) {
            game.Do("key " + key);
            game.Step(.5);
        }
    }
    static SceneObject& screen() { return App::states->currentState()->ui()->object(); }
    // The first ScrollView on the screen. There must be one, as the result is used at once.
    static ScrollView& list() { return *screen().GetInChildren<ScrollView>(); }
    // Null while there is no frame, so tests assert on it before they ask for its parent.
    static SceneObject* Ring() { return screen().FindDeep("KeyFrame"); }
    // The center decides: a cell cut off at the edge is in sight as long as its middle lies within
    // the list.
    static bool IsRingInSight() {
        return KeyPlaces::PlaceOf(list().object()).Contains(KeyPlaces::PlaceOf(*Ring()->parent()).center());
    }

    TestGame game;
};

TEST_F(Keys, DontBeginAtThePurse) {
    // It hasn't forgotten anything yet.
    *PlayerDefs::CurrentParty()[0] = *KibboDefs::GetNewKibboData("KibboDefault", 5, eIVSetUp::NONE, eEVSetUp::NONE);
    Open("KibboLabAttacksState");
    // The first press brings up the frame and uses nothing.
    Press("Space");
    ASSERT_TRUE(Ring());
    EXPECT_EQ(Ring()->parent()->name(), "Back") << "nor at an attack, which it would forget";
    Press("Left");
    Press("Space");
    EXPECT_TRUE(Ring()->GetInParents<ScrollView>()) << "but whoever presses one there can have it back from the list";
}

TEST_F(Keys, ReachTheEndOfWhatIsOnlyRead) {
    // With this many badges, and 60 lines of story, there is something to scroll.
    for (int badge = 1; badge <= 44; ++badge) App::saveData->player.badges.push_back(badge);
    std::string story;
    for (int line = 0; line < 60; ++line) story += "Once upon a time\n";
    for (const char* screen : {"BadgeCollectionState", "CreditsState", "GenericPopupState"}) {
        SCOPED_TRACE(screen);
        Open(screen);
        // Meant for the popup, which gets its text once it is open; the other two screens have
        // their own.
        App::states->Get<GenericPopupState>()->SetDisplayValues(story, {"The end"}, true, false, false);
        game.Step(.5);
        Press("Down", 20);
        // 0 is the bottom of the list and 1 the top, with a little room for rounding.
        EXPECT_LT(list().normalizedPosition().y, .01f);
        Press("Up", 20);
        EXPECT_GT(list().normalizedPosition().y, .99f);
        App::states->GoBack();
        ASSERT_TRUE(game.Reach("WorldState"));
    }
}

TEST_F(Keys, ChooseOnlyWhatAListShows) {
    Open("BagState");
    // Moves the list away from its top, so that the first entry is no longer the right place to
    // begin. Keys have to start among what is visible and must not pull the list back.
    game.Do("drag 500 900 500 300 .3");
    Press("Down");
    ASSERT_TRUE(Ring());
    EXPECT_TRUE(IsRingInSight());
    EXPECT_LT(list().normalizedPosition().y, 1) << "where the finger has left it";
    Press("Up", 15);
    EXPECT_FLOAT_EQ(list().normalizedPosition().y, 1) << "with the heading";
    Press("Escape");

    Open("KibbodexState");  // most rows are still unknown
    for (int times = 0; times < 3; ++times) game.Do("drag 500 900 500 200 .3");
    // Lets the list come to rest before keys look for a place in it.
    game.Step(2);
    Press("Right");
    Press("Left");
    ASSERT_TRUE(Ring() && Ring()->GetInParents<ScrollView>()) << "the list shows nothing to choose, but has it";
    EXPECT_TRUE(IsRingInSight());
}

TEST_F(Keys, LeadIntoTheFilterAndBackAndChooseSeveral) {
    Open("StorageEditDeckState");
    SceneObject& button = *screen().Find("SortFilter/OpenMenu/Open");
    Press("Down");
    // Goes up until the button is reached, in five presses at most.
    for (int press = 0; press < 5 && Ring()->parent() != &button; ++press) Press("Up");
    ASSERT_EQ(Ring()->parent(), &button);
    Press("Space");
    // Opening the filter takes the keys inside, and closing it returns them to the button they
    // came from.
    EXPECT_EQ(Ring()->parent(), screen().Find("SortFilter/Menu/SortButtons/Level"));
    Press("Space");
    Press("Escape");
    EXPECT_EQ(Ring()->parent(), &button);

    Press("Down");
    // Holding the key for 2.5 seconds begins a choice of several, so the plain press on the next
    // cell adds to it.
    game.Do("key Space 2.5");
    Press("Down");
    Press("Space");
    EXPECT_EQ(screen().GetInChildren<RecyclingScrollMenu>()->selectedCellIndices().size(), 2u);
}

TEST_F(Keys, FillACampWithWhoIsFree) {
    Open("StorageBootcampState");
    Press("Space", 4);  // shows where keys begin, picks the first camp, and leads on to who goes there: nobody yet
    ASSERT_TRUE(game.Reach("StorageEditBootcampState"));
    game.Step(1);
    // Three presses for each place. The camp must end up exactly full, with nobody taken from the
    // party.
    Press("Space", 3 * BootcampDefs::kMaxKibboiesInBootcamp);
    const KibboList members = BootcampDefs::GetKibboiesForBootcamp(0);
    EXPECT_EQ(members.size(), BootcampDefs::kMaxKibboiesInBootcamp);
    EXPECT_FALSE(PlayerDefs::AreAnyKibboiesInParty(members));
}

TEST_F(Keys, BeginAtAPairThatCanCombine) {
    for (int level = 1; level < 10; ++level) {  // more than the list shows, and fully grown
        const auto grown = KibboDefs::GetNewKibboData("KibboMailstrom", level, eIVSetUp::NONE, eEVSetUp::NONE);
        PlayerDefs::SetKibboCaught(grown, false);
    }
    Open("StorageCombineState");
    Press("Space");
    ASSERT_TRUE(Ring());
    // The keys pass over those that can't combine, and the list has to scroll along with them.
    EXPECT_EQ(Ring()->parent()->Get<CellBase>()->id(), "KibboRubbit");
    EXPECT_TRUE(IsRingInSight());
}
