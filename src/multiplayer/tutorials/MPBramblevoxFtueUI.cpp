/*
 * Switches between the clue count and the stab or scan choice by sliding one widget out as the
 * other comes in.
 */
#include "multiplayer/tutorials/MPBramblevoxFtueUI.h"

#include "app/DimensionFTUEInfos.h"
#include "app/MPSharedStateInfo.h"
#include "engine/templates/ComponentType.h"
#include "profile/SaveDataController.h"

REGISTER_COMPONENT(MPBramblevoxFtueUI);

void MPBramblevoxFtueUI::Describe(ComponentType& type) {
    type.Field("ftueProgressBarUI", &MPBramblevoxFtueUI::_ftueProgressBarUI);
    type.Field("scanOrStabUI", &MPBramblevoxFtueUI::_scanOrStabUI);
}

void MPBramblevoxFtueUI::ShowJustProgressBar() {
    const MultiplayerSaveData& saved = SaveDataController::Get().multiplayer;
    // The bar belongs to the time between parts 2 and 3. An answer that hasn't come yet counts as
    // completed through value_or(true), so only a known false lets the bar in. The choice leaves
    // in either case.
    const bool isSearching = saved.hasCompletedBramblevoxFTUEPart2 && !saved.hasCompletedBramblevoxFTUEPart3;
    if (isSearching && !MPSharedStateInfo::MPBramblevoxFtueInfo->hasCompletedEntireFTUE.value_or(true))
        _ftueProgressBarUI->TweenIn();
    _scanOrStabUI->TweenOut();
}

void MPBramblevoxFtueUI::ShowJustStabOrScanDecision(Callback<MPStabOrScanUI::Choice> onDecision) {
    _ftueProgressBarUI->TweenOut();
    _scanOrStabUI->TweenIn();
    _scanOrStabUI->SetupButtons(std::move(onDecision));
}

void MPBramblevoxFtueUI::TweenOut() {
    _ftueProgressBarUI->TweenOut();
    _scanOrStabUI->TweenOut();
}
