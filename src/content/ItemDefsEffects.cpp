// What items do to creatures.
#include <cmath>

#include "content/ItemDefs.h"
#include "content/KibboDefs.h"
#include "content/Surroundings.h"
#include "content/text/LocalNumbers.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/core/Random.h"

namespace {

using MaybeText = std::optional<std::string>;

// An item in use.
struct Use {
    // What it measures depends on the effect: hit points for RestoreHP, percent for RestorePP and
    // Revive, points for a stat, and a divisor for Capture.
    float value;
    std::string stat;
    // The functions take a Use by value, but through this reference and the one to the text they
    // change the caller's objects.
    KibboData& target;
    std::string_view pronoun;
    MaybeText& text;

    template <class... Values>
    void Tell(const MaybeText& pattern, const Values&... values) {
        // The pronoun and the creature's name always come first, so the patterns must take their
        // values in that order.
        text = Format(pattern, pronoun, KibboDefs::Name(target.id), values...);
    }
};

bool Capture(float strength, const KibboData& target) {
    // The tutorial's capture succeeds before any roll is made.
    if (Surroundings::Get().IsTutorialBattle()) return true;
    const int roll = Random::Int(0, 255);
    const float divisor = strength * static_cast<float>(target.hp);
    // With hpStat 100, hp 50 and strength 10 this is 102000 / 500 = 204, so rolls up to 204
    // succeed; at full health it is 102. A lower strength thus catches better. A divisor of 0
    // fails instead of dividing.
    return divisor > 0 && std::floor(static_cast<float>(target.hpStat * 1020) / divisor) >= static_cast<float>(roll);
}

void RestoreHP(Use use) {
    // From 1 up the value is a number of hit points; anything below means full health.
    const int heal = use.value >= 1 ? static_cast<int>(use.value) : use.target.hpStat;
    // A heal of 50 at 80 of 100 gives 20, and the text names those 20. The lower bound keeps a
    // creature above its hpStat from losing hit points.
    const int amount = std::max(0, std::min(heal, use.target.hpStat - use.target.hp));
    use.target.IncrementHP(amount);
    use.Tell(TextDefs::ITEM_APPLY_HP(), amount);
}

bool Cure(Use use) {
    KibboData& target = use.target;
    if (use.stat == KibboDefs::kStatIDAll) {
        target.ResetAilments();
        // The cure for everything also fills the hit points, which is why Refusal looks at
        // isUnhurt for it.
        target.SetHP(target.hpStat);
        use.Tell(TextDefs::ITEM_APPLY_CURE_FULL());
    } else if (use.stat == KibboDefs::kStatIDPoison && target.isPoisoned) {
        target.isPoisoned = false;
        use.Tell(TextDefs::ITEM_APPLY_POISONED());
    } else if (use.stat == KibboDefs::kStatIDParalysis && target.isParalysed) {
        target.isParalysed = false;
        use.Tell(TextDefs::ITEM_APPLY_PARALYSED());
    } else {
        // The ailment isn't there or the stat is unknown: no text is set, and ApplyItemToKibbo
        // leaves the item in the bag.
        return false;
    }
    return true;
}

void RestorePP(Use use) {
    // The value is in percent: 50 passes on 0.5, while the text gets the 50.
    use.target.RestoreAllPP(use.value / 100);
    use.Tell(TextDefs::ITEM_APPLY_PP(), Percentage(use.value));
}

void Revive(Use use) {
    // Half of 75 is 37.5, so 37. This sets the hit points instead of adding to them, so it suits a
    // fainted creature; Refusal turns down the others.
    use.target.SetHP(static_cast<int>(std::floor(use.value * (static_cast<float>(use.target.hpStat) / 100))));
    use.Tell(TextDefs::ITEM_APPLY_REVIVE(), use.value);
}

bool IncreaseStat(Use use) {
    if (use.stat == KibboDefs::kStatIDLevel) {
        // IncrementLevel gets the text to write itself, and its answer decides whether the item is
        // used up.
        return KibboDefs::IncrementLevel(use.target, true, use.pronoun, use.text);
    }
    use.target.AddStateBonus(use.stat, static_cast<int>(std::floor(use.value)));
    const MaybeText statName = TextDefs::GetKibboStatTextForType(use.stat);
    // A stat without a localized name is shown by its id.
    use.Tell(TextDefs::ITEM_APPLY_STAT_INCREASE(), statName.value_or(use.stat));
    return true;
}

}  // namespace

const LocalizedText* ItemDefs::Refusal(std::string_view kind, std::string_view stat, const ItemTarget& target) {
    if (kind == kEffectTypeRestoreHP) {
        // Fainting is asked first, so a fainted creature gets that reason and not one about its
        // health or ailments.
        if (target.isFainted) return &TextDefs::ITEM_APPLY_HP_FAILED_FAINTED;
        if (target.isUnhurt) return &TextDefs::ITEM_APPLY_HP_FAILED_FULL;
    }
    if (kind == kEffectTypeCure) {
        if (target.isFainted) return &TextDefs::ITEM_APPLY_CURE_FAILED_FAINTED;
        // One thing to mend is enough: a creature with full hit points that is poisoned isn't
        // refused.
        if (stat == KibboDefs::kStatIDAll && target.isUnhurt && !target.isPoisoned && !target.isParalysed)
            return &TextDefs::ITEM_APPLY_CURE_FAILED_ALL;
        if (stat == KibboDefs::kStatIDPoison && !target.isPoisoned) return &TextDefs::ITEM_APPLY_CURE_FAILED_POISON;
        if (stat == KibboDefs::kStatIDParalysis && !target.isParalysed)
            return &TextDefs::ITEM_APPLY_CURE_FAILED_PARALYSIS;
    }
    if (kind == kEffectTypeRestorePP) {
        if (target.isFainted) return &TextDefs::ITEM_APPLY_PP_FAILED_FAINTED;
        if (target.hasAllUses) return &TextDefs::ITEM_APPLY_PP_FAILED_FULL;
    }
    if (kind == kEffectTypeRevive && !target.isFainted) return &TextDefs::ITEM_APPLY_FAILED_ALIVE;
    if (kind == kEffectTypePortal) return &TextDefs::ITEM_APPLY_FAILED_POSTWICK;
    // Kinds without a rule above, such as captures, are never refused.
    return nullptr;
}

bool ItemDefs::CheckCanApplyItemToKibbo(std::string_view itemID, const KibboData& kibboData, MaybeText& resultText) {
    // The values in braces fill ItemTarget by position, so they must follow the order of its
    // fields.
    const LocalizedText* refusal =
        Refusal(EffectType(itemID), EffectStatType(itemID),
                {kibboData.isFainted(), kibboData.hp >= kibboData.hpStat, kibboData.isPoisoned, kibboData.isParalysed,
                 kibboData.GetTotalRemainingPP() >= kibboData.GetTotalMaxPP()});
    resultText = refusal ? (*refusal)() : std::nullopt;
    return !refusal;
}

bool ItemDefs::ApplyItemToKibbo(std::string_view itemID, ItemCounts& itemsList, KibboData& usingKibboData,
                                KibboData* defendingKibboData, std::string_view userPronounYours,
                                MaybeText& resultText) {
    const std::string kind = EffectType(itemID);
    const Use use{EffectValue(itemID), EffectStatType(itemID), usingKibboData, userPronounYours, resultText};
    // Without this, a failure that sets no text would leave the caller with the text of an earlier
    // item.
    resultText.reset();

    bool isSuccess = true;
    if (kind == kEffectTypeCapture) {
        // Outside a battle there is nobody to capture, and the attempt fails.
        isSuccess = defendingKibboData && Capture(use.value, *defendingKibboData);
    } else if (kind == kEffectTypeRestoreHP) {
        RestoreHP(use);
    } else if (kind == kEffectTypeDamageHP) {
        if (defendingKibboData) defendingKibboData->SetHP(0);
    } else if (kind == kEffectTypeCure) {
        isSuccess = Cure(use);
    } else if (kind == kEffectTypeRestorePP) {
        RestorePP(use);
    } else if (kind == kEffectTypeRevive) {
        Revive(use);
    } else if (kind == kEffectTypeStatIncrease) {
        isSuccess = IncreaseStat(use);
    } else if (kind == kEffectTypePortal) {
        PlayerView::Get().DeleteGeneratedWorld();
    } else {
        // An unknown kind changes nothing and stays in the bag.
        isSuccess = false;
    }
    if (isSuccess || kind == kEffectTypeCapture) TakeOut(itemsList, itemID, 1);
    return isSuccess;
}
