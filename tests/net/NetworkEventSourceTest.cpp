#include "net/NetworkEventSource.h"

#include "engine/core/Engine.h"
#include "engine/core/SceneObject.h"
#include "net/wire/Account.h"
#include "tests/support/FakeHttp.h"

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
    auto& source = root.Add<NetworkEventSource>(client);
    std::vector<std::string> heard;
    auto &a = root.Add<Listener>("a", heard), &b = root.Add<Listener>("b", heard);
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
    EXPECT_EQ(heard, (std::vector<std::string>{"b{\"emote\":\"x\"}", "ax", "b[]"}));

    heard.clear();
    source.Off("emote", &b);
    client.Stream(0, "event: emote\ndata: {\"emote\":\"y\"}\n\n");
    engine.Frame(.1f);
    engine.Frame(.1f);
    EXPECT_EQ(heard, std::vector<std::string>{"ay"});

    source.On("emote", &b, &Listener::Hear);
    source.On("emote", &a, &Listener::HearAll);
    source.Off(&a);
    client.Stream(0, "event: emote\ndata: {\"emote\":\"z\"}\n\n");
    engine.Frame(.1f);
    engine.Frame(.1f);
    EXPECT_EQ(heard.back(), "bz");
    EXPECT_EQ(heard.size(), 2u);
}
