/*
 * Fills the stat texts that both descriptions of an attack share, and names the template to create
 * one from. The category chosen for TemplateFor should match the one in the info given to
 * SetStats, because each category has its own template.
 */
#include "ui/attacks/AttackPanel.h"

#include "content/text/TextDefs.h"
#include "engine/core/EnumName.h"
#include "engine/core/Format.h"
#include "ui/Child.h"

std::string AttackPanel::TemplateFor(const std::string& panel, eAttackCatagory catagory) {
    // The panel's name serves twice, as the folder and as the start of the template's name, so
    // "AttackStatPopup" gives "UI/Shared/Menu/AttackStatPopup/AttackStatPopup" followed by the
    // category's name.
    return Format("UI/Shared/Menu/{0}/{0}{1}", panel, NameOf(catagory));
}

// A golden attack has a description in place of values.
void AttackPanel::SetStats(const AttackDisplayInfo& displayInfo) {
    // The values go to the same places in three categories; only the titles differ, so they alone
    // are passed in.
    const auto set = [&](const std::optional<std::string>& title1, const std::optional<std::string>& title2) {
        SetChildText(*this, "Stat1/Title", title1);
        SetChildText(*this, "Stat2/Title", title2);
        SetChildText(*this, "Stat1/Value", displayInfo.popUpValue1);
        SetChildText(*this, "Stat2/Value", displayInfo.popUpValue2);
    };
    switch (displayInfo.catagory) {
        case eAttackCatagory::Normal:
            return set(TextDefs::ATTACK_STAT_POPUP_NORMAL_TITLE_1(), TextDefs::ATTACK_STAT_POPUP_NORMAL_TITLE_2());
        case eAttackCatagory::Buff:
            return set(TextDefs::ATTACK_STAT_POPUP_BUFF_TITLE_1(), TextDefs::ATTACK_STAT_POPUP_BUFF_TITLE_2());
        case eAttackCatagory::Debuff:
            return set(TextDefs::ATTACK_STAT_POPUP_DEBUFF_TITLE_1(), TextDefs::ATTACK_STAT_POPUP_DEBUFF_TITLE_2());
        // Writes the first title only, and leaves the other three texts as the template has them.
        case eAttackCatagory::Golden: return SetChildText(*this, "Stat1/Title", displayInfo.description);
    }
}
