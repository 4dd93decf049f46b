/*
 * Splits each packet into records, sends those with the player's own id back through the sender,
 * and tells listeners of the others' places, dropping late and repeated ones by their sequence
 * number.
 */
#include "net/UdpRoomReceiver.h"

#include "engine/core/SceneObject.h"
#include "net/NetworkPlayerAPI.h"
#include "net/UdpChannel.h"
#include "net/UdpNodeSender.h"
#include "net/wire/StepHistory.h"

void UdpRoomReceiver::OnCreate() {
    _udpChannel.PacketReceivedEvent.Add(this, &UdpRoomReceiver::PacketReceivedHandler);
}

void UdpRoomReceiver::PacketReceivedHandler(std::span<const std::uint8_t> packet) {
    // A packet that isn't a whole number of records is dropped entirely.
    if (packet.size() % PositionRecord::kSize != 0) return;
    for (; !packet.empty(); packet = packet.subspan(PositionRecord::kSize))
        Receive(PositionRecord::Read(packet.first<PositionRecord::kSize>()));
}

// Numbers go round: the shorter way tells which is newer.
static bool IsNewer(int number, int last) { return number > last ? number - last <= 127 : last - number >= 128; }

void UdpRoomReceiver::Receive(const PositionRecord& record) {
    const std::string playerId = GuidText(record.id);
    const auto& player = object().Get<NetworkPlayerAPI>()->data;
    if (player && player->netId == playerId) return _sender.SendBack(record);
    // Comes before the number is kept, so that a player nobody listened for still counts as first
    // later.
    if (!NodePlacementReceivedEvent.HasListeners()) return;
    const auto [last, isFirst] = _lastSeqNum.try_emplace(playerId, record.sequence);
    // After 250, 3 is newer (247 back is at least 128), while 250 again isn't (0 back).
    if (!isFirst && !IsNewer(record.sequence, last->second)) return;
    last->second = record.sequence;
    const MPNodePlacementData place(record.cell, record.facing, StepHistory::CellsBefore(record.cell, record.steps));
    NodePlacementReceivedEvent(playerId, place, isFirst);
}
