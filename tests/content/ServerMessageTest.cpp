#include <gtest/gtest.h>

#include "content/multiplayer/MPServerMessageData.h"

static MPServerMessageData Read(const std::string& text) { return MPServerMessageData::Read(Json::Parse(text)); }

TEST(ServerMessage, IsCurrentBetweenItsInstants) {
    const auto message = Read(R"({"valid_from": 100, "valid_until": 200, "body": {"EN": "Hello"}})");
    EXPECT_EQ(message.GetText(), "Hello");
    EXPECT_FALSE(message.IsCurrent(100));
    EXPECT_TRUE(message.IsCurrent(101));
    EXPECT_FALSE(message.IsCurrent(200));
}

// Somebody else writes the pattern: whatever it is, the game shows a text.
TEST(ServerMessage, TellsWhenTheServerCloses) {
    setenv("TZ", "UTC-2", 1);
    tzset();
    const struct { const char *pattern, *text; } cases[] = {
        {"Closed from {0:HH:mm}, {0:dd.MM.yy}!", "Closed from 03:00, 02.01.70!"},
        {"From {0}.", "From 1970-01-02 03:00."},
        {"{1} and {0", "{1} and {0"},
        {"}{ {0:{0}", "}{ {0"},
        {"", ""},
    };
    for (const auto& [pattern, text] : cases) {
        MPServerMessageData message;
        message.text = pattern;
        EXPECT_EQ(message.GetText(), pattern) << "while it stays open";
        message.downFrom = 25 * 3600;
        EXPECT_EQ(message.GetText(), text);
    }
    unsetenv("TZ");
    tzset();
}
