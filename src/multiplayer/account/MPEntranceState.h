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
    // The server may be away for a moment: does that again, ever more slowly, for as long as nobody answers. After a
    // minute the player reads why.
    void Knock(std::function<void()> knock);
    void KnockAgain(eNetSessionConnectError error, std::string text);
    // To the campaign, if the player came from there, else to the main menu.
    void Leave();
    static MPEntranceInfo& info();
    bool isEntering() const { return _isEntering; }

    // Where it takes long, there is a reason to tell.
    virtual void ShowConnecting(const std::string& why) = 0;
    virtual void ShowFailure(eNetSessionConnectError error, const std::string& text) = 0;

private:
    void Connect();
    void ConnectHandler(eNetSessionConnectError error);
    void JoinHandler(eJoinError error, std::string worldId);
    static bool PrepareLessons();
    void DisconnectedHandler(eNetSessionDisconnectType type);
    Steps WaitToKnock(eNetSessionConnectError error, std::string text);
    void Fail(eNetSessionConnectError error, const std::string& text);

    static constexpr double kPatience = 60, kFirstPause = .5, kMoment = 1;  // seconds

    std::string _worldId;
    std::function<void()> _knock;
    Running _pause;
    double _pauseTime = 0, _knocksUntil = 0;  // by the real time
    bool _isEntering = false;  // what comes after a failure was told says nothing new
};
