#pragma once

#include "engine/core/Component.h"
#include "net/wire/PositionRecord.h"
#include "net/wire/StepHistory.h"

class UdpChannel;

// Tells the others in the room where the player is.
class UdpNodeSender : public Component {
public:
    explicit UdpNodeSender(UdpChannel& channel) : _udpChannel(channel) {}

    std::string senderId;  // by which the server knows the player in datagrams

    // `snap`: the player was put there and didn't walk.
    void SendPosition(Coord coord, eDirection direction, bool snap);
    // What the server wants to have back, to be sure that the player is at this address.
    void SendBack(PositionRecord proof);

private:
    UdpChannel& _udpChannel;
    std::uint8_t _seqNum = 0;
    StepHistory _positionHistory;
};
