/*
 * Takes in position records over UDP, keeps the latest place of each walker and passes it on to
 * the others in the room. One thread does it all: Work polls, Receive reads a batch, Hear sorts it
 * into the walkers, and Tell sends what has gathered. Enter, Leave and LastOf may be called from
 * other threads, so the walkers and rooms are touched only under the mutex. An address that hasn't
 * returned its proof gets a datagram only when it is owed one.
 */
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
    // Makes the system attach to each datagram the address it was sent to. Without it the control
    // data would lack what Tell needs to answer from there.
    const int toldWhere = 1;
    const bool isNew = address.address().is_v6();
    setsockopt(_socket.native_handle(), isNew ? IPPROTO_IPV6 : IPPROTO_IP, isNew ? IPV6_RECVPKTINFO : IP_PKTINFO, &toldWhere,
               sizeof toldWhere);
    // Started last, since Work uses the socket and the other members at once.
    _thread = std::thread([this] { Work(); });
}

PositionRelay::~PositionRelay() {
    // Work looks at this once a turn, and an idle poll lasts 200 ms, so the join waits about that
    // long at most.
    _isEnding = true;
    _thread.join();
}

std::size_t PositionRelay::GuidHash::operator()(const Guid& guid) const {
    std::size_t hash;  // random already
    std::memcpy(&hash, guid.data(), sizeof hash);
    return hash;
}

void PositionRelay::Enter(const Guid& udpId, const Guid& playerId, int room, Coord size) {
    std::scoped_lock lock(_mutex);
    // Starts with no address and no proof. The id must be new: entering it twice would list it
    // twice in the room.
    _walkers[udpId] = {.playerId = playerId, .room = room, .size = size};
    _rooms[room].push_back(udpId);
}

void PositionRelay::Leave(const Guid& udpId) {
    std::scoped_lock lock(_mutex);
    const auto walker = _walkers.find(udpId);
    if (walker == _walkers.end()) return;
    const auto room = _rooms.find(walker->second.room);
    std::erase(room->second, udpId);
    // The number may still stand in _freshRooms, which is why Tell skips rooms it can't find.
    if (room->second.empty()) _rooms.erase(room);
    _walkers.erase(walker);
}

std::optional<PositionRelay::Sighting> PositionRelay::LastOf(const Guid& udpId) const {
    std::scoped_lock lock(_mutex);
    const auto walker = _walkers.find(udpId);
    // Empty also for a player who has entered but sent no place yet; proofs don't count as one.
    if (walker == _walkers.end() || !walker->second.last) return {};
    return Sighting{walker->second.last->cell, walker->second.heard};
}

void PositionRelay::Work() {
    std::optional<Clock::time_point> due;  // none while there is nothing to tell
    while (!_isEnding) {
        pollfd readable{_socket.native_handle(), POLLIN, 0};
        // Rounded up, so that 0.4 ms left means a wait of 1 ms and not a busy loop of polls with
        // 0.
        const auto left = due ? std::chrono::ceil<std::chrono::milliseconds>(*due - Clock::now()).count() : 200;
        // A negative timeout would make poll wait without end, so an overdue time becomes 0.
        if (poll(&readable, 1, static_cast<int>(std::max<long>(left, 0))) > 0) Receive();
        // Set by the first news and not moved by later ones: records at 0 and 30 ms both go out at
        // about 50.
        if (!due && !_freshRooms.empty()) due = Clock::now() + std::chrono::milliseconds(kGatheredFor);
        if (due && Clock::now() >= *due) {
            Tell();
            due.reset();
        }
    }
}

// The way back is the system's choice, only the address isn't.
static void LeaveInterfaceOpen(msghdr& message) {
    for (cmsghdr* part = CMSG_FIRSTHDR(&message); part; part = CMSG_NXTHDR(&message, part)) {
        if (part->cmsg_level == IPPROTO_IPV6 && part->cmsg_type == IPV6_PKTINFO)
            reinterpret_cast<in6_pktinfo*>(CMSG_DATA(part))->ipi6_ifindex = 0;
        if (part->cmsg_level == IPPROTO_IP && part->cmsg_type == IP_PKTINFO)
            reinterpret_cast<in_pktinfo*>(CMSG_DATA(part))->ipi_ifindex = 0;
    }
}

void PositionRelay::Receive() {
    static constexpr std::size_t kAtOnce = 64;
    // The extra byte shows up datagrams longer than eight records: cut off there, their size is no
    // multiple of a record and Hear drops them.
    std::array<std::array<std::uint8_t, PositionRecord::kSize * 8 + 1>, kAtOnce> bytes;
    std::array<Address, kAtOnce> senders;
    std::array<Arrival, kAtOnce> arrivals;
    std::array<iovec, kAtOnce> parts;
    std::array<mmsghdr, kAtOnce> messages{};
    for (std::size_t i = 0; i < kAtOnce; ++i) {
        parts[i] = {bytes[i].data(), bytes[i].size()};
        messages[i].msg_hdr = {senders[i].data(),          static_cast<socklen_t>(senders[i].capacity()), &parts[i], 1,
                               arrivals[i].control.data(), arrivals[i].control.size(),                    0};
    }
    // Takes what is there without waiting for 64. On failure the count is -1, which cmp_less
    // compares as negative, so the loop doesn't run.
    const int count = recvmmsg(_socket.native_handle(), messages.data(), kAtOnce, MSG_DONTWAIT, nullptr);
    std::scoped_lock lock(_mutex);
    for (std::size_t i = 0; std::cmp_less(i, count); ++i) {
        LeaveInterfaceOpen(messages[i].msg_hdr);
        arrivals[i].size = messages[i].msg_hdr.msg_controllen;
        Hear({bytes[i].data(), messages[i].msg_len}, senders[i], arrivals[i]);
    }
}

// It has the player's own id, for which games have no other use.
PositionRecord PositionRelay::NewProof(const Guid& playerId) {
    const auto number = [this](unsigned limit) { return static_cast<int>(_chance() % limit); };
    const auto byte = [&] { return static_cast<std::uint8_t>(number(1 << 8)); };
    return {playerId, byte(), {number(1 << 16), number(1 << 16)}, {byte(), static_cast<std::uint8_t>(0xf0 | byte())}};
}

void PositionRelay::Hear(std::span<const std::uint8_t> datagram, const Address& from, const Arrival& arrival) {
    if (datagram.size() % PositionRecord::kSize != 0) return;
    for (; !datagram.empty(); datagram = datagram.subspan(PositionRecord::kSize)) {
        const PositionRecord record = PositionRecord::Read(datagram.first<PositionRecord::kSize>());
        const auto found = _walkers.find(record.id);
        if (found == _walkers.end()) continue;
        Walker& walker = found->second;
        const bool isPlace = record.cell.x < walker.size.x && record.cell.z < walker.size.z;
        // Take comes first, so a record that is then dropped uses up allowance too.
        if (!walker.allowance.Take() || (!isPlace && !record.IsProof())) continue;
        Line& line = walker.line;
        // A new address replaces the whole line, so it is unproven, is owed nothing and gets a
        // proof of its own.
        if (line.address != from) line = {.address = from, .proof = NewProof(walker.playerId)};
        line.arrival = arrival;
        PositionRecord told = record;
        // The others see the player's id, never the one used for sending. The proof was made with
        // the player's id as well, so the two can be compared below.
        told.id = walker.playerId;
        if (record.IsProof()) {  // maybe of a former address, or once more
            line.isProven = line.isProven || told.Write() == line.proof.Write();
            continue;
        }
        // Only a flag: three records within one gathering still earn a single answer.
        line.isOwed = true;
        walker.last = told;
        walker.heard = PlayTime::Now();
        // A room is listed once for each walker that turns fresh, so it can stand there several
        // times until Tell sorts that out.
        if (!std::exchange(walker.isFresh, true)) _freshRooms.push_back(walker.room);
    }
}

void PositionRelay::Tell() {
    struct Letter {
        Address to;
        Arrival from;
        std::vector<std::uint8_t> bytes;
    };
    std::vector<Letter> letters;
    {
        std::scoped_lock lock(_mutex);
        // unique drops only neighbours, so 7, 3, 7 must first become 3, 7, 7.
        std::ranges::sort(_freshRooms);
        const auto doubles = std::ranges::unique(_freshRooms);
        _freshRooms.erase(doubles.begin(), doubles.end());
        for (const int number : _freshRooms) {
            const auto room = _rooms.find(number);
            if (room == _rooms.end()) continue;
            std::vector<std::pair<const Guid*, std::array<std::uint8_t, PositionRecord::kSize>>> news;
            for (const Guid& id : room->second) {
                Walker& walker = _walkers[id];
                // last is set whenever isFresh is, so it can be read unchecked.
                if (std::exchange(walker.isFresh, false)) news.emplace_back(&id, walker.last->Write());
            }
            for (const Guid& id : room->second) {
                Line& line = _walkers[id].line;
                // A proven line passes without touching isOwed; an unproven one spends its answer
                // here. Who has never sent anything is neither, and has no address to write to.
                if (!line.isProven && !std::exchange(line.isOwed, false)) continue;
                Letter letter{line.address, line.arrival, {}};
                if (!line.isProven) std::ranges::copy(line.proof.Write(), std::back_inserter(letter.bytes));
                for (const auto& [sender, bytes] : news)
                    if (sender != &id) letter.bytes.insert(letter.bytes.end(), bytes.begin(), bytes.end());
                // Empty for a proven player when the only news is their own.
                if (!letter.bytes.empty()) letters.push_back(std::move(letter));
            }
        }
        _freshRooms.clear();
    }
    // The letters hold copies, so sending needs no lock. Both lists get their full size first,
    // because the messages point into the parts.
    std::vector<iovec> parts(letters.size());
    std::vector<mmsghdr> messages(letters.size());
    for (std::size_t i = 0; i < letters.size(); ++i) {
        parts[i] = {letters[i].bytes.data(), letters[i].bytes.size()};
        Letter& letter = letters[i];
        messages[i].msg_hdr = {letter.to.data(),           static_cast<socklen_t>(letter.to.size()), &parts[i], 1,
                               letter.from.control.data(), letter.from.size,                         0};
    }
    for (std::size_t sent = 0; sent < messages.size();) {
        const int now = sendmmsg(_socket.native_handle(), &messages[sent], static_cast<unsigned>(messages.size() - sent), 0);
        // With five messages of which the second fails, the calls return 1, -1 and 3: the failed
        // one is stepped over and the loop still ends.
        sent += static_cast<std::size_t>(std::max(now, 1));  // one that can't be sent is left out
    }
}
