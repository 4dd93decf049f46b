/*
 * Takes the player through a gate in either direction. A trigger calls Travel, which sets the
 * latch, darkens the picture, swaps the objects of the two sides and moves the player; the Left
 * handler opens the latch again. The swap is hidden because the picture is dark at once and clears
 * only after a delay.
 */
#include "multiplayer/world/MPGatedChallengeArea.h"

#include "app/App.h"
#include "app/StateController.h"
#include "engine/core/Tween.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Image.h"
#include "multiplayer/world/MPWorldController.h"
#include "multiplayer/world/MPWorldState.h"

REGISTER_COMPONENT(MPGatedChallengeArea);

void MPGatedChallengeArea::Describe(ComponentType& type) {
    type.Field("entranceInside", &MPGatedChallengeArea::_entrancePositionAtGatedChallengeArea);
    type.Field("entranceOutside", &MPGatedChallengeArea::_entrancePositionAtOverworld);
    type.Field("transitionImage", &MPGatedChallengeArea::_transitionImage);
    type.Field("fadeDelay", &MPGatedChallengeArea::_timeToDelayFadeIntoGameSeconds);
    type.Field("fadeSeconds", &MPGatedChallengeArea::_timeToFadeIntoGameSeconds);
    type.Field("hiddenInside", &MPGatedChallengeArea::_hiddenInside);
    type.Field("shownInside", &MPGatedChallengeArea::_shownInside);
    type.Handler("Travel", &MPGatedChallengeArea::TravelToAndFromGatedChallengeArea);
    type.Handler("Left", &MPGatedChallengeArea::TurnOffIsTravellingLatch);
}

void MPGatedChallengeArea::ShowSide(bool isInside) {
    for (const auto& hidden : _hiddenInside) hidden->SetActive(!isInside);
    for (const auto& shown : _shownInside) shown->SetActive(isInside);
}

Coord MPGatedChallengeArea::Exit(bool isInside) const {
    // The entrance on the side where the player arrives, not the one just used. The result is the
    // cell next to it, up when inside and down when outside.
    const auto& entrance = isInside ? _entrancePositionAtGatedChallengeArea : _entrancePositionAtOverworld;
    const eDirection away = isInside ? eDirection::UP : eDirection::DOWN;
    return Coord::GetCoordFromPosition(entrance->transform().position()) + Coord::GetCoordFromDirection(away);
}

void MPGatedChallengeArea::TravelToAndFromGatedChallengeArea(bool isInside) {
    // Sets the latch and reads its old value in one go, so triggers that fire again during the
    // trip do nothing until the player has left the gate.
    if (std::exchange(_isCurrentlyTravellingLatch, true)) return;
    FadeIntoGame();
    ShowSide(isInside);
    if (auto* world = App::states->Get<MPWorldState>()->worldController())
        world->MovePlayerToDestinationCoord(Exit(isInside), isInside ? eDirection::UP : eDirection::DOWN, true);
}

void MPGatedChallengeArea::FadeIntoGame() {
    // An older fade would go on lowering the alpha that is set to 1 here. With the default times
    // the picture stays dark for .25 seconds and is clear after .75.
    KillTweens(_transitionImage.get());
    _transitionImage->color.a = 1;
    FadeTo(*_transitionImage, 0, _timeToFadeIntoGameSeconds)
        .SetEase(Ease::Linear)
        .SetDelay(_timeToDelayFadeIntoGameSeconds);
}
