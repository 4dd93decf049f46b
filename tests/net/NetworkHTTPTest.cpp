/*
 * Drives the request handling of NetworkHTTP against a fake client. A test asks for a path, the
 * client answers by the index of the message in its list of sent ones, and a frame then carries
 * the result to the callbacks. Statuses gather in replies, while a listening component counts
 * error events and notes each change of the delayed state. A message sent again is a new entry in
 * the list, so indexes grow with retries.
 */
#include "net/NetworkHTTP.h"

#include "engine/core/Engine.h"
#include "engine/core/SceneObject.h"
#include "net/NetworkController.h"
#include "net/NetworkDefs.h"
#include "tests/support/FakeHttp.h"

class NetworkHTTPTest : public testing::Test {
protected:
    struct Ears : Component {
        int errors = 0;
        std::vector<bool> delays;
        void ErrorHandler() { ++errors; }
        void DelayedHandler(bool isDelayed) { delays.push_back(isDelayed); }
    };

    NetworkHTTPTest() {
        // The server address is global, so the destructor empties it again and the next test
        // doesn't inherit it.
        NetworkDefs::servers.game = "https://game.example/";
        SceneObject& root = SceneObject::New("App");
        http = root.Add<NetworkController>(client).http;
        ears = &root.Add<Ears>();
        http->RequestErrorEvent.Add(ears, &Ears::ErrorHandler);
        http->RequestDelayedStateChangedEvent.Add(ears, &Ears::DelayedHandler);
    }
    ~NetworkHTTPTest() override { NetworkDefs::servers = {}; }

    // Notes the status of each reply, or 0 for none.
    void Ask(const std::string& path, eSessionEnd onSessionEnd = eSessionEnd::DROPPED, bool asksOnly = false) {
        NetworkHTTPRequest request;
        request.path = path;
        request.onSessionEnd = onSessionEnd;
        request.asks = asksOnly;
        http->Request(request, [this](const auto&, const NetworkHTTPResponse* response) {
            replies.push_back(response ? response->responseCode : 0);
        });
    }
    void AskOnly(const std::string& path) { Ask(path, eSessionEnd::DROPPED, true); }
    void Frame() { engine.Frame(1 / 60.0f); }

    // Members are made before the constructor's body runs, so the scene objects created there
    // already find an engine and a client.
    Engine engine;
    FakeHttp client;
    NetworkHTTP* http;
    Ears* ears;
    std::vector<int> replies;
};

TEST_F(NetworkHTTPTest, SendsHeadersAndBody) {
    NetworkHTTPRequest request;
    request.path = "/user/login";
    request.onSessionEnd = eSessionEnd::GOES_ON;
    request.postData = {{"session_id", nullptr}, {"count", 3}, {"sure", true}};
    http->Request(request);
    // This goes out although the first request has no answer yet: GOES_ON requests don't queue
    // behind each other, so both messages can be read without a frame.
    Ask("/plain", eSessionEnd::GOES_ON);
    const HttpMessage &post = client.sent[0].message, &get = client.sent[1].message;
    EXPECT_EQ(post.url, "https://game.example/user/login");
    EXPECT_EQ(post.body, R"({"session_id":null,"count":3,"sure":true})");
    EXPECT_TRUE(post.headers.front().starts_with("X-QXCLIENT: "));
    EXPECT_EQ(post.headers.size(), get.headers.size() + 1);  // the kind of content
    EXPECT_FALSE(get.body);
}

TEST_F(NetworkHTTPTest, TellsHowItWent) {
    // A 400 is left to the caller without an error event, while 404, 500 and a broken connection
    // (0) raise one. The caller hears the status in each case.
    const struct { int status, errors; } cases[] = {{200, 0}, {304, 0}, {400, 0}, {404, 1}, {500, 1}, {0, 1}};
    for (const auto& c : cases) {
        ears->errors = 0;
        replies.clear();
        Ask("/a", eSessionEnd::GOES_ON);
        client.Answer(client.sent.size() - 1, c.status);
        Frame();
        EXPECT_EQ(replies, std::vector{c.status});
        EXPECT_EQ(ears->errors, c.errors) << c.status;
    }
}

TEST_F(NetworkHTTPTest, SendsAgainWhatTheLoadBalancerRefused) {
    Ask("/a");
    client.Answer(0, 503);
    Frame();
    // A 503 leads to a new message within a frame, and neither the caller nor the error handler
    // hears of it.
    ASSERT_EQ(client.sent.size(), 2u);
    client.Answer(1, 503);
    Frame();
    client.Answer(2, 200);
    Frame();
    EXPECT_EQ(replies, std::vector{200});
    EXPECT_EQ(ears->errors, 0);
}

TEST_F(NetworkHTTPTest, TellsTheCallerAfterTheThirdRefusal) {
    Ask("/a");
    // Index i exists in each round because the refusal before it caused another sending. After the
    // third there is no fourth message, and the caller gets the 503.
    for (std::size_t i = 0; i < 3; ++i) {
        client.Answer(i, 503);
        Frame();
    }
    EXPECT_EQ(client.sent.size(), 3u);
    EXPECT_EQ(replies, std::vector{503});
}

TEST_F(NetworkHTTPTest, WithoutAServerNothingIsSentAndNoErrorShown) {
    NetworkDefs::servers = {};
    Ask("/a");
    Frame();
    EXPECT_TRUE(client.sent.empty());
    // The caller still gets a reply, so it doesn't wait forever. Unlike a broken connection, this
    // raises no error event.
    EXPECT_EQ(replies, std::vector{0});
    EXPECT_EQ(ears->errors, 0);
}

TEST_F(NetworkHTTPTest, TellsOnceThatSomethingTakesLong) {
    Ask("/a");
    // Sixty frames of 1/60 second make one second without an answer, long enough for the delayed
    // state to turn on, and the answer turns it off.
    for (int i = 0; i < 60; ++i) Frame();
    client.Answer(0, 200);
    Frame();
    EXPECT_EQ(ears->delays, (std::vector{true, false}));
}

TEST_F(NetworkHTTPTest, AtTheEndOfASessionOnlyItsOwnRequestsEnd) {
    Ask("/dropped");
    Ask("/answered", eSessionEnd::ANSWERED);
    Ask("/purchase", eSessionEnd::GOES_ON);
    // The first request is under way, the second waits behind it and the purchase passes both. The
    // end of the session gives a single 0 at once, without a frame, and only the purchase's 200
    // follows although both sent messages are answered.
    http->Disconnected();
    EXPECT_EQ(replies, std::vector{0});
    ASSERT_EQ(client.sent.size(), 2u) << "the second hadn't been sent yet";
    for (std::size_t i = 0; i < 2; ++i) client.Answer(i, 200);
    Frame();
    EXPECT_EQ(replies, (std::vector{0, 200}));
}

// What is sent first may arrive last.
TEST_F(NetworkHTTPTest, WhatChangesSomethingWaitsForAllBeforeItAndHoldsUpWhatFollows) {
    // Shows the order of sending as the last letters of the URLs. Small letters only ask, capitals
    // change something, and p goes on regardless of the session.
    const auto sent = [this] {
        std::string all;
        for (const auto& one : client.sent) all += one.message.url.back();
        return all;
    };
    AskOnly("/a");
    AskOnly("/b");
    Ask("/C");
    AskOnly("/d");
    Ask("/E");
    Ask("/p", eSessionEnd::GOES_ON);
    // The two questions travel together. C waits for both, d and E wait behind C, and p doesn't
    // take part in the queue.
    EXPECT_EQ(sent(), "abp");
    // The later question is answered first, but C stays back because the earlier one is still
    // open.
    client.Answer(1, 200);
    Frame();
    EXPECT_EQ(sent(), "abp");
    client.Answer(0, 200);
    Frame();
    EXPECT_EQ(sent(), "abpC");
    // Index 3 is C, after a, b and p. It is sent again as index 4 and keeps its place, so d can't
    // overtake it.
    client.Answer(3, 503);  // it hasn't arrived
    Frame();
    EXPECT_EQ(sent(), "abpCC");
    client.Answer(4, 200);
    Frame();
    EXPECT_EQ(sent(), "abpCCd");
    // The first round breaks d at index 5 and it is sent again as index 6. The second round breaks
    // that too, which ends d and lets E go. The 70 frames, a little over a second, leave time for
    // the new try.
    for (int lost = 0; lost < 2; ++lost) {
        client.Answer(client.sent.size() - 1, 0);
        for (int i = 0; i < 70; ++i) Frame();
    }
    EXPECT_EQ(sent(), "abpCCddE") << "a broken connection is worth another try, not more";
    EXPECT_LE(client.sent[0].message.timeout, 10) << "one that is never answered doesn't hold up the others for long";
}

// Others may change what it is about as often as they like.
TEST_F(NetworkHTTPTest, TheSameQuestionIsAskedTwiceASecondForAllWhoWantToKnow) {
    // Two seconds of asking in each frame give about four messages. Each is answered in the frame
    // it is sent, so what limits them is time and not an open request.
    for (int frame = 0; frame < 120; ++frame) {
        AskOnly("/a");
        for (std::size_t i = 0; i < client.sent.size(); ++i) client.Answer(i, 200);
        Frame();
    }
    EXPECT_NEAR(static_cast<double>(client.sent.size()), 4, 1);
    for (int frame = 0; frame < 60; ++frame) {
        for (std::size_t i = 0; i < client.sent.size(); ++i) client.Answer(i, 200);
        Frame();
    }
    // Each of the 120 callers gets a reply of its own, though they share a few messages. The extra
    // second above serves those still waiting at the end.
    EXPECT_EQ(replies.size(), 120u);
}
