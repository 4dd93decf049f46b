#pragma once

#include "services/screens/WebPage.h"

// How likely capsules hold a creature of each division.
class GachaDropRatesPage : public WebPage {
public:
    static inline std::vector<int> weights;  // of the divisions; set before the page is opened

    void Opened(WebViewUI& view, const std::string& url) override;
};
