#pragma once

#include "engine/core/Component.h"
#include "platform/UdpSocket.h"

enum class eUdpChannelState { CLOSED, OPEN };

// Datagrams to and from one server, handed over once a frame.
class UdpChannel : public Component {
public:
    Event<std::span<const std::uint8_t>> PacketReceivedEvent;

    eUdpChannelState state() const { return _udpClient ? eUdpChannelState::OPEN : eUdpChannelState::CLOSED; }
    int port() const { return _port; }  // at the server
    void Open(const std::string& host, int receivePort) {
        _port = receivePort;
        _udpClient.emplace(host, receivePort);
    }
    void Close() { _udpClient.reset(); }
    void Send(std::span<const std::uint8_t> bytes) {
        if (_udpClient) _udpClient->Send(bytes);
    }

    void OnUpdate() override {
        while (_udpClient) {
            const auto packet = _udpClient->Receive();
            if (packet.empty()) return;
            // Whoever hears it may close the channel.
            const std::vector<std::uint8_t> kept(packet.begin(), packet.end());
            PacketReceivedEvent(kept);
        }
    }

private:
    std::optional<UdpSocket> _udpClient;
    int _port = 0;
};
