/*
 * Puts a web view on the screen and passes its load and message events on to whoever opened it.
 * Activate loads the url the opener has set, so changing it later has no effect until the next
 * activation.
 */
#include "services/screens/WebViewState.h"

#include "app/App.h"
#include "app/StateController.h"
#include "engine/templates/ComponentType.h"
#include "services/screens/WebViewUI.h"

REGISTER_COMPONENT(WebViewState);

void WebViewState::OnCreate() {
    StateBase::OnCreate();
    _uiResourcePath = "UI/Shared/WebView/WebView";
}

// Gives null while there is no WebViewUI, in which case EvaluateJS, Back and Hide do nothing.
WebViewUI* WebViewState::view() const { return dynamic_cast<WebViewUI*>(_ui.get()); }

void WebViewState::Activate(SceneObject& container, Transition transInInfo) {
    StateBase::Activate(container, std::move(transInInfo));
    Start(ActivateComplete());
    view()->Load(url);
}

void WebViewState::AddEvents() {
    if (!view()) return;
    Listen(view()->OnLoadEvent, &WebViewState::LoadHandler);
    Listen(view()->OnMessageEvent, &WebViewState::MessageHandler);
    Listen(view()->BackEvent, &WebViewState::BackHandler);
}

void WebViewState::EvaluateJS(const std::string& script) {
    if (view()) view()->EvaluateJS(script);
}

void WebViewState::Back() {
    if (view()) view()->GoBack();
}

void WebViewState::Hide() {
    if (view()) view()->Hide();
}

void WebViewState::BackHandler() { App::states->SetBack(nullptr, nullptr, eStateAction::DEACTIVATE_CURRENT); }
