/*
 * Fills the name and value labels of four stats and slides the box in and out sideways. OnCreate
 * and the Set overloads line up their data as health, attack, defence, speed, so one index means
 * the same stat everywhere, and Part turns that index into the child's name.
 */
#include "ui/kibbo/KibboStatsBox.h"

#include "content/text/LocalNumbers.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/core/Tween.h"
#include "engine/templates/ComponentType.h"
#include "ui/Child.h"

REGISTER_COMPONENT(KibboStatsBox);

// Indices count from 0 but children from 1: Part(0, "Value") gives "Stat1Value".
static std::string Part(int stat, const char* part) { return "Stat" + std::to_string(stat + 1) + part; }

void KibboStatsBox::OnCreate() {
    const std::optional<std::string> names[] = {TextDefs::KIBBO_STAT_HP(), TextDefs::GetKibboStatTextForType("Attack"),
                                                TextDefs::GetKibboStatTextForType("Defence"),
                                                TextDefs::GetKibboStatTextForType("Speed")};
    for (int stat = 0; stat < 4; ++stat) SetChildText(*this, Part(stat, "Name"), Heading(names[stat].value_or("")));
}

// Without gains the longer overload writes the bare values.
void KibboStatsBox::Set(int hp, int attack, int defence, int speed) { Set(hp, 0, attack, 0, defence, 0, speed, 0); }

void KibboStatsBox::Set(Range<int> hp, Range<int> attack, Range<int> defence, Range<int> speed) {
    const Range<int> ranges[] = {hp, attack, defence, speed};
    for (int stat = 0; stat < 4; ++stat) {
        SetChildText(*this, Part(stat, "Value"), Format("{0} - {1}", ranges[stat].Minimum, ranges[stat].Maximum));
    }
}

void KibboStatsBox::Set(int hp, int hpDiffrence, int attack, int attackDiffrence, int defence, int defenceDiffrence,
                        int speed, int speedDiffrence) {
    const int values[] = {hp, attack, defence, speed};
    const int gains[] = {hpDiffrence, attackDiffrence, defenceDiffrence, speedDiffrence};
    for (int stat = 0; stat < 4; ++stat) {
        // Only growth shows: 20 with a gain of 3 gives "20 (+3)", while 20 with 0 or -2 gives
        // "20".
        SetChildText(*this, Part(stat, "Value"),
                     Format(gains[stat] > 0 ? "{0} (+{1})" : "{0}", values[stat], gains[stat]));
    }
}

void KibboStatsBox::SetTextColour(int statChildIndex, Color colour) {
    if (auto* value = FindChild<Label>(*this, Part(statChildIndex, "Value"))) value->color = colour;
}

void KibboStatsBox::SetPositionX(float x) {
    object().transform().SetAnchoredPosition({x, object().transform().anchoredPosition().y});
}
void KibboStatsBox::SetPositionIn() { SetPositionX(_kStatsBoxInPositionX); }
void KibboStatsBox::SetPositionOut() { SetPositionX(_kStatsBoxOutPositionX); }

Steps KibboStatsBox::TweenIn() {
    // The slide begins wherever the box is, so it needs SetPositionOut first to come all the way
    // from 500 to 53. Waiting for Done lets a caller that awaits this go on once the box has
    // arrived.
    co_await MoveAnchoredTo(object(), Axis::X, _kStatsBoxInPositionX, _kStatsBoxInOutDuration).Done();
}
Steps KibboStatsBox::TweenOut() {
    co_await MoveAnchoredTo(object(), Axis::X, _kStatsBoxOutPositionX, _kStatsBoxInOutDuration).Done();
}
