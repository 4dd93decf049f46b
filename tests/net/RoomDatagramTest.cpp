/*
 * Sends real datagrams over the loopback between a plain socket, which plays the server, and the
 * game's channel, sender and receiver. The constructor keeps sending until the socket has learned
 * the client's address, since Give needs it to answer. After that Get reads what the sender sent,
 * and what Give sends comes out of the receiver's event and is written down by Ears. The tests
 * lean on the sequence numbers, which are one byte and start again after 255.
 */
#include <arpa/inet.h>
#include <sys/socket.h>
#include <unistd.h>

#include <thread>

#include "net/UdpChannel.h"
#include "net/UdpNodeSender.h"
#include "net/UdpRoomReceiver.h"
#include "tests/support/Session.h"

// A server that gets the datagrams of one client.
class RoomDatagrams : public SessionTest {
protected:
    struct Ears : Component {
        std::vector<std::string> heard;
        void Placed(std::string player, MPNodePlacementData place, bool isNew) {
            // One line for each event: the first byte of the id in hex, a "!" if the player is
            // new, the cell, and then the cells of the way there.
            heard.push_back(player.substr(0, 2) + (isNew ? "!" : "") + place.coord.ToString());
            for (const Coord cell : place.coordHistory) heard.back() += cell.ToString();
        }
    };
    RoomDatagrams() : _file(socket(AF_INET, SOCK_DGRAM, 0)) {
        // The port is left at zero, so the system picks a free one; getsockname has to ask for it
        // before the channel can be opened.
        sockaddr_in address{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
        socklen_t size = sizeof address;
        bind(_file, reinterpret_cast<sockaddr*>(&address), size);
        getsockname(_file, reinterpret_cast<sockaddr*>(&address), &size);
        // Keeps a test from hanging if a datagram gets lost: recv gives up after five seconds, and
        // Get returns a record made of zeros.
        const timeval patience{.tv_sec = 5};
        setsockopt(_file, SOL_SOCKET, SO_RCVTIMEO, &patience, sizeof patience);
        channel.Open("127.0.0.1", ntohs(address.sin_port));
        sender.senderId = kPlayer;
        receiver.NodePlacementReceivedEvent.Add(&ears, &Ears::Placed);
        // The first ones may come before the socket is there.
        for (_client.sin_family = 0; _client.sin_family == 0; usleep(1000)) {
            channel.Send(std::array<std::uint8_t, 1>{});
            socklen_t length = sizeof _client;
            char byte;
            recvfrom(_file, &byte, 1, MSG_DONTWAIT, reinterpret_cast<sockaddr*>(&_client), &length);
        }
    }
    ~RoomDatagrams() override { close(_file); }

    PositionRecord Get() {
        std::array<std::uint8_t, PositionRecord::kSize> bytes{};
        // Skips the single bytes that the constructor's loop may have left in the queue.
        while (recv(_file, bytes.data(), bytes.size(), 0) == 1) {}
        return PositionRecord::Read(bytes);
    }
    // Puts all records into one datagram and cuts the missing bytes off its end.
    void Give(const std::vector<PositionRecord>& records, std::size_t missing = 0) {
        std::vector<std::uint8_t> bytes;
        for (const PositionRecord& record : records) std::ranges::copy(record.Write(), std::back_inserter(bytes));
        sendto(_file, bytes.data(), bytes.size() - missing, 0, reinterpret_cast<sockaddr*>(&_client), sizeof _client);
        Wait();
    }
    static PositionRecord From(std::uint8_t player, std::uint8_t sequence, Coord cell = {1, 1}) {
        // Only the first byte of the id is set, which is the one that Ears writes down.
        return {Guid{player}, sequence, cell};
    }

    // The order counts: the sender takes the channel, and the receiver takes both.
    UdpChannel& channel = root.Add<UdpChannel>();
    UdpNodeSender& sender = root.Add<UdpNodeSender>(channel);
    UdpRoomReceiver& receiver = root.Add<UdpRoomReceiver>(channel, sender);
    Ears& ears = root.Add<Ears>();

private:
    int _file;
    sockaddr_in _client{};
};

TEST_F(RoomDatagrams, TellTheWayOfAWalker) {
    sender.SendPosition({3, 7}, eDirection::LEFT, true);
    EXPECT_EQ(GuidText(Get().id), kPlayer);
    sender.SendPosition({4, 7}, eDirection::RIGHT, false);
    EXPECT_EQ(Get().steps, (StepHistory::Bits{0, 0}));
    sender.SendPosition({4, 8}, eDirection::UP, false);
    PositionRecord record = Get();
    EXPECT_EQ(record.steps, (StepHistory::Bits{3, 16}));
    EXPECT_EQ(record.sequence, 2);
    // Seven steps from x = 13 down to 7. They get the sequence numbers 3 to 9, so the loop below
    // reads until 9.
    for (int x = 3; x >= -3; --x) sender.SendPosition({x + 10, 8}, eDirection::LEFT, false);
    while (record.sequence < 9) record = Get();
    // Makes it the record of somebody else. The receiver then tells the cell 7 and the way there
    // from 8 back to 13, nearest first.
    record.id[0] = 0xff;
    Give({record});
    EXPECT_EQ(ears.heard,
              std::vector<std::string>{"ff!" + Coord(7, 8).ToString() + Coord(8, 8).ToString() +
                                       Coord(9, 8).ToString() + Coord(10, 8).ToString() + Coord(11, 8).ToString() +
                                       Coord(12, 8).ToString() + Coord(13, 8).ToString()});
    // Each is read at once, so that none piles up in the socket. The numbers go on from 10 to 299;
    // the next is 300, which leaves 44 in a byte (300 - 256).
    for (int i = 10; i < 300; ++i) sender.SendPosition({i, 8}, eDirection::LEFT, true), Get();
    sender.SendPosition({0, 0}, eDirection::LEFT, true);
    EXPECT_EQ(Get().sequence, 44);
}

TEST_F(RoomDatagrams, AreHeardOnceAndInOrder) {
    SignIn();
    const std::string at = Coord(1, 1).ToString();
    // The cases build on each other, because the receiver remembers the last sequence of each
    // player. After 250 a 200 is late, but 3 is 9 steps ahead across the end of the byte. From 3
    // on, 252 lies 7 behind, while 130 is 127 ahead and still counts as new. In the last case one
    // byte of 48 is missing, and even the record that arrived whole isn't heard.
    const struct {
        const char* what;
        std::vector<PositionRecord> records;
        std::vector<std::string> heard;
        std::size_t missing = 0;
    } cases[] = {
        {"two at once", {From(1, 250), From(2, 5)}, {"01!" + at, "02!" + at}},
        {"twice", {From(1, 250)}, {}},
        {"late", {From(1, 200)}, {}},
        {"round the corner", {From(1, 3)}, {"01" + at}},
        {"late from before the corner", {From(1, 252)}, {}},
        {"after many losses", {From(1, 130)}, {"01" + at}},
        {"oneself", {PositionRecord{*ReadGuid(kPlayer)}}, {}},
        {"a cut one", {From(3, 1), From(4, 1)}, {}, 1},
    };
    for (const auto& c : cases) {
        // Only the list is emptied; the receiver keeps its sequences for the next case.
        ears.heard.clear();
        Give(c.records, c.missing);
        EXPECT_EQ(ears.heard, c.heard) << c.what;
    }
}

// By that the server knows that the player is at this address.
TEST_F(RoomDatagrams, WhatNamesThePlayerGoesBack) {
    SignIn();
    sender.senderId = "ffffffff-4455-6677-8899-aabbccddeeff";  // of this stay in the room
    // Coordinates above 32767 show that they survive the way there and back without a sign. All
    // but the id has to return unchanged.
    const PositionRecord proof{*ReadGuid(kPlayer), 201, {40'000, 65'535}, {0xfe, 0x81}};
    Give({proof});
    PositionRecord expected = proof;
    expected.id = *ReadGuid(sender.senderId);
    EXPECT_EQ(Get().Write(), expected.Write());
    EXPECT_TRUE(ears.heard.empty());
}
