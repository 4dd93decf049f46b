/*
 * Builds the parts of the network client on one object and passes the session's connects and
 * disconnects on to them. It also starts the player's own server where no other is named, and can
 * get a new account key from it. FindGameServer must finish before the first request to the game
 * server, since it sets the address.
 */
#include "net/NetworkController.h"

#include "engine/core/Engine.h"
#include "net/NetworkArenaAPI.h"
#include "net/NetworkBattleAPI.h"
#include "net/NetworkBattleInviteAPI.h"
#include "net/NetworkDefs.h"
#include "net/NetworkFriendAPI.h"
#include "net/NetworkGeneralAPI.h"
#include "net/NetworkHTTP.h"
#include "net/NetworkMovingKibbosAPI.h"
#include "net/NetworkPlayerAPI.h"
#include "net/NetworkPromotionAPI.h"
#include "net/NetworkRaidAPI.h"
#include "net/NetworkRoomAPI.h"
#include "net/NetworkZoraSaleAPI.h"
#include "platform/OwnServer.h"
#include "profile/SaveDataController.h"

// Connected() and Disconnected() reach the parts in this order.
void NetworkController::OnCreate() {
    // Comes first because the other parts take a reference to it.
    http = &object().Add<NetworkHTTP>(_client);
    session = &object().Add<NetworkSessionAPI>(*http);
    player = &object().Add<NetworkPlayerAPI>(*http);
    friends = &object().Add<NetworkFriendAPI>(*http);
    room = &object().Add<NetworkRoomAPI>(*http);
    battle = &object().Add<NetworkBattleAPI>(*http);
    battleInvite = &object().Add<NetworkBattleInviteAPI>(*http);
    arena = &object().Add<NetworkArenaAPI>(*http);
    raid = &object().Add<NetworkRaidAPI>(*http);
    zoraSale = &object().Add<NetworkZoraSaleAPI>(*http);
    movingKibbos = &object().Add<NetworkMovingKibbosAPI>(*http);
    general = &object().Add<NetworkGeneralAPI>(*http);
    promotion = &object().Add<NetworkPromotionAPI>(*http);
    session->ConnectedEvent.Add(this, &NetworkController::NetSessionConnectedHandler);
    session->DisconnectedEvent.Add(this, &NetworkController::NetSessionDisconnectedHandler);
}

Steps NetworkController::FindGameServer() {
    _client.StartAfresh();
    if (!_ownServer || !NetworkDefs::servers.isOwnGame) co_return;
    _ownServer->Start();
    const double latest = Engine::Get().clock.realTime + kLongestStart;
    // Waits until the start has succeeded or failed, but no longer than kLongestStart, so a
    // hanging server can't block the sign-in.
    co_await Until([this, latest] {
        return !_ownServer->IsStarting() || Engine::Get().clock.realTime > latest;
    });
    NetworkDefs::servers.game = _ownServer->address();
    if (_ownServer->TakeRestored()) SaveDataController::Get().Report(eSaveProblem::RESTORED);
}

std::string NetworkController::ownServerProblem() const {
    // A problem of the own server is kept quiet while another one is in use.
    return _ownServer && NetworkDefs::servers.isOwnGame ? _ownServer->problem() : "";
}

Steps NetworkController::RenewKey(Reply<eNewKey> reply) {
    if (!_ownServer || !NetworkDefs::servers.isOwnGame) co_return reply(eNewKey::NONE);
    co_await FindGameServer();
    SaveDataController& saved = SaveDataController::Get();
    // No value means the server can't be asked now and gives LATER; an empty text means it has no
    // key for this account and gives NONE.
    const auto key = _ownServer->NewKeyFor(saved.multiplayer.userID.value_or(""));
    if (!key || key->empty()) co_return reply(key ? eNewKey::NONE : eNewKey::LATER);
    saved.TakeKey(*key);
    // Saved before the reply, so the new key is on disk when the caller goes on.
    saved.Save(eSaveDataType::MULTIPLAYER);
    reply(eNewKey::MADE);
}

void NetworkController::NetSessionConnectedHandler() {
    for (INetworkConnected* part : object().GetAllInChildren<INetworkConnected>()) part->Connected();
}

void NetworkController::NetSessionDisconnectedHandler(eNetSessionDisconnectType) {
    for (INetworkDisconnected* part : object().GetAllInChildren<INetworkDisconnected>()) part->Disconnected();
}
