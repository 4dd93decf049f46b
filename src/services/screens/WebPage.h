#pragma once

#include <nlohmann/json.hpp>
#include <string>

#include "engine/core/Component.h"
#include "engine/core/SceneObject.h"

class ComponentType;
class WebViewUI;

// One page inside the web view. It talks to the game as a page of a browser would: by messages and scripts.
class WebPage : public Component {
public:
    static void Describe(ComponentType& type);

    // The page has come up.
    virtual void Opened(WebViewUI& view, const std::string& url);
    virtual void EvaluateJS(const std::string& script) {}

protected:
    // "page|action|arguments"
    void Say(const std::string& message);
    // The same for a button.
    void Send(const std::string& message);
    // What the consent controller wrote for the pages.
    nlohmann::ordered_json ReadData(const std::string& name) const;
    void Follow(const std::string& page);
    void Close();

private:
    Ref<WebViewUI> _view;
    std::string _folder;
};
