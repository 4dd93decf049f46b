/*
 * Shows an event's number and name, a background that depends on its state, and a countdown. SetUp
 * leaves the countdown hidden; EnableCountdown turns it on and SetCountdown feeds it, rewriting
 * the label when the minute of the hour has changed.
 */
#include "ui/cells/TournamentEventCell.h"

#include <cmath>

#include "content/text/LocalNumbers.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/core/Tween.h"
#include "engine/templates/ComponentType.h"
#include "profile/TournamentDefs.h"
#include "ui/Child.h"

REGISTER_COMPONENT(TournamentEventCell);

static constexpr float kNumberScale = .8f, kNumberSeconds = .6f;

void TournamentEventCell::Describe(ComponentType& type) {
    CellBase::Describe(type);
    type.Field("completeSprite", &TournamentEventCell::completeSprite);
}

void TournamentEventCell::SetUp(const std::string& id, int index, eTournamentEventCellState state) {
    CellBase::SetUp(id);
    SetEnabled(false);
    if (state != eTournamentEventCellState::LOCKED) SetBackground(completeSprite);
    // The index counts from 0, the number on the cell from 1.
    SetChildText(*this, "Number/Text", std::to_string(index + 1));
    if (state == eTournamentEventCellState::OPEN) {
        ScaleTo(*FindChild(*this, "Number"), kNumberScale, kNumberSeconds).SetLoops(-1, true).SetEase(Ease::OutSine);
    }
    EnableCountdown(false);
    SetChildText(*this, "NameLabel", TournamentDefs::EventName(id));
    SetChildText(*this, "Countdown/Title", TextDefs::TOURNAMENT_EVENT_CELL_COUNTDOWN_TITLE());
}

void TournamentEventCell::EnableCountdown(bool enabled) { ShowChild(*this, "Countdown", enabled); }

void TournamentEventCell::SetCountdown(double countdown) {
    // So 61 seconds become 120 and show 2 minutes, while 60 become 119 and show 1.
    countdown += 59;  // a minute that has begun counts
    const auto minutes = [](double seconds) { return static_cast<int>(std::floor(std::fmod(seconds, 3600) / 60)); };
    // Both sides hold the raised value. The initial -999 gives -17 minutes, which no countdown
    // from 0 up can match, so the first call writes the label.
    if (minutes(countdown) != minutes(_lastCountdown)) {
        const int hours = static_cast<int>(countdown / 3600);
        const std::string rest = Format(TextDefs::TIMER_MINS(), minutes(countdown));
        SetChildText(*this, "Countdown/Label",
                     hours > 0 ? Joined(TextDefs::AbbreviateTimeSpanHours(hours), rest) : rest);
    }
    _lastCountdown = countdown;
}
