/*
 * Plays the stories of two worlds from beginning to end, breaks in on the way, and checks that
 * they go on and then stay over. Play takes the scenes in order: Act deals with what is on the
 * screen, CanWalk tells whether the player is free, and Disturb brings a scene's trouble once.
 * ExpectSilence comes last, as it needs a story that is done. The folder outlives the game
 * process, so a restarted game goes on with the same files.
 */
#include <gmock/gmock.h>

#include <fstream>
#include <sstream>

#include "tests/support/TwoPlayers.h"

using testing::HasSubstr;
using testing::Not;

// A newcomer whom every dimension lets in, with a game that can end at any time.
class Stories : public testing::Test {
protected:
    // GAME_ENDS replaces the process and enters again; SIGNS_IN_AGAIN enters again within the same
    // one.
    enum class Trouble { NONE, PAUSE, GAME_ENDS, SIGNS_IN_AGAIN };
    // Where the player goes, and the last that is said there, if anything. The trouble comes with the first
    // word; a pause before it, as there is none in the middle of a scene.
    struct Scene {
        // Without a cell the scene has to begin by itself; without last words it is over once the
        // player has been sent there. One of the two is needed, or Play gives up after 200 turns.
        const char* cell;
        const char* lastWords;
        Trouble trouble = Trouble::NONE;
    };

    Stories() {
        const std::filesystem::path server = _folder / "game/server";
        SetEvents(server);
        // The worlds are read from the sources and written to the test's own folder, before any
        // game starts there.
        Json::Value worlds = Json::Value::parse(std::ifstream("server/config/worlds.json"));
        for (Json::Value& world : worlds["worlds"]) {
            world["player_level"]["min"] = 1;
            world["wild"]["count"] = world["bots"]["count"] = 0;  // who stands beside a clue would be asked to fight
        }
        std::ofstream(server / "config/worlds.json") << worlds;
    }

    void StartGame(const std::string& worldId) {
        _game.reset();
        _game.emplace(_folder / "game");
        Enter(worldId);
    }
    void Enter(const std::string& worldId) {
        _game->Do("online Stella " + worldId);
        _game->Do("open MPWorldState");
        Step(3);
    }
    void Step(double seconds) { _game->Do("step " + std::to_string(seconds)); }

    // Deals with what is on the screen, and answers with it. Nothing is left for the player to deal with if that is "".
    std::string Act() {
        std::istringstream tree(_game->Do("tree MainCanvas"));
        std::string place = "", seen;
        for (std::string line; std::getline(tree, line);) {
            if (line.find("/MPReward/") != std::string::npos) place = "1760 960", seen = "a reward";
            if (line.find("/StabOrScan/Holder/Stab") != std::string::npos) place = "700 905", seen = "a choice";
            const std::size_t text = line.find("Box/Label");
            if (line.find("/Dialogue/SpeechBox") == std::string::npos || text == std::string::npos) continue;
            place = "960 500";
            // The opening quote is kept, so even an empty speech gives an answer that isn't "".
            seen = line.substr(line.find('"', text));
        }
        if (!place.empty()) _game->Do("tap " + place);
        Step(.4);
        return seen;
    }

    void Play(const std::string& worldId, const std::vector<Scene>& scenes) {
        StartGame(worldId);
        // A copy, because its trouble is set to NONE when it has come. Otherwise each turn would
        // bring it again.
        for (Scene scene : scenes) {
            bool isOver = false;
            for (int turn = 0; turn < 200; ++turn) {
                const std::string seen = Act();
                const bool isPause = scene.trouble == Trouble::PAUSE;
                if (scene.trouble != Trouble::NONE && (isPause ? seen.empty() && CanWalk() : !seen.empty())) {
                    Disturb(std::exchange(scene.trouble, Trouble::NONE), worldId);
                    continue;
                }
                // Every text contains "", so without the second condition a scene that has no last
                // words would be over before anybody went there.
                if (seen.find(scene.lastWords) != std::string::npos && *scene.lastWords) isOver = true;
                if (!seen.empty()) continue;
                // The last words may be followed by more, so the scene ends when the screen is
                // empty and the player is free again.
                if (isOver && CanWalk()) break;
                if (isOver || !*scene.cell) continue;
                // Sent again on every quiet turn, which also brings the player back to the cell
                // after a trouble.
                _game->Do(std::string("walk ") + scene.cell);
                if (!*scene.lastWords) isOver = true;
                else if (worldId == "7") _game->Do("key Up .1"), _game->Do("key Space");
            }
            ASSERT_TRUE(isOver) << "nobody said \"" << scene.lastWords << "\" at " << scene.cell;
        }
    }
    void Disturb(Trouble trouble, const std::string& worldId) {
        if (trouble == Trouble::PAUSE) {
            _game->Do("key Escape");
            Step(1);
            EXPECT_THAT(_game->Do("tree MainCanvas"), HasSubstr("/MPPause"));
            _game->Do("key Escape");
            return Step(2);
        }
        trouble == Trouble::GAME_ENDS ? StartGame(worldId) : Enter(worldId);
    }
    bool CanWalk() {
        // Finds out by trying: a step to the left must change what "walk" tells. The player is
        // then no longer on the same spot, so Play asks this before it sends the player to a cell,
        // not after.
        const std::string before = _game->Do("walk");
        _game->Do("key Left .3");
        const std::string after = _game->Do("walk");
        return after != before;
    }
    void ExpectSilence(const std::string& worldId) {
        // A new process shows that the end of the story was kept and not just remembered by the
        // running game.
        StartGame(worldId);
        for (int i = 0; i < 10; ++i) EXPECT_EQ(Act(), "");
        EXPECT_THAT(_game->Do("tree WorldController"), Not(HasSubstr("/Story")));
    }

    TemporaryFolder _folder;
    std::optional<GameProcess> _game;
};

TEST_F(Stories, PanelCitysGoesOnAfterEachInterruption) {
    // The first scene has no cell and begins by itself. Its first word ends the game, and the new
    // game must still get to "the blur over there". The second is a mere walk, over as soon as it
    // is ordered.
    Play("5", {
                  {"", "the blur over there", Trouble::GAME_ENDS},
                  {"43 30", ""},
                  {"43 11", "After her!", Trouble::PAUSE},
                  {"73 37", "It looks better.", Trouble::SIGNS_IN_AGAIN},
                  {"43 51", "made him jog", Trouble::GAME_ENDS},
                  {"43 56", "read the note", Trouble::PAUSE},
                  {"49 65", "It is the custom.", Trouble::SIGNS_IN_AGAIN},
              });
    ExpectSilence("5");
}

TEST_F(Stories, BramblevoxGoesOnAfterEachInterruption) {
    // From the second scene on, the player goes to a cell, looks up and presses Space, which Play
    // does for this world alone.
    Play("7", {
                  {"", "It has a bench.", Trouble::SIGNS_IN_AGAIN},
                  {"42 19", "make-up", Trouble::PAUSE},
                  {"80 38", "signed this one", Trouble::GAME_ENDS},
                  {"28 8", "dog biscuits"},
                  {"14 21", "It apologised"},
                  {"14 77", "smells of brushes"},
                  {"80 11", "principles"},
                  {"88 79", "always has paint on his hands", Trouble::GAME_ENDS},
                  {"50 69", "I was terrifying", Trouble::PAUSE},
              });
    ExpectSilence("7");
}
