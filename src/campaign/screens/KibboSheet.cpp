/*
 * Fills a sheet with one Kibbo's picture, bars, stats and attacks. SetUp stores the data first,
 * because SetBars, SetLabels and SetAttacks all read it from _kibboData. SetLabels can also be
 * called by itself to write the texts anew, and it then sets up the attack buttons again as well.
 */
#include "campaign/screens/KibboSheet.h"

#include "app/App.h"
#include "app/AssetBundleController.h"
#include "campaign/screens/SpeciesBar.h"
#include "content/AttackDisplayInfo.h"
#include "content/KibboDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Image.h"
#include "ui/Child.h"
#include "ui/attacks/BattleAttackMenu.h"
#include "ui/kibbo/KibboHPBar.h"
#include "ui/kibbo/KibboLevelBar.h"
#include "ui/kibbo/KibboStatsBox.h"
#include "ui/kibbo/KibboStatusBar.h"

REGISTER_COMPONENT(KibboSheet);

void KibboSheet::SetUp(std::shared_ptr<KibboData> kibboData) {
    _kibboData = std::move(kibboData);
    const std::string& id = _kibboData->id;
    FindChild<SpeciesBar>(*this, "SpeciesBar")->SetUp(id);
    // It looks at what is written about it.
    auto& picture = *FindChild<Image>(*this, "Kibbo");
    // The pose follows from where the picture stands: at x = -200 it is flipped, at x = 0 or 200
    // it isn't.
    const bool isOnTheLeft = picture.object().transform().anchoredPosition().x < 0;
    const auto pose = isOnTheLeft ? eSpriteAssetType::FRONT_FLIPPED : eSpriteAssetType::FRONT;
    picture.SetSprite(App::assetBundle->LoadSprite(KibboDefs::AssetID(id), pose));
    SetBars();
    SetLabels();
}

void KibboSheet::SetBars() {
    const KibboData& kibbo = *_kibboData;
    FindChild<KibboHPBar>(*this, "Box/HPBar")->SetHPMax(static_cast<float>(kibbo.hpStat), kibbo.hp);
    auto& levelBar = *FindChild<KibboLevelBar>(*this, "Box/LevelBar");
    // The bar gets the XP targets of this level and the next one as its ends. At level 7 these are
    // the targets for 7 and 8, with the current XP given as it is.
    levelBar.SetXPTarget(static_cast<float>(KibboDefs::GetXPTarget(kibbo.level)),
                         static_cast<float>(KibboDefs::GetXPTarget(kibbo.level + 1)), kibbo.xp);
    levelBar.SetLevel(kibbo.level);
    FindChild<KibboStatusBar>(*this, "Box/StatusBar")->SetUp(_kibboData, false);
    FindChild<KibboStatsBox>(*this, "Box/Stats")
        ->Set(kibbo.hpStat, kibbo.attackStat, kibbo.defenceStat, kibbo.speedStat);
}

void KibboSheet::SetLabels() {
    // Before SetUp there is no Kibbo to describe, so a call that comes this early does nothing.
    if (!_kibboData) return;
    SetChildText(*this, "Box/DimensionBar/Title", TextDefs::KIBBO_STATS_DIMENSION_TITLE());
    SetChildText(*this, "Box/DimensionBar/Label",
                 Format(TextDefs::KIBBO_STATS_DIMENSION(), _kibboData->dimensionCaught));
    SetAttacks();
}

void KibboSheet::SetAttacks() {
    auto& menu = *FindChild<BattleAttackMenu>(*this, "Box/AttackMenu");
    for (std::size_t slot = 0; slot < KibboDefs::kAttacksPerKibboMax; ++slot) {
        const int index = static_cast<int>(slot);
        // A slot past the end of the list counts as unknown, just like an empty one. With {A,
        // none}, button 0 is enabled and all later ones are disabled. The size has to be checked
        // first, as it guards the access after it.
        const bool isKnown = slot < _kibboData->attackIDs.size() && _kibboData->attackIDs[slot];
        menu.SetBtnEnabled(index, isKnown);
        if (!isKnown) continue;
        // The same slot indexes both lists, so attackPPs has to run parallel to attackIDs.
        menu.SetUpBtn(index, {*AttackDefs::GetData(*_kibboData->attackIDs[slot]), _kibboData->attackPPs[slot]}, true);
    }
}
