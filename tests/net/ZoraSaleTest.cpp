/*
 * Pushes the events of a sale as the server would and follows them through two lists. An ended
 * sale leaves activeZoraSales at once, but stays among the room's limitedTimeEvents until the next
 * one builds up.
 */
#include "net/NetworkRoomAPI.h"
#include "net/NetworkZoraSaleAPI.h"
#include "tests/support/Session.h"

class ZoraSale : public SessionTest {
protected:
    ZoraSale() { SignIn(); }
    void Tell(std::string_view event, const std::string& id, const std::string& phase) {
        Push(event, R"({"event_id": ")" + id + R"(", "phase": ")" + phase + R"(", "pack_cost": 8, "battles": 1})");
    }
};

TEST_F(ZoraSale, TheLastOneMakesWayForTheNext) {
    // References, so that each check sees the lists as they are by then.
    auto& sales = net->zoraSale->activeZoraSales;
    auto& events = net->room->limitedTimeEvents;
    Tell(ES_ZORA_EVENT_BUILD_UP, "one", "BUILD_UP");
    ASSERT_EQ(sales.size(), 1u);
    EXPECT_EQ(sales[0]->battles, 1);
    // The phase is understood in small letters, too.
    Tell(ES_ZORA_EVENT_STARTED, "one", "active");
    EXPECT_EQ(events[0]->phase, eLTEPhase::ACTIVE);
    Tell(ES_ZORA_EVENT_PHASE_CHANGE, "one", "ENDED");
    EXPECT_TRUE(sales.empty());
    ASSERT_EQ(events.size(), 1u) << "everybody still hears how it ended";
    Tell(ES_ZORA_EVENT_BUILD_UP, "two", "BUILD_UP");
    ASSERT_EQ(events.size(), 1u);
    EXPECT_EQ(events[0]->id, "two");
    Push(ES_ZORA_EVENT_BUILD_UP, "{}");
    EXPECT_EQ(events.size(), 1u) << "nobody knows which";
}
