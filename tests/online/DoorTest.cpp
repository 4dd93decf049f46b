/*
 * Takes a player without multiplayer data to the door of a server that can't start, has another
 * key or isn't there, and reads what the game says about it. Knock writes servers.json and taps
 * through to the screen for the name; ExpectToRead then steps the game until the dialogue there
 * has the words. The last test starts from a player who is already online and loses the line
 * through a relay.
 */
#include "profile/SaveDataController.h"
#include "server/store/Store.h"
#include "tests/online/OnlineGame.h"
#include "tests/support/HappensSoon.h"
#include "tests/support/HttpRelay.h"
#include "tests/support/OpenServer.h"

using testing::HasSubstr;

// A newcomer before the main menu, with the servers.json that somebody gave them.
class Door : public testing::Test {
protected:
    Door() {
        game.Do("sample");
        // Without this the sample's own multiplayer data would be there, and Knock counts on the
        // tutorial and the choice of a name.
        App::saveData->multiplayer = {};
    }
    void Knock(const Json::Value& servers) {
        // Has to be written before the game goes online. An empty object names no server, and the
        // game then starts its own.
        std::ofstream(game.profile() / "servers.json") << servers;
        game.Do("open MainMenuState");
        ASSERT_TRUE(game.Reach("MainMenuState"));
        game.Do("tap MultiplayerBtn");
        ASSERT_TRUE(game.Reach("MPTutorialPopupState"));
        game.Do("tap Box/Close");
        ASSERT_TRUE(game.Reach("MPRegisterUsernameState"));
        game.Do("tap MainMenu/Next");
    }
    // Servers take their own time, whatever the game's clock says.
    void ExpectToRead(const std::string& words) {
        std::string said;
        // The result isn't needed: if the words never come, the check below fails and shows what
        // was said last.
        HappensSoon([&] {
            game.Step(.1);
            said = game.Do("tree MPRegisterUsername/MenuBar/Dialogue");
            return said.find(words) != std::string::npos;
        });
        EXPECT_THAT(said, HasSubstr(words));
    }

    TestGame game;
};

TEST_F(Door, SaysWhyTheOwnServerCantStart) {
    const auto data = game.profile() / "server";
    // Lets the server run once, so that it lays out its folder. It has to be gone again before its
    // database is changed.
    std::optional<OwnServer> own(std::in_place, GLIMORA_SERVER_PROGRAM, "build/content/server", data);
    ShareServer(*own, {});
    own.reset();
    // A format that this server doesn't know is taken for the work of a newer one.
    Store::Open(data / "server.db").exec("insert into format values('player.wings')");
    std::filesystem::remove(data / "server.db.good");
    Knock(Json::Value::object());
    ExpectToRead("newer Glimora");
    game.Do("key Escape");

    // Without the spoiled database the server gets as far as its settings, which break off after
    // the first brace.
    std::filesystem::remove(data / "server.db");
    std::ofstream(data / "config/server.json") << "{";
    Knock(Json::Value::object());
    ExpectToRead("config/server.json");
}

TEST_F(Door, SaysWhyItStaysClosedAndOpensAsSoonAsTheServerIsThere) {
    const TemporaryFolder data;
    SetEvents(data);
    OpenServer::SetUp(data, FreePort());
    std::optional<OpenServer> server(std::in_place, data, "127.0.0.1");
    const Json::Value right = Json::Value::parse(server->servers());
    Json::Value otherKey = right;
    char& letter = otherKey["key"].get_ref<std::string&>().at(12);
    // Picks whichever letter isn't there already, so the key is different in any case.
    letter = letter == 'A' ? 'B' : 'A';
    Knock(otherKey);
    ExpectToRead("another key");
    game.Do("key Escape");

    // The address and key in "right" stay valid, because the server comes back later from the same
    // folder.
    server.reset();
    Knock(right);
    ExpectToRead("Nobody opens at 127.0.0.1:");
    game.Do("key Space");  // doesn't turn back
    server.emplace(data, "127.0.0.1");
    // Nothing is tapped again: the game has to keep trying by itself.
    EXPECT_TRUE(HappensSoon([&] { return game.Reach("MPWorldState", .1); }));
}

// A laptop that wakes up in another network: its connections still look open, but nobody is at the other end.
TEST_F(OnlineGame, OnePressLeadsBackFromAnotherNetwork) {
    SetEvents(folder / "server");
    server.emplace(GLIMORA_SERVER_PROGRAM, "build/content/server", folder / "server");
    ShareServer(*server, {});
    const std::string address = server->address();
    // The relay stands between the two, and the game is told only the relay's port. So the line
    // can be cut while the server runs on.
    HttpRelay line(std::stoi(address.substr(address.rfind(':') + 1)));
    NameServer(folder / "game", "http://127.0.0.1:" + std::to_string(line.port()));
    game.emplace(folder / "game");
    game->Do("online Ulf");
    game->Do("open MPWorldState");
    Step(1);
    game->Do("patience 0");
    line.Abandon();
    ASSERT_TRUE(Reach("MPUserSignInState"));
    Step(1);
    game->Do("tap MainMenu/Enter");
    EXPECT_TRUE(Reach("MPWorldState"));
}
