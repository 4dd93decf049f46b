/*
 * Takes a screen through its life. Activate builds the widgets and puts them where their
 * transition begins; ActivateComplete, which the derived screen starts after it, waits for
 * pictures and lets the screen in. Cache, Uncache and Deactivate move it out or in later. All of
 * them go through Transit, which keeps a single running transition, and RunTransition finishes the
 * job: input comes on after the way in, and the widgets are put away or destroyed after the way
 * out.
 */
#include "app/StateBase.h"

#include "app/App.h"
#include "app/StateController.h"
#include "engine/resources/Resources.h"
#include "engine/runtime/Runtime.h"
#include "engine/templates/ComponentType.h"

static constexpr double kLongestWaitForPictures = 3;  // seconds
static constexpr float kShortestPop = .1f;

const std::string& StateBase::name() const { return ComponentType::Of(*this)->name(); }

void StateBase::Activate(SceneObject& container, Transition transInInfo) {
    _transInInfo = transInInfo;
    // Comes first because ActivateInput does nothing in any other status, and TransitionSetUp
    // calls it.
    status = eStateStatus::ACTIVE;
    CreateUI(container);
    TransitionSetUp(transInInfo);
    Create();
    AddEvents();
}

Steps StateBase::ActivateComplete() {
    // A screen that comes out of the dark is whole, unless that takes too long.
    const bool isCovered = _transInInfo && _transInInfo->type == eTransition::FADE;
    const Clock& clock = Engine::Get().clock;
    const double latest = clock.realTime + (isCovered ? kLongestWaitForPictures : 0);
    // At least three frames pass in any case. Without a fade `latest` is the present moment, so
    // pictures still pending after those frames don't hold the screen back.
    for (int frame = 0; frame < 3 || (clock.realTime < latest && Resources::textures().pending() > 0); ++frame) {
        if (Resources::textures().pending() == 0) Runtime::HurryOn();
        co_await EndOfFrame();
    }
    App::states->GetUILayerForState(this)->ShowLoadingScreen(false);
    // The last argument counts only on the way out, so here it has no effect.
    Transit(eTransitionDirection::IN, _transInInfo, eStateStatus::DEACTIVE);
}

void StateBase::Cache(Transition transOutInfo) {
    Transit(eTransitionDirection::OUT, std::move(transOutInfo), eStateStatus::CACHED);
}

void StateBase::Uncache(Transition transInInfo) {
    ForgetPopup();
    // Has to precede Transit, or the input would stay off once the screen is back.
    status = eStateStatus::ACTIVE;
    Transit(eTransitionDirection::IN, std::move(transInInfo), eStateStatus::DEACTIVE);
}

void StateBase::Deactivate(Transition transOutInfo) {
    if (!IsTransitioningOut()) {
        StopWaiting();
        Start(StopListening());
    }
    OnDeactivateEvent(this);
    Transit(eTransitionDirection::OUT, std::move(transOutInfo), eStateStatus::DEACTIVE);
}

// It may be about to hear of what has closed it.
Steps StateBase::StopListening() {
    co_await EndOfFrame();
    // Destroy calls RemoveEvents as well, so it has to bear a second call.
    RemoveEvents();
}

void StateBase::CreateUI(SceneObject& container) {
    // Widgets are already there if PreLoadUI made them or Destroy kept them. They only move into
    // the new container.
    if (_ui) {
        _ui->object().SetActive(true);
        _ui->SetParent(container);
        return;
    }
    // A screen may do without widgets. `_ui` then stays null, which is why its users check it.
    if (_uiResourcePath.empty()) return;
    SceneObject* made = UI::Instantiate(_uiResourcePath, &container);
    _ui = made ? made->Get<UIBase>() : nullptr;
    if (_ui) _ui->SetLabels();
}

void StateBase::PreLoadUI() {
    // The widgets wait, inactive, under the screen's own object until Activate moves them into its
    // container.
    CreateUI(object());
    if (_ui) _ui->object().SetActive(false);
}

void StateBase::Destroy() {
    ForgetPopup();
    if (_ui && _dontDestroyUI) {
        // Back under the screen's own object, they no longer hang on the container and can be used
        // again by CreateUI.
        _ui->SetParent(object());
        _ui->object().SetActive(false);
    } else if (_ui) {
        _ui->Destroy();
        _ui->object().Destroy();
        // Makes the next CreateUI build new widgets instead of reaching for the destroyed ones.
        _ui = nullptr;
    }
    RemoveEvents();
}

void StateBase::ManualUpdate(float deltaTime) {
    if (_ui) _ui->ManualUpdate(deltaTime);
}

void StateBase::ActivateInput(bool isActive) {
    if (status != eStateStatus::ACTIVE) return;
    if (_ui) _ui->ActivateInput(isActive);
    isInputActive = isActive;
}

void StateBase::TransitionInComplete() {
    ActivateInput(true);
    if (status != eStateStatus::DEACTIVE) App::states->ScreenShownEvent(name());
    TransitionInCompleteEvent(this);
}

void StateBase::StopTransition() {
    _transition.Stop();
    _transition = {};
}

void StateBase::ShowUILayer() { App::states->GetUILayerForState(this)->object().SetActive(true); }
void StateBase::HideUILayer() { App::states->GetUILayerForState(this)->object().SetActive(false); }

void StateBase::LanguageChangeHandle() {
    SetLabels();
    if (_ui) _ui->SetLabels();
}

void StateBase::TransitionSetUp(const Transition& info) {
    ActivateInput(false);
    if (!info) return;
    // The fade belongs to the layer and works without widgets, so it is handled before the check
    // for them.
    if (info->type == eTransition::FADE) {
        App::states->GetUILayerForState(this)->SetTransitionFade(static_cast<const FadeTransInfo&>(*info).color);
    }
    if (!_ui) return;
    Transform& place = _ui->object().transform();
    if (info->type == eTransition::POP) place.SetLocalScale(static_cast<const PopTransInfo&>(*info).from);
    if (info->type == eTransition::SLIDE) {
        place.SetLocalPosition(SlideOffset(static_cast<const SlideTransInfo&>(*info).direction));
    }
}

// A transition ends one in the other direction, which would otherwise switch the input of a closing screen on.
void StateBase::Transit(eTransitionDirection direction, Transition info, eStateStatus outEndStatus) {
    if (IsTransitioning()) {
        // The first call in a direction wins: a second one is dropped together with its info and
        // end status.
        if (direction == _lastTransitionDirection) return;
        StopTransition();
    }
    ActivateInput(false);
    if (info && _useBackgroundFade) {
        // A negative duration means that of the transition: -1 with a transition of 0.3 gives 0.3,
        // while 0 stays 0.
        const float duration = _backgroundFadeDuration < 0 ? info->duration : _backgroundFadeDuration;
        App::states->BackgroundFade(this, direction, _backgroundFadeColor, duration);
    }
    _lastTransitionDirection = direction;
    _transition = Start(RunTransition(direction, std::move(info), outEndStatus));
}

// `info` is taken by value so that the coroutine keeps it through its waits.
Steps StateBase::RunTransition(eTransitionDirection direction, Transition info, eStateStatus outEndStatus) {
    switch (info ? info->type : eTransition::NONE) {
        case eTransition::NONE: break;
        case eTransition::FADE:
            co_await App::states->GetUILayerForState(this)->TransitionFade(direction,
                                                                           static_cast<const FadeTransInfo&>(*info));
            break;
        case eTransition::POP: co_await TransitionPop(direction, static_cast<const PopTransInfo&>(*info)); break;
        case eTransition::SLIDE: co_await TransitionSlide(direction, static_cast<const SlideTransInfo&>(*info)); break;
        case eTransition::CUSTOM:
            co_await TransitionCustom(direction, static_cast<const CustomTransInfo&>(*info));
            break;
    }
    // Even without a transition the end comes only after this wait, when Transit has already
    // stored the handle that is cleared next.
    co_await EndOfFrame();
    // Cleared before the calls below, so that a new transition begun from them doesn't find this
    // one still running and stop it.
    _transition = {};
    if (direction == eTransitionDirection::IN) {
        TransitionInComplete();
        co_return;
    }
    TransitionOutComplete();
    // Set after TransitionOutComplete, which therefore still sees the former status.
    status = outEndStatus;
    if (status == eStateStatus::CACHED) DestroyCache();
    else Destroy();
}

Steps StateBase::TransitionPop(eTransitionDirection direction, PopTransInfo info) {
    if (!_ui) co_return;
    const bool isIn = direction == eTransitionDirection::IN;
    // Set here as well as in TransitionSetUp, because Uncache comes without that call.
    _ui->object().transform().SetLocalScale(isIn ? info.from : info.to);
    Tween pop = ScaleTo(_ui->object(), isIn ? info.to : info.from, info.duration)
                    .SetEase(isIn ? Ease::OutBack : Ease::InBack)
                    .SetRealTime();
    if (!isIn) {  // what its answer leads to needn't wait for all of it
        co_await pop.Reached(kShortestPop);
        // Asked only once: a screen that starts waiting later has to sit out the rest of the pop.
        if (App::states->IsNextWaiting()) pop.Kill();
    }
    co_await pop.Done();
}

// One whole canvas away: at 1920 by 1080, RIGHT gives x = 1920 and UP gives y = 1080. Any other
// value gives no offset, and so no movement.
glm::vec3 StateBase::SlideOffset(eDirection direction) const {
    const glm::vec2 size{App::states->mainCanvasWidth(), App::states->mainCanvasHeight()};
    switch (direction) {
        case eDirection::RIGHT: return {size.x, 0, 0};
        case eDirection::LEFT: return {-size.x, 0, 0};
        case eDirection::UP: return {0, size.y, 0};
        case eDirection::DOWN: return {0, -size.y, 0};
        default: return {0, 0, 0};
    }
}

Steps StateBase::TransitionSlide(eTransitionDirection direction, SlideTransInfo info) {
    if (!_ui) co_return;
    const bool isIn = direction == eTransitionDirection::IN;
    // The direction names the side for both ways: with RIGHT the screen comes in from the right
    // and leaves to the right.
    const glm::vec3 away = SlideOffset(info.direction), here{0};
    _ui->object().transform().SetLocalPosition(isIn ? away : here);
    co_await MoveLocalTo(_ui->object(), isIn ? here : away, info.duration).SetEase(Ease::InSine).SetRealTime().Done();
}

// Ends at once unless a screen overrides it; RunTransition then completes as it does without a
// transition.
Steps StateBase::TransitionCustom(eTransitionDirection, CustomTransInfo) { co_return; }
