/*
 * Runs the real network controller against a fake HTTP client while the test speaks for the
 * server. SignIn goes through Open, which answers the login and opens the event stream, then
 * Begin, which announces the session on it, and then answers the requests that follow. Later
 * events go through Push on the same stream, found by its index in client.sent. Time passes only
 * in Wait, by engine frames.
 */
#pragma once

#include "engine/core/Engine.h"
#include "engine/core/SceneObject.h"
#include "net/NetworkController.h"
#include "net/NetworkHTTP.h"
#include "net/NetworkPlayerAPI.h"
#include "net/NetworkSessionAPI.h"
#include "profile/SaveDataController.h"
#include "tests/support/FakeHttp.h"

// The network client with a server whose part the test plays.
class SessionTest : public testing::Test {
protected:
    SessionTest() {
        // The same host that FakeHttp::Last puts before a path. It is static, so the destructor
        // clears it.
        NetworkDefs::servers.game = "https://game.example/";
        root.Add<SaveDataController>();
        net = &root.Add<NetworkController>(client);
        session = net->session;
    }
    ~SessionTest() override { NetworkDefs::servers = {}; }

    void Wait(float seconds = .1f) {
        for (float time = 0; time < seconds; time += .02f) engine.Frame(.02f);
    }
    void Answer(const std::string& path, int status, std::string body = "{}") {
        // The request may come only after others are answered, so up to ten rounds refuse those
        // and let frames pass.
        for (int tries = 0; tries < 10 && !IsAsking(path); ++tries) {
            RefuseTheRest(path);
            Wait();
        }
        client.Answer(path, status, std::move(body));
        Wait();
    }
    // Signing in up to the open stream.
    void Open(Callback<eNetSessionConnectError> callback = {}) {
        session->Connect("hush", "consent", callback);
        Wait();
        Answer("/user/login", 200, R"({"session_url": "https://game.example/stream?1"})");
        // Comes after the login's answer, since that names the stream's address. The index stays
        // right because sent only grows.
        stream = client.Last("/stream?1");
        client.Stream(stream, ": open\n\n");
        Wait();
    }
    void Begin(const std::string& worlds = R"([{"world_id": "1", "player_level": {"min": 1, "max": 100}}])") {
        const std::string repeats = isOldServer ? "" : R"("answers_repeats": true, )";
        Push("session:start", R"({"session_id": "s", "ping_url": "https://game.example/ping", "ping_interval": 30,
            "keep_alive": 20, )" + repeats + R"("worlds": )" + worlds + "}");
    }
    void SignIn(Callback<eNetSessionConnectError> callback = {}) {
        Open(callback);
        Begin();
        // Keep this order: while Answer waits for its path it refuses whatever else is open,
        // perhaps a request that a later line means to answer.
        Answer("/session/player-details", 200, R"({"player_id": ")" + kPlayer + R"(", "username": "Ulf", "coins": 3})");
        Answer("/session/friend/list", 200);
        Answer("/session/dimensions/query", 200);
        RefuseTheRest();
    }
    // All that a test isn't about, as other things wait for it.
    void RefuseTheRest(const std::string& until = "nothing") {
        // The size is read anew each turn, as Wait may bring new requests, which are refused too.
        for (std::size_t i = 0; i < client.sent.size() && !IsAsking(until); ++i) {
            // The stream must stay unfinished to carry events.
            if (i == stream || client.sent[i].answer->isFinished) continue;
            client.Answer(i, 400, R"({"error": {"code": "FAILED"}})");
            Wait();
        }
    }
    bool IsAsking(const std::string& path) const {
        return std::ranges::any_of(client.sent, [&](const auto& one) {
            return one.message.url.ends_with(path) && !one.answer->isFinished;
        });
    }
    // The server answers before it tells more.
    void Push(std::string_view name, std::string data = "{}") {
        RefuseTheRest();
        PushEarly(name, std::move(data));
    }
    // It has answered up to that number, or to the last, but the answers aren't here yet.
    void PushEarly(std::string_view name, std::string data = "{}", int answered = 0) {
        // A line break would end the data field of an event, so the JSON has to fit on one line.
        std::erase(data, '\n');
        client.Stream(stream, "id: " + std::to_string(answered) + "\nevent: " + std::string(name) + "\ndata: " + data + "\n\n");
        Wait();
    }
    // Counts finished and stopped requests too.
    int CountSent(const std::string& path) const {
        return static_cast<int>(
            std::ranges::count_if(client.sent, [&](const auto& one) { return one.message.url.ends_with(path); }));
    }

    const std::string kPlayer = "00112233-4455-6677-8899-aabbccddeeff";
    Engine engine;
    FakeHttp client;
    SceneObject& root = SceneObject::New("App");
    NetworkController* net;
    NetworkSessionAPI* session;
    std::size_t stream = 0;
    bool isOldServer = false;  // it doesn't know again what it has done already
};
