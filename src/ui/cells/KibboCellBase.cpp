/*
 * Draws the parts that rows of creatures share: portrait, name, division, health, level and tag.
 * ShowKibboParts decides which of them are visible, and the Show and Write methods fill them.
 * ShowSpecies stores the asset id from which ShowValues picks the portrait again, so it has to run
 * first. TweenToHP and PulseLevelBar animate the bars afterwards.
 */
#include "ui/cells/KibboCellBase.h"

#include "content/text/TextDefs.h"
#include "engine/core/Tween.h"
#include "engine/templates/ComponentType.h"
#include "ui/AssetIcon.h"
#include "ui/Child.h"
#include "ui/kibbo/KibboDivisionBarSmall.h"
#include "ui/kibbo/KibboHPBar.h"
#include "ui/kibbo/KibboLevelBar.h"
#include "ui/kibbo/KibboMood.h"

static constexpr float kStatusGap = 30;

void KibboCellBase::Describe(ComponentType& type) {
    CellBase::Describe(type);
    type.Field("headerCell", &KibboCellBase::_headerCell);
}

void KibboCellBase::ShowKibboParts(bool isShown, eKibboCellTagType tag, eDivisionUISize divisionSize, bool showHP) {
    ShowChild(*this, "TagBar", isShown && tag != eKibboCellTagType::NONE);
    ShowChild(*this, "InfoBar/Portrait", isShown);
    ShowChild(*this, "NameLabel", isShown);
    // The two badges exclude each other, and a size of NONE hides both.
    ShowChild(*this, "DivisionBar", isShown && divisionSize == eDivisionUISize::LARGE);
    ShowChild(*this, "DivisionBarSmall", isShown && divisionSize == eDivisionUISize::SMALL);
    ShowChild(*this, "HPBar", isShown && showHP);
    ShowChild(*this, "LevelBar", isShown);
}

void KibboCellBase::ShowSpecies(const std::string& assetID, const std::optional<std::string>& name, int division) {
    _assetID = assetID;
    SetChildIcon(*this, "InfoBar/Portrait/Icon", assetID);
    SetChildText(*this, "NameLabel", name);
    const Transform& label = FindChild(*this, "NameLabel")->transform();
    Transform& status = FindChild(*this, "StatusBar")->transform();  // stands behind the name
    // The status bar starts 30 past the end of the label: one at x 100 that is 200 wide puts it at
    // 330. Its height stays as it was.
    status.SetAnchoredPosition({label.anchoredPosition().x + label.size().x + kStatusGap, status.anchoredPosition().y});
    // Both badges get the division, whichever of them ShowKibboParts has chosen to show.
    for (const char* badge : {"DivisionBar", "DivisionBarSmall"}) {
        FindChild<KibboDivisionBarSmall>(*this, badge)->SetUp(division);
    }
}

void KibboCellBase::ShowValues(int level, int hp, int hpStat) {
    // The same asset again, now with the mood that hp out of hpStat gives. It replaces the icon
    // that ShowSpecies has set.
    SetChildIcon(*this, "InfoBar/Portrait/Icon", _assetID, eSpriteAssetType::ICON, MoodForHP(hp, hpStat));
    FindChild<KibboHPBar>(*this, "HPBar")->SetHPMax(static_cast<float>(hpStat), hp);
    FindChild<KibboLevelBar>(*this, "LevelBar")->SetLevel(level);
}

void KibboCellBase::WriteTag(eKibboCellTagType tag) {
    // NONE writes nothing and the label keeps its old text, which does no harm as ShowKibboParts
    // hides the bar for it.
    if (tag == eKibboCellTagType::OUT) SetChildText(*this, "TagBar/Label", TextDefs::PARTY_CELL_OUT_BAR());
    if (tag == eKibboCellTagType::NEW) SetChildText(*this, "TagBar/Label", TextDefs::KIBBO_STORAGE_CELL_NEW_BAR());
}

Steps KibboCellBase::TweenToHP(float value) { co_await FindChild<KibboHPBar>(*this, "HPBar")->SetHPWithTween(value); }

void KibboCellBase::PulseLevelBar() { PunchScale(*FindChild(*this, "LevelBar"), glm::vec3(.4f), .6f, 1, 0); }
