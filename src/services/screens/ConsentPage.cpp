/*
 * Answers the scripts a web view would run with parts of the scene instead. Opened reports to the
 * view that the page is ready and has its data; EvaluateJS then takes the two scripts it knows,
 * one that fills in the texts and one that sets the toggles. Toggle goes the other way and tells
 * the view what the player switched. The knob's position is the only record of a group's state.
 */
#include "services/screens/ConsentPage.h"

#include "app/Sounds.h"
#include "content/Json.h"
#include "content/text/LocalizedText.h"
#include "engine/resources/Resources.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"

REGISTER_COMPONENT(ConsentPage);

void ConsentPage::Describe(ComponentType& type) {
    WebPage::Describe(type);
    type.Field("screen", &ConsentPage::_screen);
    type.Handler("Toggle", &ConsentPage::Toggle);
}

void ConsentPage::Opened(WebViewUI& view, const std::string& url) {
    WebPage::Opened(view, url);
    Say(_screen + "|readyfordata");
    Say(_screen + "|didloaddata");
}

void ConsentPage::EvaluateJS(const std::string& script) {
    constexpr std::string_view groups = "groupsChanged(";
    if (script == "doDataBinding()") {
        const bool isBanner = _screen == "banner";
        const auto data = ReadData(isBanner ? "BannerData" : "PreferenceCenterData");
        const auto show = [&](const char* part, const char* key) {
            SceneObject* label = object().Find(part);
            std::string id;
            ::Json::Read(data, key, id);
            // A part that the template lacks is skipped, so a page may go without a title or text.
            if (label) label->Get<Label>()->SetText(LocalizedText{id}());
        };
        show("Box/Title", "title");
        show("Box/Text", "text");
    } else if (script.starts_with(groups)) {
        // Cuts out the argument between the brackets: "groupsChanged([])" has 17 characters, 14 of
        // them the prefix, so 17 - 14 - 1 = 2 remain, "[]".
        ShowGroups(::Json::Parse(std::string_view(script).substr(groups.size(), script.size() - groups.size() - 1)));
    }
}

void ConsentPage::ShowGroups(const nlohmann::ordered_json& groups) {
    const SceneObject* rows = object().Find("Box/Groups");
    if (!rows) return;
    for (const auto& group : groups) {
        const SceneObject* row = rows->Find(group.value("id", ""));
        if (!row) continue;
        ShowToggle(*row, group.value("status", false));
    }
}

void ConsentPage::ShowToggle(const SceneObject& row, bool isOn) {
    row.Find("Toggle")->Get<Image>()->SetSprite(Resources::GetSprite(isOn ? "UI/Kit/ToggleOn" : "UI/Kit/ToggleOff"));
    SceneObject& knob = *row.Find("Toggle/Knob");
    knob.Get<Image>()->SetSprite(Resources::GetSprite(isOn ? "UI/Kit/KnobOn" : "UI/Kit/KnobOff"));
    knob.transform().SetAnchoredPosition({isOn ? 42 : -42, 2});
}

void ConsentPage::Toggle(const std::string& group) {
    const SceneObject& row = *object().Find("Box/Groups/" + group);
    // ShowToggle puts the knob at -42 for off and 42 for on, so a negative x means it was off and
    // now turns on.
    const bool isOn = row.Find("Toggle/Knob")->transform().anchoredPosition().x < 0;
    ShowToggle(row, isOn);
    PlayButtonSound();
    Say(_screen + "|updateconsentvalueforcategory|" + group + (isOn ? "|true" : "|false") + "|false");
}
