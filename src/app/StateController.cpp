#include "app/StateController.h"

#include <algorithm>
#include <ranges>

#include "app/App.h"
#include "app/AudioController.h"
#include "app/MainCanvas.h"
#include "app/ScreenList.h"
#include "engine/core/Engine.h"
#include "engine/input/Input.h"
#include "engine/resources/Resources.h"
#include "engine/runtime/Runtime.h"
#include "engine/templates/ComponentType.h"
#include "engine/templates/Templates.h"

REGISTER_COMPONENT(StateController);

template <class T>
static void AddOnce(std::vector<T>& list, T value) {
    if (std::ranges::find(list, value) == list.end()) list.push_back(value);
}

void StateController::OnCreate() {
    _mainCanvas = Engine::Get().Find("MainCanvas")->Get<MainCanvas>();
    for (const ScreenEntry& screen : kScreens) Register(screen.name, screen.scene);
}

void StateController::Register(const char* name, const char* scene) {
    const ComponentType* type = ComponentType::Find(name);
    if (!type) throw std::logic_error(std::string("no class answers to ") + name);
    std::unique_ptr<Component> made = type->Create();
    auto* state = dynamic_cast<StateBase*>(made.get());
    object().Attach(std::move(made));
    state->TransitionInCompleteEvent.Add(this, &StateController::TransitionInCompleteHandler);
    state->TransitionOutCompleteEvent.Add(this, &StateController::TransitionOutCompleteHandler);
    _states.emplace_back(state, scene);
}

StateBase* StateController::Get(const std::string& name) const {
    for (const auto& [state, scene] : _states) {
        if (state->name() == name) return state;
    }
    return nullptr;
}

float StateController::mainCanvasWidth() const { return _mainCanvas->size().x; }
float StateController::mainCanvasHeight() const { return _mainCanvas->size().y; }

void StateController::SetStartingState() {
    Set("ConsentState", nullptr, nullptr, false, eStateAction::DEACTIVATE_CURRENT);
}

// --- switching -------------------------------------------------------------------------------------------------------

void StateController::Set(const std::string& name, Transition outInfo, Transition inInfo, bool addToBackStack,
                          eStateAction action, Callback<> onCloseComplete) {
    StateBase* target = Get(name);
    if (!target) throw std::logic_error("there is no screen " + name);
    // A screen that is open can't open a second time above itself, and then the way back must stay as it is.
    if ((target->IsActive() || IsOnTheWay(target)) && action == eStateAction::ADD_CURRENT_TO_CACHE) return SwitchEndedEvent();
    if (action == eStateAction::DEACTIVATE_ALL) _backStack.clear();
    // One that is closing gives way to another, above which the new one will stand, or from which it leads on.
    StateBase* next = Next();
    const bool isOther =
        next && (action == eStateAction::ADD_CURRENT_TO_CACHE || next->status == eStateStatus::CACHED);
    StateBase* former = isOther ? next : _currentState;
    if (former && addToBackStack) Push(former);
    target->lastChoices.clear();
    StartSwitch(target, std::move(outInfo), std::move(inInfo), action, std::move(onCloseComplete));
}

bool StateController::IsOnTheWay(const StateBase* state) const {
    return std::ranges::find(_statesWaitingToActivate, state) != _statesWaitingToActivate.end();
}

StateBase* StateController::Next() const {
    const bool isStaying =
        _currentState && _currentState->status != eStateStatus::DEACTIVE &&
        std::ranges::find(_statesWaitingToDeactivate, _currentState) == _statesWaitingToDeactivate.end();
    return isStaying || _statesWaitingToActivate.empty() ? nullptr : _statesWaitingToActivate.back();
}

void StateController::Push(StateBase* state) {
    if (_backStack.size() >= _kBackStackLimit) _backStack.erase(_backStack.begin());
    _backStack.push_back(state);
}

void StateController::SetBack(Transition outInfo, Transition inInfo, eStateAction action, Callback<> onCloseComplete) {
    if (_backStack.empty()) return;
    StateBase* target = _backStack.back();
    _backStack.pop_back();
    StartSwitch(target, std::move(outInfo), std::move(inInfo), action, std::move(onCloseComplete));
}

void StateController::ClosePopup() {
    const bool isOpening =
        !_statesWaitingToActivate.empty() && _statesWaitingToActivate.back()->status == eStateStatus::DEACTIVE;
    if (isOpening) Start(ClosePopupOnceOpen(_statesWaitingToActivate.back()));
    else SetBack(Pop(), nullptr, eStateAction::DEACTIVATE_CURRENT);
}

Steps StateController::ClosePopupOnceOpen(StateBase* popup) {
    co_await Until([this] { return _statesWaitingToActivate.empty(); });
    if (_currentState == popup && popup->IsActive()) SetBack(Pop(), nullptr, eStateAction::DEACTIVATE_CURRENT);
}

Steps StateController::SetBackFromPopup(Transition outInfo, Transition inInfo) {
    DropLastFromBackStack();
    co_await Unset(Pop(), nullptr);
    SetBack(std::move(outInfo), std::move(inInfo), eStateAction::DEACTIVATE_CURRENT);
}

Steps StateController::Unset(Transition outInfo, Transition inInfo) {
    if (_currentState) {
        const int index = GetUILayerIndexForState(_currentState);
        co_await Close(_currentState, std::move(outInfo));
        DestroyIdleLayers();
        StateBase* beneath = GetStateAtUILayerIndex(index - 1);
        const bool wasTop = index >= static_cast<int>(_uiLayerToState.size()) - 1;
        if (wasTop && beneath && beneath->status == eStateStatus::CACHED) beneath->Uncache(std::move(inInfo));
    }
    _currentState = GetStateAtUILayerIndex(static_cast<int>(_uiLayerToState.size()) - 1);
}

void StateController::StartSwitch(StateBase* target, Transition outInfo, Transition inInfo, eStateAction action,
                                  Callback<> onCloseComplete) {
    Start(Switch(target, std::move(outInfo), std::move(inInfo), action, std::move(onCloseComplete)));
}

Steps StateController::Switch(StateBase* target, Transition outInfo, Transition inInfo, eStateAction action,
                              Callback<> onCloseComplete) {
    // Below a popup that is closing stands the screen that is meant: it makes room once it is back, and nothing else is
    // asked above it.
    StateBase* returning = Next();
    if (action == eStateAction::DEACTIVATE_CURRENT && returning && returning->status == eStateStatus::CACHED) {
        co_await Until([this, returning] {
            return !returning->IsActive() || (_currentState == returning && _statesWaitingToActivate.empty());
        });
        if (!returning->IsActive()) {
            onCloseComplete();
            co_return;
        }
    }
    _statesWaitingToActivate.push_back(target);
    const int layerIndex = ChooseLayer(action);

    if (action == eStateAction::DEACTIVATE_CURRENT) co_await Close(_currentState, outInfo);
    else if (action == eStateAction::DEACTIVATE_ALL) co_await CloseAll(target, outInfo);
    else if (_currentState && _currentState->IsActive()) {
        if (!target->hideStateBellow) _currentState->SetTransitionedIntoPopup();
        co_await CacheState(_currentState, outInfo);
    }
    // A switch that closes everything cancels those that were still under way.
    const auto isCancelled = [this, target, &onCloseComplete] {
        if (IsOnTheWay(target)) return false;
        onCloseComplete();
        SwitchEndedEvent();
        return true;
    };
    if (isCancelled()) co_return;

    if (target->status == eStateStatus::CACHED) {
        target->ShowUILayer();
        target->TransitionSetUp(inInfo);
    } else if (layerIndex < static_cast<int>(_uiLayerToState.size())) {
        _uiLayerToState[static_cast<std::size_t>(layerIndex)].layer->object().SetActive(true);
    }
    Runtime::HurryOn();
    co_await EndOfFrame();
    ReleaseMemoryEvent();
    Resources::ReleaseUnused();
    Runtime::HurryOn();
    co_await EndOfFrame();

    if (isCancelled()) co_return;
    co_await Open(target, std::move(inInfo), action, layerIndex);
    std::erase(_statesWaitingToActivate, target);
    if (_statesWaitingToActivate.empty()) DestroyIdleLayers();
    RefreshVisibleLayers();
    target->SetAsCurrentComplete();
    onCloseComplete();
    SwitchEndedEvent();
}

Steps StateController::Open(StateBase* target, Transition inInfo, eStateAction action, int layerIndex) {
    _currentState = target;
    if (target->status == eStateStatus::CACHED) {
        target->Uncache(std::move(inInfo));
        co_return;
    }
    const auto registered = std::ranges::find(_states, target, &std::pair<StateBase*, std::string>::first);
    if (!registered->second.empty()) {
        Engine::Get().ClearScene();
        Runtime::HurryOn();
        co_await NextFrame();
        Templates::Instantiate("World/Scenes/" + registered->second, nullptr);
    }
    if (layerIndex >= static_cast<int>(_uiLayerToState.size())) layerIndex = ChooseLayer(action);
    Layer& place = _uiLayerToState[static_cast<std::size_t>(layerIndex)];
    place.layer->Reset();
    if (target->IsActive()) co_return;
    // Of two that open at once in the same place, the last one stays.
    if (place.state && place.state->IsActive() && !place.state->IsTransitioningOut()) place.state->Deactivate(nullptr);
    place.state = _currentState = target;  // a frame has passed, which took what was here for the current one
    place.layer->ShowLoadingScreen(target->showLoadingScreen);
    try {
        target->Activate(place.layer->uiContainer(), std::move(inInfo));
    } catch (...) {  // without what it is to show it would never let go of the player
        std::erase(_statesWaitingToActivate, target);
        GoBack();
        throw;
    }
}

Steps StateController::Close(StateBase* state, Transition outInfo) {
    if (!state || state->IsTransitioningOut()) co_return;
    AddOnce(_statesWaitingToDeactivate, state);
    state->Deactivate(std::move(outInfo));
    while (!_statesWaitingToDeactivate.empty()) co_await NextFrame();
}

Steps StateController::CacheState(StateBase* state, Transition outInfo) {
    AddOnce(_statesWaitingToCache, state);
    state->Cache(outInfo);
    while (outInfo && !_statesWaitingToCache.empty()) co_await NextFrame();
}

Steps StateController::CloseAll(StateBase* target, Transition outInfo) {
    _statesWaitingToActivate = {target};
    _statesWaitingToDeactivate.clear();
    _statesWaitingToCache.clear();
    for (const Layer& layer : _uiLayerToState) {
        if (!layer.state) continue;
        layer.state->StopTransition();
        layer.state->StopWaiting();
    }
    co_await Close(_currentState, std::move(outInfo));
    for (const Layer& layer : std::vector(_uiLayerToState)) {
        if (!layer.state || !layer.state->IsActive()) continue;
        AddOnce(_statesWaitingToDeactivate, layer.state);
        layer.state->Deactivate(nullptr);
    }
    co_await EndOfFrame();
}

void StateController::TransitionOutCompleteHandler(StateBase* state) {
    std::erase(_statesWaitingToDeactivate, state);
    std::erase(_statesWaitingToCache, state);
    OnTransitionOutComplete();
}

void StateController::TransitionInCompleteHandler(StateBase* state) {
    // What finishes opening underneath another screen is put away at once.
    if (GetUILayerIndexForState(state) < static_cast<int>(_uiLayerToState.size()) - 1)
        Start(CacheState(state, nullptr));
    FillSilence();
    OnTransitionInComplete();
}

void StateController::FillSilence() {
    if (App::sound->hasSoundtrack() || !_statesWaitingToActivate.empty()) return;
    const auto isSilenceMeant = [](StateBase* state) { return state->IsActive() && state->IsSilenceMeant(); };
    if (std::ranges::any_of(_states | std::views::keys, isSilenceMeant)) return;
    App::sound->StopSoundtrack();  // else a track that fades out wouldn't begin again
    for (StateBase* state : _states | std::views::keys) state->ResumeSoundTrack();
}

// --- layers ----------------------------------------------------------------------------------------------------------

int StateController::ChooseLayer(eStateAction action) {
    if (_uiLayerToState.empty() || action == eStateAction::ADD_CURRENT_TO_CACHE) return AddLayer();
    return action == eStateAction::DEACTIVATE_ALL ? 0 : static_cast<int>(_uiLayerToState.size()) - 1;
}

int StateController::AddLayer() {
    const int index = static_cast<int>(_uiLayerToState.size());
    SceneObject* made = UI::Instantiate("UI/Shared/Utils/UILayer", &_mainCanvas->object());
    made->SetName("UILayer (" + std::to_string(index) + ")");
    _uiLayerToState.push_back({made->Get<UILayer>(), nullptr});
    return index;
}

void StateController::DestroyIdleLayers() {
    for (std::size_t i = _uiLayerToState.size(); i-- > 1;) {
        const Layer layer = _uiLayerToState[i];
        if (layer.state && layer.state->IsActive()) continue;
        layer.layer->DestroySelf();
        _uiLayerToState.erase(_uiLayerToState.begin() + static_cast<std::ptrdiff_t>(i));
    }
}

void StateController::RefreshVisibleLayers() {
    bool isHidden = false;
    for (std::size_t i = _uiLayerToState.size(); i-- > 0;) {
        const Layer& layer = _uiLayerToState[i];
        if (!layer.state) continue;
        if (isHidden) {
            layer.layer->SetTransitionFade({});
            layer.state->HideUILayer();
        } else {
            layer.state->ShowUILayer();
        }
        isHidden = isHidden || layer.state->hideStateBellow;
    }
}

UILayer* StateController::GetUILayerForState(const StateBase* state) const {
    const int index = GetUILayerIndexForState(state);
    return index < 0 ? nullptr : _uiLayerToState[static_cast<std::size_t>(index)].layer.get();
}

int StateController::GetUILayerIndexForState(const StateBase* state) const {
    const auto found = std::ranges::find(_uiLayerToState, state, &Layer::state);
    return found == _uiLayerToState.end() ? -1 : static_cast<int>(found - _uiLayerToState.begin());
}

void StateController::ForgetChoices() {
    for (StateBase* state : _states | std::views::keys) state->lastChoices.clear();
}

StateBase* StateController::GetStateAtUILayerIndex(int index) const {
    const bool isLayer = index >= 0 && index < static_cast<int>(_uiLayerToState.size());
    return isLayer ? _uiLayerToState[static_cast<std::size_t>(index)].state : nullptr;
}

void StateController::BackgroundFade(StateBase* state, eTransitionDirection direction, Color color, float duration) {
    const float depth = state->ui() ? state->ui()->object().transform().localPosition().z : 0;
    GetUILayerForState(state)->BackgroundFade(direction, color, duration, depth);
}

void StateController::FlashCurrentState(float outDuration) {
    if (UILayer* layer = GetUILayerForState(_currentState)) layer->Flash(outDuration);
}

void StateController::ManualUpdate(float deltaTime) {
    if (Input::WentDown("Escape")) BackButtonEvent();
    _currentState = GetStateAtUILayerIndex(static_cast<int>(_uiLayerToState.size()) - 1);
    if (_currentState) _currentState->ManualUpdate(deltaTime);
}
