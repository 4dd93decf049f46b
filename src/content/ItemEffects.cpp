// What items do. To add an effect: a row in the table below, and its word in ItemDefs.h.
#include <cmath>

#include "content/ItemDefs.h"
#include "content/KibboDefs.h"
#include "content/Surroundings.h"
#include "content/text/LocalNumbers.h"
#include "content/text/MPTextDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/core/Random.h"

namespace {

using MaybeText = std::optional<std::string>;

// An item in use.
struct ItemUse {
    // Hit points, percent, points of a stat or a divisor: each apply function reads it in its own
    // way.
    float strength;
    // A view into the outcome's text, so the outcome must outlive the use.
    std::string_view stat;
    KibboData& target;    // of the side that uses it
    // May be null, so effects against the opponent check it first.
    KibboData* opponent;  // in a battle
};

// Holds references and no copies; it must not be kept beyond the call of tell.
struct ItemWords {
    const std::string& yours;
    const MaybeText &kibbo, &opponent;
};

// One row of the table. The rows fill it by position, so a new field belongs at the end, with a
// default, or every row must change. A function left out is null, and its callers test for that.
struct ItemEffect {
    std::string_view kind;
    // Why it would do nothing; null if it would do something. Without this, it always may.
    const LocalizedText* (*refusal)(std::string_view stat, const ItemTarget& target) = nullptr;
    // Does it, and answers the value of the outcome; none if it hasn't worked.
    std::optional<int> (*apply)(const ItemUse& use) = nullptr;
    // What is said of it. Without this, nothing is.
    MaybeText (*tell)(const ItemOutcome& outcome, const ItemWords& words) = nullptr;
    bool isEveryday = false;
    bool heals = false;  // hit points, at least sometimes
};

// ---- Health

const LocalizedText* RefusalOfHP(std::string_view, const ItemTarget& target) {
    // A fainted creature gets this reason even though it also lacks hit points.
    if (target.isFainted) return &TextDefs::ITEM_APPLY_HP_FAILED_FAINTED;
    return target.isUnhurt ? &TextDefs::ITEM_APPLY_HP_FAILED_FULL : nullptr;
}

std::optional<int> RestoreHP(const ItemUse& use) {
    KibboData& target = use.target;
    // A strength of 30 heals up to 30 hit points; one below 1 heals all.
    const int heal = use.strength >= 1 ? static_cast<int>(use.strength) : target.hpStat;
    const int amount = std::max(0, std::min(heal, target.hpStat - target.hp));
    target.IncrementHP(amount);
    // The gain and not the strength, so that TellHP names what really happened: 30 at 90 of 100
    // answers 10. An answer of 0 still counts as worked, as it isn't empty.
    return amount;
}

MaybeText TellHP(const ItemOutcome& outcome, const ItemWords& words) {
    return Format(TextDefs::ITEM_APPLY_HP(), words.yours, words.kibbo, outcome.value);
}

const LocalizedText* RefusalOfRevival(std::string_view, const ItemTarget& target) {
    return target.isFainted ? nullptr : &TextDefs::ITEM_APPLY_FAILED_ALIVE;
}

std::optional<int> Revive(const ItemUse& use) {
    // A strength of 50 with an hpStat of 75 gives 37.5, so 37 hit points. They are set and not
    // added, which fits since RefusalOfRevival lets only fainted creatures through.
    use.target.SetHP(static_cast<int>(std::floor(use.strength * (static_cast<float>(use.target.hpStat) / 100))));
    // The percentage is answered, not the hit points, because the text speaks of the strength.
    return static_cast<int>(use.strength);
}

MaybeText TellRevival(const ItemOutcome& outcome, const ItemWords& words) {
    return Format(TextDefs::ITEM_APPLY_REVIVE(), words.yours, words.kibbo, outcome.value);
}

// ---- Ailments

const LocalizedText* RefusalOfCure(std::string_view stat, const ItemTarget& target) {
    if (target.isFainted) return &TextDefs::ITEM_APPLY_CURE_FAILED_FAINTED;
    // The full cure also heals, so missing hit points alone are reason enough to allow it.
    if (stat == KibboDefs::kStatIDAll && target.isUnhurt && !target.isPoisoned && !target.isParalysed)
        return &TextDefs::ITEM_APPLY_CURE_FAILED_ALL;
    if (stat == KibboDefs::kStatIDPoison && !target.isPoisoned) return &TextDefs::ITEM_APPLY_CURE_FAILED_POISON;
    if (stat == KibboDefs::kStatIDParalysis && !target.isParalysed) return &TextDefs::ITEM_APPLY_CURE_FAILED_PARALYSIS;
    return nullptr;
}

std::optional<int> Cure(const ItemUse& use) {
    KibboData& target = use.target;
    if (use.stat == KibboDefs::kStatIDAll) {
        target.ResetAilments();
        target.SetHP(target.hpStat);
        // There is no number to tell, but the 0 marks success; an empty answer would mean that the
        // cure hasn't worked.
        return 0;
    }
    // Points at the flag to clear, so that both ailments share the step below. Another stat leaves
    // it null.
    bool* ailment = use.stat == KibboDefs::kStatIDPoison      ? &target.isPoisoned
                    : use.stat == KibboDefs::kStatIDParalysis ? &target.isParalysed
                                                              : nullptr;
    // The exchange clears the flag and answers what it was, so curing a healthy creature fails.
    // The null test must come first.
    if (!ailment || !std::exchange(*ailment, false)) return {};
    return 0;
}

MaybeText TellCure(const ItemOutcome& outcome, const ItemWords& words) {
    const LocalizedText* text = outcome.stat == KibboDefs::kStatIDAll         ? &TextDefs::ITEM_APPLY_CURE_FULL
                                : outcome.stat == KibboDefs::kStatIDPoison    ? &TextDefs::ITEM_APPLY_POISONED
                                : outcome.stat == KibboDefs::kStatIDParalysis ? &TextDefs::ITEM_APPLY_PARALYSED
                                                                              : nullptr;
    // A failed cure says nothing here; the reasons come from RefusalOfCure.
    return text && outcome.isSuccess ? MaybeText(Format((*text)(), words.yours, words.kibbo)) : std::nullopt;
}

// ---- Attacks and stats

const LocalizedText* RefusalOfPP(std::string_view, const ItemTarget& target) {
    if (target.isFainted) return &TextDefs::ITEM_APPLY_PP_FAILED_FAINTED;
    return target.hasAllUses ? &TextDefs::ITEM_APPLY_PP_FAILED_FULL : nullptr;
}

std::optional<int> RestorePP(const ItemUse& use) {
    // A strength of 25 restores a share of 0.25, while TellPP shows the 25 as a percentage.
    use.target.RestoreAllPP(use.strength / 100);
    return static_cast<int>(use.strength);
}

MaybeText TellPP(const ItemOutcome& outcome, const ItemWords& words) {
    return Format(TextDefs::ITEM_APPLY_PP(), words.yours, words.kibbo, Percentage(outcome.value));
}

std::optional<int> IncreaseStat(const ItemUse& use) {
    if (use.stat != KibboDefs::kStatIDLevel) {
        // Rounded down, so 1.5 adds 1 and 0.5 adds nothing, which TellStat words as a failure.
        const int amount = static_cast<int>(std::floor(use.strength));
        use.target.AddStateBonus(use.stat, amount);
        return amount;
    }
    MaybeText text;  // worded below, as for all items
    // A failed level-up answers nothing, and TellStat then says that the highest level is reached.
    if (!KibboDefs::IncrementLevel(use.target, true, "", text)) return {};
    // Read after the increment, so the text names the new level.
    return use.target.level;
}

MaybeText TellStat(const ItemOutcome& outcome, const ItemWords& words) {
    // Levels are told apart from other stats, because their value is the level reached and not an
    // amount added.
    if (outcome.stat == KibboDefs::kStatIDLevel) {
        return outcome.isSuccess ? Format(TextDefs::BATTLE_REWARD_LEVEL(), words.yours, words.kibbo, outcome.value)
                                 : Format(TextDefs::KIBBO_MAX_LEVEL_REACHED(), words.kibbo);
    }
    // A failed use also arrives here with a value of 0, since ApplyItemToKibbo fills that in.
    if (outcome.value < 1) return MPTextDefs::MP_ITEM_APPLY_STAT_FAIL();
    return Format(TextDefs::ITEM_APPLY_STAT_INCREASE(), words.yours, words.kibbo,
                  TextDefs::GetKibboStatTextForType(outcome.stat).value_or(outcome.stat));
}

// ---- Against the opponent

std::optional<int> Capture(const ItemUse& use) {
    // This comes before the tutorial's rule, so even there a capture needs an opponent.
    if (!use.opponent) return {};
    if (Surroundings::Get().IsTutorialBattle()) return 0;
    const KibboData& wild = *use.opponent;
    const int roll = Random::Int(0, 255);
    const float divisor = use.strength * static_cast<float>(wild.hp);
    const bool isCaught =
        divisor > 0 && std::floor(static_cast<float>(wild.hpStat * 1020) / divisor) >= static_cast<float>(roll);
    return isCaught ? std::optional(0) : std::nullopt;
}

std::optional<int> KnockOut(const ItemUse& use) {
    // The opponent goes straight to 0 hit points, whatever the strength of the item.
    if (use.opponent) use.opponent->SetHP(0);
    return 0;
}

MaybeText TellLifesteal(const ItemOutcome& outcome, const ItemWords& words) {
    // The row has no apply, so ApplyItemToKibbo can't make a successful outcome of this kind;
    // whoever words one here brings the value.
    return Format(TextDefs::ITEM_LIFESTEAL_HP(), words.yours, words.kibbo, outcome.value, words.opponent);
}

// ---- The way home

const LocalizedText* RefusalOfPortal(std::string_view, const ItemTarget&) {
    // Refused for every creature, as the portal acts on the world and not on the one it is used
    // on.
    return &TextDefs::ITEM_APPLY_FAILED_POSTWICK;
}

std::optional<int> OpenPortal(const ItemUse&) {
    PlayerView::Get().DeleteGeneratedWorld();
    return 0;
}

// The kinds differ, so the order of the rows doesn't matter. The flags at the end are isEveryday
// and heals, false where left out: stat increases are not suggested by a bag, captures are.
constexpr ItemEffect kItemEffects[] = {
    {ItemDefs::kEffectTypeRestoreHP, RefusalOfHP, RestoreHP, TellHP, true, true},
    {ItemDefs::kEffectTypeRevive, RefusalOfRevival, Revive, TellRevival, true, true},
    {ItemDefs::kEffectTypeCure, RefusalOfCure, Cure, TellCure, true, true},
    {ItemDefs::kEffectTypeRestorePP, RefusalOfPP, RestorePP, TellPP, true},
    {ItemDefs::kEffectTypeStatIncrease, nullptr, IncreaseStat, TellStat},
    {ItemDefs::kEffectTypeCapture, nullptr, Capture, nullptr, true},
    {ItemDefs::kEffectTypeDamageHP, nullptr, KnockOut},
    {ItemDefs::kEffectTypeLifestealHP, nullptr, nullptr, TellLifesteal},  // only told so far: no item has it
    {ItemDefs::kEffectTypePortal, RefusalOfPortal, OpenPortal},
};

const ItemEffect& EffectOf(std::string_view kind) {
    // Stands for unknown kinds, so callers get a row without functions instead of a null pointer.
    // Such an item is never refused, but fails when applied and says nothing. It is static because
    // a reference to it leaves the function.
    static constexpr ItemEffect kNone{};
    const auto found = std::ranges::find(kItemEffects, kind, &ItemEffect::kind);
    return found == std::end(kItemEffects) ? kNone : *found;
}

}  // namespace

// True for failed captures too, unlike the two below, because ApplyItemToKibbo uses up the item
// either way.
bool ItemOutcome::isCapture() const { return kind == ItemDefs::kEffectTypeCapture; }
bool ItemOutcome::isLevelUp() const {
    return isSuccess && kind == ItemDefs::kEffectTypeStatIncrease && stat == KibboDefs::kStatIDLevel;
}
// The flag belongs to the kind, so a cure of poison counts as healing even if no hit points came
// back.
bool ItemOutcome::isHealing() const { return isSuccess && EffectOf(kind).heals; }

MaybeText ItemOutcome::Text(const std::string& pronounYours, const std::optional<std::string>& kibbo,
                            const std::optional<std::string>& opponent) const {
    const auto tell = EffectOf(kind).tell;
    // The words are built for this call alone and refer to the arguments. Kinds without a tell,
    // such as captures, answer no text, and the caller must cope with that.
    return tell ? tell(*this, {pronounYours, kibbo, opponent}) : std::nullopt;
}

const LocalizedText* ItemDefs::Refusal(std::string_view kind, std::string_view stat, const ItemTarget& target) {
    // Null for kinds without a rule, which therefore always may be tried.
    const auto refusal = EffectOf(kind).refusal;
    return refusal ? refusal(stat, target) : nullptr;
}

bool ItemDefs::IsEveryday(std::string_view kind) { return EffectOf(kind).isEveryday; }

bool ItemDefs::CheckCanApplyItemToKibbo(std::string_view itemID, const KibboData& kibboData, MaybeText& resultText) {
    // The values in braces must stand in the order of ItemTarget's fields, four of them plain
    // flags that the compiler wouldn't tell apart if swapped.
    const LocalizedText* refusal =
        Refusal(EffectType(itemID), EffectStatType(itemID),
                {kibboData.isFainted(), kibboData.hp >= kibboData.hpStat, kibboData.isPoisoned, kibboData.isParalysed,
                 kibboData.GetTotalRemainingPP() >= kibboData.GetTotalMaxPP()});
    // Written in both cases, so a text from an earlier check doesn't remain.
    resultText = refusal ? (*refusal)() : std::nullopt;
    return !refusal;
}

ItemOutcome ItemDefs::ApplyItemToKibbo(std::string_view itemID, ItemCounts& itemsList, KibboData& usingKibboData,
                                       KibboData* defendingKibboData) {
    // Kind and stat are set before anything is applied, so a failed outcome can still be worded.
    ItemOutcome outcome{EffectType(itemID), EffectStatType(itemID)};
    const auto apply = EffectOf(outcome.kind).apply;
    // The use refers to the outcome's stat and to the creatures themselves, so apply changes the
    // caller's creatures directly.
    const auto value =
        apply ? apply({EffectValue(itemID), outcome.stat, usingKibboData, defendingKibboData}) : std::nullopt;
    // Whether there is a value decides success, not its size: a heal of 0 has worked, an empty
    // answer hasn't.
    outcome.isSuccess = value.has_value();
    outcome.value = value.value_or(0);
    // Other failures, such as a cure for an ailment that isn't there, leave the bag as it was.
    if (outcome.isSuccess || outcome.isCapture()) TakeOut(itemsList, itemID, 1);
    return outcome;
}
