#pragma once

#include <atomic>
#include <boost/asio/io_context.hpp>
#include <boost/asio/ip/udp.hpp>
#include <mutex>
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

    // From now on records under this id are the player's, and go to all others in the same room.
    void Enter(const Guid& udpId, const Guid& playerId, int room);
    void Leave(const Guid& udpId);
    // Where the player was last heard of.
    std::optional<Coord> CellOf(const Guid& udpId) const;

private:
    struct Walker {
        Guid playerId{};
        int room = 0;
        Address address;  // of the latest record
        std::optional<PositionRecord> last;
        bool isFresh = false;  // the last record hasn't been told yet
        Allowance allowance{40, 20};
    };
    struct GuidHash {
        std::size_t operator()(const Guid& guid) const;
    };

    void Work();
    void Receive();
    void Hear(std::span<const std::uint8_t> datagram, const Address& from);
    void Tell();

    static constexpr int kGatheredFor = 50;  // milliseconds

    boost::asio::io_context _context{1};
    boost::asio::ip::udp::socket _socket;
    mutable std::mutex _mutex;
    std::unordered_map<Guid, Walker, GuidHash> _walkers;
    std::unordered_map<int, std::vector<Guid>> _rooms;
    std::vector<int> _freshRooms;
    std::atomic<bool> _isEnding = false;
    std::thread _thread;
};
