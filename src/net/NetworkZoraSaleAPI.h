#pragma once

#include "content/multiplayer/MPZoraSaleData.h"
#include "engine/core/Component.h"
#include "engine/core/Event.h"
#include "net/INetworkSession.h"
#include "net/wire/ZoraSale.h"

class NetworkHTTP;
class NetworkPlayerAPI;
class NetworkRoomAPI;
class NetworkSessionAPI;

enum class eZoraSaleError { UNKOWN, NOT_ENOUGH_COUPONS, NOT_ENOUGH_COINS, NONE };

// The sale that a host holds in one of the worlds. Each is among the room's limited-time events, too, whose events tell
// of its changes.
class NetworkZoraSaleAPI : public Component, public INetworkConnected, public INetworkDisconnected {
public:
    using Sale = std::shared_ptr<MPZoraSaleData>;

    explicit NetworkZoraSaleAPI(NetworkHTTP& http) : _http(http) {}

    std::vector<Sale> activeZoraSales;

    void RequestListOfZoraSales();
    void RequestPurchaseItem(const Sale& sale, const MPZoraSaleData::ZoraSaleItem& item,
                             Callback<eZoraSaleError> callback = {});
    // The reward screen's arguments are there when the callback hears of it.
    void RequestPurchasePack(const Sale& sale, Callback<eZoraSaleError> callback = {});
    // The battle begins by itself, if the host agrees.
    void RequestQuennaBattle(const Sale& sale);

    void OnCreate() override;
    void Connected() override;
    void Disconnected() override;

private:
    Sale UpdateOrAddZoraSale(const Json::Value& told);
    void BuildUpHandler(const Json::Value& told);
    void ChangeHandler(const Json::Value& told);

    NetworkHTTP& _http;
    NetworkPlayerAPI* _player = nullptr;
    NetworkRoomAPI* _room = nullptr;
    NetworkSessionAPI* _session = nullptr;
};
