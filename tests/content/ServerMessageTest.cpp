/*
 * Checks when a server message is current and how its text is filled in with the time the server
 * closes. Times come as seconds since 1970 and are shown in local time, so the tests set the TZ
 * variable and undo it at the end. Placeholders such as {0:HH:mm} are replaced, and month and day
 * names follow the language of the text that was chosen.
 */
#include <gtest/gtest.h>

#include <fstream>

#include "content/multiplayer/MPServerMessageData.h"
#include "content/text/LocalizationDefs.h"

static MPServerMessageData Read(const std::string& text) { return MPServerMessageData::Read(Json::Parse(text)); }

TEST(ServerMessage, IsCurrentBetweenItsInstants) {
    // Both ends are excluded: at 100 it is not current yet, at 200 no longer.
    const auto message = Read(R"({"valid_from": 100, "valid_until": 200, "body": {"EN": "Hello"}})");
    EXPECT_EQ(message.GetText(), "Hello");
    EXPECT_FALSE(message.IsCurrent(100));
    EXPECT_TRUE(message.IsCurrent(101));
    EXPECT_FALSE(message.IsCurrent(200));
}

// Somebody else writes the pattern: whatever it is, the game shows a text.
TEST(ServerMessage, TellsWhenTheServerCloses) {
    // POSIX turns the sign round: UTC-2 is two hours ahead of UTC. The C library takes over the
    // change with tzset.
    setenv("TZ", "UTC-2", 1);
    tzset();
    // A bare {0} gets a default format. Other numbers and an unclosed brace stay as written. In
    // "{0:{0}" the format runs to the first closing brace, so it is "{0", which has no date
    // letters and is copied out.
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
        // 25 hours are 01:00 UTC on January 2, shown as 03:00 local time. Until this is set, the
        // pattern is returned untouched.
        message.downFrom = 25 * 3600;
        EXPECT_EQ(message.GetText(), text);
    }
    unsetenv("TZ");
    tzset();
}

TEST(ServerMessage, NamesMonthsAndDaysInItsOwnLanguage) {
    // The instant used below is midnight UTC, so a zone to the west would already show the day
    // before.
    setenv("TZ", "UTC", 1);
    tzset();
    LanguageSetting setting;
    const auto load = [](std::string_view code) -> std::optional<std::string> {
        std::ifstream page("assets/text/" + std::string(code) + "/TextDefs.json");
        // The page is wrapped as the member TextDefs, so the loader returns an object that holds
        // the table under its name.
        return R"({"TextDefs": )" + std::string(std::istreambuf_iterator<char>(page), {}) + "}";
    };
    LocalizationDefs::SetUp({.loadTable = load, .systemLanguage = [] { return "en"; }, .setting = [&]() -> auto& {
                                 return setting;
                             }});
    // Russian needs two forms of the month: "декабря" next to a day, "декабрь" next to a year. The
    // Spanish "de" shows that a single d stays plain text.
    const struct {
        eLanguage language;
        const char *body, *text;
    } cases[] = {
        {eLanguage::EN, R"({"EN": "{0:dddd, MMMM dd}"})", "Saturday, December 26"},
        {eLanguage::DE, R"({"DE": "{0:ddd, dd. MMMM}"})", "Sa, 26. Dezember"},
        {eLanguage::ES, R"({"ES": "{0:dddd dd de MMMM}"})", "sábado 26 de diciembre"},
        {eLanguage::JP, R"({"JP": "{0:MMMMdd日 (ddd)}"})", "12月26日 (土)"},
        {eLanguage::RU, R"({"RU": "{0:dd MMMM}, {0:MMMM yyyy}, {0:dd MMM}"})", "26 декабря, декабрь 2026, 26 дек."},
        {eLanguage::FR, R"({"EN": "{0:dddd, MMM dd}"})", "Saturday, Dec 26"},  // all of it is English then
    };
    for (const auto& [language, body, text] : cases) {
        LocalizationDefs::SetLanguage(language, true);
        EXPECT_EQ(Read(R"({"down_from": 1798243200, "body": )" + std::string(body) + "}").GetText(), text);
    }
    // The functions handed over above refer to the local setting, so they must be replaced before
    // it goes out of scope.
    LocalizationDefs::SetUp({});
    unsetenv("TZ");
    tzset();
}
