#pragma once

#include "services/screens/WebPage.h"

// A page that asks the player for their consent. With a list of groups the player can choose one by one.
class ConsentPage : public WebPage {
public:
    static void Describe(ComponentType& type);

    void Opened(WebViewUI& view, const std::string& url) override;
    void EvaluateJS(const std::string& script) override;

private:
    void Toggle(const std::string& group);
    static void ShowToggle(const SceneObject& row, bool isOn);
    void ShowGroups(const nlohmann::ordered_json& groups);

    std::string _screen;  // as messages name it
};
