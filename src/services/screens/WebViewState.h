#pragma once

#include <string_view>

#include "app/StateBase.h"

class WebViewUI;

// A page over the whole screen, and what it tells the game. Openers set `url` first.
class WebViewState : public StateBase {
public:
    // How messages of the pages begin.
    static constexpr std::string_view kMessageScheme = "glimora";

    Event<> OnWebViewLoaded;
    Event<const std::string&> OnWebViewMessageReceived;
    std::string url;

    void EvaluateJS(const std::string& script);
    void Back();
    // Closes the screen.
    void Hide();

    void OnCreate() override;
    void Activate(SceneObject& container, Transition transInInfo) override;
    void AddEvents() override;

private:
    WebViewUI* view() const;
    void LoadHandler() { OnWebViewLoaded(); }
    void MessageHandler(const std::string& message) { OnWebViewMessageReceived(message); }
    void BackHandler();
};
