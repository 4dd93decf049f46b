/*
 * Declares the stats page, which keeps the Kibbo and the permissions between refreshes and leaves
 * the acting to whoever listens to its events.
 */
#pragma once

#include "app/UIBase.h"
#include "content/MPOpponentKibboData.h"
#include "engine/core/Event.h"

class MenuBase;
class MenuDialogue;

// The page about an online Kibbo.
class MPKibboStatsUI : public UIBase {
public:
    Event<> ReleaseEvent, AboutEvent, LockEvent, BackEvent;

    void SetUp(std::shared_ptr<MPOpponentKibboData> kibboData, bool allowRelease, bool allowLock);
    // The Kibbo may have changed.
    void Refresh();
    void ShowMessage(const std::string& text);

    void LateAwake() override;
    void AddEvents() override;
    void SetLabels() override;

private:
    void MainMenuBtnPressedHandler(int index);

    // These must match the order of the buttons in the menu: titles, visibility and the press
    // handler all go by them.
    static constexpr int _kReleaseButtonIndex = 0;
    static constexpr int _kAboutButtonIndex = 1;
    static constexpr int _kLockButtonIndex = 2;
    static constexpr int _kBackButtonIndex = 3;

    std::shared_ptr<MPOpponentKibboData> _kibboData;
    // Both buttons stay hidden unless SetUp allows them.
    bool _allowRelease = false, _allowLock = false;
    Ref<MenuBase> _mainMenu;
    Ref<MenuDialogue> _dialogue;
};
