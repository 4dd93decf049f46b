/*
 * Adds the online buttons to the base pause menu and turns presses into events for the state that
 * owns it. The setters only show what they are told; the counts and the moment for the arrow come
 * from outside.
 */
#include "multiplayer/account/MPPauseUI.h"

#include "app/App.h"
#include "content/text/MPTextDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "profile/SaveDataController.h"
#include "ui/FTUE.h"
#include "ui/PipUI.h"
#include "ui/TutorialTipArrowUI.h"

REGISTER_COMPONENT(MPPauseUI);

void MPPauseUI::LateAwake() {
    PauseUIBase::LateAwake();
    AddButton("FriendsBtn", FriendsPressedEvent, TextDefs::PAUSE_MENU_BTN_FRIENDS);
    AddButton("ChallengesBtn", ChallengePressedEvent, TextDefs::PAUSE_MENU_BTN_CHALLENGES);
    AddButton("SinglePlayerBtn", SinglePlayerPressedEvent, TextDefs::GAME_MODE_CAMPAIGN_TITLE);
    AddButton("ArenaModeBtn", ArenaModePressedEvent, TextDefs::PAUSE_MENU_BTN_ARENA);
}

void MPPauseUI::SetLabels() {
    PauseUIBase::SetLabels();
    // The greeting is translated text as well, so it is formed again with the labels.
    Greet();
}

void MPPauseUI::Greet() {
    ShowLine(Format(MPTextDefs::MP_PAUSE_NOTIFICATION_DEFAULT(), App::saveData->multiplayer.username));
}

void MPPauseUI::SetUp() {
    Greet();
    // Nothing shows until the server's answer brings the real count.
    SetChallengeCount(0);
    ShowArenaArrow(false);
}

// The flag becomes a count: true gives 1, false gives 0.
void MPPauseUI::SetFriendsFlash(bool isShown) { Part<PipUI>("FriendsBtn/Flash").SetPipCount(isShown); }

void MPPauseUI::SetFriendRequestCount(int count) { Part<PipUI>("FriendsBtn/Requests").SetPipCount(count); }

void MPPauseUI::SetChallengeCount(int count) { Part<PipUI>("ChallengesBtn/Pip").SetPipCount(count); }

void MPPauseUI::ShowArenaArrow(bool isShown) {
    // Keeps a second arrow from being set up over the first, and a missing one from being
    // destroyed.
    if (isShown == static_cast<bool>(_arenaArrow)) return;
    if (isShown) _arenaArrow = FTUE::SetUpFTUEArrow(object(), Part("ArenaModeBtn"), eDirection::DOWN);
    else FTUE::DestroyFtueArrow(_arenaArrow.get());
}
