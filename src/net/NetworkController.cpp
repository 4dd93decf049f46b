#include "net/NetworkController.h"

#include "engine/core/SceneObject.h"
#include "net/NetworkFriendAPI.h"
#include "net/NetworkGeneralAPI.h"
#include "net/NetworkHTTP.h"
#include "net/NetworkPlayerAPI.h"
#include "net/NetworkPromotionAPI.h"
#include "net/NetworkRoomAPI.h"

// Connected() and Disconnected() reach the parts in this order.
void NetworkController::OnCreate() {
    http = &object().Add<NetworkHTTP>(_client);
    session = &object().Add<NetworkSessionAPI>(*http);
    player = &object().Add<NetworkPlayerAPI>(*http);
    friends = &object().Add<NetworkFriendAPI>(*http);
    room = &object().Add<NetworkRoomAPI>(*http);
    general = &object().Add<NetworkGeneralAPI>(*http);
    promotion = &object().Add<NetworkPromotionAPI>(*http);
    session->ConnectedEvent.Add(this, &NetworkController::NetSessionConnectedHandler);
    session->DisconnectedEvent.Add(this, &NetworkController::NetSessionDisconnectedHandler);
}

void NetworkController::NetSessionConnectedHandler() {
    for (INetworkConnected* part : object().GetAllInChildren<INetworkConnected>()) part->Connected();
}

void NetworkController::NetSessionDisconnectedHandler(eNetSessionDisconnectType) {
    for (INetworkDisconnected* part : object().GetAllInChildren<INetworkDisconnected>()) part->Disconnected();
}
