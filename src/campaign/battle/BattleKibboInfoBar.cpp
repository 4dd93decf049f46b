/*
 * Fills the bar of the battle screen from a creature's data and definitions, and turns the party
 * into a row of fainted flags.
 */
#include "campaign/battle/BattleKibboInfoBar.h"

#include "content/KibboDefs.h"
#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(BattleKibboInfoBar);

void BattleKibboInfoBar::SetAll(const KibboList& kibboDatas, const KibboData& currentKibboData) {
    const std::string& id = currentKibboData.id;
    SetName(KibboDefs::Name(id).value_or(""));
    SetElement(KibboDefs::ElementType(id));
    SetDivision(KibboDefs::Division(id));
    SetStatusBar(KibboCondition(currentKibboData), false);
    // The XP bar runs from the target of this level to that of the next: at level 5 from target 5
    // to target 6.
    SetXPTarget(KibboDefs::GetXPTarget(currentKibboData.level), KibboDefs::GetXPTarget(currentKibboData.level + 1),
                currentKibboData.xp);
    SetLevel(currentKibboData.level);
    SetHPMax(currentKibboData.hpStat, currentKibboData.hp);
    SetCaughtIndicator(eCaughtIndicatorType::NONE, false);
    SetParty(kibboDatas);
}

void BattleKibboInfoBar::SetParty(const KibboList& kibboDatas) {
    std::vector<bool> areFainted;
    // The flags keep the order of the list.
    for (const auto& kibboData : kibboDatas) areFainted.push_back(kibboData->isFainted());
    BattleInfoBar::SetParty(areFainted);
}
