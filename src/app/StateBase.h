#pragma once

#include <string>
#include <vector>

#include "app/TransInfo.h"
#include "app/UIBase.h"

class StateController;

enum class eStateStatus : std::int32_t { DEACTIVE, ACTIVE, CACHED };
enum class eDeepLinkError : std::int32_t {
    NONE,
    CURRENT_STATE_DOESNT_SUPPORT_DEEP_LINKING,
    CURRENT_STATE_IS_TRANSITIONING,
    CURRENT_STATE_UI_OFF_SCREEN,
    CURRENT_STATE_INPUT_DEACTIVATED,
    GO_TO_STATE_NO_STATE_SET,
    GO_TO_STATE_SAME_STATE,
    GO_TO_STATE_CROSSING_GAME_MODES,
    GO_TO_STATE_OCCUPIED,
    GO_TO_STATE_IAP_PRODUCT_ID_INVALID,
    GO_TO_STATE_IAP_PRODUCT_WRONG_MODE,
    MULTIPLAYER_NOT_UNLOCKED,
    TUTORIAL_NOT_COMPLETE,
};

// The logic of one screen. It exists for the whole run; its widgets (a UIBase) only while the screen is open or cached
// below a popup. A screen sets its template path in OnCreate and starts ActivateComplete() at the end of Activate.
// Once it closes, nothing reaches it any more: its sequences end, its callbacks stay silent, and it hears no events.
class StateBase : public ScreenHalf {
public:
    Event<StateBase*> TransitionInCompleteEvent, TransitionOutCompleteEvent;
    Event<StateBase*> OnDeactivateEvent;  // closing begins

    eStateStatus status = eStateStatus::DEACTIVE;
    bool hideStateBellow = true;
    bool showLoadingScreen = false;
    bool isInputActive = false;
    bool leaveMusicPlayingOnCache = false;  // also below a screen that isn't a popup; ends when this one is back
    std::vector<std::string> lastChoices;  // what keys have pressed, the newest last, until the screen opens anew

    // The name under which the screen stack knows it: that of its class.
    virtual const std::string& name() const;
    UIBase* ui() const { return _ui.get(); }

    virtual void Activate(SceneObject& container, Transition transInInfo);
    // Waits until the widgets have settled, then lets the screen come in.
    virtual Steps ActivateComplete();
    virtual void Cache(Transition transOutInfo);
    virtual void Uncache(Transition transInInfo);
    virtual void Deactivate(Transition transOutInfo);
    virtual void SetAsCurrentComplete() {}
    virtual void Create() {}
    virtual void CreateUI(SceneObject& container);
    virtual void Destroy();
    virtual void DestroyCache() {}
    virtual void ManualUpdate(float deltaTime);
    virtual void ActivateInput(bool isActive);
    virtual void TransitionInComplete();
    virtual void TransitionOutComplete() { TransitionOutCompleteEvent(this); }
    virtual Steps TransitionCustom(eTransitionDirection direction, CustomTransInfo info);
    virtual void StopTransition();
    // A popup is about to open over this screen: until it has closed, the screen is seen and heard on.
    void SetTransitionedIntoPopup() { _transitionedIntoPopup = leaveMusicPlayingOnCache = true; }
    // Nothing is heard any more: the place where the player is plays on, also for screens above that have no music.
    virtual void ResumeSoundTrack() {}
    // Whether nothing shall be heard while this screen is open, or it begins a tune in a moment.
    virtual bool IsSilenceMeant() const { return false; }
    virtual void ShowUILayer();
    virtual void HideUILayer();
    virtual eDeepLinkError IsDeepLinkingSafe() { return eDeepLinkError::CURRENT_STATE_DOESNT_SUPPORT_DEEP_LINKING; }
    void LanguageChangeHandle() override;

    bool IsActive() const { return status != eStateStatus::DEACTIVE; }
    bool IsActiveAndNotTransitioning() const { return status == eStateStatus::ACTIVE && !IsTransitioning(); }
    bool IsTransitioning() const { return static_cast<bool>(_transition); }
    bool IsTransitioningOut() const {
        return IsTransitioning() && _lastTransitionDirection == eTransitionDirection::OUT;
    }
    // Makes the widgets ahead of time; for screens that keep them.
    void PreLoadUI();
    // Puts the screen where its way in begins.
    void TransitionSetUp(const Transition& info);

    Object& patience() override { return *_patience; }
    // The screen closes: whatever it still waits for comes too late.
    void StopWaiting() { _patience = std::make_unique<Object>(); }

protected:
    std::string _uiResourcePath;  // "" for a screen without widgets
    bool _dontDestroyUI = false;
    bool _transitionedIntoPopup = false;
    bool _useBackgroundFade = false;
    Color _backgroundFadeColor{0, 0, 0, .4f};
    float _backgroundFadeDuration = -1;  // below 0: as long as the transition
    Ref<UIBase> _ui;

private:
    void ForgetPopup() { _transitionedIntoPopup = leaveMusicPlayingOnCache = false; }
    Steps StopListening();
    void Transit(eTransitionDirection direction, Transition info, eStateStatus outEndStatus);
    Steps RunTransition(eTransitionDirection direction, Transition info, eStateStatus outEndStatus);
    Steps TransitionPop(eTransitionDirection direction, PopTransInfo info);
    Steps TransitionSlide(eTransitionDirection direction, SlideTransInfo info);
    glm::vec3 SlideOffset(eDirection direction) const;

    std::unique_ptr<Object> _patience = std::make_unique<Object>();  // from one closing to the next
    Running _transition;
    eTransitionDirection _lastTransitionDirection = eTransitionDirection::OUT;
    Transition _transInInfo;
};
