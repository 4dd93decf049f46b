/*
 * Takes a session through login, opening the event stream, its start event and the loading of
 * player and friend data, and then through its possible ends. The index of the stream's message in
 * the fake client is kept in stream, and answering that message closes or breaks the stream. A
 * listening component notes connects, ends and answers as words, so the tests can compare their
 * order. Waiting runs the frames and timers that let these things happen.
 */
#include "tests/support/Session.h"

using enum eNetSessionDisconnectType;

class NetworkSessionTest : public SessionTest {
protected:
    // Notes what happens, in order.
    struct Ears : Component, INetworkConnected, INetworkDisconnected {
        std::vector<std::string> heard;
        // Nothing in the constructor below registers this or Disconnected: they arrive through the
        // interfaces, while the other handlers are attached by hand.
        void Connected() override { heard.push_back("Connected"); }
        void Disconnected() override { heard.push_back("Disconnected"); }
        void Ended(eNetSessionDisconnectType type) { heard.emplace_back(NameOf(type)); }
        void Answered(eNetSessionConnectError error) { heard.push_back("answer " + std::string(NameOf(error))); }
        void Emote(std::string emote, std::string player) { heard.push_back(emote + " of " + player); }
        void Pushed() { heard.emplace_back("pushed"); }
    };

    NetworkSessionTest() : ears(&root.Add<Ears>()) {
        session->DisconnectedEvent.Add(ears, &Ears::Ended);
        session->EmoteEvent.Add(ears, &Ears::Emote);
    }
    // These two hide the functions of the base class to pass a callback along, so that the outcome
    // of each attempt is noted.
    void SignIn() { SessionTest::SignIn({ears, &Ears::Answered}); }
    void Open() { SessionTest::Open({ears, &Ears::Answered}); }

    Ears* ears;
};

TEST_F(NetworkSessionTest, SignsInWithAllThatScreensNeed) {
    SignIn();
    // Components hear of the connection before the caller gets the answer.
    EXPECT_EQ(ears->heard, (std::vector<std::string>{"Connected", "answer NONE"}));
    EXPECT_EQ(client.sent[0].message.body, R"({"secret":"hush","consent_identifier":"consent"})");
    EXPECT_EQ(client.sent[stream].message.headers.size(), 1u);
    for (const char* path : {"/decks/slots/config", "/kibbo/slots/config", "/trading/config"})
        EXPECT_EQ(CountSent(path), 1) << path;
    EXPECT_EQ(net->player->data->coins, 3);
    EXPECT_EQ(net->player->data->ownedDimensionIndices.size(), 7u);
    EXPECT_EQ(SaveDataController::Get().multiplayer.userID, kPlayer);

    Push("emote:p2p", R"({"player_id": "p", "emote": "smug"})");
    EXPECT_EQ(ears->heard.back(), "smug of p");
    session->Disconnect(USER_QUIT);
    Wait();
    // The player's data goes with the session, so nothing may rely on it after a disconnect.
    EXPECT_FALSE(net->player->data);
}

TEST_F(NetworkSessionTest, TellsTheReasonOfEachEnd) {
    // In the first two cases the stream also ends, but the reason pushed before wins over the
    // plain closing or breaking of the line. Silence counts as an end after about a minute, here
    // 61 seconds.
    const struct { const char* what; std::function<void()> happens; eNetSessionDisconnectType reason; } cases[] = {
        {"the server says so", [&] { Push("session:end"); client.Answer(stream, 0); }, SERVER_ENDED},
        {"another device signs in", [&] { Push("session:taken-over"); client.Answer(stream, 200); }, TAKEN_OVER},
        {"the server closes", [&] { client.Answer(stream, 200); }, ES_CLOSED},
        {"the line breaks", [&] { client.Answer(stream, 0); }, ES_ERROR},
        {"silence", [&] { Wait(61); }, KEEPALIVE_TIMEOUT},
        {"the player leaves", [&] { session->Disconnect(USER_SWITCH_MODE); }, USER_SWITCH_MODE},
        {"an overloaded server", [&] {
            session->EmoteToRoom("sad");
            // The request is tried three times. The third 503 is passed on and ends the session,
            // where one or two would go unnoticed.
            for (int i = 0; i < 3; ++i, Wait()) client.Answer("/session/emote/room", 503);
        }, LOAD_BALANCER_FAILED},
    };
    for (const auto& c : cases) {
        SignIn();
        ears->heard.clear();
        c.happens();
        Wait();
        // The interface call comes before the event with the reason, and each comes once although
        // the stream may end as well.
        EXPECT_EQ(ears->heard, (std::vector<std::string>{"Disconnected", std::string(NameOf(c.reason))})) << c.what;
        EXPECT_FALSE(session->isConnected());
        const auto pings = CountSent("/ping");
        // A ping is due after 30 seconds, so 31 would reveal a timer that outlived its session.
        Wait(31);
        EXPECT_EQ(CountSent("/ping"), pings) << "after " << c.what;
    }
}

TEST_F(NetworkSessionTest, TellsWhySigningInFailed) {
    // Makes a step to run later, so it holds copies of the status and body; references to these
    // parameters would be dangling by then.
    const auto login = [&](int status, const char* body) { return [=, this] {
            session->Connect("hush", "", {ears, &Ears::Answered});
            Wait();
            Answer("/user/login", status, body);
        }; };
    const auto open = [&](std::function<void()> then) { return [=, this] { Open(); then(); }; };
    // Each row fails one stage later or in another way: no reply, a useless one, a stream address
    // on another host, a refusal, and then a stream that closes, stays silent for 15 seconds or
    // starts with incomplete data. The last rows fail while the player's data loads.
    const struct { std::function<void()> happens; const char* answer; } cases[] = {
        {login(0, ""), "NO_RESPONSE"},
        {login(200, "null"), "INVALID_RESPONSE"},
        {login(200, R"({"session_url": "https://elsewhere.example/stream"})"), "INVALID_RESPONSE"},
        {login(400, R"({"error": {"code": "SECRET_INVALID"}})"), "SECRET_INVALID"},
        {open([&] { client.Answer(stream, 200); }), "UNKNOWN"},
        {open([&] { Wait(15); }), "SESSION_START_TIMEOUT"},
        {open([&] { Begin(R"([{"world_id": "1"}])"); }), "INVALID_ES_START_RESPONSE"},
        {open([&] { Begin(); client.Answer("/session/player-details", 200, "[]"); }), "GET_PLAYER_DATA_ERROR"},
        {open([&] {
             Begin();
             Answer("/session/player-details", 200, R"({"player_id": ")" + kPlayer + "\"}");
             Answer("/session/friend/list", 200, R"({"friends": [{"level": "none"}]})");
         }), "GET_FRIEND_DATA_ERROR"},
        {open([&] { Begin(); client.Answer(stream, 0); }), "UNKNOWN"},
    };
    for (const auto& c : cases) {
        ears->heard.clear();
        c.happens();
        Wait();
        // This outlasts the 15 seconds allowed for the start. A timer left running after the
        // failure would give a second answer and break the count below.
        Wait(16);
        const auto answers =
            std::ranges::count_if(ears->heard, [](const auto& word) { return word.starts_with("answer"); });
        EXPECT_EQ(answers, 1);
        EXPECT_TRUE(std::ranges::count(ears->heard, "answer " + std::string(c.answer))) << c.answer;
    }
}

TEST_F(NetworkSessionTest, WhoLeavesWhileSigningInStaysOut) {
    session->Connect("hush", "", {ears, &Ears::Answered});
    session->Disconnect(USER_SWITCH_MODE);
    // The login succeeds too late: nobody waits for it any more, so no stream makes a session of
    // it and the callback isn't told.
    Answer("/user/login", 200, R"({"session_url": "https://game.example/stream?1"})");
    EXPECT_FALSE(session->isConnected());
    EXPECT_TRUE(ears->heard.empty());
}

// The old session's end is told before the new one begins, and its stream has no more to say.
TEST_F(NetworkSessionTest, ANewSessionReplacesTheOld) {
    SignIn();
    // Opening the new session changes stream, so the old index is kept to break that line later.
    const std::size_t old = stream;
    ears->heard.clear();
    const int logins = CountSent("/user/login");
    session->Connect("hush", "", {ears, &Ears::Answered});
    // The old session ends first, and its end drops requests that belong to it. The login is
    // therefore sent only afterwards.
    EXPECT_EQ(CountSent("/user/login"), logins) << "the end of the old session would drop it";
    EXPECT_TRUE(client.sent[old].isStopped);
    Open();
    // The old line breaks while the new session is starting. If this were still listened to, an
    // ES_ERROR would appear in the list below.
    client.Answer(old, 0);
    Wait();
    Begin();
    EXPECT_EQ(ears->heard, (std::vector<std::string>{"Disconnected", "PRE_CONNECT", "Connected"}));
    EXPECT_TRUE(session->isConnected());
}

// Both come with the same frame, and the event even first.
TEST_F(NetworkSessionTest, AReplyComesBeforeTheEventsThatItCauses) {
    SignIn();
    ears->heard.clear();
    session->On("battle:start", ears, &Ears::Pushed);
    NetworkHTTPRequest request;
    request.path = "/ask";
    net->http->Request(request, [&](const auto&, const auto*) { ears->heard.emplace_back("reply"); });
    // The blank line completes the event in the stream's format. It is there before the reply is,
    // yet the reply must be handled first, because callers expect their own result before its
    // consequences.
    client.Stream(stream, "event: battle:start\ndata: {}\n\n");
    client.Answer("/ask", 200);
    Wait();
    EXPECT_EQ(ears->heard, (std::vector<std::string>{"reply", "pushed"}));
}

TEST_F(NetworkSessionTest, PingsGoOnAndAreRepeatedOnce) {
    SignIn();
    const auto pingsAfter = [&](float seconds) {
        // The server gives a sign of life before each wait, or the silence limit of about a minute
        // would end the session. The count returned is that of all pings so far, not of those
        // during the wait.
        client.Stream(stream, "event: alive\ndata: {}\n\n");
        Wait(seconds);
        return CountSent("/ping");
    };
    EXPECT_EQ(pingsAfter(29), 0);
    EXPECT_EQ(pingsAfter(1), 1);
    client.Answer("/ping", 500);
    // A failed ping is repeated after 8 seconds: 7 aren't enough, and one more brings the second.
    EXPECT_EQ(pingsAfter(7), 1);
    EXPECT_EQ(pingsAfter(1), 2);
    client.Answer("/ping", 500);
    // The repeat fails too and isn't tried again. The next ping comes from the regular beat,
    // between 28 and 31 seconds after the first.
    EXPECT_EQ(pingsAfter(20), 2);
    EXPECT_EQ(pingsAfter(3), 3);
    engine.PausedEvent(true);
    engine.PausedEvent(false);
    // Coming back from a pause pings at once, without waiting for the beat.
    EXPECT_EQ(pingsAfter(.1f), 4);
}

TEST_F(NetworkSessionTest, ReportsPlayersOnly) {
    SignIn();
    // A bot has no account to report, so nothing is sent.
    session->ReportProfanity("b", eMPOpponentType::BOT);
    EXPECT_EQ(CountSent("/session/player-flag"), 0);
    session->ReportProfanity("p", eMPOpponentType::USER);
    EXPECT_EQ(CountSent("/session/player-flag"), 1);
}
