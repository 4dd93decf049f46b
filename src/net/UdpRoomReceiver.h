#pragma once

#include "content/multiplayer/MPNodePlacementData.h"
#include "engine/core/Component.h"
#include "net/wire/PositionRecord.h"

class UdpChannel;
class UdpNodeSender;

// Hears where the others in the room are. Datagrams may get lost, come twice or out of order.
class UdpRoomReceiver : public Component {
public:
    UdpRoomReceiver(UdpChannel& channel, UdpNodeSender& sender) : _udpChannel(channel), _sender(sender) {}

    // Who it is and where, and whether they are heard for the first time and may not know yet where the player is.
    Event<std::string, MPNodePlacementData, bool> NodePlacementReceivedEvent;

    void ClearLastSeqNumDict() { _lastSeqNum.clear(); }
    void Forget(const std::string& playerId) { _lastSeqNum.erase(playerId); }

    void OnCreate() override;

private:
    void PacketReceivedHandler(std::span<const std::uint8_t> packet);
    void Receive(const PositionRecord& record);

    UdpChannel& _udpChannel;
    UdpNodeSender& _sender;
    std::map<std::string, std::uint8_t> _lastSeqNum;  // by player id
};
