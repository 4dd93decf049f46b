#include "server/transport/PositionRelay.h"

#include <unistd.h>

#include "tests/support/HappensSoon.h"

namespace asio = boost::asio;
using asio::ip::udp;

namespace {

constexpr Guid kStay{1}, kPlayer{2}, kOthersStay{3}, kOther{4};

// A game in the room, which writes to the server at one of its addresses and hears only that one.
struct Walker {
    Walker(const PositionRelay& relay, const Guid& stay, const char* server = "127.0.0.1") : stay(stay) {
        socket.connect({asio::ip::make_address(server), relay.port()});
        socket.non_blocking(true);
    }
    void Walk() { WalkTo({sequence + 1, 5}); }
    void WalkTo(Coord cell) {
        const PositionRecord record{stay, ++sequence, cell};
        socket.send(asio::buffer(record.Write()));
    }
    // The datagrams that have come, as many records as they held.
    int Hear(bool sendsBack) {
        int datagrams = 0;
        std::array<std::uint8_t, 2048> bytes;
        boost::system::error_code error;
        while (const std::size_t size = socket.receive(asio::buffer(bytes), 0, error)) {
            ++datagrams;
            for (std::size_t at = 0; at < size; at += PositionRecord::kSize) {
                PositionRecord record = PositionRecord::Read(PositionRecord::Bytes(&bytes[at], PositionRecord::kSize));
                heardOther |= record.id == kOther;
                if (!record.IsProof()) lastSeen = record.cell;
                if (record.id != kPlayer || !sendsBack) continue;
                record.id = stay;
                socket.send(asio::buffer(record.Write()));
            }
        }
        return datagrams;
    }

    const Guid stay;
    asio::io_context context;
    udp::socket socket{context, udp::v4()};
    std::uint8_t sequence = 0;
    bool heardOther = false;
    Coord lastSeen;
};

struct RelayedRoom : testing::Test {
    RelayedRoom() {
        relay.Enter(kStay, kPlayer, 1, {100, 50});
        relay.Enter(kOthersStay, kOther, 1, {100, 50});
    }
    // How many datagrams come for one that was sent, while somebody else walks about for a second, and on until there are
    // `due`: a busy machine takes its time.
    int CountAnswers(Walker& walker, bool sendsBack, int due) {
        Walker other(relay, kOthersStay);
        walker.Walk();
        int count = 0;
        for (int i = 0; i < 16 || (count < due && i < 2000); ++i, usleep(60'000)) {
            other.Walk();
            count += walker.Hear(sendsBack);
        }
        return count;
    }
    PositionRelay relay{{udp::v6(), 0}};
};

}  // namespace

// Else a single datagram with a false sender would flood whoever is there.
TEST_F(RelayedRoom, WhoHasntShownToBeThereGetsAnAnswerForEachDatagram) {
    Walker walker(relay, kStay);
    EXPECT_EQ(CountAnswers(walker, false, 1), 1);
    EXPECT_GE(CountAnswers(walker, true, 10), 10);
    Walker moved(relay, kStay);
    EXPECT_EQ(CountAnswers(moved, false, 1), 1) << "at another address";
}

// On a slow line it comes back after others have been sent: players would be seen at random places.
TEST_F(RelayedRoom, WhatShowsThatOneIsThereIsNoPlace) {
    Walker walker(relay, kStay);
    for (int i = 0; i < 3; ++i, usleep(60'000)) walker.Walk();
    const auto isThere = [this] {
        const auto last = relay.LastOf(kStay);
        return last && last->cell == Coord(3, 5);
    };
    int heard = 0;  // a busy machine takes its time, and answers several at once
    for (int i = 0; i < 1000 && (heard == 0 || !isThere()); ++i, usleep(10'000))
        heard += walker.Hear(true);
    EXPECT_GT(heard, 0);
    usleep(20'000);
    EXPECT_EQ(relay.LastOf(kStay)->cell, Coord(3, 5));
}

// Games can't read all of them, and then couldn't come in.
TEST_F(RelayedRoom, NobodyIsToldOfCellsThatDontExist) {
    Walker walker(relay, kStay), other(relay, kOthersStay);
    other.Walk();
    for (const Coord cell : {Coord(4, 4), Coord(100, 4), Coord(4, 50), Coord(40'000, 4)}) walker.WalkTo(cell);
    EXPECT_TRUE(HappensSoon([&] {
        other.Walk();
        other.Hear(true);
        return other.lastSeen != Coord();
    }));
    usleep(60'000);  // what came behind it would be told by now
    other.Hear(true);
    EXPECT_EQ(relay.LastOf(kStay)->cell, Coord(4, 4));
    EXPECT_EQ(other.lastSeen, Coord(4, 4));
}

// The system would choose the first of its addresses, and a game hears only the one that it knows.
TEST_F(RelayedRoom, AnswersComeFromTheAddressThatWasAsked) {
    Walker walker(relay, kStay, "127.0.0.2");
    CountAnswers(walker, true, 2);  // the first may only ask whether it is there
    EXPECT_TRUE(walker.heardOther);
}
