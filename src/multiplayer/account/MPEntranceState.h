#pragma once

#include "app/MPSharedStateInfo.h"
#include "app/PlainState.h"
#include "net/NetworkSessionAPI.h"

enum class eJoinError;

// What the screens before an online world share: the way in with the account that is stored, and the way back. Whatever
// goes wrong is told, and the player can go on from there.
class MPEntranceState : public PlainState {
public:
    void AddEvents() override;

protected:
    // Signs in and joins the world.
    void Enter(const std::string& worldId);
    // Joins the world; the player is signed in.
    void Join(const std::string& worldId);
    // To the campaign, if the player came from there, else to the main menu.
    void Leave();
    static MPEntranceInfo& info();

    virtual void ShowConnecting() = 0;
    virtual void ShowFailure(eNetSessionConnectError error, const std::string& text) = 0;

private:
    void ConnectHandler(eNetSessionConnectError error);
    void JoinHandler(eJoinError error, std::string worldId);
    static bool PrepareLessons();
    void DisconnectedHandler(eNetSessionDisconnectType type);
    // A server may be silent for long. No button can be pressed meanwhile, but the key leads back.
    void BackKeyHandler();
    void Fail(eNetSessionConnectError error, const std::string& text);

    std::string _worldId;
    bool _isEntering = false;  // what comes after a failure was told says nothing new
};
