/*
 * Checks the functions that join addresses, take links apart and turn an HTTP reply into an error
 * code and a record. Each reply is read with two enums, because the result depends on which names
 * an enum has.
 */
#include "net/NetworkDefs.h"

TEST(NetworkDefs, JoinsAddresses) {
    // Backslashes become slashes and the doubled ones at the seams become one, while the pair
    // after "https:" and the last slash stay.
    EXPECT_EQ(NetworkDefs::CombineUri({"https://a/", "/b", "\\c/"}), "https://a/b/c/");
    EXPECT_EQ(NetworkDefs::CombineUri({"a\\", "\\b"}), "a/b");
    EXPECT_EQ(NetworkDefs::CombineUri({}), "");
}

TEST(NetworkDefs, ReadsLinks) {
    // The first value of a repeated key wins, and escapes such as %7C are left as they are.
    const std::string link = "glimora://mail/?GoTo=GachaState&x.y=a%7Cb&GoTo=Other";
    const auto values = NetworkDefs::GetURIQueryValues(link);
    EXPECT_EQ(values.size(), 2u);
    EXPECT_EQ(values.at("GoTo"), "GachaState");
    EXPECT_EQ(values.at("x.y"), "a%7Cb");
}

enum class eEntryError { UNKOWN, NO_RESPONSE, INVALID_RESPONSE, ROOM_FULL, NONE };
// Has no INVALID_RESPONSE or NO_RESPONSE. An unreadable body with status 200 therefore gives NONE
// here, and only the empty record shows that something is amiss.
enum class eBuyError { UNKOWN, FAILED, NONE };
struct Balance {
    int coins = 0;
    // Missing coins are accepted, but coins of a wrong type, such as "many", fail the whole
    // record.
    bool Read(const Json::Value& value) {
        Json::Read(value, "coins", coins);
        return !value.contains("coins") || value["coins"].is_number();
    }
};

TEST(NetworkDefs, ReadsReplies) {
    const struct {
        const char* body;
        int status;
        eEntryError join;
        eBuyError buy;
        bool hasRecord;
    } cases[] = {
        {R"({"coins": 7, "more": []})", 200, eEntryError::NONE, eBuyError::NONE, true},
        {"<html>", 200, eEntryError::INVALID_RESPONSE, eBuyError::NONE, false},
        {R"({"coins": "many"})", 200, eEntryError::INVALID_RESPONSE, eBuyError::NONE, false},
        {"null", 200, eEntryError::NONE, eBuyError::NONE, false},
        {R"({"error": {"code": "ROOM_FULL"}})", 400, eEntryError::ROOM_FULL, eBuyError::UNKOWN, false},
        {R"({"error": {"code": "room_full"}})", 400, eEntryError::UNKOWN, eBuyError::UNKOWN, false},
        {R"({"error": {"code": "NONE"}})", 400, eEntryError::UNKOWN, eBuyError::UNKOWN, false},
        {R"({"error": "FAILED"})", 400, eEntryError::UNKOWN, eBuyError::UNKOWN, false},
        {"", 500, eEntryError::UNKOWN, eBuyError::UNKOWN, false},
    };
    // Codes must match in case, and an error that calls itself NONE isn't taken for success.
    for (const auto& c : cases) {
        const NetworkHTTPResponse response{c.body, c.status, c.status == 200};
        std::optional<Balance> record;
        EXPECT_EQ(NetworkDefs::ParseHTTPResponse<eEntryError>(&response, record), c.join) << c.body;
        EXPECT_EQ(record.has_value(), c.hasRecord) << c.body;
        EXPECT_EQ(NetworkDefs::ParseHTTPResponse<eBuyError>(&response, record), c.buy) << c.body;
    }
    EXPECT_EQ(NetworkDefs::ParseHTTPError<eEntryError>(nullptr), eEntryError::NO_RESPONSE);
    EXPECT_EQ(NetworkDefs::ParseHTTPError<eBuyError>(nullptr), eBuyError::UNKOWN);
}
