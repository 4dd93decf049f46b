/*
 * Checks that the right music plays when screens cover a world, a story or an arena and go away
 * again. Music finds the one source that plays soundtracks, and IsWorldHeard compares its clip
 * with the list of world tracks. The fixture enters a campaign place and plays on until the player
 * can walk; Open and Leave then move between screens, each with a step for the sound to follow. To
 * see a track end, tests set its time to just before the end and do not wait for it.
 */
#include <gtest/gtest.h>

#include "app/AudioController.h"
#include "content/AudioDefs.h"
#include "engine/core/Engine.h"
#include "tests/support/TestGame.h"
#include "tools/monkey/Player.h"
#include "world/WorldScreen.h"

// The soundtrack's source is known by the start of its object's name. It must exist already, as
// the result of the search is dereferenced at once.
static AudioSource& Music() {
    const auto sources = Engine::Get().FindAll<AudioSource>();
    return **std::ranges::find_if(sources, [](auto* source) { return source->object().name().starts_with("AudioST"); });
}

// Something is heard that belongs to a world.
static bool IsWorldHeard() {
    const auto& tracks = AudioDefs::ST_WORLD_ARR;
    // Whether something plays is asked first, so the clip is not looked at in silence.
    return App::sound->isSoundtrackPlaying() && std::ranges::find(tracks, Music().clip()->name()) != tracks.end();
}

// A fight stops the music of the place; nobody looks at the prize in silence.
TEST(Prizes, AreShownToTheMusicOfTheStoryOrArenaBelow) {
    TestGame game;
    game.Do("sample");
    for (const auto& [command, screen] : {std::pair{"campaign GarageIntro", "StoryState"},
                                          std::pair{"open TournamentArenaState", "TournamentArenaState"}}) {
        game.Do(command);
        ASSERT_TRUE(game.Reach(screen));
        game.Step(2);
        // A copy, since the clip may be another one by the time of the comparison.
        const std::string music = Music().clip()->name();
        game.Do("over RewardState");
        ASSERT_TRUE(game.Reach("RewardState"));
        game.Step(2);
        ASSERT_TRUE(App::sound->isSoundtrackPlaying()) << screen;
        EXPECT_EQ(Music().clip()->name(), music);
    }
}

class MusicOfWorlds : public testing::Test {
protected:
    MusicOfWorlds() {
        game.Do("sample");
        game.Do("campaign Zenhold:ZenholdPortal");
        EXPECT_TRUE(Player(game.driver()).PlayUntil(Player::SeesPad));  // past what is said there
        game.Step(1);
    }
    // A failed ASSERT_TRUE returns from this helper only. The test that called it goes on, so look
    // at the first failure reported. The same holds for Leave.
    void Open(const std::string& button, const std::string& screen) {
        game.Do("tap " + button);
        ASSERT_TRUE(game.Reach(screen));
        game.Step(1);
    }
    void Leave(const std::string& screen) {
        game.Do("key Escape");
        ASSERT_TRUE(game.Reach(screen));
        game.Step(1);
    }

    TestGame game;
};

TEST_F(MusicOfWorlds, GoesOnWhenATrackEndsWhileTheScreenChanges) {
    // With .2 left, the track runs out during the way to the badges and back, when neither screen
    // is settled.
    Music().SetTime(Music().clip()->length() - .2f);
    game.Do("over BadgeCollectionState");
    ASSERT_TRUE(game.Reach("BadgeCollectionState"));
    Leave("WorldState");
    EXPECT_TRUE(IsWorldHeard());
}

TEST_F(MusicOfWorlds, NeverEndsBelowScreensThatHaveNone) {
    for (const std::string screen : {"BagState", "RewardState"}) {
        game.Do("over " + screen);
        ASSERT_TRUE(game.Reach(screen));
        game.Step(1);
        ASSERT_TRUE(IsWorldHeard()) << screen;
        const std::string track = Music().clip()->name();
        // The track ends within the next step, and another must follow while the screen is still
        // open. The names are compared because the same track starting over would also count as
        // music of a world.
        Music().SetTime(Music().clip()->length() - .2f);
        game.Step(1);
        ASSERT_TRUE(IsWorldHeard()) << screen;
        EXPECT_NE(Music().clip()->name(), track) << screen;
        // Back to the world, so that the second screen also starts above its music.
        game.Do("campaign Zenhold:ZenholdPortal");
    }
}

TEST_F(MusicOfWorlds, ComesBackWhileItFadesOut) {
    // The fade takes .5 and the music is called back after .2. The last check comes well after the
    // fade would have ended, so a stop still pending from it would be noticed.
    App::sound->StopSoundtrack(.5f);
    game.Step(.2);
    WorldScreen::Current()->ResumeSoundTrack();
    game.Step(1);
    EXPECT_TRUE(IsWorldHeard());
}

TEST_F(MusicOfWorlds, ComesBackAfterTheCapsuleMachines) {
    Open("World/Pause/vPadBtn", "PauseState");
    Open("GachaBtn", "GachaState");
    EXPECT_FALSE(IsWorldHeard());
    Leave("PauseState");
    EXPECT_TRUE(IsWorldHeard());

    Open("GachaBtn", "GachaState");
    Open("Pulls/PullTwo/Btn", "GachaProductPopupState");
    Open("BuyButton", "RewardState");
    // Something plays, but no track of a world: the prize screen keeps what was playing at the
    // machines.
    EXPECT_TRUE(App::sound->isSoundtrackPlaying() && !IsWorldHeard()) << "the machines' music goes on";
    game.Step(20);
    Open("MainMenu/Continue", "GachaState");
    Leave("PauseState");
    EXPECT_TRUE(IsWorldHeard());

    // The second way to the machines leads through the salesman, so Escape returns to his items
    // and not to the pause. The world's music has to come back there, too.
    Open("SalesmanZorvBtn", "SalesmanZorvState");
    Open("MainMenu/Items", "SalesmanZorvItemsState");
    Open("Content/GachaCell", "GachaState");
    Leave("SalesmanZorvItemsState");
    EXPECT_TRUE(IsWorldHeard());
}

// Who confirms a popup by which the place changes never comes back from it.
TEST_F(MusicOfWorlds, GoesOnAfterABattleThoughAPopupLedHere) {
    game.Do("over GenericPopupState");
    ASSERT_TRUE(game.Reach("GenericPopupState"));
    // Leaves the popup by changing the state, without closing it first. Whatever it put aside on
    // opening is not given back in the usual way.
    App::states->ChangeTo("WorldState");
    ASSERT_TRUE(game.Reach("WorldState"));
    game.Step(5);
    const std::string track = Music().clip()->name();
    const float position = Music().time();
    game.Do("over GachaState");  // which has music of its own, as battles have
    ASSERT_TRUE(game.Reach("GachaState"));
    Leave("WorldState");
    EXPECT_EQ(Music().clip()->name(), track);
    // The position may only have grown. The same track started from the beginning would pass the
    // comparison of names but fail here.
    EXPECT_GE(Music().time(), position);
}
