/*
 * Shows one page at a time, made from a local template named after the last part of the url, and
 * keeps the visited urls in _history.
 */
#include "services/screens/WebViewUI.h"

#include "app/App.h"
#include "app/StateController.h"
#include "engine/templates/ComponentType.h"
#include "platform/Device.h"
#include "services/screens/WebPage.h"

REGISTER_COMPONENT(WebViewUI);

void WebViewUI::AddEvents() { Listen(App::states->BackButtonEvent, &WebViewUI::BackKeyHandler); }

void WebViewUI::Load(const std::string& url) {
    _history.push_back(url);
    Show(url);
}

void WebViewUI::GoBack() {
    // The last entry is the page on show, so going back takes at least two.
    if (_history.size() < 2) return;
    _history.pop_back();
    // Calls Show and not Load, which would add the url again.
    Show(_history.back());
}

void WebViewUI::Show(const std::string& url) {
    if (_page) _page->object().Destroy();
    _page = nullptr;
    const bool isInTheNet = url.starts_with("https://");
    if (isInTheNet) Device::OpenUrl(url);
    const std::string page = isInTheNet ? "OpenedOutside" : url.substr(url.rfind('/') + 1);
    SceneObject* made = UI::Instantiate("UI/Shared/WebView/Pages/" + page, &object());
    if (!made) throw std::invalid_argument("no page for " + url);
    _page = made->Get<WebPage>();
    _page->Opened(*this, url);
    // Raised after Opened, so listeners find the page ready for scripts.
    OnLoadEvent();
}

void WebViewUI::EvaluateJS(const std::string& script) {
    if (_page) _page->EvaluateJS(script);
}

void WebViewUI::BackKeyHandler() {
    if (isInputActive()) Hide();
}
