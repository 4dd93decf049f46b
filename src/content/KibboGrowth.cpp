/*
 * Spends a whole gain of experience on a creature at once and keeps copies from before and after
 * each rise, so that the steps can be told later.
 */
#include "content/KibboGrowth.h"

#include "content/KibboDefs.h"

static void LearnWhatFits(KibboData& kibboData) {
    for (const auto& [level, attackID] : KibboDefs::Attacks(kibboData.id)) {
        // Only attacks of exactly the level just reached count, so this has to run once after each
        // rise; -1 skips the others.
        const int slot = level == kibboData.level && !kibboData.HasAttack(attackID) ? kibboData.GetAvailableAttackSlot()
                                                                                     : -1;
        if (slot >= 0) kibboData.AddAttackToSlot(slot, attackID);
    }
}

KibboGrowth KibboGrowth::Book(std::shared_ptr<KibboData> kibboData, int xp, std::string_view userPronounYours) {
    KibboGrowth growth{kibboData, *kibboData, xp, {}};
    // AddXP shrinks `remaining`, so one big gain can pass several levels.
    for (int remaining = xp; remaining > 0 && KibboDefs::AddXP(*kibboData, remaining);) {
        const KibboData before = *kibboData;
        std::optional<std::string> text;
        KibboDefs::IncrementLevel(*kibboData, false, userPronounYours, text);
        LearnWhatFits(*kibboData);
        growth.levels.push_back({before, *kibboData, text.value_or("")});
    }
    return growth;
}
