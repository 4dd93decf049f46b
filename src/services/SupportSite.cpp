/*
 * Opens a page by its name: "faq" becomes the support site's address plus "?link=faq" in the
 * browser, or, with no site configured, a file address in WebViewState.
 */
#include "services/SupportSite.h"

#include "app/App.h"
#include "app/StateController.h"
#include "net/NetworkDefs.h"
#include "platform/Device.h"
#include "services/screens/WebViewState.h"

void SupportSite::Open(const std::string& link) {
    const std::string& site = NetworkDefs::servers.support;
    if (!site.empty()) {
        Device::OpenUrl(site + "?link=" + link);
        return;
    }
    App::states->Get<WebViewState>()->url = "file:///" + link;
    App::states->Set<WebViewState>(nullptr, Fade(), true, eStateAction::ADD_CURRENT_TO_CACHE);
}
