/*
 * Shows an attack as a list cell whose texts and background depend on its category. SetUp keeps a
 * pointer to the attack's data, not a copy, so the data must live as long as the cell may be asked
 * for it. Show needs only the display info, which lets a derived cell fill itself without SetUp.
 * The tweens change nothing but the scale, and may destroy the cell at the end.
 */
#include "ui/cells/AttackCell.h"

#include "content/text/LocalNumbers.h"
#include "content/text/TextDefs.h"
#include "engine/core/EnumName.h"
#include "engine/core/Format.h"
#include "engine/core/Tween.h"
#include "engine/resources/Resources.h"
#include "engine/templates/ComponentType.h"
#include "ui/Child.h"
#include "ui/kibbo/KibboElementImage.h"

REGISTER_COMPONENT(AttackCell);

static constexpr float kTweenSeconds = .2f;

struct StatTitles {
    std::optional<std::string> first, second;
};
static StatTitles TitlesOf(eAttackCatagory catagory) {
    switch (catagory) {
        case eAttackCatagory::Normal:
            return {TextDefs::ATTACK_STAT_POPUP_NORMAL_TITLE_1(), TextDefs::ATTACK_STAT_POPUP_NORMAL_TITLE_2()};
        case eAttackCatagory::Buff:
            return {TextDefs::ATTACK_STAT_POPUP_BUFF_TITLE_1(), TextDefs::ATTACK_STAT_POPUP_BUFF_TITLE_2()};
        case eAttackCatagory::Debuff:
            return {TextDefs::ATTACK_STAT_POPUP_DEBUFF_TITLE_1(), TextDefs::ATTACK_STAT_POPUP_DEBUFF_TITLE_2()};
        // Golden ends up here; its two stat labels are hidden, so it needs no titles.
        default: return {};
    }
}

void AttackCell::SetUp(const AttackData& attackData) {
    _data = &attackData;
    CellBase::SetUp(attackData.id);
    // The attack belongs to no Kibbo here, so its full uses are passed as the remaining ones.
    Show(AttackDisplayInfo(attackData, attackData.pp));
}

void AttackCell::Show(const AttackDisplayInfo& info) {
    SetChildText(*this, "NameLabel", info.name);
    FindChild<KibboElementImage>(*this, "Element")->SetUp(info.element, eElementImageSize::SMALL, true);
    SetChildText(*this, "PPLabel", Joined(Heading(ToText(TextDefs::KIBBO_STAT_PP())), std::to_string(info.maxPP)));

    // A golden attack is told in words, the others by two values.
    const bool isGolden = info.catagory == eAttackCatagory::Golden;
    // A missing value and an empty one are treated alike, because the label would otherwise show a
    // title with nothing after it. With a first value of "40" and no second one, only Stat1Label
    // appears.
    ShowChild(*this, "Stat1Label", !isGolden && info.popUpValue1.value_or("") != "");
    ShowChild(*this, "Stat2Label", !isGolden && info.popUpValue2.value_or("") != "");
    ShowChild(*this, "DescriptionLabel", isGolden);
    const StatTitles titles = TitlesOf(info.catagory);
    // The texts are written even to hidden labels, since the visibility was settled above.
    SetChildText(*this, "Stat1Label", Format("{0} {1}", titles.first, info.popUpValue1));
    SetChildText(*this, "Stat2Label", Format("{0} {1}", titles.second, info.popUpValue2));
    SetChildText(*this, "DescriptionLabel", info.description);

    Init();
    // Both states get the category's sprite, so that selecting the cell doesn't take away the
    // colour that tells the category.
    _defaultSpr = selectedSpr =
        Resources::GetSprite("Sprites/Shared/Cells/Attacks/" + std::string(NameOf(info.catagory)));
    SetBackground(_defaultSpr);
}

void AttackCell::TweenIn() {
    // A shrinking that still runs would work against the growing, and could still destroy the cell
    // at its end.
    KillTweens(&object());
    object().transform().SetLocalScale(glm::vec3(0));
    ScaleTo(object(), 1, kTweenSeconds);
}

void AttackCell::TweenOut(bool destroyOnComplete) {
    KillTweens(&object());
    Tween shrink = ScaleTo(object(), 0, kTweenSeconds);
    // Without destroyOnComplete the cell stays in the scene at scale 0, and TweenIn can bring it
    // back.
    if (destroyOnComplete) shrink.OnComplete({this, [this] { object().Destroy(); }});
}
