#include "multiplayer/account/MPPauseUI.h"

#include "app/App.h"
#include "app/Sounds.h"
#include "content/text/MPTextDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "profile/SaveDataController.h"
#include "ui/FTUE.h"
#include "ui/MenuBtnBase.h"
#include "ui/PipUI.h"
#include "ui/RunningText.h"
#include "ui/TutorialTipArrowUI.h"

REGISTER_COMPONENT(MPPauseUI);

struct MPPauseUI::Entry {
    const char* button;
    LocalizedText title;
    Event<> MPPauseUI::*event;
};

const MPPauseUI::Entry MPPauseUI::kEntries[] = {
    {"Party", TextDefs::PAUSE_MENU_BTN_PARTY, &MPPauseUI::PartyPressedEvent},
    {"Bag", TextDefs::PAUSE_MENU_BTN_BAG, &MPPauseUI::BagPressedEvent},
    {"Kibbodex", TextDefs::PAUSE_MENU_BTN_KIBBODEX, &MPPauseUI::KibbodexPressedEvent},
    {"Friends", TextDefs::PAUSE_MENU_BTN_FRIENDS, &MPPauseUI::FriendsPressedEvent},
    {"Gacha", TextDefs::PAUSE_MENU_BTN_GACHA, &MPPauseUI::GachaPressedEvent},
    {"SalesmanZorv", TextDefs::PAUSE_MENU_BTN_SALESMAN, &MPPauseUI::SalesmanZorvPressedEvent},
    {"Challenges", TextDefs::PAUSE_MENU_BTN_CHALLENGES, &MPPauseUI::ChallengePressedEvent},
    {"Settings", TextDefs::PAUSE_MENU_BTN_SETTINGS, &MPPauseUI::SettingsPressedEvent},
    {"SinglePlayer", TextDefs::GAME_MODE_CAMPAIGN_TITLE, &MPPauseUI::SinglePlayerPressedEvent},
    {"ArenaMode", TextDefs::PAUSE_MENU_BTN_ARENA, &MPPauseUI::ArenaModePressedEvent},
    {"Back", TextDefs::PAUSE_MENU_BTN_BACK, &MPPauseUI::BackPressedEvent},
};

void MPPauseUI::Describe(ComponentType& type) { type.Handler("Pressed", &MPPauseUI::Pressed); }

void MPPauseUI::SetLabels() {
    for (const Entry& entry : kEntries) Part<MenuBtnBase>(entry.button).SetTitle(entry.title().value_or(""));
    Greet();
}

void MPPauseUI::Greet() {
    const std::string greeting =
        Format(MPTextDefs::MP_PAUSE_NOTIFICATION_DEFAULT(), App::saveData->multiplayer.username);
    Part<RunningText>("GreetingMask/Greeting").SetText(greeting);
    Part("GreetingIcon").SetActive(!greeting.empty());
}

void MPPauseUI::SetUp() {
    Greet();
    SetChallengeCount(0);
    ShowArenaArrow(false);
}

void MPPauseUI::SetFriendsFlash(bool isShown) { Part<PipUI>("Friends/Flash").SetPipCount(isShown); }

void MPPauseUI::SetFriendRequestCount(int count) { Part<PipUI>("Friends/Requests").SetPipCount(count); }

void MPPauseUI::SetChallengeCount(int count) { Part<PipUI>("Challenges/Pip").SetPipCount(count); }

void MPPauseUI::ShowArenaArrow(bool isShown) {
    if (isShown == static_cast<bool>(_arenaArrow)) return;
    if (isShown) _arenaArrow = FTUE::SetUpFTUEArrow(object(), Part("ArenaMode"), eDirection::DOWN);
    else FTUE::DestroyFtueArrow(_arenaArrow.get());
}

void MPPauseUI::Pressed(const std::string& button) {
    PlayButtonSound();
    (this->*std::ranges::find(kEntries, button, &Entry::button)->event)();
}
