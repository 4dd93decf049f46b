#pragma once

#include <netinet/in.h>
#include <sys/socket.h>

#include <atomic>
#include <boost/asio/io_context.hpp>
#include <boost/asio/ip/udp.hpp>
#include <mutex>
#include <random>
#include <thread>

#include "net/wire/PositionRecord.h"
#include "server/transport/Allowance.h"

// Tells the players of a room where the others walk, by datagrams on a thread of its own. What comes within a moment is
// gathered, so that each player gets one datagram with the news of all others. Never answers a stranger.
class PositionRelay {
public:
    using Address = boost::asio::ip::udp::endpoint;

    // Port 0 takes a free one. Throws where the address can't be had.
    explicit PositionRelay(const Address& address);
    ~PositionRelay();

    unsigned short port() const { return _socket.local_endpoint().port(); }

    // From now on records under this id are the player's, and go to all others in the same room, which has so many cells.
    void Enter(const Guid& udpId, const Guid& playerId, int room, Coord size);
    void Leave(const Guid& udpId);
    struct Sighting {
        Coord cell;
        double time = 0;  // by PlayTime
    };
    // Where and when the player was last heard of.
    std::optional<Sighting> LastOf(const Guid& udpId) const;

private:
    // Which of this machine's addresses was written to: the answer must come from there. As the system tells and takes it.
    struct Arrival {
        alignas(cmsghdr) std::array<std::byte, CMSG_SPACE(sizeof(in6_pktinfo))> control{};
        std::size_t size = 0;
    };
    // Where a player is reached. Anybody can write a false sender on a datagram: until `proof` has come back from there,
    // each one that comes is worth one answer.
    struct Line {
        Address address;  // of the latest record
        Arrival arrival;
        PositionRecord proof;
        bool isProven = false, isOwed = false;
    };
    struct Walker {
        Guid playerId{};
        int room = 0;
        Coord size;
        Line line;
        std::optional<PositionRecord> last;
        double heard = 0;      // when that came
        bool isFresh = false;  // the last record hasn't been told yet
        Allowance allowance{40, 20};
    };
    struct GuidHash {
        std::size_t operator()(const Guid& guid) const;
    };

    void Work();
    void Receive();
    void Hear(std::span<const std::uint8_t> datagram, const Address& from, const Arrival& arrival);
    PositionRecord NewProof(const Guid& playerId);
    void Tell();

    static constexpr int kGatheredFor = 50;  // milliseconds

    boost::asio::io_context _context{1};
    boost::asio::ip::udp::socket _socket;
    mutable std::mutex _mutex;
    std::unordered_map<Guid, Walker, GuidHash> _walkers;
    std::unordered_map<int, std::vector<Guid>> _rooms;
    std::vector<int> _freshRooms;
    std::random_device _chance;
    std::atomic<bool> _isEnding = false;
    std::thread _thread;
};
