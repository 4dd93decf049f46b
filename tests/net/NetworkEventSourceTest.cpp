/*
 * Checks how the event stream is cut into events and handed to listeners, and how events wait for
 * answers that are still due. The fake client feeds the bytes, engine frames pass on what is
 * complete, and the listeners write into one shared list, so their order can be compared.
 */
#include "net/NetworkEventSource.h"

#include "engine/core/Engine.h"
#include "engine/core/SceneObject.h"
#include "net/NetworkHTTP.h"
#include "net/wire/Account.h"
#include "tests/support/FakeHttp.h"

// The name in front tells who heard the event. Hear needs data that can be read as an emote,
// HearAll takes any JSON.
struct Listener : Component {
    explicit Listener(std::string name, std::vector<std::string>& heard) : name(std::move(name)), heard(heard) {}
    std::string name;
    std::vector<std::string>& heard;
    void Hear(const EmoteResponse& emote) { heard.push_back(name + emote.emote); }
    void HearAll(const Json::Value& data) { heard.push_back(name + data.dump()); }
};

TEST(NetworkEventSource, TellsTheLastListenerFirstAndEachOnce) {
    Engine engine;
    FakeHttp client;
    SceneObject& root = SceneObject::New("App");
    auto& source = root.Add<NetworkEventSource>(root.Add<NetworkHTTP>(client));
    std::vector<std::string> heard;
    auto &a = root.Add<Listener>("a", heard), &b = root.Add<Listener>("b", heard);
    // The second round adds the same pairs again, which must not make anybody hear an event twice.
    for (int i = 0; i < 2; ++i) {
        source.On("emote", &a, &Listener::Hear);
        source.On("emote", &b, &Listener::HearAll);
    }
    source.Open("https://game.example/stream");
    // However the bytes are cut, and whichever way lines end.
    const std::string bytes =
        ": open\n\nevent: emote\r\ndata: {\"emote\":\r\ndata: \"x\"}\r\n\r\nevent: emote\ndata: []\n\n";
    for (const char byte : bytes) {
        client.Stream(0, {byte});
        engine.Frame(.1f);
    }
    engine.Frame(.1f);
    // The two data lines form one object, which b hears before a. The empty array is no emote, so
    // only b hears it.
    EXPECT_EQ(heard, (std::vector<std::string>{"b{\"emote\":\"x\"}", "ax", "b[]"}));

    heard.clear();
    source.Off("emote", &b);
    client.Stream(0, "event: emote\ndata: {\"emote\":\"y\"}\n\n");
    engine.Frame(.1f);
    engine.Frame(.1f);
    EXPECT_EQ(heard, std::vector<std::string>{"ay"});

    source.On("emote", &b, &Listener::Hear);
    source.On("emote", &a, &Listener::HearAll);
    // Without an event name this removes both of a's handlers, so only b is left to hear z.
    source.Off(&a);
    client.Stream(0, "event: emote\ndata: {\"emote\":\"z\"}\n\n");
    engine.Frame(.1f);
    engine.Frame(.1f);
    EXPECT_EQ(heard.back(), "bz");
    EXPECT_EQ(heard.size(), 2u);
}

// The server answers before it tells of what follows from that, but over another line.
TEST(NetworkEventSource, EventsWaitForTheAnswersThatAreDueThoughNotForLong) {
    Engine engine;
    FakeHttp client;
    SceneObject& root = SceneObject::New("App");
    auto& http = root.Add<NetworkHTTP>(client);
    auto& source = root.Add<NetworkEventSource>(http);
    std::vector<std::string> heard;
    source.On("emote", &root.Add<Listener>("", heard), &Listener::Hear);
    const auto ask = [&] {
        NetworkHTTPRequest request;
        request.endPoint = "https://game.example/";
        request.path = "/question";
        http.Request(request, [&](const auto&, const auto*) { heard.emplace_back("answer"); });
    };
    const auto tell = [&](const std::string& emote) {
        client.Stream(0, "event: emote\ndata: {\"emote\":\"" + emote + "\"}\n\n");
        engine.Frame(.1f);
    };
    source.Open("https://game.example/stream");
    // The stream is request 0, so this question is request 1.
    ask();
    tell("a");
    EXPECT_TRUE(heard.empty());
    client.Answer(1, 200);
    // Asked after event a had arrived, so a doesn't wait for it.
    ask();  // about something later
    engine.Frame(.1f);
    EXPECT_EQ(heard, (std::vector<std::string>{"answer", "a"}));
    // This event carries an id and gets through although the second question is still open. The
    // next one has none and must wait.
    client.Stream(0, "id: 1\nevent: emote\ndata: {\"emote\": \"older than the second question\"}\n\n");
    engine.Frame(.1f);
    EXPECT_EQ(heard.size(), 3u);
    tell("b");
    // Six seconds pass without an answer, and by then b is let through anyway.
    for (int i = 0; i < 60; ++i) engine.Frame(.1f);
    EXPECT_EQ(heard.back(), "b");
    tell("c");
    // Nothing can be waited for any longer, so c is delivered and not lost.
    client.Answer(0, 200);  // the stream has ended, and with it the session
    engine.Frame(.1f);
    EXPECT_EQ(heard.back(), "c");
}
