/*
 * Declares the view of the advert offer: the player's answer leaves as WatchEvent or DeclineEvent,
 * the state answers with one of the Set...State calls, and FinishedEvent closes the exchange.
 */
#pragma once

#include "app/UIBase.h"

class MenuBase;
class MenuDialogue;

class VideoRewardGlimmetUI : public UIBase {
public:
    Event<> WatchEvent, DeclineEvent;
    Event<bool, bool> FinishedEvent;  // there is a reward; the player wanted none

    void SetUp(const std::string& type);
    void SetWaitingVideoState();
    // These end with FinishedEvent.
    void SetNoVideoState();
    void SetRewardReceivedState();
    void SetDeclinedState();

    void LateAwake() override;
    void AddEvents() override;
    void SetLabels() override;

private:
    // The text is taken by value so that the coroutine owns it while it waits; callers may pass a
    // temporary.
    Steps FinishWithDialogue(std::string text, bool isSuccess, bool isDismissed);
    std::string OfferLine() const;
    void MainMenuBtnPressedHandler(int index);

    static constexpr float kReadDelay = 2;

    std::string _type;  // of the offer
    Ref<MenuBase> _mainMenu;
    Ref<MenuDialogue> _dialogue;
    Ref<SceneObject> _glimmet, _pop;
};
