/*
 * Builds one repeating sequence of rest, jump and rest. Both rests are drawn once, so a member
 * keeps the same cycle, between .4 and 2.4 seconds long.
 */
#include "campaign/tournament/TournamentCrowdMember.h"

#include "engine/core/Random.h"
#include "engine/core/Tween.h"
#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(TournamentCrowdMember);

static constexpr float kJumpHeight = .3f, kJumpSeconds = .4f, kLongestRest = 1;

void TournamentCrowdMember::OnStart() {
    TweenSequence(this)
        .Interval(Random::Float(0, kLongestRest))
        .Append(PunchPosition(object(), {0, kJumpHeight, 0}, kJumpSeconds, 1, 0).SetEase(Ease::InOutCirc))
        .Interval(Random::Float(0, kLongestRest))
        .SetLoops(-1);
}
