#pragma once

#include <string>
#include <utility>
#include <vector>

#include "app/StateBase.h"
#include "app/UILayer.h"

class MainCanvas;

// What a switch does with the screens that show already.
enum class eStateAction : std::int32_t {
    DEACTIVATE_CURRENT,    // the new screen takes the place of the top one
    DEACTIVATE_ALL,        // it replaces everything, and there is no way back
    ADD_CURRENT_TO_CACHE,  // it opens above the top one, which is kept
};

// The screen stack: knows every screen by name, opens, caches and closes them on layers, and remembers the way back.
class StateController : public Component {
public:
    Event<> BackButtonEvent;
    Event<> OnTransitionInComplete, OnTransitionOutComplete;
    Event<const std::string&> ScreenShownEvent;  // the name of a screen that has finished coming in
    Event<> ReleaseMemoryEvent;                  // between two screens: let go of what nobody uses

    void OnCreate() override;
    // Makes one more screen known by name.
    void Register(const char* name, const char* scene);

    StateBase* Get(const std::string& name) const;
    template <class T>
    T* Get() const {
        for (const auto& [state, scene] : _states) {
            if (typeid(*state) == typeid(T)) return static_cast<T*>(state);
        }
        return nullptr;
    }

    // Switches to a screen, once the switches before have ended. Put its arguments in place first.
    void Set(const std::string& name, Transition outInfo, Transition inInfo, bool addToBackStack, eStateAction action,
             Callback<> onCloseComplete = {});
    template <class T>
    void Set(Transition outInfo, Transition inInfo, bool addToBackStack, eStateAction action,
             Callback<> onCloseComplete = {}) {
        Set(Get<T>()->name(), std::move(outInfo), std::move(inInfo), addToBackStack, action,
            std::move(onCloseComplete));
    }
    // The switches that most of the game uses.
    void ChangeTo(const std::string& name) { Set(name, Fade(), Fade(), false, eStateAction::DEACTIVATE_ALL); }
    void Replace(const std::string& name) { Set(name, Fade(), Fade(), false, eStateAction::DEACTIVATE_CURRENT); }
    void GoTo(const std::string& name) { Set(name, Fade(), Fade(), true, eStateAction::DEACTIVATE_CURRENT); }
    void GoBack() { SetBack(Fade(), Fade(), eStateAction::DEACTIVATE_CURRENT); }  // from where GoTo led
    void OpenAbove(const std::string& name) { Set(name, Fade(), Fade(), true, eStateAction::ADD_CURRENT_TO_CACHE); }
    void OpenPopup(const std::string& name) { Set(name, nullptr, Pop(), true, eStateAction::ADD_CURRENT_TO_CACHE); }
    void ClosePopup() { SetBack(Pop(), nullptr, eStateAction::DEACTIVATE_CURRENT); }

    // Back to where the player came from, if anywhere.
    void SetBack(Transition outInfo, Transition inInfo, eStateAction action, Callback<> onCloseComplete = {});
    // Forgets the newest way back: the next one leads past that screen.
    void DropLastFromBackStack() {
        if (!_backStack.empty()) _backStack.pop_back();
    }
    // On every screen keys begin as if it had just opened.
    void ForgetChoices();
    // Closes the popup on top and goes back from the screen beneath it.
    Steps SetBackFromPopup(Transition outInfo, Transition inInfo);
    // Closes the top screen and uncovers the one beneath.
    Steps Unset(Transition outInfo, Transition inInfo);
    // Lets the place where the player is be heard, unless something is. Whenever a screen has come in or a tune ended.
    void FillSilence();
    void FlashCurrentState(float outDuration);
    void ManualUpdate(float deltaTime);
    void SetStartingState();

    UILayer* GetUILayerForState(const StateBase* state) const;
    int GetUILayerIndexForState(const StateBase* state) const;
    StateBase* GetStateAtUILayerIndex(int index) const;
    void BackgroundFade(StateBase* state, eTransitionDirection direction, Color color, float duration);

    StateBase* currentState() const { return _currentState; }
    MainCanvas& mainCanvas() const { return *_mainCanvas; }
    float mainCanvasWidth() const;
    float mainCanvasHeight() const;
    std::size_t backStackSize() const { return _backStack.size(); }
    bool IsNextWaiting() const { return _turn < _lastTurn; }  // a switch, for the one that runs

private:
    struct Layer {
        Ref<UILayer> layer;
        StateBase* state;
    };

    Steps InTurn(Steps change, eStateAction action, Callback<> onCloseComplete = {});
    bool IsSwitching() const { return _turn <= _lastTurn; }
    Steps SwitchTo(StateBase* target, Transition outInfo, Transition inInfo, bool addToBackStack, eStateAction action,
                   Callback<> onCloseComplete);
    Steps SwitchBack(Transition outInfo, Transition inInfo, eStateAction action, Callback<> onCloseComplete = {});
    Steps Uncover(Transition outInfo, Transition inInfo);
    Steps Switch(StateBase* target, Transition outInfo, Transition inInfo, eStateAction action);
    Steps SetScene(StateBase* target);
    void Open(StateBase* target, Transition inInfo, int layerIndex);
    Steps Close(StateBase* state, Transition outInfo);
    Steps CloseAll(Transition outInfo);
    Steps CacheState(StateBase* state, Transition outInfo);
    int ChooseLayer(eStateAction action);
    int AddLayer();
    void DestroyIdleLayers();
    void RefreshVisibleLayers();
    void TransitionInCompleteHandler(StateBase* state);
    void TransitionOutCompleteHandler(StateBase*) { OnTransitionOutComplete(); }

    static constexpr std::size_t _kBackStackLimit = 20;

    std::vector<Layer> _uiLayerToState;                        // the bottom layer first
    std::vector<std::pair<StateBase*, std::string>> _states;  // with the scene that each needs, in a fixed order
    std::vector<StateBase*> _backStack;                        // oldest first
    StateBase* _currentState = nullptr;
    Ref<MainCanvas> _mainCanvas;
    int _turn = 1, _lastTurn = 0;  // of the switch that runs or comes next, and of the last that was asked for
};
