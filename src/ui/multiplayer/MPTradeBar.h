#pragma once

#include "content/RewardData.h"
#include "engine/core/Component.h"

// The two Kibbos of a trade. Children "Seeking" and "Offering", each with "Title", "Portrait/Icon" and "LevelBar".
class MPTradeBar : public Component {
public:
    // "any" Kibbo may be sought. Level -1 doesn't show.
    void SetFromTradeData(const std::string& seekingID, const std::string& offeringID, int seekingLevel,
                          int offeringLevel, bool offerLabels);
    void SetVariants(KibboVariant seeking, KibboVariant offering);

private:
    void ShowSide(const std::string& side, const std::string& kibboID, int level);
};
