/*
 * Fills one Kibbo's sheet and marks its four stats against those of another, with an arrow and a
 * colour for better or worse. The marks take the view of the first Kibbo given, so the other's
 * sheet needs a call with the two swapped.
 */
#include "campaign/screens/KibboCompareDisplayer.h"

#include "engine/templates/ComponentType.h"
#include "engine/ui/Image.h"
#include "ui/Child.h"
#include "ui/kibbo/KibboStatsBox.h"

REGISTER_COMPONENT(KibboCompareDisplayer);

void KibboCompareDisplayer::Describe(ComponentType& type) {
    type.Field("greaterArrow", &KibboCompareDisplayer::_statGreaterArrow);
    type.Field("lowerArrow", &KibboCompareDisplayer::_statLowerArrow);
    type.Field("arrows", &KibboCompareDisplayer::_statArrowComponents);
    type.Field("greaterColor", &KibboCompareDisplayer::_greaterThanColour);
    type.Field("lowerColor", &KibboCompareDisplayer::_lesserThanColour);
}

void KibboCompareDisplayer::SetUp(std::shared_ptr<KibboData> kibboData,
                                  const std::shared_ptr<KibboData>& otherKibboData) {
    object().Get<KibboSheet>()->SetUp(kibboData);
    auto& stats = *FindChild<KibboStatsBox>(*this, "Box/Stats");
    // The position in this list is also the index of the arrow and of the text in the stats box,
    // so all three must keep the same order.
    static constexpr int KibboData::*kStats[] = {&KibboData::hpStat, &KibboData::attackStat, &KibboData::defenceStat,
                                                 &KibboData::speedStat};
    for (std::size_t i = 0; i < std::size(kStats); ++i) {
        // An attack of 52 against 47 gives 5 and the greater arrow; seen from the other side it is
        // -5 and the lower one. Equal stats show no arrow and keep their text colour.
        const int difference = (*kibboData).*kStats[i] - (*otherKibboData).*kStats[i];
        Image& arrow = *_statArrowComponents.at(i);
        arrow.SetEnabled(difference != 0);
        if (difference == 0) continue;
        arrow.SetSprite(difference > 0 ? _statGreaterArrow : _statLowerArrow);
        stats.SetTextColour(static_cast<int>(i), difference > 0 ? _greaterThanColour : _lesserThanColour);
    }
}
