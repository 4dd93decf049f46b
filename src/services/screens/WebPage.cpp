/*
 * Common ground of the pages inside WebViewUI: it translates their labels, sends messages, follows
 * links and reads data files. Opened must run before the rest, as it sets the view and folder they
 * use.
 */
#include "services/screens/WebPage.h"

#include "app/Sounds.h"
#include "content/text/LocalizedText.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Label.h"
#include "platform/FileWriting.h"
#include "services/screens/WebViewState.h"
#include "services/screens/WebViewUI.h"

REGISTER_COMPONENT(WebPage);

void WebPage::Describe(ComponentType& type) {
    type.Handler("Send", &WebPage::Send);
    type.Handler("Follow", &WebPage::Follow);
    type.Handler("Close", &WebPage::Close);
}

void WebPage::Opened(WebViewUI& view, const std::string& url) {
    _view = &view;
    _folder = url.substr(0, url.rfind('/') + 1);
    // The labels of pages hold the ids of their texts.
    for (Label* label : object().GetAllInChildren<Label>(true)) {
        // A label whose text is no known id keeps it.
        if (const auto text = LocalizedText{label->text()}()) label->SetText(text);
    }
}

void WebPage::Send(const std::string& message) {
    PlayButtonSound();
    Say(message);
}

void WebPage::Say(const std::string& message) {
    _view->OnMessageEvent(std::string(WebViewState::kMessageScheme) + "://" + message);
}

void WebPage::Follow(const std::string& page) {
    PlayButtonSound();
    // Load removes this page to show the next, so it has to stay the last statement.
    _view->Load(_folder + page);
}

void WebPage::Close() {
    PlayButtonSound();
    _view->Hide();
}

nlohmann::ordered_json WebPage::ReadData(const std::string& name) const {
    const std::string folder = _folder.substr(std::string_view("file://").size());
    const std::string script = ReadFile(folder + name + ".json").value_or("");
    // Parsing starts at the first brace, skipping any text before it. A missing file, or one
    // without a brace, gives an empty range and, with exceptions off, a discarded value that
    // callers can test for.
    return nlohmann::ordered_json::parse(
        script.begin() + static_cast<std::ptrdiff_t>(std::min(script.size(), script.find('{'))), script.end(), nullptr,
        false);
}
