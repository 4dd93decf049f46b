#include "server/transport/PositionRelay.h"

#include <poll.h>
#include <sys/socket.h>

#include <cstring>

using Clock = std::chrono::steady_clock;

PositionRelay::PositionRelay(const Address& address) : _socket(_context, address) {
    static constexpr int kRoomy = 4 << 20;
    boost::system::error_code ignored;
    _socket.set_option(boost::asio::socket_base::receive_buffer_size(kRoomy), ignored);
    _socket.set_option(boost::asio::socket_base::send_buffer_size(kRoomy), ignored);
    _thread = std::thread([this] { Work(); });
}

PositionRelay::~PositionRelay() {
    _isEnding = true;
    _thread.join();
}

std::size_t PositionRelay::GuidHash::operator()(const Guid& guid) const {
    std::size_t hash;  // random already
    std::memcpy(&hash, guid.data(), sizeof hash);
    return hash;
}

void PositionRelay::Enter(const Guid& udpId, const Guid& playerId, int room) {
    std::scoped_lock lock(_mutex);
    _walkers[udpId] = {.playerId = playerId, .room = room};
    _rooms[room].push_back(udpId);
}

void PositionRelay::Leave(const Guid& udpId) {
    std::scoped_lock lock(_mutex);
    const auto walker = _walkers.find(udpId);
    if (walker == _walkers.end()) return;
    const auto room = _rooms.find(walker->second.room);
    std::erase(room->second, udpId);
    if (room->second.empty()) _rooms.erase(room);
    _walkers.erase(walker);
}

std::optional<Coord> PositionRelay::CellOf(const Guid& udpId) const {
    std::scoped_lock lock(_mutex);
    const auto walker = _walkers.find(udpId);
    if (walker == _walkers.end() || !walker->second.last) return {};
    return walker->second.last->cell;
}

void PositionRelay::Work() {
    std::optional<Clock::time_point> due;  // none while there is nothing to tell
    while (!_isEnding) {
        pollfd readable{_socket.native_handle(), POLLIN, 0};
        const auto left = due ? std::chrono::ceil<std::chrono::milliseconds>(*due - Clock::now()).count() : 200;
        if (poll(&readable, 1, static_cast<int>(std::max<long>(left, 0))) > 0) Receive();
        if (!due && !_freshRooms.empty()) due = Clock::now() + std::chrono::milliseconds(kGatheredFor);
        if (due && Clock::now() >= *due) {
            Tell();
            due.reset();
        }
    }
}

void PositionRelay::Receive() {
    static constexpr std::size_t kAtOnce = 64;
    std::array<std::array<std::uint8_t, PositionRecord::kSize * 8 + 1>, kAtOnce> bytes;
    std::array<Address, kAtOnce> senders;
    std::array<iovec, kAtOnce> parts;
    std::array<mmsghdr, kAtOnce> messages{};
    for (std::size_t i = 0; i < kAtOnce; ++i) {
        parts[i] = {bytes[i].data(), bytes[i].size()};
        messages[i].msg_hdr = {senders[i].data(), static_cast<socklen_t>(senders[i].capacity()), &parts[i], 1, nullptr, 0, 0};
    }
    const int count = recvmmsg(_socket.native_handle(), messages.data(), kAtOnce, MSG_DONTWAIT, nullptr);
    std::scoped_lock lock(_mutex);
    for (std::size_t i = 0; std::cmp_less(i, count); ++i) Hear({bytes[i].data(), messages[i].msg_len}, senders[i]);
}

void PositionRelay::Hear(std::span<const std::uint8_t> datagram, const Address& from) {
    if (datagram.size() % PositionRecord::kSize != 0) return;
    for (; !datagram.empty(); datagram = datagram.subspan(PositionRecord::kSize)) {
        const PositionRecord record = PositionRecord::Read(datagram.first<PositionRecord::kSize>());
        const auto found = _walkers.find(record.id);
        if (found == _walkers.end()) continue;
        Walker& walker = found->second;
        if (!walker.allowance.Take()) continue;
        walker.address = from;
        walker.last = record;
        walker.last->id = walker.playerId;
        if (!std::exchange(walker.isFresh, true)) _freshRooms.push_back(walker.room);
    }
}

void PositionRelay::Tell() {
    struct Letter {
        Address to;
        std::vector<std::uint8_t> bytes;
    };
    std::vector<Letter> letters;
    {
        std::scoped_lock lock(_mutex);
        std::ranges::sort(_freshRooms);
        const auto doubles = std::ranges::unique(_freshRooms);
        _freshRooms.erase(doubles.begin(), doubles.end());
        for (const int number : _freshRooms) {
            const auto room = _rooms.find(number);
            if (room == _rooms.end()) continue;
            std::vector<std::pair<const Guid*, std::array<std::uint8_t, PositionRecord::kSize>>> news;
            for (const Guid& id : room->second) {
                Walker& walker = _walkers[id];
                if (std::exchange(walker.isFresh, false)) news.emplace_back(&id, walker.last->Write());
            }
            for (const Guid& id : room->second) {
                const Walker& walker = _walkers[id];
                if (walker.address.port() == 0) continue;
                Letter letter{walker.address, {}};
                for (const auto& [sender, bytes] : news)
                    if (sender != &id) letter.bytes.insert(letter.bytes.end(), bytes.begin(), bytes.end());
                if (!letter.bytes.empty()) letters.push_back(std::move(letter));
            }
        }
        _freshRooms.clear();
    }
    std::vector<iovec> parts(letters.size());
    std::vector<mmsghdr> messages(letters.size());
    for (std::size_t i = 0; i < letters.size(); ++i) {
        parts[i] = {letters[i].bytes.data(), letters[i].bytes.size()};
        messages[i].msg_hdr = {letters[i].to.data(), static_cast<socklen_t>(letters[i].to.size()), &parts[i], 1, nullptr, 0, 0};
    }
    for (std::size_t sent = 0; sent < messages.size();) {
        const int now = sendmmsg(_socket.native_handle(), &messages[sent], static_cast<unsigned>(messages.size() - sent), 0);
        sent += static_cast<std::size_t>(std::max(now, 1));  // one that can't be sent is left out
    }
}
