/*
 * Shows one Kibbo's sheet and marks each of its four stats with an arrow and a colour according to
 * how it compares with another Kibbo. A full comparison takes two of these, set up with the
 * arguments swapped.
 */
#include "ui/screens/KibboCompareDisplayer.h"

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

void KibboCompareDisplayer::SetUp(const KibboFacts& kibbo, const KibboFacts& other) {
    object().Get<KibboSheet>()->SetUp(kibbo);
    auto& stats = *FindChild<KibboStatsBox>(*this, "Box/Stats");
    // The order must match both _statArrowComponents and the rows of the stats box, since one
    // index serves all three.
    static constexpr int KibboFacts::*kStats[] = {&KibboFacts::hpStat, &KibboFacts::attackStat, &KibboFacts::defenceStat,
                                                  &KibboFacts::speedStat};
    for (std::size_t i = 0; i < std::size(kStats); ++i) {
        const int difference = kibbo.*kStats[i] - other.*kStats[i];
        Image& arrow = *_statArrowComponents.at(i);
        arrow.SetEnabled(difference != 0);
        // Equal stats get no arrow, and their text colour isn't touched. With 50 against 42 the
        // difference is 8 and the greater marks apply; the other side gets -8 and the lower ones.
        if (difference == 0) continue;
        arrow.SetSprite(difference > 0 ? _statGreaterArrow : _statLowerArrow);
        stats.SetTextColour(static_cast<int>(i), difference > 0 ? _greaterThanColour : _lesserThanColour);
    }
}
