/*
 * Sends the player's cell, with the recent steps, as numbered records, and returns the server's
 * proofs under the player's own id.
 */
#include "net/UdpNodeSender.h"

#include "net/UdpChannel.h"

void UdpNodeSender::SendPosition(Coord coord, eDirection direction, bool snap) {
    if (snap) _positionHistory.Restart();
    else _positionHistory.MoveTo(coord);
    const auto id = ReadGuid(senderId);
    if (id) _udpChannel.Send(PositionRecord{*id, _seqNum, coord, _positionHistory.bits(), direction}.Write());
    // Counts unsent records too; 0 follows 255.
    ++_seqNum;
}

void UdpNodeSender::SendBack(PositionRecord proof) {
    const auto id = ReadGuid(senderId);
    if (!id) return;
    proof.id = *id;
    _udpChannel.Send(proof.Write());
}
