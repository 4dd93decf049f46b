/*
 * Fills a whole page about one Kibbo from a single KibboFacts. SetUp stores the facts first,
 * because the bars, the status icons and the labels all read them from _facts. SetLabels can then
 * run again on its own and write the texts and attacks anew from the same facts.
 */
#include "ui/screens/KibboSheet.h"

#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "ui/Child.h"
#include "ui/attacks/BattleAttackMenu.h"
#include "ui/kibbo/KibboEvolveBar.h"
#include "ui/kibbo/KibboHPBar.h"
#include "ui/kibbo/KibboIconMaterialHandler.h"
#include "ui/kibbo/KibboImage.h"
#include "ui/kibbo/KibboLevelBar.h"
#include "ui/kibbo/KibboStatsBox.h"
#include "ui/kibbo/StatusIcons.h"
#include "ui/screens/SpeciesBar.h"

REGISTER_COMPONENT(KibboSheet);

void KibboSheet::SetUp(KibboFacts facts) {
    _facts = std::move(facts);
    FindChild<SpeciesBar>(*this, "SpeciesBar")->SetUp(_facts.species, _facts.variant);
    // It looks at what is written about it.
    auto& picture = *FindChild<KibboImage>(*this, "Kibbo");
    // A picture at x = -200 is on the left and gets the flipped sprite; at x = 0 it counts as
    // being on the right.
    const bool isOnTheLeft = picture.object().transform().anchoredPosition().x < 0;
    picture.SetKibbo(_facts.species.assetID, isOnTheLeft ? eSpriteAssetType::FRONT_FLIPPED : eSpriteAssetType::FRONT);
    KibboIconMaterialHandler::ShowVariant(_facts.variant, picture);
    SetBars();
    SetStatus();
    SetLabels();
}

void KibboSheet::SetBars() {
    FindChild<KibboHPBar>(*this, "Box/HPBar")->SetHPMax(static_cast<float>(_facts.hpStat), _facts.hp);
    auto& levelBar = *FindChild<KibboLevelBar>(*this, "Box/LevelBar");
    levelBar.SetXPTarget(static_cast<float>(_facts.xpFrom), static_cast<float>(_facts.xpTo), _facts.xp);
    levelBar.SetLevel(_facts.level);
    FindChild<KibboStatsBox>(*this, "Box/Stats")
        ->Set(_facts.hpStat, _facts.attackStat, _facts.defenceStat, _facts.speedStat);
    // The evolve bar is looked up only if there is growth to show, so a page without that child
    // works as long as growth is empty.
    if (_facts.growth)
        FindChild<KibboEvolveBar>(*this, "Box/EvolveBar")->SetUp(_facts.growth->points, _facts.growth->required);
}

void KibboSheet::SetStatus() {
    auto& status = *FindChild<StatusIcons>(*this, "Box/StatusBar");
    // Fainted is not a flag of its own but follows from the hit points: 0 shows the icon, 1
    // doesn't.
    status.SetIcon("Fainted", _facts.hp < 1);
    status.SetIcon("Poisoned", _facts.isPoisoned);
    status.SetIcon("Paralysed", _facts.isParalysed);
    status.SetIcon("BootcampIcon", _facts.isAtBootcamp);
    ShowChild(*this, "Locks/Locked", _facts.isLocked);
    ShowChild(*this, "Locks/Trade", _facts.isInTrade);
    ShowChild(*this, "Locks/Arena", _facts.isInArena);
}

void KibboSheet::SetLabels() {
    // Before SetUp the species has no id, and there is nothing to write yet.
    if (_facts.species.id.empty()) return;
    SetChildText(*this, "Box/DimensionBar/Title", TextDefs::KIBBO_STATS_DIMENSION_TITLE());
    if (_facts.dimension)
        SetChildText(*this, "Box/DimensionBar/Label", Format(TextDefs::KIBBO_STATS_DIMENSION(), *_facts.dimension));
    SetAttacks();
}

// The place in the vector is the number of the button, so empty slots have to stay in it as null
// entries. Leaving one out would move the later attacks to the wrong buttons.
void KibboSheet::SetAttacks() {
    auto& menu = *FindChild<BattleAttackMenu>(*this, "Box/AttackMenu");
    for (int slot = 0; const KibboFacts::Attack& attack : _facts.attacks) {
        menu.SetBtnEnabled(slot, attack.data);
        if (attack.data) menu.SetUpBtn(slot, {*attack.data, attack.usesLeft}, true);
        ++slot;
    }
}
