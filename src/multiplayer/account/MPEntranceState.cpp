/*
 * Leads a player with a stored account into an online world: Enter knocks, Connect signs in, Join
 * asks for the world, and JoinHandler opens the next state. While the server is silent,
 * WaitToKnock repeats the stored knock at growing intervals until the time is up. _isEntering is
 * the gate for late answers: the connect and join handlers do nothing once it is false.
 */
#include "multiplayer/account/MPEntranceState.h"

#include "app/App.h"
#include "app/GameDefs.h"
#include "app/StateController.h"
#include "content/multiplayer/MPBattleTurnOpponentData.h"
#include "content/text/MPTextDefs.h"
#include "engine/core/Engine.h"
#include "engine/core/Format.h"
#include "multiplayer/account/ServerTrouble.h"
#include "net/NetworkController.h"
#include "net/NetworkPlayerAPI.h"
#include "net/NetworkRoomAPI.h"
#include "profile/SaveDataController.h"

void MPEntranceState::AddEvents() {
    Listen(App::net->session->DisconnectedEvent, &MPEntranceState::DisconnectedHandler);
}

MPEntranceInfo& MPEntranceState::info() {
    // Created on first use, so callers get a valid reference without asking.
    auto& info = MPSharedStateInfo::entranceInfo;
    if (!info) info = std::make_shared<MPEntranceInfo>();
    return *info;
}

void MPEntranceState::Enter(const std::string& worldId) {
    _worldId = worldId;
    Knock([this] { Connect(); });
}

void MPEntranceState::Knock(std::function<void()> knock) {
    // A wait left over from an earlier try would otherwise call the new knock a second time.
    _pause.Stop();
    _pauseTime = kFirstPause;
    _knocksUntil = Engine::Get().clock.realTime + kPatience;
    _isEntering = true;
    _knock = std::move(knock);
    ShowConnecting("");
    _knock();
}

void MPEntranceState::KnockAgain(eNetSessionConnectError error, std::string text) {
    // One wait at a time: a failed try may be reported both by its answer and by the end of the
    // session, and the second report is dropped.
    if (!_pause) _pause = Start(WaitToKnock(error, std::move(text)));
}

Steps MPEntranceState::WaitToKnock(eNetSessionConnectError error, std::string text) {
    static constexpr double kEverMoreSlowly = 1.5;
    // The pauses last .5, .75, 1.125 seconds and so on. If every try failed at once, ten of them
    // would fit, 56.7 seconds together; the next, of 28.8, is longer than the 3.3 left, so the
    // failure is told without waiting for it.
    const double pause = std::exchange(_pauseTime, _pauseTime * kEverMoreSlowly);
    const double left = _knocksUntil - Engine::Get().clock.realTime;
    if (pause > left) co_return Fail(error, text);
    // The reason shows only once more than a second has gone by since the first knock, so a short
    // hiccup passes without a word.
    if (left < kPatience - kMoment) ShowConnecting(text);
    co_await RealSeconds(pause);
    // The player may have left during the pause.
    if (_isEntering) _knock();
}

void MPEntranceState::Connect() {
    const SaveDataController& saved = *App::saveData;
    App::net->session->Connect(saved.multiplayer.secretID.value_or(""), saved.settings.clientUserId,
                               {this, &MPEntranceState::ConnectHandler});
}

void MPEntranceState::ConnectHandler(eNetSessionConnectError error) {
    using enum eNetSessionConnectError;
    if (!_isEntering) return;
    if (error == NONE) return Join(_worldId);
    std::string text = ServerTrouble::InWords();
    if (error == GET_PLAYER_DATA_ERROR) text = MPTextDefs::MP_REGISTER_GET_PLAYER_ERROR().value_or("");
    else if (text.empty()) text = Format(MPTextDefs::MP_REGISTER_CONNECT_ERROR(), NameOf(error));
    // Only these count as nobody answering. Any other error is an answer, and asking again isn't
    // tried.
    const bool isSilence = error == NO_RESPONSE || error == UNKNOWN || error == SESSION_START_TIMEOUT;
    if (isSilence && ServerTrouble::MayPass()) KnockAgain(error, std::move(text));
    else Fail(error, text);
}

void MPEntranceState::Join(const std::string& worldId) {
    // Set here too, because a state may call Join directly, without a knock before it.
    _isEntering = true;
    ShowConnecting("");
    App::net->room->Join(worldId, {this, &MPEntranceState::JoinHandler});
}

void MPEntranceState::JoinHandler(eJoinError error, std::string worldId) {
    if (!_isEntering) return;
    if (error != eJoinError::NONE) {
        const std::string why = error == eJoinError::NO_RESPONSE ? ServerTrouble::InWords() : "";
        return Fail({}, why.empty() ? Format(MPTextDefs::MP_REGISTER_JOIN_ROOM_ERROR(), NameOf(error)) : why);
    }
    // From here on the way in is over: with the redirect set, DisconnectedHandler leaves the end
    // of the session to others.
    _isEntering = false;
    App::net->player->data->placementData.walkIn = true;
    App::redirectOnMPSessionDisconnect = true;
    // Has to be filled before PrepareLessons, which takes the world's id from it.
    MPSharedStateInfo::worldInfo = std::make_shared<MPWorldInfo>();
    MPSharedStateInfo::worldInfo->worldId = std::move(worldId);
    App::states->ChangeTo(PrepareLessons() ? "MPLearnAttacksState" : "MPWorldState");
}

// The game may have ended while a Kibbo waited to learn something.
bool MPEntranceState::PrepareLessons() {
    // A text that is missing or can't be parsed means no lessons, and the player goes straight to
    // the world.
    const auto lessons = Json::TryParse(App::saveData->multiplayer.attacksToLearn.value_or(""));
    if (!lessons) return false;
    auto& info = MPSharedStateInfo::learnAttacksInfo = std::make_shared<MPLearnAttacksInfo>(eStateOrigin::NONE);
    info->backgroundId = MPSharedStateInfo::worldInfo->worldId;
    info->attacksToLearnData = std::make_shared<MPAttacksToLearnData>(*lessons);
    return true;
}

void MPEntranceState::DisconnectedHandler(eNetSessionDisconnectType type) {
    // Signing in ends an older session first, and from the world's door on the app leads back here.
    if (type == eNetSessionDisconnectType::PRE_CONNECT || App::redirectOnMPSessionDisconnect) return;
    const std::string text = Format(MPTextDefs::MP_REGISTER_CONNECT_ERROR(), NameOf(type));
    // A connection lost on the way in repeats the whole knock, even if it broke while joining.
    // Without a stored knock there is nothing to repeat, and a session taken over elsewhere isn't
    // fetched back.
    if (_isEntering && _knock && type != eNetSessionDisconnectType::TAKEN_OVER) KnockAgain({}, text);
    else Fail({}, text);
}

void MPEntranceState::Fail(eNetSessionConnectError error, const std::string& text) {
    _isEntering = false;
    // Otherwise a wait still running could go on behind the message.
    _pause.Stop();
    ShowFailure(error, text);
}

void MPEntranceState::Leave() {
    const bool toCampaign = info().returnToSinglePlayer;
    _isEntering = false;
    RemoveEvents();  // the end of the session is no news to somebody who leaves
    App::net->session->Disconnect(eNetSessionDisconnectType::USER_QUIT);
    if (toCampaign) GameDefs::GoToGameMode(eGameMode::CAMPAIGN);
    else App::states->ChangeTo("MainMenuState");
}
