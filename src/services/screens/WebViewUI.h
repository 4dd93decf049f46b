#pragma once

#include <vector>

#include "app/UIBase.h"
#include "engine/core/Event.h"

class WebPage;

// Stands in for a browser's view: its pages are templates of the game ("UI/Shared/WebView/Pages/NAME"), and the last
// word of an address names one. Addresses in the net open in the player's own browser.
class WebViewUI : public UIBase {
public:
    Event<> OnLoadEvent, BackEvent;
    Event<const std::string&> OnMessageEvent;

    void Load(const std::string& url);
    void EvaluateJS(const std::string& script);
    // One page back, if there is one.
    void GoBack();
    void Hide() { BackEvent(); }

    void AddEvents() override;

private:
    void Show(const std::string& url);
    void BackKeyHandler();

    std::vector<std::string> _history;
    Ref<WebPage> _page;
};
