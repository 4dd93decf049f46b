#pragma once

#include "app/UIBase.h"

class MenuBase;
class MenuDialogue;

// A Glimmet offers something for watching an advert, and vanishes with a pop.
class VideoRewardGlimmetUI : public UIBase {
public:
    Event<> WatchEvent, DeclineEvent;
    Event<bool, bool> FinishedEvent;  // there is a reward; the player wanted none

    void SetUp(const std::string& offerLine);
    void SetWaitingVideoState();
    // These end with FinishedEvent.
    void SetNoVideoState();
    void SetRewardReceivedState();
    void SetFailedRewardState();  // the advert was watched in vain
    void SetDeclinedState();

    void LateAwake() override;
    void AddEvents() override;
    void SetLabels() override;

private:
    Steps FinishWithDialogue(std::string text, bool isSuccess, bool isDismissed);
    void MainMenuBtnPressedHandler(int index);

    static constexpr const char* kGlimmetAssetId = "CharacterVideoRewardGlimmet";
    static constexpr float kReadDelay = 2;

    Ref<MenuBase> _mainMenu;
    Ref<MenuDialogue> _dialogue;
    Ref<SceneObject> _glimmet, _pop;
};
