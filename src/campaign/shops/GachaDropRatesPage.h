#pragma once

#include "services/screens/WebPage.h"

// How likely the capsules of the present catalogue hold a creature of each division. Servers may have a page of their
// own instead.
class GachaDropRatesPage : public WebPage {
public:
    void Opened(WebViewUI& view, const std::string& url) override;
};
