/*
 * Runs screen changes one at a time as coroutines and keeps the open screens on UI layers, the top
 * one last. Set, SetBack and Unset wrap a change in InTurn, which numbers it; Switch then closes
 * or caches the old screen, frees memory, builds the scene and opens or uncovers the target. _turn
 * and _lastTurn decide which change may go on, and one that closes everything overtakes those
 * before it. _backStack is kept apart from the layers, so a screen can be on it while closed.
 * Finished transitions come back as events.
 */
#include "app/StateController.h"

#include <algorithm>
#include <ranges>

#include "app/App.h"
#include "app/AudioController.h"
#include "app/MainCanvas.h"
#include "app/ScreenList.h"
#include "engine/core/Engine.h"
#include "engine/core/Guard.h"
#include "engine/input/Input.h"
#include "engine/resources/Resources.h"
#include "engine/runtime/Runtime.h"
#include "engine/templates/ComponentType.h"
#include "engine/templates/Templates.h"

REGISTER_COMPONENT(StateController);

// The canvas is looked up first because AddLayer hangs its layers below it. A missing class makes
// Register throw here, before a switch can ask for it.
void StateController::OnCreate() {
    _mainCanvas = Engine::Get().Find("MainCanvas")->Get<MainCanvas>();
    for (const ScreenEntry& screen : kScreens) Register(screen.name, screen.scene);
}

void StateController::Register(const char* name, const char* scene) {
    const ComponentType* type = ComponentType::Find(name);
    if (!type) throw std::logic_error(std::string("no class answers to ") + name);
    std::unique_ptr<Component> made = type->Create();
    // The cast comes before Attach, since made is empty once it has been moved. The object then
    // owns the screen, and _states and the layers hold plain pointers to it.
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
    // No layer exists at this point, so ChooseLayer makes the first one and Close finds nothing to
    // close.
    Set("ConsentState", nullptr, nullptr, false, eStateAction::DEACTIVATE_CURRENT);
}

// --- switching -------------------------------------------------------------------------------------------------------

void StateController::Set(const std::string& name, Transition outInfo, Transition inInfo, bool addToBackStack,
                          eStateAction action, Callback<> onCloseComplete) {
    // The name is resolved when the switch is asked for, so an unknown one throws to the caller
    // instead of ending up in the error report of InTurn.
    StateBase* target = Get(name);
    if (!target) throw std::logic_error("there is no screen " + name);
    // Both get onCloseComplete: SwitchTo calls it after its switch, InTurn calls it for a switch
    // that was overtaken while it waited.
    Start(InTurn(SwitchTo(target, std::move(outInfo), std::move(inInfo), addToBackStack, action, onCloseComplete), action,
                 onCloseComplete));
}

void StateController::SetBack(Transition outInfo, Transition inInfo, eStateAction action, Callback<> onCloseComplete) {
    Start(InTurn(SwitchBack(std::move(outInfo), std::move(inInfo), action, onCloseComplete), action, onCloseComplete));
}

// Asks for two switches that take consecutive turns and doesn't wait for them. Each takes its
// target off the back stack only when its turn comes: with A, B on the stack and a popup above B,
// the first uncovers B and the second leads to A.
Steps StateController::SetBackFromPopup(Transition outInfo, Transition inInfo) {
    ClosePopup();
    SetBack(std::move(outInfo), std::move(inInfo), eStateAction::DEACTIVATE_CURRENT);
    co_return;
}

Steps StateController::Unset(Transition outInfo, Transition inInfo) {
    return InTurn(Uncover(std::move(outInfo), std::move(inInfo)), eStateAction::DEACTIVATE_CURRENT);
}

// Each switch finds the screens as the one before has left them. Only one that closes everything waits for none: it
// ends those that were asked for earlier.
Steps StateController::InTurn(Steps change, eStateAction action, Callback<> onCloseComplete) {
    // Example: 1 runs and 2 waits when a DEACTIVATE_ALL gets 3 and sets _turn to 3. 2 then leaves
    // its loop and only calls its callback, 1 stops at its next isCancelled check, and 3 starts
    // without waiting.
    const int turn = ++_lastTurn;
    if (action == eStateAction::DEACTIVATE_ALL) _turn = turn;
    while (_turn < turn) co_await NextFrame();
    try {
        if (_turn == turn) co_await std::move(change);
        else onCloseComplete();
    } catch (...) {  // the next one may go well
        ReportError(this, std::current_exception());
    }
    // An overtaken switch must not count on, or it would let a later one in while the overtaking
    // one still runs. After an error the turn still passes on, so the queue doesn't stall.
    if (_turn == turn) ++_turn;
}

Steps StateController::SwitchTo(StateBase* target, Transition outInfo, Transition inInfo, bool addToBackStack,
                                eStateAction action, Callback<> onCloseComplete) {
    // A screen that is open can't open a second time above itself, and then the way back must stay as it is.
    if (target->IsActive() && action == eStateAction::ADD_CURRENT_TO_CACHE) co_return;
    // Clearing comes before the push below, so with addToBackStack set the screen being left would
    // be the only entry.
    if (action == eStateAction::DEACTIVATE_ALL) _backStack.clear();
    if (_currentState && addToBackStack) {
        // At 20 entries the oldest makes room, so the stack never grows beyond that and the
        // furthest way back is lost first.
        if (_backStack.size() >= _kBackStackLimit) _backStack.erase(_backStack.begin());
        _backStack.push_back(_currentState);
    }
    // Only the way forward clears these. SwitchBack leaves them, so a screen that is returned to
    // still knows its choices.
    target->lastChoices.clear();
    co_await Switch(target, std::move(outInfo), std::move(inInfo), action);
    onCloseComplete();
}

Steps StateController::SwitchBack(Transition outInfo, Transition inInfo, eStateAction action,
                                  Callback<> onCloseComplete) {
    // With no way back the screens stay as they are, and onCloseComplete isn't called.
    if (_backStack.empty()) co_return;
    StateBase* target = _backStack.back();
    _backStack.pop_back();
    co_await Switch(target, std::move(outInfo), std::move(inInfo), action);
    onCloseComplete();
}

Steps StateController::Uncover(Transition outInfo, Transition inInfo) {
    // Goes by the layers and leaves the back stack alone. On the bottom layer the index is 0 - 1 =
    // -1, which yields nullptr, so the screen just closes and nothing is uncovered.
    StateBase* beneath = GetStateAtUILayerIndex(GetUILayerIndexForState(_currentState) - 1);
    if (beneath) co_await Switch(beneath, std::move(outInfo), std::move(inInfo), eStateAction::DEACTIVATE_CURRENT);
    else co_await Close(_currentState, std::move(outInfo));
}

Steps StateController::Switch(StateBase* target, Transition outInfo, Transition inInfo, eStateAction action) {
    // Remembers the turn under which this switch began. The check is repeated after the waits
    // because a DEACTIVATE_ALL can move _turn ahead during them, and from then on the screens
    // belong to that switch.
    const auto isCancelled = [this, turn = _turn] { return _turn != turn; };
    // The index stays valid across the waits below, since layers are removed only by
    // DestroyIdleLayers at the end of a switch.
    const int layerIndex = ChooseLayer(action);

    if (action == eStateAction::DEACTIVATE_CURRENT) co_await Close(_currentState, outInfo);
    else if (action == eStateAction::DEACTIVATE_ALL) co_await CloseAll(outInfo);
    else if (_currentState && _currentState->IsActive()) {
        if (!target->hideStateBellow) _currentState->SetTransitionedIntoPopup();
        co_await CacheState(_currentState, outInfo);
    }
    if (isCancelled()) co_return;

    // Asked only after the closing above: what is still open now lies cached beneath and is
    // uncovered, while a closed target has to be opened anew.
    const bool isBelow = target->IsActive();
    if (isBelow) {
        target->ShowUILayer();
        // Frames pass before Uncache starts the way in, so the screen has to stand at its
        // beginning already.
        target->TransitionSetUp(inInfo);
    }
    Runtime::HurryOn();
    co_await EndOfFrame();
    // Listeners let go first, so that what they held can count as unused in the next call.
    ReleaseMemoryEvent();
    Resources::ReleaseUnused();
    Runtime::HurryOn();
    co_await EndOfFrame();

    if (isCancelled()) co_return;
    if (!isBelow) co_await SetScene(target);
    if (isCancelled()) co_return;
    // Must be set before Open: if that fails, SwitchBack closes _currentState, which has to be the
    // target that failed and not the screen before it.
    _currentState = target;
    if (isBelow) {
        target->Uncache(std::move(inInfo));
    } else if (!Guard(this, [&] { Open(target, std::move(inInfo), layerIndex); })) {
        // Without what it is to show it would never let go of the player.
        co_await SwitchBack(Fade(), Fade(), eStateAction::DEACTIVATE_CURRENT);
        co_return;
    }
    // Idle layers go first, so that visibility is worked out only for the layers that remain.
    DestroyIdleLayers();
    RefreshVisibleLayers();
    target->SetAsCurrentComplete();
}

Steps StateController::SetScene(StateBase* target) {
    const auto registered = std::ranges::find(_states, target, &std::pair<StateBase*, std::string>::first);
    // A screen registered without a scene leaves the present one standing.
    if (registered->second.empty()) co_return;
    Engine::Get().ClearScene();
    Runtime::HurryOn();
    co_await NextFrame();
    Templates::Instantiate("World/Scenes/" + registered->second, nullptr);
}

void StateController::Open(StateBase* target, Transition inInfo, int layerIndex) {
    // A screen may stand on one layer only. If it moved from layer 1 to layer 0 and stayed noted
    // on both, DestroyIdleLayers would take layer 1 for a used one as soon as the screen is active
    // again.
    for (Layer& layer : _uiLayerToState)
        if (layer.state == target) layer.state = nullptr;  // where it has just closed
    Layer& place = _uiLayerToState[static_cast<std::size_t>(layerIndex)];
    // Noted before Activate, because BackgroundFade looks up the layer by its screen and uses it
    // unchecked.
    place.state = target;
    place.layer->object().SetActive(true);
    place.layer->Reset();
    place.layer->ShowLoadingScreen(target->showLoadingScreen);
    target->Activate(place.layer->uiContainer(), std::move(inInfo));
}

Steps StateController::Close(StateBase* state, Transition outInfo) {
    if (!state || !state->IsActive()) co_return;
    state->Deactivate(std::move(outInfo));
    co_await Until([state] { return !state->IsActive(); });
}

Steps StateController::CacheState(StateBase* state, Transition outInfo) {
    state->Cache(outInfo);
    // Without a transition there is nothing to wait for, so the switch goes on at once.
    if (outInfo) co_await Until([state] { return state->status != eStateStatus::ACTIVE; });
}

Steps StateController::CloseAll(Transition outInfo) {
    // Running transitions and waits are ended on every layer first, so that they don't hold up the
    // closing. Only the current screen then leaves with outInfo; the others close without a
    // transition.
    for (const Layer& layer : _uiLayerToState) {
        if (!layer.state) continue;
        layer.state->StopTransition();
        layer.state->StopWaiting();
    }
    co_await Close(_currentState, std::move(outInfo));
    const auto isOpen = [](const Layer& layer) { return layer.state && layer.state->IsActive(); };
    // Goes over a copy, so the loop holds even if a closing screen causes the layers to change.
    for (const Layer& layer : std::vector(_uiLayerToState))
        if (isOpen(layer)) layer.state->Deactivate(nullptr);
    co_await Until([this, isOpen] { return std::ranges::none_of(_uiLayerToState, isOpen); });
}

void StateController::TransitionInCompleteHandler(StateBase* state) {
    // What finishes opening underneath another screen is put away at once.
    if (GetUILayerIndexForState(state) < static_cast<int>(_uiLayerToState.size()) - 1)
        Start(CacheState(state, nullptr));
    FillSilence();
    OnTransitionInComplete();
}

void StateController::FillSilence() {
    // While a switch runs or waits, the next screen may bring its own music;
    // TransitionInCompleteHandler asks again when a screen has come in.
    if (App::sound->hasSoundtrack() || IsSwitching()) return;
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
    // The layer has no screen until Open enters one, so code that walks the layers must expect a
    // null state.
    _uiLayerToState.push_back({made->Get<UILayer>(), nullptr});
    return index;
}

void StateController::DestroyIdleLayers() {
    // Runs from the top down so that erasing doesn't shift layers still to be looked at, and stops
    // above 0: the bottom layer stays even when idle.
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
        // Updated after the screen itself is handled, so a hiding screen still shows. With a popup
        // that hides nothing on layer 2 and hiding screens on 1 and 0, layers 2 and 1 show and 0
        // is hidden.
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
    // Indices out of range are expected: callers pass size - 1, which is -1 without layers, and
    // get nullptr.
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
    // Taken anew from the top layer on each call. While a freshly added layer is still empty this
    // is null, and no screen is updated.
    _currentState = GetStateAtUILayerIndex(static_cast<int>(_uiLayerToState.size()) - 1);
    if (_currentState) _currentState->ManualUpdate(deltaTime);
}
