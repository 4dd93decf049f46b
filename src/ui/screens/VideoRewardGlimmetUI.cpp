/*
 * Plays out an offer to watch an advert, told by a dialogue box and a menu. Presses on the menu go
 * out as WatchEvent or DeclineEvent, and whoever listens answers by calling one of the state
 * methods. Waiting merely locks the menu, while the other states start FinishWithDialogue, a
 * coroutine that ends with FinishedEvent. LateAwake has to run before the rest, since they use the
 * parts it finds.
 */
#include "ui/screens/VideoRewardGlimmetUI.h"

#include "app/App.h"
#include "app/AssetBundleController.h"
#include "app/AudioController.h"
#include "content/AudioDefs.h"
#include "content/text/MPTextDefs.h"
#include "content/text/TextDefs.h"
#include "engine/animation/Animator.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Image.h"
#include "ui/MenuBase.h"
#include "ui/MenuDialogue.h"

REGISTER_COMPONENT(VideoRewardGlimmetUI);

void VideoRewardGlimmetUI::LateAwake() {
    _mainMenu = &Part<MenuBase>("MenuBar/MainMenu");
    _dialogue = &Part<MenuDialogue>("MenuBar/Dialogue");
    _glimmet = &Part("Glimmet");
    _pop = &Part("Pop");
}

void VideoRewardGlimmetUI::AddEvents() {
    Listen(_mainMenu->BtnPressedEvent, &VideoRewardGlimmetUI::MainMenuBtnPressedHandler);
}

void VideoRewardGlimmetUI::SetUp(const std::string& offerLine) {
    Part<Image>("Glimmet/Picture")
        .SetSprite(App::assetBundle->LoadSprite(kGlimmetAssetId, eSpriteAssetType::FRONT));
    _pop->SetActive(false);
    _dialogue->SetText(offerLine);
}

void VideoRewardGlimmetUI::SetLabels() { _mainMenu->SetBtnTitle(0, ToText(TextDefs::VIDEO_WATCH_BTN())); }

void VideoRewardGlimmetUI::SetWaitingVideoState() {
    _mainMenu->SetAllBtnsEnabled(false);
    _dialogue->TweenText(ToText(MPTextDefs::MP_VIDEO_REWARD_GLIMMET_DIALOGUE_WAITING_VIDEO()));
}

void VideoRewardGlimmetUI::SetNoVideoState() {
    Start(FinishWithDialogue(ToText(MPTextDefs::MP_VIDEO_REWARD_GLIMMET_DIALOGUE_NO_VIDEO()), false, false));
}
void VideoRewardGlimmetUI::SetRewardReceivedState() {
    Start(FinishWithDialogue(ToText(MPTextDefs::MP_VIDEO_REWARD_GLIMMET_DIALOGUE_REWARD_SUCCESS()), true, false));
}
void VideoRewardGlimmetUI::SetFailedRewardState() {
    Start(FinishWithDialogue(ToText(MPTextDefs::MP_VIDEO_REWARD_GLIMMET_DIALOGUE_REWARD_FAILED()), true, false));
}
void VideoRewardGlimmetUI::SetDeclinedState() {
    Start(FinishWithDialogue(ToText(MPTextDefs::MP_VIDEO_REWARD_GLIMMET_DIALOGUE_BACK.Varied()), false, true));
}

// The text is taken by value because the coroutine still needs it after the caller's temporary
// string is gone.
Steps VideoRewardGlimmetUI::FinishWithDialogue(std::string text, bool isSuccess, bool isDismissed) {
    // Started but not awaited, so the menu leaves while the text is being written.
    Start(_mainMenu->TweenOut());
    co_await _dialogue->TweenTextCo(std::move(text), kReadDelay, true);
    if (isSuccess) {
        _glimmet->SetActive(false);
        _pop->SetActive(true);
        App::sound->PlaySFX(AudioDefs::SFX_GLIMMET_POP, AudioDefs::SFX_GLIMMET_POP_V);
        Ref<Animator> animator = _pop->Get<Animator>();
        animator->Play("Animation");
        // A frame passes between Play and the reading of the length; the wait then holds
        // FinishedEvent back until the animation has had its time.
        co_await EndOfFrame();
        co_await Seconds(animator->length());
    }
    FinishedEvent(isSuccess, isDismissed);
}

void VideoRewardGlimmetUI::MainMenuBtnPressedHandler(int index) {
    if (index == 0) WatchEvent();
    if (index == 1) DeclineEvent();
}
