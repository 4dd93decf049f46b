/*
 * Checks the conversion between structs and JSON that is driven by one list of fields per type.
 * Fields hands each key with its member to a visitor, and the same list serves reading and
 * writing, so the order of the visits is the order of the keys in the output. Reading changes a
 * struct in place, converts where a value fits and throws Mismatch where it does not. Writing goes
 * either through a JSON value or straight to text, and both must agree.
 */
#include "content/WireText.h"

enum class eMood { NONE, GLAD, CROSS };
namespace {

struct Friend {
    std::string name;
    WIRE_FIELDS(name)
};
struct Guest {
    // The defaults differ from 0 and empty text, so a key left out can be told from a null.
    std::string name = "nobody";
    int age = 1;
    float size = 0;
    bool isHere = false;
    eMood mood = eMood::NONE;
    Coord seat;
    std::vector<Friend> friends;
    std::optional<std::string> wish;

    template <class Self, class Visit>
    static void Fields(Self& self, Visit&& visit) {
        visit("name", self.name);
        visit("nickname", self.name);
        visit("age", self.age);
        visit("size", self.size);
        visit("is_here", self.isHere);
        visit("mood", self.mood);
        visit("seat", self.seat);
        visit("friends", self.friends);
        visit("wish", self.wish);
    }
};

}  // namespace

TEST(Wire, TakesWhatFits) {
    // An absent key keeps the default, null resets it to 0 or empty text. Text and numbers convert
    // into each other, and 2.5 is cut to 2. Enum names are exact, so "glad" is refused, and
    // 3000000000 is refused because it does not fit into an int. If both keys are given, name
    // decides, although nickname is visited later.
    const struct {
        const char* what;
        const char* text;
        const char* becomes;  // of the guest above; null: refused
    } cases[] = {
        {"nothing", "{}", R"(["nobody",1,false,"NONE"])"},
        {"null", R"({"name": null, "age": null, "is_here": null})", R"(["",0,false,"NONE"])"},
        {"other kinds", R"({"name": 7, "age": "12", "is_here": "TRUE"})", R"(["7",12,true,"NONE"])"},
        {"halves", R"({"age": 2.5})", R"(["nobody",2,false,"NONE"])"},
        {"two keys for one member", R"({"nickname": "b", "name": "a"})", R"(["a",1,false,"NONE"])"},
        {"a name", R"({"mood": "GLAD", "unknown": [1]})", R"(["nobody",1,false,"GLAD"])"},
        {"an unknown name", R"({"mood": "glad"})", nullptr},
        {"words for a number", R"({"age": "old"})", nullptr},
        {"too much", R"({"age": 3000000000})", nullptr},
        {"an object for a text", R"({"name": {}})", nullptr},
        {"a cell of one number", R"({"seat": [1]})", nullptr},
        {"a list for the whole", "[]", nullptr},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.what);
        Guest guest;
        // Refusal has to be an exception; what the guest holds after it is not checked.
        if (!c.becomes) {
            EXPECT_THROW(Wire::Read(Json::Parse(c.text), guest), Wire::Mismatch);
            continue;
        }
        Wire::Read(Json::Parse(c.text), guest);
        EXPECT_EQ(Wire::Value({guest.name, guest.age, guest.isHere, NameOf(guest.mood)}).dump(), c.becomes);
    }
}

TEST(Wire, ReadsWhatItWrote) {
    Guest guest{"Ulf", 40, 1.5f, true, eMood::CROSS, {3, -2}, {{"Mia"}, {"Bo"}}, {}};
    // The closing brace is left off, so the two checks below can end the text differently: an
    // unset wish is left out by default and written as null on request.
    const char* text = R"({"name":"Ulf","nickname":"Ulf","age":40,"size":1.5,"is_here":true,"mood":"CROSS","seat":[3,-2],)"
                       R"("friends":[{"name":"Mia"},{"name":"Bo"}])";
    EXPECT_EQ(Wire::Write(guest).dump(), std::string(text) + "}");
    EXPECT_EQ(Wire::Write(guest, Wire::eAbsent::NULLED).dump(), std::string(text) + R"(,"wish":null})");
    // Only the keys named are written.
    EXPECT_EQ(Wire::Write(guest, {"age", "seat"}).dump(), R"({"age":40,"seat":[3,-2]})");
    // Guest has no comparison of its own, so the copy is compared by writing it again.
    EXPECT_EQ(Wire::Write(Wire::As<Guest>(Wire::Write(guest))), Wire::Write(guest));
}

TEST(Wire, WritesTheSameAsTextAtOnce) {
    // Quote, backslash, line break and a letter outside ASCII are where a direct writer could
    // escape differently.
    Guest guest{"Ulf \"the\\owl\"\n", -40, 1.5f, true, eMood::CROSS, {3, -2}, {{"Mia"}, {"Bj\u00f6rn"}}, {}};
    EXPECT_EQ(Wire::Text(guest), Wire::Write(guest).dump());
    // Empty text is still a value, so wish is now written, unlike an unset one.
    guest.wish = "";
    guest.friends.clear();
    EXPECT_EQ(Wire::Text(guest), Wire::Write(guest).dump());
    // Written holds finished JSON: it goes in without quotes, and an empty one becomes null.
    EXPECT_EQ(Wire::Text(std::vector{Wire::Written("[1]"), Wire::Written()}), "[[1],null]");
}
