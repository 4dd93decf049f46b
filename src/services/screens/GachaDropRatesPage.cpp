/*
 * Turns the weights of the divisions into percentages when the page opens, one row for each
 * weight, starting at Row1.
 */
#include "services/screens/GachaDropRatesPage.h"

#include <numeric>

#include "content/text/LocalNumbers.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "ui/Child.h"
#include "ui/kibbo/KibboDivisionBar.h"

REGISTER_COMPONENT(GachaDropRatesPage);

void GachaDropRatesPage::Opened(WebViewUI& view, const std::string& url) {
    WebPage::Opened(view, url);
    const int sum = std::accumulate(weights.begin(), weights.end(), 0);
    for (std::size_t place = 0; place < weights.size(); ++place) {
        const std::string row = Format("Row{0}", place + 1);
        FindChild<KibboDivisionBar>(*this, "Paper/" + row + "/DivisionBar")->SetUp(static_cast<int>(place) + 1);
        // Rounded to a tenth: of the weights 1 and 2 the first gives 1000 / 3 = 333.3, rounded
        // 333, so 33.3.
        SetChildText(
            *this, "Paper/" + row + "/Chance",
            Percentage(std::round(1000.0 * weights[place] / sum) / 10));
    }
}
