/*
 * Plays players against a running server over loopback: how accounts and sessions begin, are
 * refused and end, how much one sender may ask, and what a full disk does. Stories are coroutines
 * that Tell runs on the server's own context, so both take turns on one thread and a story can
 * look into server->sessions between two awaits without a lock. The fixture has started a server
 * before a test body runs, so a test that needs other settings changes them and calls Restart
 * before its first request.
 */
#include <sys/resource.h>

#include <csignal>
#include <fstream>

#include <boost/asio/co_spawn.hpp>
#include <boost/asio/use_awaitable.hpp>
#include <boost/asio/write.hpp>

#include "net/wire/Friends.h"
#include "tests/server/ServerTest.h"

using SessionTest = ServerTest;

TEST_F(SessionTest, RegistrationRefusesWhatItShould) {
    std::filesystem::create_directory(folder / "config");
    // Counts only from the Restart below. RHUBARB is refused in capitals and MisterRhubarb must
    // still fall to it: neither case nor what stands around the word matters.
    std::ofstream(folder / "config/accounts.json") << R"({"refused_names": ["RHUBARB"]})";
    Restart();
    const auto anna = NewPlayer();
    const std::vector<std::string> plain{"AvatarZorvDefault"};
    // One server takes the cases in this order, and the last ones rely on it: Anna is refused
    // twice for her avatars, then taken, and only then is ANNA a duplicate. Al has 2 characters
    // and SeventeenLetters_ has 17, one too few and one too many for the rule; C3 AB is a single
    // letter in UTF-8, but not an ASCII one.
    const struct { std::string name; std::vector<std::string> avatars; std::string code; } cases[] = {
        {"", plain, "USERNAME_INVALID"},
        {"Al", plain, "USERNAME_LENGTH"},
        {"SeventeenLetters_", plain, "USERNAME_LENGTH"},
        {"<b>bold</b>", plain, "USERNAME_CHARACTERS"},
        {"Bo\xC3\xABl", plain, "USERNAME_CHARACTERS"},
        {"MisterRhubarb", plain, "USERNAME_PROFANITY"},
        {"Anna", {}, "PLAYER_AVATAR_IDS_INVALID"},
        {"Anna", {"AvatarZorvDefault", "AvatarNobody"}, "PLAYER_AVATAR_IDS_INVALID"},
        {"Anna", plain, ""},  // refused before, the name is still free
        {"ANNA", plain, "USERNAME_DUPLICATE"},
    };
    Tell([&]() -> Task<void> {
        for (const auto& c : cases) EXPECT_EQ(co_await CodeOf(*anna, Register{c.name, c.avatars}), c.code) << c.name;
        EXPECT_EQ(co_await CodeOf(*anna, Login{"guessed"}), "SECRET_INVALID");
    });
}

TEST_F(SessionTest, OnlyASessionOpensAnything) {
    const auto anna = NewPlayer();
    Tell([&]() -> Task<void> {
        co_await anna->Register("Anna");
        anna->sessionId = anna->playerId;  // which everybody in the room knows
        EXPECT_EQ(co_await CodeOf(*anna, GetPlayerDetails{}), "SESSION_NOT_FOUND");
        // A player's id passes for the form of a session's and merely isn't one; this text has not
        // even the form, hence the other code.
        anna->sessionId = "' or 1=1 --";
        EXPECT_EQ(co_await CodeOf(*anna, GetPlayerDetails{}), "SESSION_ID_INVALID");
        co_await anna->SignIn();
        EXPECT_EQ(co_await CodeOf(*anna, GetPlayerDetails{}), "");
        EXPECT_EQ(co_await CodeOf(*anna, GetPlayerDetails{{"secrets"}}), "INCLUDE_INVALID");
    });
}

TEST_F(SessionTest, NoTextOfARequestIsLong) {
    const auto anna = NewPlayer();
    const std::string longText(60'000, 'a');
    Tell([&]() -> Task<void> {
        co_await anna->Enter("Anna");
        EXPECT_EQ(co_await CodeOf(*anna, SearchForUser{longText}), "FAILED");
        EXPECT_EQ(co_await CodeOf(*anna, GetPlayerDetails{{"items", longText}}), "FAILED");
        EXPECT_EQ(co_await CodeOf(*anna, SearchForUser{"Anna"}), "");
    });
}

// Reading what strangers send would take the time of all who play.
TEST_F(SessionTest, StrangersSayLittle) {
    // Writes the request by hand, so that the body can be anything. If the story throws, Tell
    // reports it and status stays 0, which no caller expects.
    const auto ask = [this](std::string body) {
        int status = 0;
        const std::string request = "POST /user/login HTTP/1.1\r\nHost: a\r\nX-QXCLIENT: a/1\r\nContent-Length: " +
                                    std::to_string(body.size()) + "\r\n\r\n" + body;
        Tell([&]() -> Task<void> {
            boost::asio::ip::tcp::socket socket(context);
            co_await socket.async_connect({boost::asio::ip::address_v4::loopback(), server->port()},
                                          boost::asio::use_awaitable);
            co_await boost::asio::async_write(socket, boost::asio::buffer(request), boost::asio::use_awaitable);
            std::string answer(100, ' ');
            co_await socket.async_read_some(boost::asio::buffer(answer), boost::asio::use_awaitable);
            status = std::stoi(answer.substr(9));
        });
        return status;
    };
    const auto anna = NewPlayer();
    Tell([&]() -> Task<void> {
        co_await anna->Register("Anna");
        co_await anna->SignIn();
    });
    const auto body = [&](const std::string& more) { return R"({"secret":")" + anna->secret + '"' + more + '}'; };
    std::string members;
    // From "m0" to "m19" these make 21 members with the secret, in a body far shorter than 5000
    // characters, so it is their number that gets it refused.
    for (int i = 0; i < 20; ++i) members += ",\"m" + std::to_string(i) + "\":0";
    EXPECT_EQ(ask(body("")), 200);
    EXPECT_EQ(ask(body(members)), 400);
    // Spaces before the closing brace are valid JSON, so only the length can be at fault.
    EXPECT_EQ(ask(body(std::string(5000, ' '))), 400);
    EXPECT_EQ(ask(body(R"(,"session_id":")" + anna->sessionId + '"' + std::string(5000, ' '))), 400) << "signs in like any other";
}

TEST_F(SessionTest, OneAddressBringsOnlySoManyNewcomers) {
    settings.perAddress.newcomers_per_hour = 3;
    Restart();
    for (int i = 0; i < 3; ++i) EXPECT_NO_THROW(server->CountNewcomer({.address = "10.0.0.1"}));
    EXPECT_THROW(server->CountNewcomer({.address = "10.0.0.1"}), Refusal);
    EXPECT_NO_THROW(server->CountNewcomer({.address = "10.0.0.2"}));
    const auto atHome = NewPlayer();
    Tell([&]() -> Task<void> {
        // Five are more than the three allowed, yet they pass: the machine's own address is not
        // held to the limit.
        for (int i = 0; i < 5; ++i) co_await atHome->Register("Anna" + std::to_string(i));
    });
}

// Answers with the status.
static boost::asio::awaitable<std::string> Open(boost::asio::ip::tcp::socket& socket, unsigned short port, std::string url) {
    co_await socket.async_connect({boost::asio::ip::address_v4::loopback(), port}, boost::asio::use_awaitable);
    const std::string request = "GET " + url.substr(url.find('/', 8)) + " HTTP/1.1\r\nHost: a\r\nX-QXCLIENT: a/1\r\n\r\n";
    co_await boost::asio::async_write(socket, boost::asio::buffer(request), boost::asio::use_awaitable);
    std::string answer(100, ' ');
    co_await socket.async_read_some(boost::asio::buffer(answer), boost::asio::use_awaitable);
    co_return answer.substr(9, 3);
}

TEST_F(SessionTest, AnOverheardStreamCantBeOpenedAgain) {
    const auto anna = NewPlayer();
    Tell([&]() -> Task<void> {
        co_await anna->Register("Anna");
        const std::string url = (co_await anna->Ask(Login{anna->secret})).session_url;
        // Both live until the story ends, so the first stream is still open when the second is
        // tried, and that refusal must leave its session alone.
        boost::asio::ip::tcp::socket own(context), others(context);
        EXPECT_EQ(co_await Open(own, server->port(), url), "200");
        EXPECT_EQ(co_await Open(others, server->port(), url), "401");
        EXPECT_TRUE(server->sessions.Of(anna->playerId));
    });
}

TEST_F(SessionTest, OnlyTheirOwnerDeletesAnAccount) {
    const auto anna = NewPlayer(), boris = NewPlayer();
    Tell([&]() -> Task<void> {
        co_await anna->Enter("Anna");
        co_await boris->Register("Boris");
        EXPECT_EQ(co_await CodeOf(*boris, DeleteAccount{anna->playerId, boris->secret}), "SECRET_INVALID");
        // A secret without an id is refused too, although it belongs to an existing account.
        EXPECT_EQ(co_await CodeOf(*boris, DeleteAccount{{}, anna->secret}), "PLAYER_ID_IS_NULL_OR_EMPTY");
        EXPECT_EQ(co_await CodeOf(*anna, DeleteAccount{anna->playerId, anna->secret}), "");
        co_await anna->HearEnd();
        EXPECT_EQ(co_await CodeOf(*anna, Login{anna->secret}), "SECRET_INVALID");
        co_await boris->Register("Anna");  // the name is free again
    });
}

// Everything else relies on it that whoever has a session has an account.
TEST_F(SessionTest, NobodySignsInToAnAccountThatIsGone) {
    const auto anna = NewPlayer();
    Tell([&]() -> Task<void> {
        co_await anna->Register("Anna");
        // The session is handed out while the account exists, and its stream is opened only after
        // the deletion. Thus the check of the secret at login can't be what stops it.
        const std::string url = (co_await anna->Ask(Login{anna->secret})).session_url;
        co_await anna->Ask(DeleteAccount{anna->playerId, anna->secret});
        EXPECT_THROW(server->sessions.Open({.path = url.substr(url.find('/', 8))}), Refusal);
    });
}

TEST_F(SessionTest, EachEndIsNoticed) {
    settings.pingInterval = 15;  // longer than the busiest machine takes for a step of this
    settings.keepAlive = .1f;
    Restart();
    const auto watcher = NewPlayer(), crashing = NewPlayer(), silent = NewPlayer(), resting = NewPlayer(), doubled = NewPlayer();
    const auto ping = [](CrowdPlayer& player, std::string type) { return player.Ask(Ping{player.sessionId, type}); };
    Tell([&]() -> Task<void> {
        // The watcher has to be in the room first, because it is the one who hears of the others'
        // removal. These are checked in the order of the ends: crashing, doubled, silent.
        co_await watcher->Enter("Watcher");
        co_await ping(*watcher, "PRE_IAP");  // may be silent for long
        co_await crashing->Enter("Crashing");
        crashing->HangUp();
        EXPECT_EQ((co_await watcher->Hear(ES_ROOM_USER_REMOVED))["player_id"], crashing->playerId);

        co_await doubled->Enter("Doubled");
        CrowdPlayer elsewhere(context, server->port());
        elsewhere.secret = doubled->secret;
        co_await elsewhere.SignIn();
        co_await doubled->HearEnd();
        EXPECT_TRUE(doubled->HasHeard(ES_SESSION_TAKEN_OVER));
        EXPECT_FALSE(doubled->HasHeard(ES_SESSION_END)) << "or both devices would throw each other out for ever";
        EXPECT_EQ((co_await watcher->Hear(ES_ROOM_USER_REMOVED))["player_id"], doubled->playerId);

        co_await resting->Enter("Resting");
        co_await ping(*resting, "PRE_AD");
        co_await silent->Enter("Silent");
        // Moving the deadline back by 100 seconds stands for that much silence without waiting for
        // it. For silent it is then past, whereas PRE_IAP and PRE_AD have put those of the other
        // two far enough ahead.
        for (const auto* player : {&watcher, &resting, &silent})  // nobody has said a word for that long
            server->sessions.Of((*player)->playerId)->silentUntil -= 100;
        co_await silent->HearEnd();
        EXPECT_TRUE(silent->HasHeard(ES_SESSION_END));
        EXPECT_EQ((co_await watcher->Hear(ES_ROOM_USER_REMOVED))["player_id"], silent->playerId);
        EXPECT_TRUE(resting->isSignedIn);
        co_await watcher->Hear(ES_SESSION_KEEP_ALIVE);
    });
}

TEST_F(SessionTest, WhoFloodsIsCutOff) {
    const auto anna = NewPlayer();
    Tell([&]() -> Task<void> {
        co_await anna->Enter("Anna");
        // No co_await stands between the calls, so nothing else runs until one of them throws. The
        // Refusal must also end her stream, not just the call.
        const auto flood = [&] {  // quicker than a busy machine would carry it here
            for (int i = 0; i < 1000; ++i) server->sessions.Get(anna->sessionId);
        };
        EXPECT_THROW(flood(), Refusal);
        co_await anna->HearEnd();
    });
}

// No file may grow meanwhile, which is what a full disk looks like to a program.
class FullDisk {
public:
    FullDisk() {
        // By default this signal ends the process when a write passes the limit. Ignored, it lets
        // the write fail with an error that the program can handle.
        std::signal(SIGXFSZ, SIG_IGN);
        getrlimit(RLIMIT_FSIZE, &_usual);
        // Only the soft limit falls, to 1 byte. The hard one keeps its value, since a process
        // without privileges could not raise it again in the destructor.
        const rlimit none{1, _usual.rlim_max};
        setrlimit(RLIMIT_FSIZE, &none);
    }
    ~FullDisk() { setrlimit(RLIMIT_FSIZE, &_usual); }

private:
    rlimit _usual{};
};

static boost::asio::awaitable<void> Pause() {
    // Waiting on a timer gives the thread back to the context, where the server works; a loop that
    // merely asked again would keep it from getting anywhere.
    boost::asio::steady_timer pause(co_await boost::asio::this_coro::executor, std::chrono::milliseconds(5));
    co_await pause.async_wait(boost::asio::use_awaitable);
}

TEST_F(SessionTest, AFullDiskHoldsThingsUpAndLosesNothing) {
    const auto anna = NewPlayer(), ben = NewPlayer();
    Tell([&]() -> Task<void> {
        co_await anna->Register("Anna", {"AvatarZorvDefault", "AvatarWizard"});
        co_await anna->SignIn();
        bool isAnswered = false;
        {
            // The block has to end before the wait for the answer, which can come only once files
            // may grow again.
            const FullDisk full;
            // Runs beside the story, because awaiting it here would never end: the answer waits
            // for the disk, and the disk for this story to go on. An error leaves isAnswered
            // false.
            boost::asio::co_spawn(context, anna->Ask(SetActiveAvatar{"AvatarWizard"}),
                                  [&](std::exception_ptr error, Nothing) { isAnswered = !error; });
            while (!server->store.isStalled()) co_await Pause();
            // Who comes during the stall is refused instead of kept waiting, and the name isn't
            // taken by it: the same registration passes below.
            EXPECT_EQ(co_await CodeOf(*ben, Register{"Ben", {"AvatarZorvDefault"}}), "FAILED");
            EXPECT_FALSE(isAnswered) << "before it was kept";
        }
        while (!isAnswered) co_await Pause();
        co_await ben->Register("Ben");
    });
    Restart();
    const auto again = NewPlayer();
    again->secret = anna->secret;
    Tell([&]() -> Task<void> {
        co_await again->SignIn();
        EXPECT_EQ((co_await again->Ask(GetPlayerDetails{}))["player_avatar_id"], "AvatarWizard");
    });
}
