/*
 * Pins down what the JSON reader refuses, how values are turned into C++ types and how objects are
 * written. Parsing comes first and yields a value or nothing; Read then copies that value into a
 * variable and leaves the variable alone if it doesn't fit.
 */
#include "content/Json.h"

static std::string Repeat(std::string_view text, std::size_t count) {
    std::string all;
    while (count-- > 0) all += text;
    return all;
}

TEST(Json, RefusesWhatHoldsTooMuch) {
    const auto nested = [](std::size_t depth) { return Repeat("[", depth) + Repeat("]", depth); };
    // The cases sit on both sides of the limits. A list starts with one 0, so kLongestList - 1
    // repeats make the longest allowed and one more is too many. Brackets and commas inside a text
    // count neither as depth nor as members, even after escaped quotes.
    const struct {
        const char* what;
        std::string text;
        bool isRead;
    } cases[] = {
        {"as deep as allowed", nested(Json::kDeepest), true},
        {"too deep", nested(Json::kDeepest + 1), false},
        {"a megabyte of brackets", Repeat("[", 1 << 20), false},
        {"a megabyte of closing brackets", Repeat("]", 1 << 20), false},
        {"brackets, commas and escaped quotes in a text", "[\"" + Repeat("\\\"[{,\\\\", 20000) + "\"]", true},
        {"as long a list as allowed", "[0" + Repeat(",0", Json::kLongestList - 1) + "]", true},
        {"too long a list", "[0" + Repeat(",0", Json::kLongestList) + "]", false},
        {"too many members", R"({"a":0)" + Repeat(R"(,"a":0)", Json::kMostMembers) + "}", false},
        {"too long a text", "\"" + Repeat(" ", Json::kLongestText) + "\"", false},
        {"half of it", R"({"a": )", false},
        {"a comma alone", ",", false},
        {"an open text", "\"\\", false},
    };
    for (const auto& c : cases) EXPECT_EQ(Json::TryParse(c.text).has_value(), c.isRead) << c.what;
}

TEST(Json, LeavesAValueThatDoesNotFit) {
    // The variables start as 7, 7, 7 and false, so a 7 in the table mostly means untouched. 2.5 is
    // cut to 2 for whole numbers, -3 doesn't fit the unsigned, and 3e9 fits the unsigned but not
    // the int.
    const struct {
        const char* text;
        int whole;
        unsigned positive;
        float real;
        bool truth;
    } cases[] = {
        {"12", 12, 12, 12, true},      {"1", 1, 1, 1, true},  {"0", 0, 0, 0, false},      {"true", 1, 1, 1, true},
        {"2.5", 2, 2, 2.5f, true},     {"-3", -3, 7, -3, true}, {"3e9", 7, 3000000000, 3e9f, true},
        {"1e300", 7, 7, 7, true},      {"\"5\"", 7, 7, 7, false}, {"null", 7, 7, 7, false}, {"[1]", 7, 7, 7, false},
        {"-2147483648", -2147483647 - 1, 7, -2147483648.0f, true},
    };
    for (const auto& c : cases) {
        int whole = 7;
        unsigned positive = 7;
        float real = 7;
        bool truth = false;
        const Json::Value value = Json::Parse(c.text);
        Json::Read(value, whole);
        Json::Read(value, positive);
        Json::Read(value, real);
        Json::Read(value, truth);
        EXPECT_EQ(whole, c.whole) << c.text;
        EXPECT_EQ(positive, c.positive) << c.text;
        EXPECT_EQ(real, c.real) << c.text;
        EXPECT_EQ(truth, c.truth) << c.text;
    }
}

// A single member, or one whose value is a text, must not turn into a list.
TEST(Json, WritesObjects) {
    std::optional<Json::Object> object;
    object = {{"uuid", std::optional<std::string>("x")}};
    EXPECT_EQ(object->Text(), R"({"uuid":"x"})");
    object = {{"uuid", "x"}};
    EXPECT_EQ(object->Text(), R"({"uuid":"x"})");
    // An empty optional is written as null, members keep the order in which they were given, and
    // the byte FF, which isn't valid UTF-8, becomes the replacement character EF BF BD.
    object = {{"b", std::optional<std::string>()}, {"a", Json::Object{{"c", "\xff"}}}};
    EXPECT_EQ(object->Text(), "{\"b\":null,\"a\":{\"c\":\"\xEF\xBF\xBD\"}}");
    EXPECT_EQ(Json::Object().Text(), "{}");
}
