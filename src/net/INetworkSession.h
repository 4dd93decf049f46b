#pragma once

// Parts of the network client that follow the multiplayer session.
class INetworkConnected {
public:
    virtual ~INetworkConnected() = default;
    virtual void Connected() = 0;  // start to listen to pushed events
};

class INetworkDisconnected {
public:
    virtual ~INetworkDisconnected() = default;
    virtual void Disconnected() = 0;  // stop listening, and forget what belonged to the session
};
