#include <gtest/gtest.h>
#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

#include "app/DimensionFTUEInfos.h"
#include "app/GameDefs.h"
#include "app/MPSharedStateInfo.h"
#include "content/AudioDefs.h"
#include "engine/core/Engine.h"
#include "net/NetworkController.h"
#include "net/NetworkPlayerAPI.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"
#include "tests/support/HappensSoon.h"
#include "tests/support/TestGame.h"

// Takes connections and never answers.
class Silence {
public:
    Silence() {
        sockaddr_in address{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
        socklen_t size = sizeof address;
        bind(_file, reinterpret_cast<sockaddr*>(&address), size);
        listen(_file, 9);
        getsockname(_file, reinterpret_cast<sockaddr*>(&address), &size);
        _port = ntohs(address.sin_port);
    }
    ~Silence() { close(_file); }
    int port() const { return _port; }

private:
    const int _file = socket(AF_INET, SOCK_STREAM, 0);
    int _port = 0;
};

// A player with a badge who has never been online, before the main menu. The server is the game's own.
class MultiplayerRoad : public testing::Test {
protected:
    MultiplayerRoad() {
        game.Do("sample");
        App::saveData->multiplayer = {};
        game.Do("open MainMenuState");
        coins = PlayerDefs::CoinCount();
    }
    // From the main menu through registration.
    void Register(const std::string& name) {
        ASSERT_TRUE(game.Reach("MainMenuState"));
        game.Do("tap MultiplayerBtn");
        ASSERT_TRUE(game.Reach("MPTutorialPopupState"));
        game.Do("tap Box/Close");
        ASSERT_TRUE(game.Reach("MPRegisterUsernameState"));
        TryName(name);
    }
    // In place of what stands there.
    void TryName(const std::string& name) {
        game.Do("tap Tag/Default");
        for (int letter = 0; letter < 8; ++letter) game.Do("key Backspace");
        game.Do("text " + name);
        game.Do("tap MainMenu/Next");
        game.Step(.5);
    }
    void EnterWorld() {
        Register("Ulf");
        ASSERT_TRUE(game.Reach("MPWorldState"));
    }
    // Who leaves is in the campaign again, which is as it was.
    void ExpectCampaign() {
        EXPECT_TRUE(game.Reach("WorldState"));
        EXPECT_EQ(App::currentMode, eGameMode::CAMPAIGN);
        EXPECT_EQ(PlayerDefs::CoinCount(), coins);
        EXPECT_FALSE(App::net->session->isConnected());
    }

    std::string Said() { return game.Do("tree MPUserSignIn/MenuBar/Dialogue"); }
    // The keyring takes its own time, whatever the game's clock says.
    bool ComesToSay(const std::string& word) {
        return HappensSoon([&] {
            game.Step(.05);
            return Said().find(word) != std::string::npos;
        });
    }

    TestGame game;
    int coins = 0;
};

TEST_F(MultiplayerRoad, LeadsFromTheMenuToTheWorldAndFromItsPauseMenuToTheCampaign) {
    EnterWorld();
    ASSERT_TRUE(App::net->player->data);
    EXPECT_EQ(App::net->player->data->username, "Ulf");

    game.Step(3);
    game.Do("key Space");  // the player is amazed
    game.Step(1);
    game.Do("tap Hud/Pause");
    ASSERT_TRUE(game.Reach("MPPauseState"));
    game.Do("tap SinglePlayerBtn");
    ASSERT_TRUE(game.Reach("GenericPopupState"));
    game.Do("tap Buttons/Button");
    ExpectCampaign();

    // Now the player is known, and asked nothing.
    GameDefs::GoToGameMode(eGameMode::MULTIPLAYER);
    EXPECT_TRUE(game.Reach("MPWorldState"));
}

TEST_F(MultiplayerRoad, BeginsWithANameThatOthersCanRead) {
    Register("U!");
    EXPECT_NE(game.Do("tree MPRegisterUsername/MenuBar/Dialogue").find("too short"), std::string::npos);
    for (const char* name : {"Ulf!", "Маргарита Пална"}) {
        TryName(name);
        EXPECT_NE(game.Do("tree MPRegisterUsername/MenuBar/Dialogue").find("from A to Z"), std::string::npos) << name;
    }
    EXPECT_FALSE(App::net->player->IsRegistered());
    game.Do("key Escape");
    EXPECT_TRUE(game.Reach("MainMenuState"));
}

// Who presses Space again and again doesn't get a name that they never chose.
TEST_F(MultiplayerRoad, AsksForTheNameWhoeverGoesByKeys) {
    ASSERT_TRUE(game.Reach("MainMenuState"));
    game.Do("tap MultiplayerBtn");
    ASSERT_TRUE(game.Reach("MPTutorialPopupState"));
    for (int i = 0; i < 5; ++i) {
        game.Do("key Space");
        game.Step(.5);
    }
    EXPECT_FALSE(App::net->player->IsRegistered());
    game.Do("text Ulf");
    for (int i = 0; i < 2; ++i) game.Do("key Return");
    ASSERT_TRUE(game.Reach("MPWorldState"));
    EXPECT_EQ(App::net->player->data->username, "Ulf");
}

// Whatever ends a session, the player reads why, and one button brings them back.
TEST_F(MultiplayerRoad, LeadsBackAfterEveryEndOfASession) {
    EnterWorld();
    for (const auto end : {eNetSessionDisconnectType::ES_CLOSED, eNetSessionDisconnectType::KEEPALIVE_TIMEOUT,
                           eNetSessionDisconnectType::FAILED_TO_LEAVE_ROOM, eNetSessionDisconnectType::BATTLE_TIMED_OUT,
                           eNetSessionDisconnectType::LOAD_BALANCER_FAILED, eNetSessionDisconnectType::TAKEN_OVER}) {
        SCOPED_TRACE(NameOf(end));
        App::net->session->Disconnect(end);
        ASSERT_TRUE(game.Reach("MPUserSignInState"));
        EXPECT_NE(Said().find(NameOf(end)), std::string::npos);
        game.Step(1);  // the world's music has faded out
        EXPECT_TRUE(Engine::Get().Find("AudioST: " + std::string(AudioDefs::ST_THEME_TUNE)));
        game.Do("tap MainMenu/Enter");
        ASSERT_TRUE(game.Reach("MPWorldState"));
    }
    // Only who was sent away by the server comes back without a press.
    App::net->session->Disconnect(eNetSessionDisconnectType::SERVER_ENDED);
    ASSERT_TRUE(game.Reach("MPUserSignInState"));
    EXPECT_TRUE(game.Reach("MPWorldState"));
}

// The secret lies where it can't be reached: that is no reason to make a newcomer of the player.
TEST_F(MultiplayerRoad, NobodyRegistersOverAnAccountWithoutItsKey) {
    setenv("DBUS_SESSION_BUS_ADDRESS", "unix:path=/nowhere", true);
    App::saveData->multiplayer.username = "Ulf";
    ASSERT_TRUE(game.Reach("MainMenuState"));
    game.Do("tap MultiplayerBtn");
    ASSERT_TRUE(game.Reach("MPUserSignInState"));
    EXPECT_TRUE(ComesToSay("keyring"));
    game.Do("tap MainMenu/Enter");  // once more
    EXPECT_TRUE(ComesToSay("keyring"));
    game.Do("key Escape");
    EXPECT_TRUE(game.Reach("MainMenuState"));
}

// A profile that moved to another machine has left its key in the old one's keyring. A server that went back to an older
// copy of its database doesn't know the newest one.
TEST_F(MultiplayerRoad, TheOwnServerKnowsItsPlayerWithoutTheRightKey) {
    EnterWorld();
    const std::string player = App::net->player->data->netId;
    for (const auto& key : {std::optional<std::string>(), std::optional<std::string>("of another time")}) {
        App::saveData->multiplayer.secretID = key;
        App::saveData->Save(eSaveDataType::MULTIPLAYER);
        App::net->session->Disconnect(eNetSessionDisconnectType::ES_CLOSED);
        ASSERT_TRUE(game.Reach("MPUserSignInState"));
        game.Do("tap MainMenu/Enter");
        ASSERT_TRUE(HappensSoon([&] { return game.Reach("MPWorldState", .05); })) << Said();
        EXPECT_EQ(App::net->player->data->netId, player);
    }
}

// Whoever plays on under a new name there is themselves again once the newer database returns.
TEST_F(MultiplayerRoad, AServerThatWasPutBackToAnOlderDayLocksNobodyOut) {
    EnterWorld();
    const std::string player = App::net->player->data->netId;
    const auto server = game.profile() / "server", newer = game.profile() / "newer", older = game.profile() / "older";
    const auto exchange = [&](const std::filesystem::path& kept, const std::filesystem::path& returned) {
        ASSERT_EQ(std::system(("exec pkill -KILL -P " + std::to_string(getpid()) + " glimora-server").c_str()), 0);
        std::filesystem::rename(server, kept);
        if (std::filesystem::exists(returned)) std::filesystem::rename(returned, server);
        else SetEvents(server, {});
        ASSERT_TRUE(game.Reach("MPUserSignInState", 30));
        game.Do("tap MainMenu/Enter");
    };
    exchange(newer, older);
    ASSERT_TRUE(ComesToSay("heard of Ulf"));
    game.Do("tap MainMenu/Enter");  // now it offers a new name
    ASSERT_TRUE(game.Reach("MPTutorialPopupState"));
    game.Do("key Escape");
    ASSERT_TRUE(game.Reach("MPRegisterUsernameState"));
    TryName("Wolf");
    ASSERT_TRUE(game.Reach("MPWorldState"));
    EXPECT_NE(App::net->player->data->netId, player);

    exchange(older, newer);
    ASSERT_TRUE(HappensSoon([&] { return game.Reach("MPWorldState", .05); })) << Said();
    EXPECT_EQ(App::net->player->data->netId, player);
}

TEST_F(MultiplayerRoad, ReadsWhereTheServersAreAsOneSetsOut) {
    const auto write = [this](const char* text) { std::ofstream(game.profile() / "servers.json") << text; };
    ASSERT_TRUE(game.Reach("MainMenuState"));
    write(R"({"game" "https://127.0.0.1:9"})");
    game.Do("tap MultiplayerBtn");
    ASSERT_TRUE(game.Reach("GenericPopupState"));
    EXPECT_NE(game.Do("tree GenericPopup").find("servers.json:1"), std::string::npos);
    game.Do("key Escape");
    ASSERT_TRUE(game.Reach("MainMenuState"));
    EXPECT_EQ(App::currentMode, eGameMode::NONE);

    // A server that takes the connection and says nothing. Escape leads back all the time.
    game.Do("patience .033");
    std::optional<Silence> silence(std::in_place);
    write((R"({"game": "http://127.0.0.1:)" + std::to_string(silence->port()) + "\"}").c_str());
    Register("Ulf");
    EXPECT_NE(game.Do("tree MPRegisterUsername/Tag/Connecting").find("Connecting"), std::string::npos);
    game.Do("key Escape");
    ASSERT_TRUE(game.Reach("MainMenuState"));
    App::saveData->multiplayer.username = "Ulf";
    App::saveData->multiplayer.secretID = "hush";
    game.Do("tap MultiplayerBtn");
    ASSERT_TRUE(game.Reach("MPUserSignInState"));
    game.Step(1);
    game.Do("key Escape");
    ASSERT_TRUE(game.Reach("MainMenuState"));

    silence.reset();
    MPSharedStateInfo::MPGutterGladeFtueInfo->hasCompletedEntireFTUE = true;
    std::filesystem::remove(game.profile() / "servers.json");
    EnterWorld();  // at one's own
    EXPECT_FALSE(MPSharedStateInfo::MPGutterGladeFtueInfo->hasCompletedEntireFTUE) << "only at the other one";
}

TEST_F(MultiplayerRoad, SurvivesTheEndOfTheServer) {
    EnterWorld();
    ASSERT_EQ(std::system(("exec pkill -KILL -P " + std::to_string(getpid()) + " glimora-server").c_str()), 0);
    ASSERT_TRUE(game.Reach("MPUserSignInState", 30));
    game.Do("tap MainMenu/Enter");
    EXPECT_TRUE(game.Reach("MPWorldState"));
}

// A server that ends politely says so, and the game waits for the next one by itself.
TEST_F(MultiplayerRoad, GoesOnAfterAServersPoliteEnd) {
    EnterWorld();
    ASSERT_EQ(std::system(("exec pkill -TERM -P " + std::to_string(getpid()) + " glimora-server").c_str()), 0);
    // The servers take their time, whatever the game's clock says.
    const auto reach = [this](const char* screen) {
        return HappensSoon([&] { return game.Reach(screen, .05); });
    };
    ASSERT_TRUE(reach("MPUserSignInState"));
    EXPECT_TRUE(reach("MPWorldState"));
}
